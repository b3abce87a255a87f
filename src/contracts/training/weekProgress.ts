import type { SessionCompletion } from './records';

/** How far the trainee is through the programme's week. Skipped sessions count neither as planned nor as done. */
export function trainingWeekProgress(sessions: readonly { completion: Pick<SessionCompletion, 'state'> }[]): {
  done: number;
  planned: number;
  left: number;
} {
  const states = sessions.map(({ completion }) => completion.state);
  const planned = states.filter((state) => state !== 'skipped').length;
  const done = states.filter((state) => state === 'completed' || state === 'completed_partial').length;
  return { done, planned, left: planned - done };
}
