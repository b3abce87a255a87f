import { useNavigation, useRouter } from 'expo-router';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { recapHref } from '@/domain/program/workoutLinks';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { tellFailure } from '@/session/sending/tellFailure';
import { dispatchRest } from '@/session/shell/restTimer';
import { useLiveWorkout } from '../cache/liveWorkout';
import { endWorkout } from './endWorkout';
import { logRunUnderWay } from './logRun';

/** Without a connection the answer may come much later: by then nobody waits for the recap. */
const RECAP_WITHIN_MS = 10_000;

/** Finishes the running workout from outside its screen, and shows its recap. */
export function useFinishHere(): (sessionId: string) => Promise<void> {
  const router = useRouter();
  const navigation = useNavigation();
  const workout = useLiveWorkout();
  return async (sessionId) => {
    const askedAt = Date.now();
    const lookBack = ({ workingSetCount }: WorkoutSessionView) => {
      const isAwaited = navigation.isFocused() && Date.now() - askedAt < RECAP_WITHIN_MS;
      // Where nothing was done there is nothing to look back on.
      if (isAwaited && workingSetCount > 0) router.push(recapHref(sessionId));
    };
    dispatchRest({ type: 'END_REST' });
    try {
      // A workout that is over takes no more sets.
      logRunUnderWay(workout);
      lookBack(await endWorkout(workout, { sessionId, effortRating: null }));
    } catch (error) {
      tellFailure('training', 'finish', error, SESSION_COPY.finishError);
    }
  };
}
