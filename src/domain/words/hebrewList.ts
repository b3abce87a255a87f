/*
 * Joins names with commas and hands the last to a translated phrase; an empty list gives an empty
 * string.
 */
import { t } from '@/session/i18n/t';

/** "ברך, גב וכתף" */
export function hebrewList(names: readonly string[]): string {
  const last = names.at(-1) ?? '';
  return names.length < 2
    ? last
    : t('app:muscleFamilies.join', { list: names.slice(0, -1).join(', '), last });
}
