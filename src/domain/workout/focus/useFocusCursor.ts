import { useLayoutEffect, useReducer } from 'react';
import { clampCursor, type FocusCursor } from './cursor';
import { type FocusCursorMark, openingCursor, stationOf } from './cursorMark';
import { type FocusAction, type FocusRun, focusRunReducer } from './cursorReducer';
import type { FocusTrack } from './station';

/**
 * The live screen's place in the workout. It opens at the mark, stays inside a track that changes, and goes along with
 * an exercise that an edit moves.
 */
export function useFocusCursor(
  track: FocusTrack,
  mark: FocusCursorMark | null,
): { cursor: FocusCursor; dispatch: (action: FocusAction) => void } {
  const [{ cursor, landing }, dispatch] = useReducer(
    (run: FocusRun, action: FocusAction) => focusRunReducer(run, action, track),
    null,
    (): FocusRun => ({ cursor: openingCursor(track, mark), landing: null }),
  );
  const landed = landing && stationOf(track, landing.slot) === landing.station ? landing.station : null;
  useLayoutEffect(() => {
    if (landed !== null) dispatch({ type: 'FOLLOW_STATION', station: landed });
  }, [landed]);
  // Stands there in the very frame that shows the edit.
  const here = landed === null ? cursor : { ...cursor, station: landed };
  return { cursor: clampCursor(here, track), dispatch };
}
