import { useState } from 'react';
import { logRequestFailure } from '@/session/failures';
import { actionError, type FailureKey, type OnboardingError } from './errors';

type Submission = {
  /** Names the request in the log. */
  surface: string;
  failure: FailureKey | ((error: unknown) => OnboardingError);
};

/** Runs what the trainee waits for, one flag and one error for the whole flow. */
export function useSubmissionRunner() {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<OnboardingError | null>(null);

  /** Null tells that it failed; the error then shows. */
  async function run<Result>({ surface, failure }: Submission, work: () => Promise<Result>) {
    setBusy(true);
    setError(null);
    try {
      const result = await work();
      setBusy(false);
      return { result };
    } catch (thrown) {
      logRequestFailure('onboarding', surface, thrown);
      setError(typeof failure === 'string' ? actionError(failure) : failure(thrown));
      setBusy(false);
      return null;
    }
  }

  return { busy, error, setError, run };
}

export type SubmissionRunner = ReturnType<typeof useSubmissionRunner>;
