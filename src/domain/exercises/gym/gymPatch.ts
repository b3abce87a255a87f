/*
 * Converts between stored gym facts and the option ids a trainee chooses. `selectedGymOptionIds`
 * gives the starting selection, `toggledGymOption` works out the next one after a press, and
 * `buildGymPatch` turns the result into something to save. The dumbbells need `ladderRangeFor` as
 * well, because their option holds only the steps and not the range. None of these functions
 * changes its input.
 */
import type { DumbbellLadder, TraineeGymCapability, TraineeGymSaveInput } from '@/contracts/exercises/gym';
import {
  ABSENT_OPTION_ID,
  type GymFact,
  type GymFactKey,
  LADDER_PRESETS,
  RANGE_MAX_KG,
  RANGE_MIN_KG,
  type Resolved,
  UNKNOWN_OPTION_ID,
} from './gymFacts';

export type DumbbellRange = Pick<DumbbellLadder, 'minKg' | 'maxKg'>;
type GymPatch = TraineeGymSaveInput['patch'];

/**
 * Compares band by band in order, so the same bands in another order do not match.
 */
const sameBands = (one: DumbbellLadder['bands'], other: DumbbellLadder['bands']): boolean =>
  one.length === other.length &&
  one.every(({ fromKg, stepKg }, at) => fromKg === other[at]?.fromKg && stepKg === other[at]?.stepKg);

/** The options that show a stored fact. */
export function selectedGymOptionIds(key: GymFactKey, capability: TraineeGymCapability): string[] {
  const fact = capability[key];
  if (fact.state === 'absent') return [ABSENT_OPTION_ID];
  if (fact.state === 'unknown') return [UNKNOWN_OPTION_ID];
  const { value } = fact;
  // A copy, so that the caller's list is not the stored one.
  if (Array.isArray(value)) return [...value];
  if (typeof value === 'number') return [String(value)];
  // What remains is a dumbbell ladder. It is matched by its bands alone, whatever its range, and a
  // ladder that fits no preset selects nothing.
  return Object.keys(LADDER_PRESETS)
    .filter((id) => sameBands(value.bands, LADDER_PRESETS[id]?.bands ?? []))
    .slice(0, 1);
}

/** The lightest and the heaviest dumbbell; `assumed` until the trainee has told them. */
export function ladderRangeFor(
  { dumbbells }: TraineeGymCapability,
  resolved: Resolved,
): { range: DumbbellRange; assumed: boolean } {
  const stated = dumbbells.state === 'present';
  // A resolved value may be null, and then the widest range, 1 to 100 kg, stands in for it.
  const { minKg, maxKg } = (stated ? dumbbells.value : resolved.dumbbells.value) ?? {
    minKg: RANGE_MIN_KG,
    maxKg: RANGE_MAX_KG,
  };
  return { range: { minKg, maxKg }, assumed: !stated };
}

const EXCLUSIVE = [ABSENT_OPTION_ID, UNKNOWN_OPTION_ID];

/** Without the choices that there is nothing to tell. */
export const toldOptions = (selected: readonly string[]): string[] =>
  selected.filter((id) => !EXCLUSIVE.includes(id));

/** The choices of a fact after a press on one of them. */
export function toggledGymOption(
  { select }: Pick<GymFact, 'select'>,
  selected: readonly string[],
  id: string,
): string[] {
  // Absent and unknown replace the whole selection even in a multiple choice, since neither can be
  // true beside a real option.
  if (select === 'single' || EXCLUSIVE.includes(id)) return [id];
  // Choosing a real option also drops absent or unknown: with absent chosen, a press on 'a' leaves
  // just 'a'.
  const others = toldOptions(selected).filter((one) => one !== id);
  return selected.includes(id) ? others : [...others, id];
}

/** What the choices say of the fact, or nothing that could be saved. */
export function buildGymPatch(
  { key, options }: Pick<GymFact, 'key' | 'options'>,
  selected: readonly string[],
  { minKg, maxKg }: DumbbellRange,
): GymPatch {
  if (selected.includes(UNKNOWN_OPTION_ID)) return { [key]: { state: 'unknown' } };
  if (selected.includes(ABSENT_OPTION_ID)) return { [key]: { state: 'absent' } };
  const present = (value: unknown): GymPatch => ({ [key]: { state: 'present', value } });
  if (key === 'bars' || key === 'machinePatterns' || key === 'fixtures') {
    // Ids that the fact does not offer are dropped. If none are left the patch is empty, so an
    // empty list is not stored as a present fact.
    const known = selected.filter((id) => options.some((option) => option.id === id));
    return known.length > 0 ? present(known) : {};
  }
  const [choice = ''] = selected;
  if (key === 'dumbbells') {
    const preset = LADDER_PRESETS[choice];
    // The maximum is never saved below the minimum: 10 and 4 become 10 and 10.
    return preset ? present({ minKg, maxKg: Math.max(minKg, maxKg), bands: preset.bands }) : {};
  }
  // Text that is no number gives NaN, which fails the comparison, so it saves nothing, and neither
  // does zero.
  return Number(choice) > 0 ? present(Number(choice)) : {};
}
