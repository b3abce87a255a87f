/*
 * Holds the questions about a trainee's gym as data, and turns a stored answer into a short text.
 * Each entry of `GYM_FACTS` ties a field of the capability to its wording and its options, while
 * `WORDS` holds the writer for the same field. A stored fact is present, absent or unknown;
 * `describeGymFact` uses the stored value when it is present and the resolved one when it is
 * unknown, and passes either to the same writer. The option ids matter beyond display, because the
 * patch code turns them back into stored values.
 */
import type {
  DumbbellLadder,
  GymBar,
  GymFixture,
  GymLocation,
  MovementPattern,
  TraineeGymCapability,
  TraineeGymLocationCapability,
} from '@/contracts/exercises/gym';
import { copyTable } from '@/domain/words/copyTable';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/**
 * Taken from the contract, so a field added there makes `WORDS` fail to compile until it has a
 * writer. `GYM_FACTS` is a plain array and gets no such check.
 */
export type GymFactKey = keyof TraineeGymCapability;
export type Resolved = TraineeGymLocationCapability['resolved'];

/**
 * The `id` is what a selection holds and what a patch is built from; the `label` is only for
 * reading.
 */
type GymOption = { id: string; label: string };

export type GymFact = {
  key: GymFactKey;
  label: string;
  supportingCopy?: string;
  /** One option, or any number of them. */
  select: 'single' | 'multi';
  options: readonly GymOption[];
  /** The choice that there is none of it. */
  absentLabel: string;
};

/** Every fact's choices besides its own options. */
export const ABSENT_OPTION_ID = '__absent__';
/**
 * These two ids share a selection with real option ids, so no real option may use either of them.
 * They are not listed in `options`, and the code that handles selections tests for them by name.
 */
export const UNKNOWN_OPTION_ID = '__unknown__';

/**
 * The range used when neither the trainee nor the resolved facts give one for the dumbbells.
 */
export const RANGE_MIN_KG = 1;
export const RANGE_MAX_KG = 100;

/**
 * `satisfies` makes a missing or an extra bar a compile error, yet keeps the exact keys. The order
 * here is the order in which the options are listed.
 */
export const BAR_LABELS = copyTable({
  olympic_20: 'gym:bars.olympic_20',
  womens_15: 'gym:bars.womens_15',
  ez: 'gym:bars.ez',
  trap: 'gym:bars.trap',
} satisfies Record<GymBar, TextKey>);

export const FIXTURE_LABELS = copyTable({
  kettlebell: 'gym:fixtures.kettlebell',
  band: 'gym:fixtures.band',
  bench: 'gym:fixtures.bench',
  pull_up_bar: 'gym:fixtures.pull_up_bar',
  box: 'gym:fixtures.box',
  smith_machine: 'gym:fixtures.smith_machine',
} satisfies Record<GymFixture, TextKey>);

export const MOVEMENT_PATTERN_LABELS = copyTable({
  squat: 'gym:movementPatterns.squat',
  hinge: 'gym:movementPatterns.hinge',
  lunge: 'gym:movementPatterns.lunge',
  horizontal_push: 'gym:movementPatterns.horizontal_push',
  vertical_push: 'gym:movementPatterns.vertical_push',
  horizontal_pull: 'gym:movementPatterns.horizontal_pull',
  vertical_pull: 'gym:movementPatterns.vertical_pull',
  carry: 'gym:movementPatterns.carry',
  hip_isolation: 'gym:movementPatterns.hip_isolation',
  knee_isolation: 'gym:movementPatterns.knee_isolation',
  shoulder_isolation: 'gym:movementPatterns.shoulder_isolation',
  elbow_flexion: 'gym:movementPatterns.elbow_flexion',
  elbow_extension: 'gym:movementPatterns.elbow_extension',
  calf: 'gym:movementPatterns.calf',
  trunk_flexion: 'gym:movementPatterns.trunk_flexion',
  trunk_extension: 'gym:movementPatterns.trunk_extension',
  anti_extension: 'gym:movementPatterns.anti_extension',
  anti_rotation: 'gym:movementPatterns.anti_rotation',
  lateral_flexion: 'gym:movementPatterns.lateral_flexion',
  locomotion: 'gym:movementPatterns.locomotion',
  mobility: 'gym:movementPatterns.mobility',
} satisfies Record<MovementPattern, TextKey>);

