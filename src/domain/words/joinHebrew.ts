import { t } from '@/session/i18n/t';

/** "ברך, גב וכתף"; a figure at the end stands apart: "אורז ו־2 ביצים". */
export function joinHebrew(names: readonly string[]): string {
  const last = names.at(-1) ?? '';
  if (names.length < 2) return last;
  const list = names.slice(0, -1).join(', ');
  return t('app:muscleFamilies.join', { list, last: /^\d/.test(last) ? `־${last}` : last });
}
