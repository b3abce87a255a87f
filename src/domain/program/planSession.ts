import type { Exercise, WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { exerciseCountLabel } from '@/domain/words/exerciseCountLabel';
import { type MuscleFamily, muscleFamilyOf, muscleFamilyPhrase } from '@/domain/words/muscleFamilies';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';

export type PlanSession = WorkoutProgram['sessions'][number];
export type PlanExercise = Exercise;

/** A working exercise with the blocks that prepare for it. */
export interface PlanSlot {
  /** From 1. */
  slotIndex: number;
  exercise: PlanExercise;
  preparation: PlanExercise[];
}

export type PrepKind = Exclude<WorkoutSetKind, 'working'>;

export function prepKindOf({ prescribed }: PlanExercise): PrepKind | null {
  return !prescribed || prescribed.setKind === 'working' ? null : prescribed.setKind;
}

export const isPreparation = (exercise: PlanExercise): boolean => prepKindOf(exercise) !== null;

/** Less than this is no rest, whatever a programme says; the trainee's own rests may be shorter. */
const PLANNED_REST_FLOOR_SECONDS = 90;

export const plannedRest = (seconds: number | null): number | null =>
  seconds === null ? null : Math.max(seconds, PLANNED_REST_FLOOR_SECONDS);

/** How long one will rest after its sets; null where the programme names no rest. */
export function restOf(exercise: PlanExercise): number | null {
  const { prescribed, restSeconds } = exercise;
  const seconds = (prescribed ? prescribed.restSeconds : restSeconds) || null;
  return isPreparation(exercise) ? seconds : plannedRest(seconds);
}

export const workingRows = ({ exercises }: PlanSession): PlanExercise[] =>
  exercises.filter((exercise) => !isPreparation(exercise));

export function planSlots({ exercises }: PlanSession): PlanSlot[] {
  const slots: PlanSlot[] = [];
  let preparation: PlanExercise[] = [];
  for (const exercise of exercises) {
    if (isPreparation(exercise)) {
      preparation.push(exercise);
    } else {
      slots.push({ slotIndex: slots.length + 1, exercise, preparation });
      preparation = [];
    }
  }
  return slots;
}

export const isDone = ({ completion: { state } }: PlanSession): boolean =>
  state === 'completed' || state === 'completed_partial';

export const isOfferable = ({ completion: { state } }: PlanSession): boolean =>
  state === 'not_started' || state === 'missed_unresolved';

export const exerciseFamily = ({ prescribed }: PlanExercise): MuscleFamily | null =>
  muscleFamilyOf({
    primaryMuscles: prescribed?.primaryMuscles ?? [],
    substitutionGroup: prescribed?.substitutionGroup ?? null,
  });

/** What a session trains; null when that can't be told of every exercise. A walk at its end trains no muscle. */
export function sessionMuscleFamilies(session: PlanSession): MuscleFamily[] | null {
  const trained = workingRows(session).filter(({ prescribed }) => prescribed?.primaryMuscles.length !== 0);
  const families = new Set(trained.map(exerciseFamily));
  const known = [...families].filter((family) => family !== null);
  return known.length > 0 && known.length === families.size ? known : null;
}

export function sessionMusclePhrase(session: PlanSession): string | null {
  const families = sessionMuscleFamilies(session);
  return families && muscleFamilyPhrase(families);
}

/** What a session of the programme is called, on every page. */
export const sessionTitle = (session: PlanSession): string =>
  session.shapeName ?? sessionMusclePhrase(session) ?? session.focus ?? session.title;

/** A title in Latin letters ("Push") is explained in Hebrew. */
export function sessionFocusSubtitle(session: PlanSession): string | null {
  if (!/[a-z]/i.test(sessionTitle(session))) return null;
  const hebrewFocus = session.focus && /[א-ת]/.test(session.focus) ? session.focus : null;
  return sessionMusclePhrase(session) ?? hebrewFocus;
}

/** "6 תרגילים" */
export const sessionSize = (session: PlanSession): string => exerciseCountLabel(workingRows(session).length);

/** "6 תרגילים · 60 דקות" */
export function lengthLabel(exercises: number, minutes: number | null | undefined): string {
  const size = exerciseCountLabel(exercises);
  return minutes
    ? `${size} · ${t('app:workout.minutesValue', { amount: fmt(minutes), count: minutes })}`
    : size;
}

export const sessionLength = (session: PlanSession): string =>
  lengthLabel(workingRows(session).length, session.estimatedMinutes);

/** "חזה וגב · 6 תרגילים" */
export const sessionSummary = (session: PlanSession): string =>
  [sessionMusclePhrase(session), sessionSize(session)].filter(Boolean).join(' · ');

export interface SessionAmounts {
  minutes: number | null;
  /** The warm-ups don't count, and no list numbers them. */
  exercises: number;
  working: number;
  prep: number;
}

/** How much there is to do in a session; of today's, `sessionOfToday` tells what was changed. */
export const sessionAmounts = (session: PlanSession): SessionAmounts => ({
  minutes: session.estimatedMinutes ?? null,
  exercises: workingRows(session).length,
  ...sessionSetCounts(session),
});

const setsOf = (exercises: readonly PlanExercise[]): number =>
  exercises.reduce((sum, { sets, prescribed }) => sum + (sets ?? prescribed?.sets ?? 0), 0);

export const sessionSetCounts = (session: PlanSession): { working: number; prep: number } => ({
  working: setsOf(workingRows(session)),
  prep: setsOf(session.exercises.filter(isPreparation)),
});
