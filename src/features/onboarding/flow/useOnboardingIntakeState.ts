import { useState } from 'react';
import {
  EMPTY_INTAKE_ANSWERS,
  type IntakeAnswers,
  intakeAnswersFromSaved,
} from '@/domain/intake/intakeAnswers';
import { useLatestKycAnswers } from '@/domain/intake/useKycAnswers';

/** The answers of the interview: what the service held as it began, under what the trainee answered since. */
export function useOnboardingIntakeState(enabled: boolean) {
  const { data, isError, isFetching, refetch } = useLatestKycAnswers(enabled);
  const [saved, setSaved] = useState<IntakeAnswers | null>(null);
  const [answered, setAnswered] = useState<Partial<IntakeAnswers>>({});
  if (data && !saved) setSaved(intakeAnswersFromSaved(data.answers));

  return {
    /**
     * While the service's answers aren't known. A page that is saved before would put its own defaults in the place of an
     * allergy.
     */
    unread: saved ? null : { failed: isError, busy: isFetching, retry: () => void refetch() },
    intake: { ...(saved ?? EMPTY_INTAKE_ANSWERS), ...answered },
    update: (changes: Partial<IntakeAnswers>) => setAnswered((known) => ({ ...known, ...changes })),
    reset() {
      setSaved(null);
      setAnswered({});
    },
  };
}
