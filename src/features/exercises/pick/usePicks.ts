import { useState } from 'react';

/** An exercise that the day holds, with its line. */
export type PlacedExercise = { candidateIndex: number; lineIndex: number };

export type PickCommit = {
  /** Candidate indexes, in the order they were ticked. */
  add: number[];
  /** Line indexes, the last one first, so that they can be taken out one after the other. */
  remove: number[];
};

export const pickChange = (picked: readonly number[], placed: readonly PlacedExercise[]): PickCommit => ({
  add: picked.filter((index) => !placed.some(({ candidateIndex }) => candidateIndex === index)),
  remove: placed
    .filter(({ candidateIndex }) => !picked.includes(candidateIndex))
    .map(({ lineIndex }) => lineIndex)
    .sort((one, other) => other - one),
});

/** The ticks of a picker. It opens with what the day holds already. */
export function usePicks(open: boolean, lines: readonly PlacedExercise[]) {
  const [shown, setShown] = useState(false);
  const [placed, setPlaced] = useState(lines);
  const [picked, setPicked] = useState<readonly number[]>([]);
  if (open !== shown) {
    setShown(open);
    if (open) {
      setPlaced(lines);
      setPicked([...new Set(lines.map(({ candidateIndex }) => candidateIndex))]);
    }
  }
  return {
    picked,
    placed: [...new Set(placed.map(({ candidateIndex }) => candidateIndex))],
    mark: (index: number, single: boolean) =>
      setPicked((last) => {
        if (single) return [index];
        return last.includes(index) ? last.filter((one) => one !== index) : [...last, index];
      }),
    change: () => pickChange(picked, placed),
  };
}
