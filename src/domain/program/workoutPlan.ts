import type { PrescribedExercise } from '@/contracts/exercises/prescription';
import { aimAfterSwap, type SlotAim } from '@/contracts/workoutSession/aimAfterSwap';
import { guideOf, type MovementGuide } from '@/domain/exercises/movementGuide';
import { MUSCLE_FAMILIES, MUSCLE_FAMILY_LABELS, type MuscleFamily } from '@/domain/words/muscleFamilies';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { t } from '@/session/i18n/t';
import {
  exerciseFamily,
  type PlanExercise,
  type PlanSession,
  type PrepKind,
  planSlots,
  prepKindOf,
  restOf,
} from './planSession';

export interface PlanSetLine {
  /** From 1. */
  ordinal: number;
  effort: string;
  load: string | null;
  position: string;
}

interface RowPlace {
  slotIndex: number;
  /** null for the working exercise itself. */
  prepKind: PrepKind | null;
  /** The place among the session's exercises. */
  prescriptionIndex: number;
}

export type SetAim = Pick<PrescribedExercise, 'repRange' | 'holdSeconds'>;

/** A workout's own aim for an exercise; null where the programme's numbers count. */
export function ownAim({ targetReps = null, targetHoldSeconds = null }: Partial<SlotAim>): SetAim | null {
  if (targetReps !== null) return { repRange: { min: targetReps, max: targetReps }, holdSeconds: null };
  return targetHoldSeconds === null ? null : { repRange: null, holdSeconds: targetHoldSeconds };
}

/** What the sets of a planned exercise aim at with another one in its place, which is held that long. */
export const aimInstead = ({ repRange, holdSeconds }: SetAim, next: number | null): SetAim =>
  ownAim(aimAfterSwap({ before: holdSeconds }, next)) ?? { repRange, holdSeconds };

export interface WorkoutPlanRow extends RowPlace {
  id: string;
  /** From 1, within the section. */
  ordinal: number;
  name: string;
  /** The name of the programme's exercise, whatever is done in its place today. */
  planned: string;
  exerciseKey: string | null;
  prescription: string;
  prescriptionBase: string | null;
  effortNote: string | null;
  guide: MovementGuide;
  /** What each set aims at; null where the programme has no numbers. */
  aim: SetAim | null;
  sets: PlanSetLine[];
  rest: string | null;
  /** An exercise that the trainee has picked and that isn't saved yet. */
  pending?: { exerciseId: string };
  /** The id of the exercise that is done in place of the programme's today. */
  insteadId?: string;
}

export interface WorkoutPlanSection {
  key: string;
  name: string;
  icon: 'warm' | 'muscle' | 'finish';
  rows: WorkoutPlanRow[];
  note: string | null;
}

export const OTHER_SECTION_KEY = 'other';

const placeOfSet = (index: number, count: number): string => {
  if (index === 0) return SESSION_COPY.planSetOpener;
  return index === count - 1 ? SESSION_COPY.planSetClosing : SESSION_COPY.planSetWorking;
};

export function effortText({ repRange, holdSeconds }: SetAim): string {
  if (repRange) return SESSION_COPY.planRepRange(repRange.min, repRange.max);
  return holdSeconds ? SESSION_COPY.planHold(holdSeconds) : '';
}

export const loadText = ({ loadKg }: Pick<PrescribedExercise, 'loadKg'>): string | null =>
  loadKg === null ? null : weightLabel(loadKg);

type PlannedSets = SetAim & Pick<PrescribedExercise, 'sets' | 'loadKg'>;

export const setLinesOf = (planned: PlannedSets): PlanSetLine[] =>
  Array.from({ length: planned.sets }, (_, index) => ({
    ordinal: index + 1,
    effort: effortText(planned),
    load: loadText(planned),
    position: placeOfSet(index, planned.sets),
  }));

