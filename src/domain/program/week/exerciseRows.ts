/*
 * Turns a session's exercises into display rows. `buildExercises` works on the whole list, as
 * folding and supersets depend on neighbours, while `rowOf` fills in what a single exercise can
 * tell. Throughout, the structured prescription goes before the exercise's looser fields, which
 * serve when it is absent.
 */
import type { WorkoutProgram } from '@/contracts/training/records';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { guideOf, type MovementGuide } from '@/domain/exercises/movementGuide';
import { muscleGroupLabelFor } from '@/domain/exercises/muscles';
import { isPreparation, type PlanExercise, type PlanSession, restOf } from '@/domain/program/planSession';
import { durationLabel, setsByRepsLabel } from '@/domain/words/durations';
import { MUSCLE_FAMILY_LABELS, trainedFamilyOf } from '@/domain/words/muscleFamilies';
import { weightLabel } from '@/domain/words/weightLabel';
import { supersetMembership } from './supersets';

/** An exercise as lists of the programme show it. */
export interface ProgramExerciseRow {
  id: string;
  name: string;
  prescriptionText: string;
  /** "3 × 8-12" */
  prescriptionShort: string;
  /** The sets that lead up to the working ones. */
  rampUp: string | null;
  /** null when it has no picture. */
  card: CardMedia | null;
  /**
   * Labels joined by dots; muscles without a label are left out, and null means that none
   * remained.
   */
  muscles: string | null;
  /** What it trains. */
  family: string | null;
  load: string | null;
  rest: string | null;
  /** It prepares for another exercise. */
  prep: boolean;
  superset: 'lead' | 'follow' | null;
  guide: MovementGuide;
}

/** A ramp-up has no row of its own when the exercise that it leads up to follows at once. */
function foldsIntoNext(exercise: PlanExercise | undefined, next: PlanExercise | undefined): boolean {
  // Both ends of a list may be passed as undefined, which folds nothing. Of two ramp-ups before
  // one working exercise only the second folds, since the first is not followed by a working one.
  const [rampUp, working] = [exercise?.prescribed, next?.prescribed];
  return (
    rampUp?.setKind === 'ramp_up' &&
    working?.setKind === 'working' &&
    working.exerciseKey === rampUp.exerciseKey
  );
}

export function buildExercises(
  program: Pick<WorkoutProgram, 'id'>,
  { exercises }: Pick<PlanSession, 'exercises'>,
  sessionIndex: number,
): ProgramExerciseRow[] {
  // Worked out before any row is folded away, so that `members` shares its indexes with
  // `exercises`.
  const members = supersetMembership(
    exercises.map(({ prescribed }) => ({ supersetWithNext: prescribed?.supersetWithNext ?? null })),
  );
  return exercises.flatMap((exercise, index) => {
    // The same test is asked twice: here the ramp-up drops its own row, and on the next pass the
    // working exercise takes it in as `before`. Both must use the same rule, or a ramp-up would
    // vanish or show twice.
    if (foldsIntoNext(exercise, exercises[index + 1])) return [];
    const before = exercises[index - 1];
    const rampUp = foldsIntoNext(before, exercise) ? before : undefined;
    const kind = members[index]?.kind;
    // The id keeps the place in the full list. With a ramp-up at 0 and its working exercise at 1,
    // the single row ends in 1, so ids may skip numbers but stay distinct.
    return {
      id: `${program.id}-${sessionIndex}-${index}`,
      ...rowOf(exercise),
      rampUp: rampUp ? (shortNumbers(rampUp) ?? rampUp.prescriptionText) : null,
      superset: kind === 'leads' ? 'lead' : kind === 'follows' ? 'follow' : null,
    };
  });
}

function rowOf(exercise: PlanExercise): Omit<ProgramExerciseRow, 'id' | 'rampUp' | 'superset'> {
  const { name, prescriptionText, prescriptionBase, prescribed, metadata } = exercise;
  const primaryMuscles = prescribed?.primaryMuscles ?? metadata?.primaryMuscles ?? [];
  const substitutionGroup = prescribed?.substitutionGroup ?? null;
  const family = trainedFamilyOf({ primaryMuscles, substitutionGroup });
  // With a prescription the suggested start stands in for a missing load, and the exercise's own
  // `loadKg` is not consulted. A load of 0 gives no label.
  const loadKg = prescribed ? (prescribed.loadKg ?? prescribed.suggestedStartKg) : exercise.loadKg;
  const restSeconds = restOf(exercise);
  return {
    name,
    prescriptionText,
    prescriptionShort: shortNumbers(exercise) ?? prescriptionBase ?? prescriptionText,
    card: metadata?.media?.card || metadata?.media?.cardImage ? metadata.media : null,
    muscles: primaryMuscles.flatMap((muscle) => muscleGroupLabelFor(muscle) ?? []).join(' · ') || null,
    family: family && MUSCLE_FAMILY_LABELS[family],
    load: loadKg ? weightLabel(loadKg) : null,
    rest: restSeconds ? durationLabel(restSeconds) : null,
    prep: isPreparation(exercise),
    guide: guideOf(metadata, name),
  };
}

/**
 * Null lets the callers fall back to the written prescription. An exercise with a prescription
 * never falls through to its plain `sets` and `reps`.
 */
function shortNumbers({ prescribed, sets, reps }: PlanExercise): string | null {
  if (prescribed) {
    const { repRange, holdSeconds } = prescribed;
    return setsByRepsLabel({
      sets: prescribed.sets,
      repMin: repRange?.min ?? null,
      repMax: repRange?.max ?? null,
      holdSeconds,
    });
  }
  // A single number of reps is passed as both ends of the range: 3 sets of 10 become a minimum and
  // a maximum of 10. Zero counts as missing.
  return sets && reps ? setsByRepsLabel({ sets, repMin: reps, repMax: reps, holdSeconds: null }) : null;
}
