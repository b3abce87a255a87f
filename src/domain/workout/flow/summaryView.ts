/*
 * Turns a workout's screen view into the figures of its last screen, and these into a line of
 * text, a headline number, a label for the time and a picture. Exercises and sets are counted from
 * the view, while duration, total volume, day and cardio tally come from the caller. The tally is
 * worked out from the session itself. Whether it is null decides everywhere below between the
 * cardio and the strength version.
 */
import type { TraineeSex } from '@/contracts/account/profile';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { LocalDate } from '@/session/days/dates';
import { fmt } from '@/session/format';
import type { SessionRow } from '../sets/sessionRow';
import type { SessionScreenView } from '../view/screenView';

/**
 * Minutes are whole numbers, rounded from seconds. A segment is one exercise of the session,
 * however many sets it has.
 */
export interface CardioTally {
  doneMinutes: number;
  plannedMinutes: number;
  segmentsDone: number;
  segments: number;
}

/** How a workout went, for its last screen. */
export interface SessionSummaryView {
  sessionId: string;
  title: string;
  finishedOn: LocalDate;
  /**
   * null when no duration is known.
   */
  elapsedSeconds: number | null;
  setCount: number;
  volumeKg: number;
  doneExercises: number;
  plannedExercises: number;
  /** null while any exercise's number of sets is open. */
  setsNotDone: number | null;
  /** They are no longer wanted. */
  skippedSets: number;
  /**
   * Needs at least one planned exercise, all of them done and no set owed. With an open number of
   * sets it stays false; useFinish replaces it by the service's status once the workout is
   * finished.
   */
  complete: boolean;
  exercises: {
    id: string;
    name: string;
    /** Its muscles. */
    group: string;
    sets: number;
    /** null when nothing was lifted. */
    volumeKg: number | null;
    skipped: boolean;
  }[];
  /** null for a strength workout. */
  cardio: CardioTally | null;
}

const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0);

export function buildSessionSummaryView(
  view: SessionScreenView,
  facts: Pick<SessionSummaryView, 'elapsedSeconds' | 'volumeKg' | 'finishedOn' | 'cardio'>,
): SessionSummaryView {
  const { sessionId, title, doneExercises, plannedExercises } = view;
  const cards = view.sections.flatMap(({ exercises }) => exercises);
  // Sets beyond the target count as 0, so that extra ones don't hide those missing elsewhere:
  // targets 3 and 4 with 5 and 2 done leave 2, not 0. An exercise with an open target adds no
  // entry.
  const left = cards.flatMap(({ targetCount, doneCount }) =>
    targetCount === null ? [] : Math.max(0, targetCount - doneCount),
  );
  // A list shorter than the cards means that some target was open, and then no total can be given.
  // Without any cards both are empty and the sum is 0, which is why complete also asks for a
  // planned exercise.
  const setsNotDone = left.length === cards.length ? sumOf(left) : null;
  return {
    ...facts,
    sessionId,
    title,
    setCount: view.workingSetCount,
    doneExercises,
    plannedExercises,
    setsNotDone,
    skippedSets: sumOf(cards.map((card) => card.skippedSets)),
    complete: plannedExercises > 0 && doneExercises >= plannedExercises && setsNotDone === 0,
    exercises: view.sections.flatMap((section) =>
      section.exercises.map(({ id, name, doneCount, workingRows, skipped }) => ({
        id,
        name,
        group: section.title,
        sets: doneCount,
        volumeKg: liftedKg(workingRows),
        skipped,
      })),
    ),
  };
}

/**
 * Rows of 10 × 20 kg and 8 × 20 kg give 360. Held rows are left out, since the reps of a timed row
 * can carry seconds. A load of 0 still counts as lifted and gives 0; null is kept for exercises
 * without a single row to count.
 */
function liftedKg(rows: readonly SessionRow[]): number | null {
  const lifted = rows.flatMap(({ state, hold, reps, loadKg }) =>
    state === 'committed' && !hold && reps !== null && loadKg !== null ? reps * loadKg : [],
  );
  return lifted.length > 0 ? sumOf(lifted) : null;
}

