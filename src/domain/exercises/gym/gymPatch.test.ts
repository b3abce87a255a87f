/*
 * Checks the gym facts and their patches against one shared pair of stored and resolved
 * capabilities. Between them the fixtures hold the present, absent and unknown states, empty lists
 * and null resolved values. The same stored facts are described, turned into selected options, and
 * built into a patch again, so that reading and saving are tested as inverses. Separate tables
 * cover input that saves nothing and the rules for pressing an option.
 */
import type { TraineeGymCapability } from '@/contracts/exercises/gym';
import {
  ABSENT_OPTION_ID,
  describeGymFact,
  GYM_FACTS,
  type GymFact,
  type GymFactKey,
  type Resolved,
  UNKNOWN_OPTION_ID,
} from './gymFacts';
import { buildGymPatch, ladderRangeFor, selectedGymOptionIds, toggledGymOption } from './gymPatch';

/**
 * Must equal the bands of the 'commercial' preset number for number, because the stored ladder is
 * matched to a preset by its bands.
 */
const COMMERCIAL = [
  { fromKg: 0, stepKg: 1 },
  { fromKg: 5, stepKg: 2.5 },
  { fromKg: 25, stepKg: 5 },
];
const present = <Value>(value: Value) => ({ state: 'present' as const, value });
const UNKNOWN = { state: 'unknown' as const };
const assumed = <Value>(value: Value) => ({ value, source: 'assumed' as const });

/**
 * The bars stand in the opposite order to their label table, which shows that the stored order is
 * kept in both the text and the selection.
 */
const CAPABILITY: TraineeGymCapability = {
  bars: present(['trap', 'ez']),
  smallestPlatePerSideKg: present(1.25),
  dumbbells: present({ minKg: 2, maxKg: 40, bands: COMMERCIAL }),
  cableStepKg: UNKNOWN,
  cableAddOnKg: UNKNOWN,
  smithBarKg: { state: 'absent' },
  machinePatterns: present([]),
  fixtures: UNKNOWN,
};
/**
 * The 15 kg Smith bar must never show up, since that fact is stored as absent. The null and the
 * empty list tell "unknown" apart from "none".
 */
const RESOLVED: Resolved = {
  bars: assumed([]),
  smallestPlatePerSideKg: assumed(null),
  dumbbells: assumed(null),
  cableStepKg: assumed(5),
  cableAddOnKg: assumed(null),
  smithBarKg: assumed(15),
  machinePatterns: assumed(null),
  fixtures: assumed([]),
};
/**
 * The maximum lies below the minimum on purpose, to test that the patch raises it to 10.
 */
const RANGE = { minKg: 10, maxKg: 4 };
const factOf = (key: GymFactKey) => GYM_FACTS.find((fact) => fact.key === key) as GymFact;

// The last column is true only for the facts stored as unknown.
test.each<[GymFactKey, string, boolean]>([
  ['bars', 'מוט טרפ, מוט EZ', false],
  ['smallestPlatePerSideKg', '1.25 ק״ג', false],
  ['dumbbells', '2 עד 40 ק״ג, קפיצות משתנות', false],
  ['cableStepKg', '5 ק״ג', true],
  ['cableAddOnKg', 'לא ידוע', true],
  ['smithBarKg', factOf('smithBarKg').absentLabel, false],
  ['machinePatterns', factOf('machinePatterns').absentLabel, false],
  ['fixtures', factOf('fixtures').absentLabel, true],
])('%s reads "%s", assumed: %s', (key, text, isAssumed) => {
  expect(describeGymFact(factOf(key), CAPABILITY, RESOLVED)).toEqual({ text, assumed: isAssumed });
});

test.each<[GymFactKey, string[]]>([
  ['bars', ['trap', 'ez']],
  ['smallestPlatePerSideKg', ['1.25']],
  ['dumbbells', ['commercial']],
  ['cableStepKg', [UNKNOWN_OPTION_ID]],
  ['smithBarKg', [ABSENT_OPTION_ID]],
])('%s is chosen as it was stored, and saved as it is chosen', (key, ids) => {
  expect(selectedGymOptionIds(key, CAPABILITY)).toEqual(ids);
  // The range has to come from the stored capability here, or the rebuilt ladder would lose its 2
  // and 40 kg and differ from the stored one.
  const { range } = ladderRangeFor(CAPABILITY, RESOLVED);
  expect(buildGymPatch(factOf(key), ids, range)).toEqual({ [key]: CAPABILITY[key] });
});

// An empty patch means that there is nothing to save. 'nothing' is no number, so it ends there
// too.
test.each<[GymFactKey, string[], object]>([
  ['fixtures', [], {}],
  ['dumbbells', [], {}],
  ['cableStepKg', ['nothing'], {}],
  [
    'dumbbells',
    ['every_2'],
    { dumbbells: present({ minKg: 10, maxKg: 10, bands: [{ fromKg: 0, stepKg: 2 }] }) },
  ],
])('%s with %j chosen gives %j', (key, ids, patch) => {
  expect(buildGymPatch(factOf(key), ids, RANGE)).toEqual(patch);
});

// Pressing a chosen option removes it from a multiple choice but leaves a single choice as it was.
test.each<['single' | 'multi', string[], string, string[]]>([
  ['multi', ['a'], 'b', ['a', 'b']],
  ['multi', ['a', 'b'], 'a', ['b']],
  ['multi', [ABSENT_OPTION_ID], 'a', ['a']],
  ['multi', ['a', 'b'], UNKNOWN_OPTION_ID, [UNKNOWN_OPTION_ID]],
  ['single', ['a'], 'a', ['a']],
  ['single', ['a'], 'b', ['b']],
])('of a %s choice %j, a press on %s leaves %j', (select, selected, id, left) => {
  expect(toggledGymOption({ select }, selected, id)).toEqual(left);
});

test('the range is the widest until somebody tells one', () => {
  const untold = { ...CAPABILITY, dumbbells: UNKNOWN };
  expect(ladderRangeFor(untold, RESOLVED)).toEqual({ range: { minKg: 1, maxKg: 100 }, assumed: true });
});
