import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { objectOfSession, type SessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

/**
 * What begins with a session and ends with it, whatever page the trainee has opened: it sends what waits, and goes on
 * with what was interrupted. Their code isn't part of the start.
 */
const LIVES: readonly (() => Promise<SessionObject<object>>)[] = [
  async () => (await import('@/domain/workout/cache/liveWorkout')).liveWorkout,
  async () => (await import('@/domain/meals/underWay/mealSender')).mealSender,
  async () => (await import('@/domain/chat/chatOutbox')).chatOutbox,
  async () => (await import('@/domain/chat/conversations')).conversationRemovals,
  async () => (await import('@/features/chatCards/cardCalls')).cardCalls,
  async () => (await import('@/domain/meals/favourites/useFavoriteMeals')).favouriteRemovals,
  async () => (await import('@/domain/progress/bodyReadings')).bodyReadings,
  async () => (await import('@/domain/profile/identity')).identity,
  async () => (await import('@/domain/profile/goals')).goals,
  async () => (await import('@/domain/progress/progressSettings')).measurementTracking,
  async () => (await import('@/domain/progress/progressSettings')).stepsGoal,
  async () => (await import('@/domain/notifications/useCoachingNotifications')).notificationSwitches,
  async () => (await import('@/domain/program/changes/weekChanges')).weekChanges,
  async () => (await import('@/domain/program/changes/dayMoves')).dayMoves,
  async () => (await import('@/domain/program/offers/reviewAnswers')).reviewAnswers,
  async () => (await import('@/domain/program/edit/planEdits')).planEdits,
  async () => (await import('@/domain/workout/settledWorkouts')).settledWorkouts,
  async () => (await import('@/domain/walks/walkOnTheWay')).walkOnTheWay,
  async () => (await import('@/domain/workout/flow/changesFollowProgram')).changesFollowProgram,
];

export function SessionLife({ ready }: { ready: boolean }): null {
  const session = useSession();
  const queryClient = useQueryClient();
  const begins = ready && session.state.status === 'authenticated';
  useEffect(() => {
    if (!begins) return;
    const begin = (life: SessionObject<object>) => {
      if (session.isSessionCurrent(session.sessionGeneration)) objectOfSession(life, session, queryClient);
    };
    for (const fetch of LIVES) {
      fetch().then(begin, (error: unknown) => console.warn('[session] a part of it failed to load', error));
    }
  }, [begins, session, queryClient]);
  return null;
}
