/*
 * Pins exact picks, since a changed hash, row order or row count could give a known workout
 * another picture.
 */
import { pickWorkoutArt } from './workoutArt';

// The empty seed hashes to 5381, and 5381 % 11 = 2 picks the third male row.
test.each([
  { sex: 'm', family: null, seed: 'abc', image: 'workouts/male/chest-press.webp' },
  { sex: 'm', family: 'back', seed: 'abc', image: 'workouts/male/pull-ups.webp' },
  { sex: 'm', family: null, seed: '', image: 'workouts/male/pull-ups.webp' },
  { sex: null, family: 'back_arm', seed: 'Push B', image: 'workouts/male/triceps-overhead.webp' },
  { sex: 'f', family: 'back', seed: 'abc', image: 'workouts/female/lat-pulldown.webp' },
] as const)('"$seed" of $family always shows $image', ({ sex, family, seed, image }) => {
  expect(pickWorkoutArt(family, seed, sex).image).toBe(image);
});
