import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { emptyGuide, type MovementGuide } from '@/domain/exercises/movementGuide';
import {
  OTHER_SECTION_KEY,
  unprescribedSets,
  type WorkoutPlanRow,
  type WorkoutPlanSection,
} from '@/domain/program/workoutPlan';
import { MUSCLE_FAMILY_LABELS, type MuscleFamily, muscleFamilyOf } from '@/domain/words/muscleFamilies';
import type { TodaysChange } from '@/domain/workout/flow/todaysChanges';
import { t } from '@/session/i18n/t';

type TodaysAdd = Extract<TodaysChange, { kind: 'add' }>;
type Palette = readonly ExercisePickCandidate[];

/** What was changed of this line for today, if anything. */
export const changeOfRow = (
  changes: readonly TodaysChange[],
  { pending, prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
): TodaysChange | undefined =>
  changes.find((change) => {
    if (pending) return change.kind === 'add' && change.exerciseId === pending.exerciseId;
    if ('prescriptionIndex' in change)
      return prepKind !== null && change.prescriptionIndex === prescriptionIndex;
    return 'slotIndex' in change && prepKind === null && change.slotIndex === slotIndex;
  });

export const removalOf = ({ prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow): TodaysChange =>
  prepKind === null ? { kind: 'remove', slotIndex } : { kind: 'remove_prep', prescriptionIndex };

export function swapOf(
  { prepKind, prescriptionIndex, slotIndex }: WorkoutPlanRow,
  { exerciseId, nameHe }: ExercisePickCandidate,
): TodaysChange {
  return prepKind === null
    ? { kind: 'swap', slotIndex, exerciseId, nameHe }
    : { kind: 'swap_prep', prescriptionIndex, exerciseId, nameHe };
}

export const additionOf = ({
  exerciseId,
  nameHe,
  muscles,
  instructions,
  holdSeconds,
}: ExercisePickCandidate): TodaysAdd => ({
  kind: 'add',
  exerciseId,
  nameHe,
  muscleGroup: muscles[0] ?? null,
  instructions: [...instructions],
  ...(holdSeconds !== null && { holdSeconds }),
});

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

/** The programme's list with what was swapped and added for today. The palette knows how those exercises look. */
export function planOfToday(
  sections: readonly WorkoutPlanSection[],
  changes: readonly TodaysChange[],
  palette: Palette,
): WorkoutPlanSection[] {
  const swapped = sections.map((section) => ({
    ...section,
    rows: section.rows.map((row) => {
      const change = changeOfRow(changes, row);
      if (change?.kind !== 'swap' && change?.kind !== 'swap_prep') return row;
      const { exerciseId, nameHe } = change;
      return { ...row, name: nameHe, guide: guideFrom(palette, exerciseId, nameHe) };
    }),
  }));
  const added = changes.filter((change) => change.kind === 'add');
  return withAdditions(swapped, added, palette);
}

/** Each stands with the exercises of its muscles, and a muscle that the day didn't have before the finisher. */
function withAdditions(
  sections: readonly WorkoutPlanSection[],
  added: readonly TodaysAdd[],
  palette: Palette,
): WorkoutPlanSection[] {
  const isOf = (key: string) => (change: TodaysAdd) => familyOf(change) === key;
  const grown = sections.map((section) => ({
    ...section,
    rows: withRows(section.rows, added.filter(isOf(section.key)), palette),
  }));
  const known = new Set<string>(sections.map(({ key }) => key));
  const fresh = [...new Set(added.map(familyOf))]
    .filter((key) => !known.has(key))
    .map(
      (key): WorkoutPlanSection => ({
        key,
        name: titleOf(key),
        icon: 'muscle',
        rows: withRows([], added.filter(isOf(key)), palette),
        note: null,
      }),
    );
  const finish = grown.findIndex(({ icon }) => icon === 'finish');
  return grown.toSpliced(finish < 0 ? grown.length : finish, 0, ...fresh);
}

const familyOf = ({ muscleGroup }: TodaysAdd): MuscleFamily | typeof OTHER_SECTION_KEY =>
  muscleFamilyOf({ primaryMuscles: muscleGroup ? [muscleGroup] : [], substitutionGroup: null }) ??
  OTHER_SECTION_KEY;

function titleOf(key: MuscleFamily | typeof OTHER_SECTION_KEY): string {
  if (key === OTHER_SECTION_KEY) return t('app:workout.otherTitle');
  return key === 'core' ? t('app:workout.finishTitle') : MUSCLE_FAMILY_LABELS[key];
}

const SETS_OF_AN_ADDITION = 3;

/** Until the workout starts, an addition looks like the last of its neighbours. */
function withRows(
  rows: readonly WorkoutPlanRow[],
  added: readonly TodaysAdd[],
  palette: Palette,
): WorkoutPlanRow[] {
  const neighbour = rows.findLast(({ sets }) => sets.length > 0);
  return [
    ...rows,
    ...added.map(({ exerciseId, nameHe: name, instructions }, index): WorkoutPlanRow => {
      const guide = guideFrom(palette, exerciseId, name);
      return {
        id: `pending:${exerciseId}`,
        slotIndex: -1,
        prepKind: null,
        prescriptionIndex: -1,
        ordinal: rows.length + index + 1,
        name,
        exerciseKey: guide.nameEn,
        prescription: neighbour?.prescription ?? '',
        prescriptionBase: null,
        effortNote: null,
        guide: guide.steps.length > 0 ? guide : { ...guide, steps: instructions },
        sets: neighbour?.sets ?? unprescribedSets(SETS_OF_AN_ADDITION),
        rest: neighbour?.rest ?? null,
        pending: { exerciseId },
      };
    }),
  ];
}
