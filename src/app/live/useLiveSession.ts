import { usePathname, useRouter } from 'expo-router';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { useTraining } from '@/domain/program/useTraining';
import { sessionHref } from '@/domain/program/workoutLinks';
import { useRunningWorkout } from '@/domain/workout/cache/useActiveWorkoutSession';

/** The running workout, with the programme that it may belong to and the way into it; null while none runs. */
export function useLiveSession() {
  const router = useRouter();
  const path = usePathname();
  const session = useRunningWorkout();
  const program = useTraining().data?.program;
  if (!session) return null;
  const index = liveSessionIndex(program?.sessions, session);
  return {
    session,
    program,
    planSession: program?.sessions[index ?? -1],
    open: () => router.push(sessionHref(index)),
    /** The training tab shows it already, in a card of its own. */
    hasCard: path === '/training' && Boolean(program),
  };
}

export type LiveSession = NonNullable<ReturnType<typeof useLiveSession>>;