/**
 * Only the bands belong to a preset. The lightest and heaviest weights come from the trainee's
 * range when the patch is built.
 */
type LadderPreset = { label: TextKey; bands: DumbbellLadder['bands'] };

/**
 * A single band from 0 kg, which is also how `ladder` recognises an even step.
 */
const evenly = (label: TextKey, stepKg: number): LadderPreset => ({ label, bands: [{ fromKg: 0, stepKg }] });

/** How a row of dumbbells gets heavier. */
export const LADDER_PRESETS: Readonly<Record<string, LadderPreset>> = {
  every_1: evenly('gym:ladderPresets.every_1', 1),
  every_2: evenly('gym:ladderPresets.every_2', 2),
  every_2_5: evenly('gym:ladderPresets.every_2_5', 2.5),
  every_5: evenly('gym:ladderPresets.every_5', 5),
  commercial: {
    label: 'gym:ladderPresets.commercial',
    bands: [
      { fromKg: 0, stepKg: 1 },
      { fromKg: 5, stepKg: 2.5 },
      { fromKg: 25, stepKg: 5 },
    ],
  },
};

/**
 * Serves both as the label of a weight option and as the writer of a stored weight, so the two
 * read alike.
 */
const kg = (amount: number) => t('common:values.kg', { amount });

/**
 * The table's key becomes the option's id, so for bars, fixtures and movement patterns the id is
 * the stored value itself.
 */
const labelled = (labels: Readonly<Record<string, string>>): GymOption[] =>
  Object.entries(labels).map(([id, label]) => ({ id, label }));
/**
 * The id is the number as JavaScript writes it: 1.25 becomes '1.25'. Reading a stored weight back
 * uses the same `String` conversion, so the matching option is found, and `Number` turns the id
 * into the weight again when it is saved.
 */
const weights = (...amounts: number[]): GymOption[] =>
  amounts.map((amount) => ({ id: String(amount), label: kg(amount) }));

/**
 * The texts are looked up once, when this module loads, and then stay as they are. With 'multi'
 * the stored value is a list of ids, and with 'single' it is one number or, for dumbbells, one
 * ladder.
 */
export const GYM_FACTS: readonly GymFact[] = [
  {
    key: 'bars',
    label: t('gym:facts.bars.label'),
    supportingCopy: t('gym:facts.bars.supporting'),
    select: 'multi',
    options: labelled(BAR_LABELS),
    absentLabel: t('gym:facts.bars.absent'),
  },
  {
    key: 'smallestPlatePerSideKg',
    label: t('gym:facts.smallestPlatePerSideKg.label'),
    supportingCopy: t('gym:facts.smallestPlatePerSideKg.supporting'),
    select: 'single',
    options: weights(0.25, 0.5, 1, 1.25, 2.5, 5),
    absentLabel: t('gym:facts.smallestPlatePerSideKg.absent'),
  },
  {
    key: 'dumbbells',
    label: t('gym:facts.dumbbells.label'),
    supportingCopy: t('gym:facts.dumbbells.supporting'),
    select: 'single',
    options: Object.entries(LADDER_PRESETS).map(([id, { label }]) => ({ id, label: t(label) })),
    absentLabel: t('gym:facts.dumbbells.absent'),
  },
  {
    key: 'cableStepKg',
    label: t('gym:facts.cableStepKg.label'),
    supportingCopy: t('gym:facts.cableStepKg.supporting'),
    select: 'single',
    options: weights(2.5, 4, 5),
    absentLabel: t('gym:facts.cableStepKg.absent'),
  },
  {
    key: 'cableAddOnKg',
    label: t('gym:facts.cableAddOnKg.label'),
    supportingCopy: t('gym:facts.cableAddOnKg.supporting'),
    select: 'single',
    options: weights(0.5, 1, 1.25, 2.5),
    absentLabel: t('gym:facts.cableAddOnKg.absent'),
  },
  {
    key: 'smithBarKg',
    label: t('gym:facts.smithBarKg.label'),
    supportingCopy: t('gym:facts.smithBarKg.supporting'),
    select: 'single',
    options: weights(10, 12, 15, 18),
    absentLabel: t('gym:facts.smithBarKg.absent'),
  },
  {
    key: 'machinePatterns',
    label: t('gym:facts.machinePatterns.label'),
    supportingCopy: t('gym:facts.machinePatterns.supporting'),
    select: 'multi',
    options: labelled(MOVEMENT_PATTERN_LABELS),
    absentLabel: t('gym:facts.machinePatterns.absent'),
  },
  {
    key: 'fixtures',
    label: t('gym:facts.fixtures.label'),
    select: 'multi',
    options: labelled(FIXTURE_LABELS),
    absentLabel: t('gym:facts.fixtures.absent'),
  },
];

