import { t } from '@/session/i18n/t';

const WORDED = [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;

/** A number of questions as it is said before the word. */
export function numberWord(amount: number): string {
  const worded = WORDED.find((known) => known === amount);
  return worded ? t(`onboarding:numberWords.${worded}`) : String(amount);
}
