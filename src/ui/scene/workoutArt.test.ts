import { pickWorkoutArt } from './workoutArt';

test.each([
  { family: null, seed: 'abc', image: 'workouts/male/chest-press.webp' },
  { family: 'back', seed: 'abc', image: 'workouts/male/pull-ups.webp' },
  { family: null, seed: '', image: 'workouts/male/pull-ups.webp' },
  { family: 'back_arm', seed: 'Push B', image: 'workouts/male/triceps-overhead.webp' },
])('"$seed" of $family always shows $image', ({ family, seed, image }) => {
  expect(pickWorkoutArt(family, seed).image).toBe(image);
});
