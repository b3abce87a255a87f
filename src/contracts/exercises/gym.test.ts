/*
 * Checks which facts about a gym can be saved, and that a location read back has definite bars
 * even where nothing was stated.
 */
import { traineeGymLocationCapabilitySchema, traineeGymSaveInputSchema } from './gym';

const ladder = { minKg: 1, maxKg: 40, bands: [{ fromKg: 0, stepKg: 1 }] };
const save = (patch: unknown) => traineeGymSaveInputSchema.safeParse({ location: 'home', patch });

// An empty patch is fine. The refused ones have, in turn, a ladder without bands, a weight of
// zero, a value on an absent fact, and a key that isn't a fact.
test.each([
  [{}, true],
  [{ smithBarKg: { state: 'unknown' }, bars: { state: 'present', value: ['ez'] } }, true],
  [{ dumbbells: { state: 'present', value: ladder } }, true],
  [{ dumbbells: { state: 'present', value: { ...ladder, bands: [] } } }, false],
  [{ smithBarKg: { state: 'present', value: 0 } }, false],
  [{ smithBarKg: { state: 'absent', value: 15 } }, false],
  [{ treadmill: { state: 'absent' } }, false],
])('facts %j are saved: %s', (patch, saved) => {
  expect(save(patch).success).toBe(saved);
});

test('the service always knows which bars to count on', () => {
  const unknown = { state: 'unknown' };
  const assumed = { value: null, source: 'assumed' };
  // Gives the seven facts other than `bars` the same content, so that `bars` alone decides the
  // second test.
  const facts = <Fact>(fact: Fact) => ({
    smallestPlatePerSideKg: fact,
    dumbbells: fact,
    cableStepKg: fact,
    cableAddOnKg: fact,
    smithBarKg: fact,
    machinePatterns: fact,
    fixtures: fact,
  });
  const location = (bars: unknown) => ({
    location: 'gym',
    capability: { bars: unknown, ...facts(unknown) },
    resolved: { bars, ...facts(assumed) },
  });
  const read = location({ value: ['olympic_20'], source: 'assumed' });
  expect(traineeGymLocationCapabilitySchema.parse(read)).toEqual(read);
  // Same data but for `bars`, whose resolved value is now null.
  expect(traineeGymLocationCapabilitySchema.safeParse(location(assumed)).success).toBe(false);
});
