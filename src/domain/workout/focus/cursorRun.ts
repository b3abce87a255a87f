import { clampCursor, cursorOnto, type FocusCursor } from './cursor';
import { type FocusAction, focusCursorReducer } from './cursorReducer';
import { spotAt } from './places';
import { type FocusTrack, isLeftOut } from './station';

/** The cursor with the exercise that it stands on; null before there is one. */
export interface FocusRun {
  cursor: FocusCursor;
  slot: string | null;
  /** Its set was still to be done as the cursor came to it. */
  isOpen: boolean;
}

function isOpenAt({ station, lane, round, member }: FocusCursor, track: FocusTrack): boolean {
  const standing = track[station];
  const spot = standing && spotAt(standing, lane, round, member);
  return spot ? !spot.banked && !isLeftOut(standing, spot.member) : false;
}

const isSamePlace = (one: FocusCursor, other: FocusCursor): boolean =>
  (['station', 'lane', 'round', 'member'] as const).every((field) => one[field] === other[field]);

/** What a slot is known by for as long as it is shown. */
type NameOf = (slotId: string) => string;

export function runAt(cursor: FocusCursor, track: FocusTrack, nameOf: NameOf): FocusRun {
  const slotId = track[cursor.station]?.members[0]?.exerciseId;
  return {
    cursor,
    slot: slotId === undefined ? null : nameOf(slotId),
    isOpen: isOpenAt(cursor, track),
  };
}

/**
 * Stays on its exercise wherever that has gone in a track that has changed, whoever changed it: the next set would be
 * logged with another one. An exercise that was removed gives way to the one in its place.
 */
export function followedRun(run: FocusRun, track: FocusTrack, nameOf: NameOf): FocusRun {
  const { cursor, slot } = run;
  if (track.length === 0) return run;
  const station = track.findIndex(({ members }) =>
    members.some(({ exerciseId }) => nameOf(exerciseId) === slot),
  );
  if (station === cursor.station) return run;
  if (station >= 0) return { ...run, cursor: { ...cursor, station } };
  const here = clampCursor(cursor, track).station;
  // The other sheets were about the exercise that is gone.
  const phase = cursor.phase === 'map' || cursor.phase === 'finish' ? cursor.phase : 'set';
  return runAt({ ...cursorOnto(track[here], here), phase }, track, nameOf);
}

/** The same, and on to the next set once this one was logged on another device, or its half of a superset skipped. */
export function caughtUpRun(run: FocusRun, track: FocusTrack, nameOf: NameOf): FocusRun {
  const followed = followedRun(run, track, nameOf);
  const cursor = clampCursor(followed.cursor, track);
  const isUp = cursor.phase === 'set' || cursor.phase === 'rest';
  if (!isUp || !followed.isOpen || isOpenAt(cursor, track)) return followed;
  return runAt(focusCursorReducer(cursor, { type: 'LEAVE_FIX' }, track), track, nameOf);
}

/** Without an action it only follows the track. */
export function focusRunReducer(
  run: FocusRun,
  action: FocusAction | null,
  track: FocusTrack,
  nameOf: NameOf,
): FocusRun {
  if (!action) return caughtUpRun(run, track, nameOf);
  const followed = followedRun(run, track, nameOf);
  const before = clampCursor(followed.cursor, track);
  const next = runAt(focusCursorReducer(before, action, track), track, nameOf);
  // As when a menu closes over a set that it has just skipped.
  return isSamePlace(before, next.cursor) ? { ...next, isOpen: next.isOpen || followed.isOpen } : next;
}
