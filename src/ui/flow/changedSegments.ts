type Change = { index: number; fill: number };

/** The segments to draw anew, in the order in which they move: those that empty go from the last one backwards. */
export function changedSegments(drawn: readonly number[], fills: readonly number[]): Change[] {
  const changes = fills
    .map((fill, index) => ({ index, fill }))
    .filter(({ index, fill }) => fill !== drawn[index]);
  const [first] = changes;
  return first && first.fill < (drawn[first.index] ?? 0) ? changes.reverse() : changes;
}
