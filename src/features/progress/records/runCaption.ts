import { shortNumber } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';

/** By how many records the exercise has come here. */
export const runCaption = ({ length }: readonly number[]): string =>
  t('pages:progress.records.runCaption', { amount: shortNumber(length), count: length });
