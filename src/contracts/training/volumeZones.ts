/** What a set counts for a muscle that it trains in passing. */
export const INDIRECT_SET_WEIGHT = 0.5;

/** From the least volume to the most. In the last one, no research shows that more still helps. */
export const VOLUME_ZONES = [
  'below_minimum',
  'below_target',
  'on_target',
  'above_target',
  'beyond_evidence',
] as const;
export type VolumeZone = (typeof VOLUME_ZONES)[number];

export type TrainedSets<Muscle extends string = string> = {
  primaryMuscles: readonly Muscle[];
  secondaryMuscles?: readonly Muscle[];
  sets: number;
};

/** The sets that each muscle gets; "direct" leaves out what it gets in passing. */
export function foldVolume<Muscle extends string>(
  exercises: readonly TrainedSets<Muscle>[],
  mode: 'direct' | 'fractional',
): Map<Muscle, number> {
  const volume = new Map<Muscle, number>();
  const add = (muscle: Muscle, sets: number) => volume.set(muscle, (volume.get(muscle) ?? 0) + sets);

  for (const { primaryMuscles, secondaryMuscles = [], sets } of exercises) {
    for (const muscle of primaryMuscles) add(muscle, sets);
    if (mode === 'direct') continue;
    for (const muscle of secondaryMuscles) add(muscle, sets * INDIRECT_SET_WEIGHT);
  }
  return volume;
}

/** What a set counts for a group of muscles: once, however many of them it trains. A walk only uses them. */
export function weightInGroup<Muscle extends string>(
  primaryMuscles: readonly Muscle[],
  secondaryMuscles: readonly Muscle[],
  isInGroup: (muscle: Muscle) => boolean,
): number {
  if (primaryMuscles.some(isInGroup)) return 1;
  return primaryMuscles.length > 0 && secondaryMuscles.some(isInGroup) ? INDIRECT_SET_WEIGHT : 0;
}

export function classifyVolumeZone(
  sets: number,
  band: { minimum: number; low: number; high: number; ceiling: number },
): VolumeZone {
  if (sets < band.minimum) return 'below_minimum';
  if (sets < band.low) return 'below_target';
  if (sets <= band.high) return 'on_target';
  if (sets <= band.ceiling) return 'above_target';
  return 'beyond_evidence';
}

/** Whether the trainee should be told. */
export const isNoteworthy = (zone: VolumeZone) => zone !== 'on_target' && zone !== 'above_target';
