import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { useFoodPreferences } from '@/domain/meals/recipes/useFoodPreferences';
import { t } from '@/session/i18n/t';

/** The answers as they are shown: what is never eaten may have been told outside the interview, too. */
export function useToldAnswers(answers: TraineeKycAnswers | undefined): TraineeKycAnswers | undefined {
  const { data } = useFoodPreferences();
  if (!answers?.n01) return answers;
  const avoided = (data?.items ?? [])
    .filter(({ kind }) => kind !== 'like')
    // A rule such as "כשרות" names no food.
    .map(({ kind, labelHe }) =>
      kind.endsWith('_rule') ? labelHe : t('app:profile.withoutFood', { food: labelHe }),
    );
  const customExclusions = [...new Set([...answers.n01.customExclusions, ...avoided])];
  return { ...answers, n01: { ...answers.n01, customExclusions } };
}
