/*
 * Fits one row of a cardio exercise to the timed card, and logs the seconds that the card reports.
 * Timed sets share one clock, so it also looks for the station whose row holds that clock and, if
 * it is another row's, offers the way there instead of a second start.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { logRun } from '@/domain/workout/flow/logRun';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusMember, FocusTrack } from '@/domain/workout/focus/station';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { useCardImage } from '@/features/exercises/cards/useCardImage';
import { t } from '@/session/i18n/t';
import { TimedCard } from './timedCard';
import { useTimedRow } from './useSetTimer';

interface CardioCardProps {
  session: WorkoutSessionView;
  logging: Pick<SessionLogging, 'confirm'>;
  track: FocusTrack;
  cursor: FocusCursor;
  member: FocusMember;
  /**
   * Its repetitions are seconds here: with reps null and a targetRepsCount of 1200, the clock is
   * set to 20 minutes.
   */
  row: SessionRow;
  onStart: () => void;
  onDone: () => void;
  onSkip: () => void;
  onGoTo: (station: number) => void;
}

/** A part of a cardio workout, or a walk at the end of another one. */
export function CardioCard({ session, logging, track, cursor, member, row, ...presses }: CardioCardProps) {
  const { exerciseId, name, muscle, rows, guide } = member;
  const picture = useCardImage(guide.media);
  // Null while no clock has begun. The search below then finds no row and gives -1, which
  // `elsewhere` takes as nowhere to go.
  const timed = useTimedRow();
  // The clock of a set that was removed or skipped holds nobody up.
  const running = track.findIndex(({ members }) =>
    members.some(({ rows, skipped }) => !skipped && rows.some(({ key }) => key === timed)),
  );
  // Stations count from 0, so station 1 of 4 is told as part 2 of 4.
  const part = t('training:session.segmentOf', { done: cursor.station + 1, total: track.length });
  // A single row needs no ordinal, so the muscle stands there; without one the eyebrow is the part
  // alone.
  const about = rows.length > 1 ? SESSION_COPY.setNowOf(row.ordinal, rows.length) : muscle;
  return (
    <TimedCard
      testID="focus-cardio-card"
      rowKey={row.key}
      isKept
      targetSeconds={row.reps ?? row.targetRepsCount ?? 0}
      picture={picture}
      eyebrow={about ? `${part} · ${about}` : part}
      name={name}
      elsewhere={timed !== row.key && running >= 0 ? () => presses.onGoTo(running) : null}
      onStart={presses.onStart}
      onDone={(seconds) => {
        // The run is logged for this row first, and only then does the stage hear that it is done.
        logRun(logging, { session, slot: { id: exerciseId, name }, row, seconds });
        presses.onDone();
      }}
      skipLabel={t('training:session.focus.partSkipLabel')}
      onSkip={presses.onSkip}
    />
  );
}
