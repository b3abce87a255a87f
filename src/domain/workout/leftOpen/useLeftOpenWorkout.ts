/*
 * Loads the partial workout that awaits an answer and offers the ways out of it: keep, discard or
 * resume. The shared answer's settled id hides a workout that has been answered, even while the
 * query still returns it. Resuming takes that answer back first, then writes, announces the change
 * and opens the session.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useNavigation, useRouter } from 'expo-router';
import { sessionHref } from '@/domain/program/workoutLinks';
import { useSharedState } from '@/platform/sharedState';
import { useDayOf } from '@/session/days/useToday';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { tellFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import type { TextKey } from '@/texts/texts';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { settledWorkouts } from '../settledWorkouts';
import { leftOpenAnswer } from './leftOpenAnswer';
import { leftOpenWorkoutOf } from './leftOpenWorkout';

/** The workout that was left open, and the ways to settle it. */
export function useLeftOpenWorkout(timeZone: string) {
  const { api } = useSession();
  // The day starts at midnight here, to match the calendar dates that leftOpenWorkoutOf compares.
  const { dayKey: today } = useDayOf({ timeZone, dayStartHour: 0 });
  const settledId = useSharedState(useSessionObject(leftOpenAnswer).settledId);
  const { data, isPending } = useQuery({
    queryKey: queryKeys.partialSession,
    queryFn: () => api.workoutSession.pendingPartial(),
  });
  // Only the workout with the settled id is hidden; a different one that the query brings later
  // still shows.
  const pending = data?.session?.id === settledId ? null : (data?.session ?? null);
  const settle = useSessionObject(settledWorkouts);
  // Read from the pending workout, so it is undefined after an answer has hidden that. A request
  // that is held back must therefore use the keep or discard of the render in which the answer was
  // given.
  const finalizedAt = pending?.finalizedAt;
  return {
    /** Whether it is known if there is one. */
    isKnown: !isPending,
    workout: leftOpenWorkoutOf(pending, timeZone, today),
    pending,
    keep: (id: string) => settle({ id, isKept: true, finalizedAt }),
    discard: (id: string) => settle({ id, isKept: false, finalizedAt }),
  };
}

/**
 * Codes that are not listed here get the general failure text.
 */
const REFUSED: Record<string, TextKey | undefined> = {
  PLAN_SUPERSEDED: 'training:session.resumeSuperseded',
  SESSION_NOT_FOUND: 'training:session.resumeGone',
};

/** Makes the workout the running one again and opens it. */
export function useResumePartial(sessionId: string | undefined) {
  const router = useRouter();
  const navigation = useNavigation();
  const queryClient = useQueryClient();
  const writes = useWorkoutSessionWrites();
  const answer = useSessionObject(leftOpenAnswer);
  const { mutate, isPending } = useMutation({
    mutationFn: async (planSessionIndex: number | null) => {
      if (!sessionId) return;
      // Has to come before the write: a held keep or discard could otherwise be sent by its timer
      // while the workout is being resumed.
      answer.takeBack();
      await writes.resume({ sessionId });
      happened(queryClient, 'workout');
      // The write takes time. Whoever has moved to another screen meanwhile is not pulled into the
      // workout.
      if (navigation.isFocused()) router.push(sessionHref(planSessionIndex));
    },
    onError(error) {
      // What offered it is old: another programme, or another phone that has deleted it.
      const code = errorCode(error);
      // Each of these codes shows that the phone's data is out of date, so the matching event is
      // announced besides the message.
      if (code === 'PLAN_SUPERSEDED') happened(queryClient, 'programme');
      if (code === 'SESSION_NOT_FOUND') happened(queryClient, 'workout');
      const text = REFUSED[code ?? ''] ?? 'training:session.resumeFailed';
      tellFailure('workout-session', 'resumePartial', error, t(text));
    },
  });
  return {
    resume: (planSessionIndex: number | null) => {
      // Presses during a running resume are dropped, so it is not sent twice.
      if (!isPending) mutate(planSessionIndex);
    },
    resuming: isPending,
  };
}
