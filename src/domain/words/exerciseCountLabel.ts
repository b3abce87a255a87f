import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';

/** "6 תרגילים" */
export const exerciseCountLabel = (count: number): string =>
  count === 1 ? t('common:exerciseCount.one') : t('common:exerciseCount.many', { amount: fmt(count) });