export function cardioTally(session: WorkoutSessionView | null): CardioTally | null {
  if (session?.kind !== 'cardio') return null;
  // Stays grouped by exercise, because the segments are counted by group: one working set is
  // enough for a segment to be done, whatever its target. Sets of other kinds count for neither
  // minutes nor segments.
  const done = session.exercises.map(({ sets }) => sets.filter(({ setKind }) => setKind === 'working'));
  // Rounds only after adding up: two runs of 80 seconds make 3 minutes, where rounding each would
  // make 2.
  const minutesOf = (seconds: readonly number[]) => Math.round(sumOf(seconds) / 60);
  return {
    doneMinutes: minutesOf(done.flat().map(({ durationSeconds }) => durationSeconds ?? 0)),
    plannedMinutes: minutesOf(
      session.exercises.map(
        ({ targetHoldSeconds, targetSets }) => (targetHoldSeconds ?? 0) * (targetSets ?? 1),
      ),
    ),
    segmentsDone: done.filter((sets) => sets.length > 0).length,
    segments: session.exercises.length,
  };
}

export const cardioCounts = ({
  doneMinutes,
  plannedMinutes,
  segmentsDone,
  segments,
}: CardioTally): string[] => [
  SESSION_COPY.cardioMinutesOf(doneMinutes, plannedMinutes),
  SESSION_COPY.cardioSegmentsOf(segmentsDone, segments),
];

/** "5 תרגילים · 14 סטים · בלי דילוגים" */
export function summaryMeta(summary: SessionSummaryView): string {
  const { cardio, doneExercises, plannedExercises, setCount, setsNotDone, skippedSets } = summary;
  const parts = cardio
    ? cardioCounts(cardio)
    : [
        SESSION_COPY.summaryMetaExercises(doneExercises),
        SESSION_COPY.summaryMetaSets(setCount),
        leftOut(plannedExercises - doneExercises, setsNotDone, skippedSets),
      ];
  // Parts that are null or empty drop out together with their separator.
  return parts.filter(Boolean).join(' · ');
}

/**
 * The order matters. With an open number of sets only whole exercises can be reported; otherwise
 * missing sets come first. When none is missing but some were skipped, the answer is null, so the
 * line neither complains nor praises: 0 owed and 1 skipped adds nothing.
 */
function leftOut(exercises: number, sets: number | null, skippedSets: number): string | null {
  if (sets === null) return exercises > 0 ? SESSION_COPY.summaryMetaSkipped(exercises) : null;
  if (sets > 0) return SESSION_COPY.summaryMetaSetsNotDone(sets);
  return skippedSets > 0 ? null : SESSION_COPY.summaryMetaNoSkips;
}

/**
 * The volume is the total handed to the builder, not a sum over the exercises' own volumes.
 */
export const summaryStat = ({
  cardio,
  volumeKg,
}: Pick<SessionSummaryView, 'cardio' | 'volumeKg'>): { label: string; value: string } =>
  cardio
    ? { label: SESSION_COPY.summaryStatCardioMinutes, value: fmt(cardio.doneMinutes) }
    : { label: SESSION_COPY.summaryStatVolumeKg, value: fmt(volumeKg) };

export const summaryTimeLabel = ({ cardio }: Pick<SessionSummaryView, 'cardio'>): string =>
  cardio ? SESSION_COPY.summaryStatDuration : SESSION_COPY.summaryStatTime;

/** The trainee on the way, or with the coach after the last set. */
export function summaryHeroImage({ cardio }: SessionSummaryView, sex: TraineeSex | null | undefined) {
  // An unknown sex gets the picture without a suffix in both cases. Only 'f' changes the cardio
  // one and only 'm' the strength one.
  if (cardio) return sex === 'f' ? 'progress-trail-hero-female.webp' : 'progress-trail-hero.webp';
  return sex === 'm' ? 'rating-hero-male.webp' : 'rating-hero.webp';
}
