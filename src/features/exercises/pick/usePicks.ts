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

/**
 * The ticks of a picker, which opens with what the day holds already. Of a single choice, a new one takes the place of
 * the last.
 */
export function usePicks(lines: readonly PlacedExercise[], single: boolean) {
  const [held] = useState(lines);
  const [placed] = useState(() => [...new Set(lines.map(({ candidateIndex }) => candidateIndex))]);
  const [picked, setPicked] = useState<readonly number[]>(placed);
  const mark = (index: number) =>
    setPicked((last) => {
      if (single) return [index];
      return last.includes(index) ? last.filter((one) => one !== index) : [...last, index];
    });
  return { picked, placed, mark, change: changeOf(picked, held) };
}
