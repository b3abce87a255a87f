/*
 * Turns muscle groups into display labels and gathers them into a smaller set of tiles, such as
 * back and legs, under which exercises are counted. The tiles read their labels once, while the
 * module loads, whereas the label functions look them up at each call. Matching reads only an
 * exercise's `muscles`, so one that trains chest and triceps counts for both tiles.
 */
import { MUSCLE_GROUPS } from '@/contracts/exercises/limits';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { copyTable } from '@/domain/words/copyTable';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/**
 * The satisfies check makes a group without a text fail to compile.
 */
const LABELS = copyTable({
  chest: 'app:muscles.chest',
  lats: 'app:muscles.lats',
  'middle back': 'app:muscles.middle back',
  'lower back': 'app:muscles.lower back',
  traps: 'app:muscles.traps',
  shoulders: 'app:muscles.shoulders',
  biceps: 'app:muscles.biceps',
  triceps: 'app:muscles.triceps',
  forearms: 'app:muscles.forearms',
  abdominals: 'app:muscles.abdominals',
  quadriceps: 'app:muscles.quadriceps',
  hamstrings: 'app:muscles.hamstrings',
  glutes: 'app:muscles.glutes',
  adductors: 'app:muscles.adductors',
  abductors: 'app:muscles.abductors',
  calves: 'app:muscles.calves',
  neck: 'app:muscles.neck',
} satisfies Record<MuscleGroup, TextKey>);

export const isMuscleGroup = (name: string): name is MuscleGroup =>
  (MUSCLE_GROUPS as readonly string[]).includes(name);

export const muscleGroupLabel = (group: MuscleGroup): string => LABELS[group];

/**
 * For names that may not be groups: "neck" gives its label, an unknown name gives null.
 */
export const muscleGroupLabelFor = (name: string): string | null =>
  isMuscleGroup(name) ? LABELS[name] : null;

export type MuscleTile = {
  /**
   * Not always a muscle group: "back" and "legs" exist only as tiles.
   */
  key: string;
  label: string;
  members: readonly MuscleGroup[];
  /** The group whose icon stands for all of them. */
  glyph: MuscleGroup;
};

const single = (group: MuscleGroup): MuscleTile => ({
  key: group,
  label: LABELS[group],
  members: [group],
  glyph: group,
});

/** Every group belongs to one tile. */
export const MUSCLE_GROUP_TILES: readonly MuscleTile[] = [
  single('chest'),
  {
    key: 'back',
    label: t('app:muscleFamilies.back'),
    members: ['lats', 'middle back', 'lower back'],
    glyph: 'lats',
  },
  {
    key: 'shoulders',
    label: t('app:muscleFamilies.shoulders'),
    members: ['shoulders', 'traps'],
    glyph: 'shoulders',
  },
  {
    key: 'legs',
    label: t('app:muscleFamilies.legs'),
    members: ['quadriceps', 'hamstrings', 'glutes', 'adductors', 'abductors', 'calves'],
    glyph: 'quadriceps',
  },
  single('biceps'),
  single('triceps'),
  single('forearms'),
  single('abdominals'),
  single('neck'),
];

/**
 * A member finds its whole tile, so "traps" gives the shoulders tile. A key alone is no member:
 * "back" gives null.
 */
export const muscleGroupTileOf = (name: string): MuscleTile | null =>
  MUSCLE_GROUP_TILES.find(({ members }) => (members as readonly string[]).includes(name)) ?? null;

/**
 * An empty list of groups gives false, which the pick sections rely on when nothing is in focus or
 * being replaced.
 */
export const trainsAny = (
  { muscles }: { muscles: readonly MuscleGroup[] },
  groups: Iterable<MuscleGroup>,
): boolean => [...groups].some((group) => muscles.includes(group));

/** The tiles that any of the exercises trains, each with the number of those. */
export const muscleGroupLeads = (
  exercises: readonly { muscles: readonly MuscleGroup[] }[],
): (MuscleTile & { count: number })[] =>
  MUSCLE_GROUP_TILES.map((tile) => ({
    ...tile,
    count: exercises.filter((exercise) => trainsAny(exercise, tile.members)).length,
  })).filter(({ count }) => count > 0);
