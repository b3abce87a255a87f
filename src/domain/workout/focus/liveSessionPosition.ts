/*
 * Sums up a running workout as a station number, the number of stations and how many are settled.
 * The figures come from the focus track built of the session and its programme; when that track is
 * empty, the session's own counters stand in.
 */
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { buildSessionScreenView } from '../view/screenView';
import { type FocusCursorMark, openingCursor } from './cursorMark';
import { stationsSettled } from './progress';
import { buildFocusTrack } from './track';

interface LiveSessionPosition {
  /** From 1. */
  station: number;
  /**
   * A superset counts as one here, but the fallback counts exercises.
   */
  stations: number;
  /**
   * Takes in skipped stations too.
   */
  settled: number;
}

/** Where a running workout stands, for screens other than its own. */
export function liveSessionPosition(
  session: WorkoutSessionView,
  program: WorkoutProgram | null | undefined,
  mark: FocusCursorMark | null = null,
): LiveSessionPosition {
  const track = buildFocusTrack(buildSessionScreenView(session, program));
  if (track.length > 0) {
    const station = openingCursor(track, mark).station + 1;
    return { station, stations: track.length, settled: stationsSettled(track) };
  }
  const { completedExercises: settled, plannedExercises: stations } = session;
  // Stays within 1 and the total: 5 of 5 done gives 5, and nothing planned still gives 1.
  return { station: Math.min(settled + 1, Math.max(stations, 1)), stations, settled };
}
