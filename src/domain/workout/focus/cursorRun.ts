import { clampCursor, cursorOnto, type FocusCursor } from './cursor';
import { type FocusAction, focusCursorReducer } from './cursorReducer';
import type { FocusTrack } from './station';

/** The cursor with the exercise that it stands on; null before there is one. */
export interface FocusRun {
  cursor: FocusCursor;
  slot: string | null;
}

/** What a slot is known by for as long as it is shown. */
type NameOf = (slotId: string) => string;

export function runAt(cursor: FocusCursor, track: FocusTrack, nameOf: NameOf): FocusRun {
  const slotId = track[cursor.station]?.members[0]?.exerciseId;
  return { cursor, slot: slotId === undefined ? null : nameOf(slotId) };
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
  if (station >= 0) return { cursor: { ...cursor, station }, slot };
  const here = clampCursor(cursor, track).station;
  // The other sheets were about the exercise that is gone.
  const phase = cursor.phase === 'map' || cursor.phase === 'finish' ? cursor.phase : 'set';
  return runAt({ ...cursorOnto(track[here], here), phase }, track, nameOf);
}

/** Without an action it only follows the track. */
export function focusRunReducer(
  run: FocusRun,
  action: FocusAction | null,
  track: FocusTrack,
  nameOf: NameOf,
): FocusRun {
  const followed = followedRun(run, track, nameOf);
  if (!action) return followed;
  return runAt(focusCursorReducer(clampCursor(followed.cursor, track), action, track), track, nameOf);
}
