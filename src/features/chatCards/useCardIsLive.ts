import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';

/** Whether a card still speaks of the workout that runs: only then can anything be done on it. */
export function useCardIsLive({ active, sessionId }: { active: boolean; sessionId: string }) {
  const { data } = useActiveWorkoutSession(active);
  if (!active) return 'ended';
  return !data || data.session?.id === sessionId ? 'live' : 'stale';
}

/** What a card says that can't be acted on any more. */
export const NOT_LIVE = {
  ended: 'training:liveInChat.ended',
  stale: 'training:liveInChat.stale',
} as const;
