/*
 * Builds the list of a day by laying today's changes over the programme's sections, without
 * altering either. Preparation that has lost its purpose goes first, then swapped rows get their
 * new exercise, and additions are appended last. The order matters: swaps are found by the
 * programme's own indexes, which additions don't have. Rows left out today pass through unchanged,
 * and the palette only supplies names, pictures and steps, so the list can be built without it.
 */
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import { emptyGuide, type MovementGuide } from '@/domain/exercises/movementGuide';
import {
  aimInstead,
  OTHER_SECTION_KEY,
  setLinesOf,
  type WorkoutPlanRow,
  type WorkoutPlanSection,
} from '@/domain/program/workoutPlan';
import { setsByRepsLabel } from '@/domain/words/durations';
import { MUSCLE_FAMILY_LABELS, type MuscleFamily, muscleFamilyOf } from '@/domain/words/muscleFamilies';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { needsNoPrep } from '@/domain/workout/flow/sessionOfToday';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';
import { t } from '@/session/i18n/t';
import { changeOfRow } from './rowChanges';

type TodaysAdd = Extract<TodaysChange, { kind: 'add' }>;
type Palette = readonly ExercisePickCandidate[];

/**
 * The name passed in wins over the palette's. An exercise that the palette doesn't hold, as when
 * the palette is empty, gets a guide with little more than that name.
 */
function guideFrom(palette: Palette, exerciseId: string, name: string): MovementGuide {
  const known = palette.find((one) => one.exerciseId === exerciseId);
  if (!known) return emptyGuide(name);
  const { nameEn, muscles, secondaryMuscles, instructions, card, cardImage } = known;
  return {
    nameHe: name,
    nameEn,
    primaryMuscles: muscles,
    secondaryMuscles,
    steps: instructions,
    media: card || cardImage ? { card, cardImage, model: null } : null,
  };
}

/**
 * The programme's list with what was swapped and added for today. The palette knows how those exercises look. What is
 * left out today stays in view, to be taken back, but nothing prepares for it.
 */
export function planOfToday(
  sections: readonly WorkoutPlanSection[],
  changes: readonly TodaysChange[],
  palette: Palette,
): WorkoutPlanSection[] {
  // A section whose rows have all gone is dropped, so no empty heading for the preparation
  // remains.
  const needed = sections
    .map((section) => ({ ...section, rows: section.rows.filter((row) => !preparesNothing(row, changes)) }))
    .filter(({ rows }) => rows.length > 0);
  const swapped = needed.map((section) => ({
    ...section,
    rows: section.rows.map((row) => {
      const change = changeOfRow(changes, row);
      if (change?.kind !== 'swap' && change?.kind !== 'swap_prep') return row;
      const { exerciseId, nameHe } = change;
      // Only a working swap can turn repetitions into a hold or back. A swapped warm-up carries no
      // hold and keeps the aim of the row.
      const aim =
        row.aim && (change.kind === 'swap' ? aimInstead(row.aim, change.holdSeconds ?? null) : row.aim);
      // The slot, the prescription index and the programme's exercise key stay, so the change can
      // still be found for this row and taken back. The number of sets stays as well.
      return {
        ...row,
        name: nameHe,
        insteadId: exerciseId,
        guide: guideFrom(palette, exerciseId, nameHe),
        aim,
        // The load of another exercise says nothing.
        sets: aim ? setLinesOf({ ...aim, sets: row.sets.length, loadKg: null }) : [],
      };
    }),
  }));
  const added = changes.filter((change) => change.kind === 'add');
  return withAdditions(swapped, added, palette);
}

/** The first exercise's warm-up is the whole workout's. */
const preparesNothing = (
  { prepKind, slotIndex }: WorkoutPlanRow,
  changes: readonly TodaysChange[],
): boolean =>
  prepKind !== null &&
  !(slotIndex === 1 && prepKind === 'warmup') &&
  changes.some((change) => 'slotIndex' in change && change.slotIndex === slotIndex && needsNoPrep(change));

/** Each stands with the exercises of its muscles, and a muscle that the day didn't have before what ends it. */
function withAdditions(
  sections: readonly WorkoutPlanSection[],
  added: readonly TodaysAdd[],
  palette: Palette,
): WorkoutPlanSection[] {
  // Numbering goes on from the rows already there: after two chest exercises the first addition is
  // number 3. A new section starts from an empty list and so from 1.
  const withRows = (key: string, rows: readonly WorkoutPlanRow[]): WorkoutPlanRow[] => [
    ...rows,
    ...added
      .filter((change) => familyOf(change) === key)
      .map((change, index) => rowOf(change, rows.length + index + 1, palette)),
  ];
  const grown = sections.map((section) => ({ ...section, rows: withRows(section.key, section.rows) }));
  const known = new Set<string>(sections.map(({ key }) => key));
  // The set makes one section for two additions of the same family, in the order in which the
  // families first appear.
  const fresh = [...new Set(added.map(familyOf))]
    .filter((key) => !known.has(key))
    .map(
      (key): WorkoutPlanSection => ({
        key,
        name: titleOf(key),
        icon: 'muscle',
        rows: withRows(key, []),
        note: null,
      }),
    );
  // New sections go in front of the finisher or the exercises without a family, whichever comes
  // first. With neither, findIndex gives -1, which would count from the end, so the length is used
  // instead.
  const finish = grown.findIndex(({ icon, key }) => icon === 'finish' || key === OTHER_SECTION_KEY);
  return grown.toSpliced(finish < 0 ? grown.length : finish, 0, ...fresh);
}

/**
 * Without a muscle group there is no family, and the addition lands among the others.
 */
const familyOf = ({ muscleGroup }: TodaysAdd): MuscleFamily | typeof OTHER_SECTION_KEY =>
  muscleFamilyOf({ primaryMuscles: muscleGroup ? [muscleGroup] : [], substitutionGroup: null }) ??
  OTHER_SECTION_KEY;

function titleOf(key: MuscleFamily | typeof OTHER_SECTION_KEY): string {
  if (key === OTHER_SECTION_KEY) return t('app:workout.otherTitle');
  return key === 'core' ? t('app:workout.finishTitle') : MUSCLE_FAMILY_LABELS[key];
}

/** An addition as the workout will begin it. */
function rowOf(
  { exerciseId, nameHe: name, instructions, ...change }: TodaysAdd,
  ordinal: number,
  palette: Palette,
): WorkoutPlanRow {
  // Every addition starts from the same sets, repetitions and rest. With a hold the range of
  // repetitions is null, as the aim has one or the other.
  const { targetSets: sets, targetReps: reps, restSeconds } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  const holdSeconds = change.holdSeconds ?? null;
  const repRange = holdSeconds === null ? { min: reps, max: reps } : null;
  const guide = guideFrom(palette, exerciseId, name);
  // Both indexes are -1 because the programme has no place for it, and pending carries the
  // exercise by which its change is found. The steps stored with the change fill in when the
  // palette has none.
  return {
    id: `pending:${exerciseId}`,
    slotIndex: -1,
    prepKind: null,
    prescriptionIndex: -1,
    ordinal,
    name,
    planned: name,
    exerciseKey: guide.nameEn,
    prescription: setsByRepsLabel({ sets, repMin: reps, repMax: reps, holdSeconds }) ?? '',
    prescriptionBase: null,
    effortNote: null,
    guide: guide.steps.length > 0 ? guide : { ...guide, steps: instructions },
    aim: { repRange, holdSeconds },
    sets: setLinesOf({ sets, repRange, holdSeconds, loadKg: null }),
    rest: SESSION_COPY.planRest(restSeconds),
    pending: { exerciseId },
  };
}
