/** A session with one more exercise: of its walks, those that end it stay last. One of nothing but walks grows at its end. */
export function withExerciseAdded<One>(
  exercises: readonly One[],
  added: One,
  isWalk: (exercise: One) => boolean,
): One[] {
  const last = exercises.findLastIndex((exercise) => !isWalk(exercise));
  return exercises.toSpliced(last < 0 ? exercises.length : last + 1, 0, added);
}
