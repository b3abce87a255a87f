import type { Exercise } from '@/contracts/exercises/prescription';

/** An exercise of a session: the sets that lead up to it, and the working ones last. */
export type Block = Exercise[];
export type SessionBlocks = { warmup: Exercise[]; blocks: Block[] };

const isWarmup = ({ prescribed }: Exercise) => prescribed?.setKind === 'warmup';
const isPreparation = ({ prescribed }: Exercise) => (prescribed?.setKind ?? 'working') !== 'working';

export function blocksOf(exercises: readonly Exercise[]): SessionBlocks {
  const blocks: Block[] = [];
  let leading: Exercise[] = [];
  for (const line of exercises.filter((one) => !isWarmup(one))) {
    leading.push(line);
    if (isPreparation(line)) continue;
    blocks.push(leading);
    leading = [];
  }
  return { warmup: exercises.filter(isWarmup), blocks };
}

export const linesOf = ({ warmup, blocks }: SessionBlocks): Exercise[] => [...warmup, ...blocks.flat()];

type Superset = NonNullable<Exercise['prescribed']>['supersetWithNext'];

/** The same exercise, done together with the next one or by itself. */
export const pairedBlock = (block: Block, supersetWithNext: Superset): Block =>
  block.map((line) =>
    line.prescribed && !isPreparation(line)
      ? { ...line, prescribed: { ...line.prescribed, supersetWithNext } }
      : line,
  );

/** A superset ends when its two exercises have come apart. */
export const withoutBrokenPairs = (before: readonly Block[], after: readonly Block[]): Block[] =>
  after.map((block, place) => {
    const partner = before[before.indexOf(block) + 1];
    return before.includes(block) && partner === after[place + 1] ? block : pairedBlock(block, null);
  });
