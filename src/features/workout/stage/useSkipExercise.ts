import { useState } from 'react';
import { useWorkoutSessionWrites } from '@/domain/workout/cache/useWorkoutSessionWrites';
import { errorCode, SESSION_CHANGED } from '@/session/failures';

/** Skips exercises and brings them back; `failed` when the service wouldn't have it. */
export function useSkipExercise(sessionId: string | null) {
  const { skipExercise } = useWorkoutSessionWrites();
  const [failed, setFailed] = useState(false);
  const skip = (sessionExerciseId: string, value: boolean) => {
    if (sessionId === null) return;
    setFailed(false);
    skipExercise({ sessionId, sessionExerciseId, value }).catch(
      (error) => errorCode(error) !== SESSION_CHANGED && setFailed(true),
    );
  };
  return { skip, failed, dismiss: () => setFailed(false) };
}
