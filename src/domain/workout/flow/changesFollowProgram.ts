import type { QueryCacheNotifyEvent } from '@tanstack/react-query';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import { indexIn, placeOfSession } from '@/domain/program/edit/planChange';
import { type PlanSession, planSlots } from '@/domain/program/planSession';
import { queryKeys } from '@/session/query/queryKeys';
import { sessionObject } from '@/session/sessionObject';
import type { StoredTodaysChanges, TodaysChange } from './storedChanges';
import { moveTodaysChanges } from './todaysChanges';

/**
 * The changes for a session whose exercises stand elsewhere now. Those of an exercise that is gone fall away, and so does
 * an addition that the session itself holds.
 */
export const followExercises = (
  changes: readonly TodaysChange[],
  from: PlanSession,
  to: PlanSession,
): TodaysChange[] =>
  changes.flatMap((change): TodaysChange | [] => {
    if (change.kind === 'add') {
      return to.exercises.some(({ metadata }) => metadata?.id === change.exerciseId) ? [] : change;
    }
    if ('prescriptionIndex' in change) {
      const prescriptionIndex = indexIn(to, from, change.prescriptionIndex);
      return prescriptionIndex < 0 ? [] : { ...change, prescriptionIndex };
    }
    const before = planSlots(from)[change.slotIndex - 1]?.exercise;
    const exercise = before && to.exercises[indexIn(to, from, from.exercises.indexOf(before))];
    const slot = planSlots(to).find((one) => one.exercise === exercise);
    return slot ? { ...change, slotIndex: slot.slotIndex } : [];
  });

/** What was changed for today of a session that the new programme has as well. */
function carriedOver(
  stored: StoredTodaysChanges,
  { id, sessions: before }: WorkoutProgram,
  after: WorkoutProgram,
): StoredTodaysChanges {
  const { planId, sessionIndex, changes } = stored;
  const from = before[sessionIndex ?? -1];
  if (planId !== id || sessionIndex === null || !from) return stored;
  const place = placeOfSession(after.sessions, { sessions: before, sessionIndex });
  const to = after.sessions[place];
  if (!to) return stored;
  return {
    ...stored,
    planId: after.id,
    sessionTitle: to.title,
    sessionIndex: place,
    changes: followExercises(changes, from, to),
  };
}

const isNewer = (one: Training, other: Training | undefined): boolean =>
  other === undefined || one.localDate >= other.localDate;

/**
 * Every change of a programme gives it another id: one of its days, the coach's or another phone's. Whoever made it, what
 * the trainee changed for today goes on with the session for which it was meant.
 */
export const changesFollowProgram = sessionObject(({ queryClient, listen }) => {
  let last: Training | undefined;

  function follow(training: Training): void {
    const [before, after] = [last?.program, training.program];
    if (!isNewer(training, last)) return;
    last = training;
    if (before && after && before.id !== after.id) {
      moveTodaysChanges((stored) => carriedOver(stored, before, after));
    }
  }
  const ofToday = queryKeys.training();
  for (const [, training] of queryClient.getQueriesData<Training>({ queryKey: ofToday })) {
    if (training) follow(training);
  }

  const cache = queryClient.getQueryCache();
  listen<[QueryCacheNotifyEvent]>(
    (heed) => cache.subscribe(heed),
    ({ query: { queryKey, state } }) => {
      const isOfToday = ofToday.every((part, place) => queryKey[place] === part);
      if (isOfToday && state.data !== undefined && state.data !== last) follow(state.data as Training);
    },
  );
  return {};
});
