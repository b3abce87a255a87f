/*
 * Sends a skip, or its undoing, for one exercise of the session and keeps whether the failure of
 * it is to be told. Without a session nothing is sent, and an earlier `failed` stays as it was.
 */
import { useState } from 'react';
import { useWorkoutSessionWrites } from '@/domain/workout/cache/useWorkoutSessionWrites';
import { useIsShown } from '@/platform/useIsShown';
import { heedFailure } from '@/session/sending/tellFailure';

/** Skips exercises and brings them back; `failed` when the service wouldn't have it. */
export function useSkipExercise(sessionId: string | null) {
  const { skipExercise } = useWorkoutSessionWrites();
  const [failed, setFailed] = useState(false);
  const isShown = useIsShown();
  const skip = (sessionExerciseId: string, value: boolean) => {
    if (sessionId === null) return;
    setFailed(false);
    skipExercise({ sessionId, sessionExerciseId, value }).catch((error: unknown) => {
      // The answer can come after the screen has gone out of view, so `isShown` is asked here and
      // not at the press. `heedFailure` runs only while shown, and has the last word on `failed`.
      if (isShown() && heedFailure('workout-session', 'skip', error)) setFailed(true);
    });
  };
  return { skip, failed, dismiss: () => setFailed(false) };
}
