import { useReducer } from 'react';
import { useLiveWorkout } from '../cache/liveWorkout';
import { clampCursor, type FocusCursor } from './cursor';
import { type FocusCursorMark, openingCursor } from './cursorMark';
import type { FocusAction } from './cursorReducer';
import { caughtUpRun, type FocusRun, focusRunReducer, runAt } from './cursorRun';
import type { FocusTrack } from './station';

/**
 * The live screen's place in the workout. It opens at the mark, stays inside a track that changes, and goes along with
 * its exercise.
 */
export function useFocusCursor(
  track: FocusTrack,
  mark: FocusCursorMark | null,
): { cursor: FocusCursor; dispatch: (action: FocusAction) => void } {
  const { lastingSlotId } = useLiveWorkout();
  const [run, dispatch] = useReducer(
    (before: FocusRun, action: FocusAction | null) => focusRunReducer(before, action, track, lastingSlotId),
    null,
    () => runAt(openingCursor(track, mark), track, lastingSlotId),
  );
  // Before the track is drawn, so that the very frame that shows the change has the cursor in its place.
  if (caughtUpRun(run, track, lastingSlotId) !== run) dispatch(null);
  return { cursor: clampCursor(run.cursor, track), dispatch };
}
