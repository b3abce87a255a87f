import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';

/** "80 ק״ג", "82.5 ק״ג": how a weight is written wherever its unit follows. */
export const weightLabel = (valueKg: number): string => t('common:values.kg', { amount: kg(valueKg) });
