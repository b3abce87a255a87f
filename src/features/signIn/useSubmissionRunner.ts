import { useRef, useState } from 'react';
import { logRequestFailure } from '@/session/failures';
import { actionError, type FailureKey, type OnboardingError } from './errors';

export type Submission = {
  /** Names the request in the log. */
  surface: string;
  failure: FailureKey | ((error: unknown) => OnboardingError);
};

/** Runs what the trainee waits for, one flag and one error for the whole flow. */
export function useSubmissionRunner() {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<OnboardingError | null>(null);
  /** Counts how often the trainee has stopped waiting. */
  const drops = useRef(0);

  /** Null tells that it failed; the error then shows. */
  async function run<Result>({ surface, failure }: Submission, work: () => Promise<Result>) {
    const begun = drops.current;
    setBusy(true);
    setError(null);
    try {
      const result = await work();
      if (drops.current !== begun) return null;
      setBusy(false);
      return { result };
    } catch (thrown) {
      if (drops.current !== begun) return null;
      logRequestFailure('onboarding', surface, thrown);
      setError(typeof failure === 'string' ? actionError(failure) : failure(thrown));
      setBusy(false);
      return null;
    }
  }

  /** Nobody waits any more for what is under way: it comes to nothing here, and holds up nothing. */
  function drop() {
    drops.current += 1;
    setBusy(false);
    setError(null);
  }

  return { busy, error, setError, run, drop };
}

export type SubmissionRunner = ReturnType<typeof useSubmissionRunner>;
