/*
 * Builds edits that pair, swap or split a workout's exercises or set their rest, as plain data;
 * sending them is left to the caller. The pairing functions take the order of ids that `slotOrder`
 * reads from a session, and a swap is a pairing with the second half put first. An edit names only
 * the slots it touches, and empty `slots` tell the caller to send nothing.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { SessionEdit } from '../cache/exerciseChanges';
import type { FocusStation } from './station';

/** An edit of the workout's exercises. Without slots there is nothing to send. */
export type EditShape = Pick<SessionEdit, 'order' | 'slots'>;

/**
 * One object shared by the functions below, so a caller must not change it.
 */
const NOTHING: EditShape = { slots: [] };

const idsOf = ({ members }: FocusStation): string[] => members.map(({ exerciseId }) => exerciseId);

/**
 * Sorting works in place, hence the copy: the session's own array keeps its order.
 */
export const slotOrder = ({ exercises }: Pick<WorkoutSessionView, 'exercises'>): string[] =>
  [...exercises].sort((one, other) => one.slotIndex - other.slotIndex).map(({ id }) => id);

/** Puts the partner beside the anchor, and lets the two alternate. */
export function pairShape(
  order: readonly string[],
  anchor: string,
  partner: string,
  partnerFirst = false,
): EditShape {
  // The partner leaves before the anchor is looked up, so that the index fits the shortened list:
  // a, b, c, d with anchor a and partner d gives a, d, b, c. An anchor that is missing, or is the
  // partner itself, yields no edit.
  const others = order.filter((id) => id !== partner);
  const at = others.indexOf(anchor);
  if (at < 0) return NOTHING;
  const pair = partnerFirst ? [partner, anchor] : [anchor, partner];
  return {
    order: [...others.slice(0, at), ...pair, ...others.slice(at + 1)],
    slots: pair.map((sessionExerciseId, place) => ({ sessionExerciseId, supersetWithNext: place === 0 })),
  };
}

export const restShape = (station: FocusStation, restSeconds: number | null): EditShape => ({
  slots: idsOf(station).map((sessionExerciseId) => ({ sessionExerciseId, restSeconds })),
});

export function swappedPairShape(order: readonly string[], station: FocusStation): EditShape {
  const [first, second] = idsOf(station);
  if (!first || !second) return NOTHING;
  const shape = pairShape(order, first, second, true);
  const { restSeconds } = station;
  // Without a rest the slots carry no `restSeconds` at all, rather than a null.
  if (restSeconds === null) return shape;
  // The rest goes along with the opening half.
  return {
    ...shape,
    slots: shape.slots.map((slot) => (slot.sessionExerciseId === second ? { ...slot, restSeconds } : slot)),
  };
}

export const splitShape = (station: FocusStation): EditShape =>
  station.kind === 'superset'
    ? { slots: idsOf(station).map((sessionExerciseId) => ({ sessionExerciseId, supersetWithNext: false })) }
    : NOTHING;
