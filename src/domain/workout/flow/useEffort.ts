import { useState } from 'react';
import type { EffortRatingSource, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { useAfterword } from './afterword';

/** How hard the workout was: as the trainee says now, or has said before. */
export function useEffort(session: WorkoutSessionView | null) {
  const before = session?.effortRatingSource === 'user' ? session.effortRating : undefined;
  // Kept here, since the session goes when it is finished.
  const [last, setLast] = useState({ sessionId: session?.id ?? null, before });
  if (session && (session.id !== last.sessionId || before !== last.before)) {
    setLast({ sessionId: session.id, before });
  }
  const { said, say } = useAfterword(last.sessionId);
  const effort = said?.effort === undefined ? last.before : said.effort;
  const effortSource: EffortRatingSource = effort === undefined ? 'default' : 'user';
  return {
    effort: effort ?? null,
    effortSource,
    setEffort: (rating: number | null) => say({ effort: rating }),
  };
}
