import type { TrainingToday } from '@/contracts/training/records';

/** What to do next about today's training; `index` is a place in the programme. */
type TrainingAction =
  | { kind: 'start'; index: number }
  | { kind: 'resume'; index: number | null }
  | { kind: 'finishRest'; index: number; sessionId: string }
  | { kind: 'recap'; sessionId: string };

/** With a workout running, none is begun. */
export function trainingQuoteAction(today: TrainingToday | undefined, live = false): TrainingAction | null {
  if (!today) return null;
  const { state, sessionIndex: index, sessionId } = today;
  if (state === 'planned') return index === null || live ? null : { kind: 'start', index };
  if (state === 'in_progress') return { kind: 'resume', index };
  if (!sessionId || (state !== 'completed' && state !== 'completed_partial')) return null;
  return state === 'completed_partial' && index !== null && !live
    ? { kind: 'finishRest', index, sessionId }
    : { kind: 'recap', sessionId };
}
