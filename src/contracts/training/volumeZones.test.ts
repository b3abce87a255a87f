/*
 * Pins how sets add up per muscle and on which side of each bound a weekly total falls.
 */
import { classifyVolumeZone, foldVolume, isNoteworthy, VOLUME_ZONES } from './volumeZones';

test('a set counts whole for the muscles it is for, and half for those that help', () => {
  // Chest is listed in both roles and counts in both: 4 + 4 × 0.5 = 6. Triceps gets 2 + 3 = 5.
  const exercises = [
    { primaryMuscles: ['chest'], secondaryMuscles: ['triceps', 'chest'], sets: 4 },
    { primaryMuscles: ['triceps'], sets: 3 },
  ];
  expect([...foldVolume(exercises, 'fractional')]).toEqual([
    ['chest', 6],
    ['triceps', 5],
  ]);
  expect([...foldVolume(exercises, 'direct')]).toEqual([
    ['chest', 4],
    ['triceps', 3],
  ]);
});

// The bounds themselves matter most: 4 and 10 open their zones, while 20 and 30 still belong to
// the zone they close.
test.each([
  [3.5, 'below_minimum'],
  [4, 'below_target'],
  [9.5, 'below_target'],
  [10, 'on_target'],
  [20, 'on_target'],
  [20.5, 'above_target'],
  [30, 'above_target'],
  [30.5, 'beyond_evidence'],
])('%d sets a week are %s', (sets, zone) => {
  expect(classifyVolumeZone(sets, { minimum: 4, low: 10, high: 20, ceiling: 30 })).toBe(zone);
});

test('too little is worth a word, and so is more than anybody has shown to help', () => {
  expect(VOLUME_ZONES.filter(isNoteworthy)).toEqual(['below_minimum', 'below_target', 'beyond_evidence']);
});