export const GYM_LOCATIONS: readonly { key: GymLocation; label: string }[] = [
  { key: 'gym', label: t('gym:copy.locations.gym') },
  { key: 'home', label: t('gym:copy.locations.home') },
];

/**
 * The value type of one fact, taken from its present variant, since the other states are handled
 * before a writer is called.
 */
type Value<Key extends GymFactKey> = Extract<TraineeGymCapability[Key], { state: 'present' }>['value'];

/** An empty list says nothing, as if there were none. */
const names =
  (labels: Readonly<Record<string, string>>) =>
  (ids: readonly string[]): string =>
    ids.map((id) => labels[id]).join(', ');

/**
 * One band reads as a range with its step. With several bands there is no single step to name, so
 * 2 to 40 kg on the commercial bands reads as the range with varying steps.
 */
function ladder({ minKg, maxKg, bands }: DumbbellLadder): string {
  const range = t('gym:copy.ladderRangeFormat', { min: minKg, max: maxKg });
  return bands.length === 1
    ? t('gym:copy.ladderEvenStep', { range, step: bands[0]?.stepKg })
    : t('gym:copy.ladderVariableStep', { range });
}

/**
 * The mapped type pairs each key with a writer for its own value type. An empty result is
 * meaningful: it tells `describeGymFact` to use the fact's absent label.
 */
const WORDS: { [Key in GymFactKey]: (value: Value<Key>) => string } = {
  bars: names(BAR_LABELS),
  smallestPlatePerSideKg: kg,
  dumbbells: ladder,
  cableStepKg: kg,
  cableAddOnKg: kg,
  smithBarKg: kg,
  // Gives the number of patterns, not their names. `count` is passed beside `amount` so that the
  // translation can choose a plural form.
  machinePatterns: ({ length }) =>
    length ? t('gym:copy.machineCount', { amount: length, count: length }) : '',
  fixtures: names(FIXTURE_LABELS),
};

export type GymFactDisplay = {
  text: string;
  /** Not told by the trainee: what the service works with meanwhile. */
  assumed: boolean;
};

/** A fact of one location in a few words. */
export function describeGymFact(
  { key, absentLabel }: GymFact,
  capability: TraineeGymCapability,
  resolved: Resolved,
): GymFactDisplay {
  const fact = capability[key];
  // A stated absence wins over whatever was resolved: a Smith bar marked absent reads as absent
  // even when 15 kg is resolved for it.
  if (fact.state === 'absent') return { text: absentLabel, assumed: false };
  const assumed = fact.state === 'unknown';
  // The resolved value is read only for an unknown fact, so `assumed` marks just the texts that do
  // not come from the trainee.
  const value = assumed ? resolved[key].value : fact.value;
  // Null means that nothing is known, which differs from an empty list: null reads as unknown,
  // while an empty list reads as none.
  if (value === null) return { text: t('common:unknown'), assumed };
  // TypeScript cannot tell that the writer and the value belong to the same key once the key is a
  // union, hence the cast. Both are looked up with the same `key`, which is what makes the call
  // fit.
  const write = WORDS[key] as (value: unknown) => string;
  return { text: write(value) || absentLabel, assumed };
}