export function toRow(exercise: PlanExercise, place: RowPlace, ordinal: number): WorkoutPlanRow {
  const { name, prescribed, metadata } = exercise;
  const restSeconds = restOf(exercise);
  return {
    ...place,
    id: [place.slotIndex, place.prepKind ?? 'working', name].join('-'),
    ordinal,
    name,
    planned: name,
    exerciseKey: prescribed?.exerciseKey ?? null,
    prescription: exercise.prescriptionText,
    prescriptionBase: exercise.prescriptionBase,
    effortNote: exercise.effortNote,
    guide: guideOf(metadata, name),
    aim: prescribed,
    sets: prescribed ? setLinesOf(prescribed) : [],
    rest: restSeconds ? SESSION_COPY.planRest(restSeconds) : null,
  };
}

/** A session as a list to read: the preparation, one section a muscle family in the plan's order, the core last. */
export function buildWorkoutPlan(session: PlanSession): WorkoutPlanSection[] {
  const placeOf = (exercise: PlanExercise, slotIndex: number): RowPlace => ({
    slotIndex,
    prepKind: prepKindOf(exercise),
    prescriptionIndex: session.exercises.indexOf(exercise),
  });
  const preparation: WorkoutPlanRow[] = [];
  const byFamily = new Map<MuscleFamily | null, WorkoutPlanRow[]>();
  for (const { slotIndex, exercise, preparation: blocks } of planSlots(session)) {
    for (const block of blocks) {
      preparation.push(toRow(block, placeOf(block, slotIndex), preparation.length + 1));
    }
    const family = exerciseFamily(exercise);
    const rows = byFamily.get(family) ?? [];
    byFamily.set(family, rows);
    rows.push(toRow(exercise, placeOf(exercise, slotIndex), rows.length + 1));
  }

  const sections: WorkoutPlanSection[] = [
    {
      key: 'preparation',
      name: t('app:workout.preparationTitle'),
      icon: 'warm',
      rows: preparation,
      note: null,
    },
    ...[...byFamily].flatMap(([family, rows]): WorkoutPlanSection[] =>
      family === null || family === 'core'
        ? []
        : [{ key: family, name: MUSCLE_FAMILY_LABELS[family], icon: 'muscle', rows, note: null }],
    ),
    {
      key: OTHER_SECTION_KEY,
      name: t('app:workout.otherTitle'),
      icon: 'muscle',
      rows: byFamily.get(null) ?? [],
      note: null,
    },
    {
      key: 'core',
      name: t('app:workout.finishTitle'),
      icon: 'finish',
      rows: byFamily.get('core') ?? [],
      note: null,
    },
  ];
  return sections.filter(({ rows }) => rows.length > 0);
}

/** Finds a row again once the list has been built anew. */
export function addressOf({ pending, prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow): string {
  if (pending) return `pending:${pending.exerciseId}`;
  return prepKind === null ? `slot:${slotIndex}` : `prep:${prescriptionIndex}`;
}

/** The row where its exercise stands by now; the session may have changed since it was drawn. */
export function rowNow(
  sections: readonly WorkoutPlanSection[],
  { planned, prepKind, pending, prescriptionIndex }: WorkoutPlanRow,
): WorkoutPlanRow | undefined {
  const rows = sections
    .flatMap((section) => section.rows)
    .filter(
      (row) =>
        row.planned === planned &&
        row.prepKind === prepKind &&
        row.pending?.exerciseId === pending?.exerciseId,
    );
  return rows.find((row) => row.prescriptionIndex === prescriptionIndex) ?? rows[0];
}

/** The family with the most exercises; the finisher doesn't count. */
export function dominantMuscleFamily(sections: readonly WorkoutPlanSection[]): MuscleFamily | null {
  let most: { family: MuscleFamily; rows: number } | null = null;
  for (const { key, icon, rows } of sections) {
    const family = MUSCLE_FAMILIES.find((one) => one === key);
    if (family && icon === 'muscle' && rows.length > (most?.rows ?? 0)) most = { family, rows: rows.length };
  }
  return most?.family ?? null;
}
