/*
 * Builds the page that looks back on a finished workout, as texts ready to show. The session's
 * slots are first split by the exercise that was really done, then given a muscle, turned into
 * rows and gathered into groups. Whether there is a cardio tally decides the wording of the
 * counts, the figures and the rows. The helpers at the end write sets as ranges, and the rows, the
 * single set lines and the summaries all go through them.
 */
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { slotsByExercise } from '@/domain/program/slotsByExercise';
import { durationLabel } from '@/domain/words/durations';
import { sessionElapsedParts } from '@/domain/words/elapsedTime';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { formatTraineeDayDate, localDateInTimezone } from '@/session/days/dates';
import { fmt, isolateLtr, kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import {
  type CardioTally,
  cardioCounts,
  cardioTally,
  summaryStat,
  summaryTimeLabel,
} from '../flow/summaryView';
import { muscleKey, muscleTitle } from '../view/muscleTitle';

export interface RecapStat {
  label: string;
  value: string;
  detail: string | null;
}

export interface RecapSetLine {
  id: string;
  ordinal: string;
  reps: string;
  load: string;
  /** All of it, as it is read out. */
  label: string;
}

export interface RecapExercise {
  id: string;
  name: string;
  /** Its working sets in one line; null when there were none. */
  summary: string | null;
  /** At the row's end: how many sets, how long, or why there are none. */
  figure: string;
  /** It was skipped, or the workout ended before it. */
  absent: boolean;
  /** None where the summary says it all. */
  sets: RecapSetLine[];
}

export interface RecapGroup {
  key: string;
  title: string;
  exercises: RecapExercise[];
}

/** A finished workout, as one looks back on it. */
export interface SessionRecapView {
  title: string;
  meta: string;
  stats: RecapStat[];
  /** null while the trainee hasn't rated it: a rating that the service filled in says nothing. */
  effort: number | null;
  groups: RecapGroup[];
  isEmpty: boolean;
}

/** What tells of exercises that have given way to others after some sets. */
export interface BeforeSwaps {
  /**
   * The day's own list of sets, which names the exercise of each. It settles whose a set was when
   * a place was swapped more than once.
   */
  setsOfDay?: Training['completedSets'];
  exercises?: readonly Pick<ExercisePickCandidate, 'nameHe' | 'muscles'>[];
}

export function buildSessionRecapView(
  session: WorkoutSessionView,
  timeZone: string,
  program: WorkoutProgram | null,
  { setsOfDay = [], exercises: known = [] }: BeforeSwaps = {},
): SessionRecapView {
  const cardio = cardioTally(session);
  // The name must match exactly, and only the first muscle listed is used. Null for an unknown
  // name puts the exercise in the group for others.
  const muscleOf = (name: string) => known.find(({ nameHe }) => nameHe === name)?.muscles[0] ?? null;
  // A muscle already on the slot wins over the one found by name. The slots are copied, so the
  // session stays as it was.
  const exercises = slotsByExercise(session.exercises, setsOfDay).map((slot) => ({
    ...slot,
    muscleGroup: slot.muscleGroup ?? muscleOf(slot.performedName),
  }));
  const isTimed = ({ durationSeconds }: WorkoutSet) => durationSeconds !== null;
  // In a cardio workout a row without sets also goes to cardioRow, since every() is true of an
  // empty list. A single untimed set among timed ones is enough to make it a strength row.
  const groups = groupsOf(exercises, (exercise, sets) =>
    cardio && sets.every(isTimed) ? cardioRow(exercise, sets) : strengthRow(exercise, sets),
  );
  return {
    title: liveSessionDisplayTitle(program, session, SESSION_COPY.summaryTitle),
    meta: [
      formatTraineeDayDate(localDateInTimezone(timeZone, 0, new Date(session.startedAt))),
      ...countsOf(session, cardio),
    ].join(' · '),
    stats: statsOf(session, cardio),
    effort: session.effortRatingSource === 'default' ? null : session.effortRating,
    groups,
    isEmpty: groups.every(({ exercises }) => exercises.every(({ summary }) => summary === null)),
  };
}

/** A place whose exercise was swapped after some sets counts once, as on all pages. */
const countsOf = (session: WorkoutSessionView, cardio: CardioTally | null): string[] =>
  cardio
    ? cardioCounts(cardio)
    : [
        SESSION_COPY.summaryMetaExercises(session.completedExercises),
        SESSION_COPY.setsCount(session.workingSetCount),
      ];

/**
 * The time comes first and the amount last. A duration of null or undefined leaves the amount
 * alone in the list.
 */
function statsOf(
  { durationSeconds, workingVolumeKg }: WorkoutSessionView,
  cardio: CardioTally | null,
): RecapStat[] {
  const amount = { ...summaryStat({ cardio, volumeKg: workingVolumeKg }), detail: null };
  if (durationSeconds == null) return [amount];
  return [{ label: summaryTimeLabel({ cardio }), ...sessionElapsedParts(durationSeconds) }, amount];
}

/**
 * The map keeps the order in which muscles first appear, and each group its exercises in workout
 * order. The title is taken from the group's first exercise.
 */
function groupsOf(
  exercises: readonly WorkoutSessionExercise[],
  rowOf: (exercise: WorkoutSessionExercise, sets: readonly WorkoutSet[]) => RecapExercise,
): RecapGroup[] {
  const groups = new Map<string, RecapGroup>();
  for (const exercise of exercises) {
    const key = muscleKey(exercise.muscleGroup);
    const group = groups.get(key) ?? { key, title: muscleTitle(exercise.muscleGroup), exercises: [] };
    groups.set(key, group);
    group.exercises.push(rowOf(exercise, exercise.sets));
  }
  return [...groups.values()];
}

/**
 * An exercise skipped after some sets is absent too, although its figure still tells how many were
 * done.
 */
const isAbsent = ({ skippedAt, outcome }: WorkoutSessionExercise): boolean =>
  skippedAt !== null || outcome === 'not_attempted_due_to_session_end';

/**
 * Used only for a row with nothing to tell. An exercise that was neither skipped nor cut off but
 * has no sets reads as not reached, while absent stays false.
 */
const absenceText = ({ skippedAt }: WorkoutSessionExercise): string =>
  skippedAt === null ? SESSION_COPY.summaryNotReached : SESSION_COPY.summaryNotPerformed;

/**
 * The sets are listed only from two on; the summary already tells all of a single one.
 */
const strengthRow = (exercise: WorkoutSessionExercise, sets: readonly WorkoutSet[]): RecapExercise => ({
  id: exercise.id,
  name: exercise.performedName,
  summary: recapSetSummary(sets),
  figure: sets.length > 0 ? SESSION_COPY.setsCount(sets.length) : absenceText(exercise),
  absent: isAbsent(exercise),
  sets: sets.length > 1 ? sets.map(setLine) : [],
});

/**
 * Adds up the time of all sets: 600 and 300 seconds become one text for 900. A sum of 0 gives no
 * summary, so the row shows why it is missing and counts as empty for the whole view.
 */
function cardioRow(exercise: WorkoutSessionExercise, sets: readonly WorkoutSet[]): RecapExercise {
  const seconds = sets.reduce((sum, { durationSeconds }) => sum + (durationSeconds ?? 0), 0);
  const summary = seconds > 0 ? durationLabel(seconds) : null;
  return {
    id: exercise.id,
    name: exercise.performedName,
    summary,
    figure: summary ?? absenceText(exercise),
    absent: isAbsent(exercise),
    sets: [],
  };
}

function setLine(set: WorkoutSet, index: number): RecapSetLine {
  // A timed set is told by its length, and its reps are passed over. Ranges of one value are used
  // here, so a line reads just like the summary.
  const reps = set.durationSeconds === null ? repsText([set.reps]) : durationLabel(set.durationSeconds);
  const load = loadText([set.loadKg ?? 0]);
  const ordinal = index + 1;
  return {
    id: set.id,
    ordinal: fmt(ordinal),
    reps,
    load,
    label: [SESSION_COPY.setOrdinal(ordinal), reps, load].join(', '),
  };
}

/** "8-10 חזרות · 20 ק״ג" */
export function recapSetSummary(sets: readonly WorkoutSet[]): string | null {
  // Without this, the least and the most of no loads would be Infinity and -Infinity, and the text
  // would show them. The null also marks the row as empty.
  if (sets.length === 0) return null;
  // Each set goes into just one of the two lists. An empty list adds no part, while the load is
  // always told, with null as 0.
  const reps = sets.flatMap((set) => (set.durationSeconds === null ? set.reps : []));
  const seconds = sets.flatMap(({ durationSeconds }) => durationSeconds ?? []);
  return [
    reps.length > 0 && repsText(reps),
    seconds.length > 0 && secondsText(seconds),
    loadText(sets.map(({ loadKg }) => loadKg ?? 0)),
  ]
    .filter(Boolean)
    .join(' · ');
}

/** From the least to the most; a single text where they are the same. */
function range(
  numbers: readonly number[],
  write: (value: number) => string,
): { text: string; only?: number } {
  // Needs at least one number. 10, 10 and 8 give "8-10" without only; 10 and 10 give "10" with
  // only set to 10. As only may be 0, callers compare it with undefined. The isolation keeps the
  // lower number first inside right-to-left text.
  const [low, high] = [Math.min(...numbers), Math.max(...numbers)];
  return low === high
    ? { text: isolateLtr(write(low)), only: low }
    : { text: isolateLtr(`${write(low)}-${write(high)}`) };
}

/**
 * The count picks the singular or plural form: a single 1 reads as one repetition in words. A
 * range has no one count, so none is passed.
 */
function repsText(reps: readonly number[]): string {
  const { text: amount, only: count } = range(reps, fmt);
  return count === undefined
    ? t('common:values.reps', { amount })
    : t('common:values.reps', { amount, count });
}

/**
 * A single length is told in words, such as two minutes for 120. A range stays in seconds,
 * "120-180", since durationLabel takes only one length.
 */
function secondsText(seconds: readonly number[]): string {
  const { text: amount, only } = range(seconds, fmt);
  return only === undefined ? t('common:values.seconds', { amount }) : durationLabel(only);
}

/**
 * Loads of 20 and 22.5 give "20-22.5" before the unit.
 */
const loadText = (loads: readonly number[]): string =>
  t('common:values.kg', { amount: range(loads, kg).text });
