import { useState } from 'react';

/** An exercise that the day holds, with its line. */
export type PlacedExercise = { candidateIndex: number; lineIndex: number };

export type PickCommit = {
  /** Candidate indexes, in the order they were ticked. */
  add: number[];
  /** Line indexes, the last one first, so that they can be taken out one after the other. */
  remove: number[];
};

const changeOf = (picked: readonly number[], lines: readonly PlacedExercise[]): PickCommit => ({
  add: picked.filter((index) => !lines.some(({ candidateIndex }) => candidateIndex === index)),
  remove: lines
    .filter(({ candidateIndex }) => !picked.includes(candidateIndex))
    .map(({ lineIndex }) => lineIndex)
    .sort((one, other) => other - one),
});

interface PickOptions {
  open: boolean;
  /** A new choice takes the place of the last one. */
  single: boolean;
  /** What the day holds. */
  lines: readonly PlacedExercise[];
}

/** The ticks of a picker. It opens with what the day holds already, and keeps to that while it closes. */
export function usePicks({ open, single, lines }: PickOptions) {
  const [shown, setShown] = useState(false);
  const [held, setHeld] = useState(lines);
  const [picked, setPicked] = useState<readonly number[]>([]);
  const placed = [...new Set(held.map(({ candidateIndex }) => candidateIndex))];
  if (open !== shown) {
    setShown(open);
    if (open) {
      setHeld(lines);
      setPicked([...new Set(lines.map(({ candidateIndex }) => candidateIndex))]);
    }
  }
  const mark = (index: number) =>
    setPicked((last) => {
      if (single) return [index];
      return last.includes(index) ? last.filter((one) => one !== index) : [...last, index];
    });
  return { picked, placed, mark, change: changeOf(picked, held) };
}
