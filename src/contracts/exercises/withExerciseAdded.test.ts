/*
 * Checks where withExerciseAdded puts a new exercise. Sessions are written as space-separated
 * words and "+" is the addition, so each expected order reads as plain text.
 */
import { withExerciseAdded } from './withExerciseAdded';

test.each([
  ['at the end', 'squat press', 'squat press +'],
  ['before the walk that ends the session', 'squat press walk', 'squat press + walk'],
  ['and leaves a walk at the beginning where it is', 'walk squat ride walk', 'walk squat + ride walk'],
  ['at the end of nothing but walks', 'walk ride', 'walk ride +'],
])('an exercise comes in %s', (_, before, after) => {
  const isWalk = (name: string) => ['walk', 'ride'].includes(name);
  expect(withExerciseAdded(before.split(' '), '+', isWalk).join(' ')).toBe(after);
});
