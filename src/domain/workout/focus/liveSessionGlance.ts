import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { type PlanSession, workingRows } from '@/domain/program/planSession';
import { setsSince } from '@/domain/program/slotsByExercise';
import { plannedRow, slotSets } from '../view/plannedSets';
import { buildSessionScreenView } from '../view/screenView';
import { clampCursor } from './cursor';
import { type FocusCursorMark, markOf, openingCursor } from './cursorMark';
import { buildFocusTrack } from './track';

export interface SessionGlance {
  /** That of the slot. */
  exerciseId: string;
  exerciseName: string;
  /** From 1. */
  setOrdinal: number;
  /** null while the number of sets is open. */
  setTotal: number | null;
  /** The share of the planned sets that is done, from 0 to 1. */
  ratio: number;
  nextLoadKg: number | null;
}

const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0);

const doneSets = ({ sets }: WorkoutSessionExercise): number =>
  sets.filter(({ setKind }) => setKind === 'working').length;

/**
 * That of the last working set with one, which says nothing of another exercise. The service keeps a set without a weight
 * as one of 0.
 */
export const lastLoadOf = ({ sets, swappedAt }: WorkoutSessionExercise): number | null =>
  setsSince(sets, swappedAt).findLast(({ setKind, loadKg }) => setKind === 'working' && loadKg)?.loadKg ??
  null;

/** What the service proposes for the coming set may be less than the programme asks for. */
function nextLoadOf(slot: WorkoutSessionExercise, planned: PlanSession | null | undefined): number | null {
  const proposed = slot.rowDefaults?.find(
    ({ kind, ordinal }) => kind === 'working' && ordinal === doneSets(slot) + 1,
  );
  const asked = slot.swappedAt === null ? plannedRow(planned, slot)?.loadKg : null;
  return proposed?.loadKg ?? lastLoadOf(slot) ?? asked ?? null;
}

/** Where a running workout stands, in a line; null while it has no exercise to show. */
export function liveSessionGlance(
  session: WorkoutSessionView,
  plannedSession: PlanSession | null | undefined,
  mark: FocusCursorMark | null = null,
): SessionGlance | null {
  const planned = session.kind === 'cardio' ? null : plannedSession;
  const isLive = session.status === 'in_progress';
  const marked = markedSet(session, isLive ? placeOnPage(session, planned, mark) : null);
  const slot = marked?.slot ?? currentSlot(session, planned);
  if (!slot) return null;

  const setTotal = marked ? marked.setTotal : slotSets(planned, slot);
  const setOrdinal = marked?.setOrdinal ?? doneSets(slot) + 1;
  return {
    exerciseId: slot.id,
    exerciseName: slot.performedName,
    setOrdinal: Math.min(setOrdinal, marked ? Math.max(1, marked.setTotal) : (setTotal ?? setOrdinal)),
    setTotal,
    ratio: doneShare(session, planned),
    nextLoadKg: nextLoadOf(slot, planned),
  };
}

/** Where the workout's own page would open: sets may have been told in the chat since the trainee left it. */
function placeOnPage(
  session: WorkoutSessionView,
  planned: PlanSession | null | undefined,
  mark: FocusCursorMark | null,
): FocusCursorMark | null {
  const track = buildFocusTrack(buildSessionScreenView(session, planned && { sessions: [planned] }));
  const known = mark?.sessionId === session.id ? mark : null;
  return markOf(session.id, track, clampCursor(openingCursor(track, known), track));
}

/** The set that the trainee stands on. */
function markedSet({ id, exercises }: WorkoutSessionView, mark: FocusCursorMark | null) {
  const slot =
    mark?.sessionId === id && exercises.find((one) => one.id === mark.exerciseId && one.skippedAt === null);
  return mark && slot
    ? { slot, setOrdinal: mark.lane === 'prep' ? doneSets(slot) + 1 : mark.round + 1, setTotal: mark.rounds }
    : null;
}

function currentSlot({ exercises }: WorkoutSessionView, planned: PlanSession | null | undefined) {
  const pending = exercises.filter(({ outcome }) => outcome === 'pending');
  const open = pending.filter(({ skippedAt }) => skippedAt === null);
  return (
    open.find((slot) => doneSets(slot) < (slotSets(planned, slot) ?? Number.POSITIVE_INFINITY)) ??
    open.at(-1) ??
    pending.at(-1)
  );
}

function doneShare({ exercises }: WorkoutSessionView, planned: PlanSession | null | undefined): number {
  const done = sumOf(exercises.map(doneSets));
  const all = exercises.every(({ targetSets }) => targetSets)
    ? sumOf(exercises.map((slot) => slotSets(planned, slot) ?? 0))
    : sumOf(planned ? workingRows(planned).map(({ sets }) => sets ?? 0) : []);
  // What was skipped is no longer wanted.
  const skipped = exercises.filter(({ skippedAt }) => skippedAt !== null);
  const wanted =
    all - sumOf(skipped.map((slot) => Math.max(0, (slotSets(planned, slot) ?? 0) - doneSets(slot))));
  return wanted > 0 ? Math.min(1, done / wanted) : Number(done > 0);
}
