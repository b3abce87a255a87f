/*
 * Derives a map row's state and its progress text from a station, keeping nothing in between. Both
 * functions look for a skipped station first, so it doesn't read as finished even with sets done.
 */
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { roundsDone, stationDone } from '@/domain/workout/focus/progress';
import type { FocusStation } from '@/domain/workout/focus/station';

type MapRowKind = 'finished' | 'open' | 'skipped';

export function mapRowKind(station: FocusStation): MapRowKind {
  if (station.state === 'skipped') return 'skipped';
  return stationDone(station) ? 'finished' : 'open';
}

/** How far the trainee has come with it: "חימום 2 מתוך 3 · 1 מתוך 4 סטים". */
export function mapRowProgress(station: FocusStation): string {
  const { kind, members, prep, prepDoneCount, rounds } = station;
  if (station.state === 'skipped') {
    // Sums over the members: halves with 2 and 1 sets done give 3.
    const done = members.reduce((sum, { doneCount }) => sum + doneCount, 0);
    return done > 0 ? SESSION_COPY.setsCount(done) : SESSION_COPY.summaryNotPerformed;
  }
  const ofRounds = kind === 'superset' ? SESSION_COPY.roundsOf : SESSION_COPY.setsOf;
  // Without warm-up sets the first part and the separator both drop out.
  return [
    ...(prep.length > 0 ? [FOCUS_MAP_COPY.prepOf(prepDoneCount, prep.length)] : []),
    ofRounds(roundsDone(station), rounds),
  ].join(' · ');
}
