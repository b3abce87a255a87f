/*
 * Works out the lines a session has after an edit, without saving anything. `edited` groups the
 * lines into blocks once and hands both to the function for that kind of edit, which looks up its
 * target by line index, usually builds a new list of blocks and flattens it with `linesOf`. Lines
 * and blocks are found by identity, so copying a line on the way would make it impossible to find.
 * A target that doesn't fit is thrown as `InvalidTarget`, which `save` in planEdit.ts turns into
 * an error for the client.
 */
import type { Exercise } from '@/contracts/exercises/prescription';
import { withExerciseAdded } from '@/contracts/exercises/withExerciseAdded';
import type { PlanEdit } from '@/contracts/training/planEdit';
import { inPlaceOf, prescribe } from '../../coaching/prescription';
import { canPair, pairingOf } from '../../coaching/supersets';
import type { Trainee } from '../../trainee';
import { type CatalogueExercise, exerciseOfKey } from '../exercises/catalogue';
import { harms } from '../exercises/circumstances';
import { bodyOf } from '../training/basis';
import { exerciseOfLine } from '../training/planChecks';
import type { Plan } from '../training/records';
import {
  type Block,
  blocksOf,
  linesOf,
  pairedBlock,
  type SessionBlocks,
  withoutBrokenPairs,
} from '../training/sessionBlocks';

type Field = 'session' | 'exercise' | 'movement';

export class InvalidTarget extends Error {
  constructor(
    readonly field: Field,
    readonly reason: string,
  ) {
    super(reason);
  }
}

/** The session that an edit changes. */
type Site = {
  trainee: Trainee;
  plan: Plan;
  lines: readonly Exercise[];
  /** Those of the session that the edit doesn't reach. */
  others: readonly Exercise[];
  session: SessionBlocks;
};
type Edit<Kind extends PlanEdit['kind']> = Extract<PlanEdit, { kind: Kind }>;

/** A session's lines after the edit. */
export function edited(
  trainee: Trainee,
  plan: Plan,
  lines: readonly Exercise[],
  edit: PlanEdit,
  others: readonly Exercise[] = [],
): Exercise[] {
  const site = { trainee, plan, lines, others, session: blocksOf(lines) };
  switch (edit.kind) {
    case 'swap_exercise':
      return swapped(site, edit);
    case 'remove_exercise':
      return without(site, edit);
    case 'add_exercise':
      return withAdded(site, edit);
    case 'reorder_exercises':
      return reordered(site, edit);
    case 'pair_exercises':
      return paired(site, edit);
    case 'unpair_exercises':
      return unpaired(site, edit);
  }
}

function lineAt({ lines }: Site, index: number): Exercise {
  const line = lines[index];
  if (!line) throw new InvalidTarget('exercise', 'not_found');
  return line;
}

/**
 * A block is found by its last line, the exercise itself. An index on a set that leads up to it,
 * or on the warm-up, is refused.
 */
function blockAt(site: Site, index: number): Block {
  const line = lineAt(site, index);
  const block = site.session.blocks.find((one) => one.at(-1) === line);
  if (!block) throw new InvalidTarget('exercise', 'not_an_exercise');
  return block;
}

const exerciseOf = (block: Block | undefined) => {
  const line = block?.at(-1);
  return line && exerciseOfLine(line);
};

const arranged = ({ session }: Site, blocks: Block[]) =>
  linesOf({ ...session, blocks: withoutBrokenPairs(session.blocks, blocks) });

/** The exercise that comes into the session. */
function newcomer({ trainee, lines, others }: Site, exerciseKey: string): CatalogueExercise {
  const exercise = exerciseOfKey(exerciseKey);
  if (!exercise || harms(exercise, trainee)) throw new InvalidTarget('movement', 'not_available');
  // Lines that today's form leaves out count too, or the exercise would stand there twice once
  // they are back.
  const isThere = [...lines, ...others].some(
    ({ prescribed }) => prescribed?.setKind === 'working' && prescribed.exerciseKey === exerciseKey,
  );
  if (isThere) throw new InvalidTarget('movement', 'movement_already_in_session');
  return exercise;
}

function swapped(site: Site, { exerciseIndex, exerciseKey }: Edit<'swap_exercise'>): Exercise[] {
  const { trainee, plan, session } = site;
  const line = lineAt(site, exerciseIndex);
  if (!line.prescribed) throw new InvalidTarget('exercise', 'row_states_no_prescription');
  const exercise = newcomer(site, exerciseKey);
  const replacement = inPlaceOf(line.prescribed, exercise, plan.request, bodyOf(trainee));
  // The replacement takes over the old line's mark, so a superset survives the swap. `retyped`
  // then sees the blocks already replaced: with A paired to B and B swapped for C, block A finds C
  // behind it and gets the pairing of A and C.
  const { supersetWithNext } = line.prescribed;
  return linesOf({
    warmup: session.warmup.map((one) => (one === line ? replacement : one)),
    // The sets that led up to the old exercise go with it.
    blocks: session.blocks
      .map((block) => (block.includes(line) ? pairedBlock([replacement], supersetWithNext) : block))
      .map(retyped),
  });
}

/** A superset of other exercises is of another type. */
function retyped(block: Block, place: number, blocks: readonly Block[]): Block {
  const [first, second] = [exerciseOf(block), exerciseOf(blocks[place + 1])];
  const isPaired = block.at(-1)?.prescribed?.supersetWithNext;
  return isPaired && first && second ? pairedBlock(block, pairingOf(first, second).pairing) : block;
}

function without(site: Site, { exerciseIndex }: Edit<'remove_exercise'>): Exercise[] {
  const { blocks } = site.session;
  const line = lineAt(site, exerciseIndex);
  // Removing the exercise takes its leading sets along, as they share its block; a warm-up line or
  // a leading set goes alone.
  const block = blocks.find((one) => one.at(-1) === line);
  if (!block) return site.lines.filter((one) => one !== line);
  if (blocks.length === 1) throw new InvalidTarget('session', 'session_would_be_empty');
  return arranged(
    site,
    blocks.filter((one) => one !== block),
  );
}

function withAdded(site: Site, { exerciseKey }: Edit<'add_exercise'>): Exercise[] {
  const { trainee, plan, session } = site;
  const added = prescribe(newcomer(site, exerciseKey), Infinity, plan.request, bodyOf(trainee));
  const isWalk = (block: Block) => block.at(-1)?.prescribed?.primaryMuscles.length === 0;
  return arranged(site, withExerciseAdded(session.blocks, added, isWalk));
}

function reordered(site: Site, { order }: Edit<'reorder_exercises'>): Exercise[] {
  // The indexes are of lines, not of blocks. This check comes before `blockAt`, so that a
  // preparation line is refused as such and not as 'not_an_exercise'.
  const kinds = order.map((index) => lineAt(site, index).prescribed?.setKind ?? 'working');
  if (kinds.some((kind) => kind !== 'working'))
    throw new InvalidTarget('exercise', 'order_moves_preparation');
  const blocks = order.map((index) => blockAt(site, index));
  // Each block exactly once: of four blocks, the order A, A, B, C has the right length but three
  // different ones, and is refused.
  const isWhole = blocks.length === site.session.blocks.length && new Set(blocks).size === blocks.length;
  if (!isWhole) throw new InvalidTarget('exercise', 'order_incomplete');
  return arranged(site, blocks);
}

/** The later of the two moves behind the earlier one. */
function paired(site: Site, { exerciseIndex, partnerExerciseIndex }: Edit<'pair_exercises'>): Exercise[] {
  const { session } = site;
  const pair = [blockAt(site, exerciseIndex), blockAt(site, partnerExerciseIndex)];
  // Filtering puts the pair in session order, whichever index came first. The same index twice
  // leaves one block, so `second` is undefined and the pair is refused.
  const [first, second] = session.blocks.filter((block) => pair.includes(block));
  const [one, other] = [exerciseOf(first), exerciseOf(second)];
  if (!first || !second || !one || !other || !canPair(one) || !canPair(other)) {
    throw new InvalidTarget('exercise', 'not_pairable');
  }
  // Blocks A, B, C, D with the pair A and D become A, D, B, C.
  const blocks = session.blocks
    .filter((block) => block !== second)
    .flatMap((block) => (block === first ? [first, second] : [block]));
  const place = blocks.indexOf(first);
  const { pairing } = pairingOf(one, other);
  // Old pairs are compared with the former blocks before the new mark is set. `place` was counted
  // in `blocks` but is used on `single`, so both must have the same order.
  const single = withoutBrokenPairs(session.blocks, blocks);
  return linesOf({
    ...session,
    blocks: single.map((block, index) => (index === place ? pairedBlock(block, pairing) : block)),
  });
}

function unpaired(site: Site, { exerciseIndex }: Edit<'unpair_exercises'>): Exercise[] {
  const { session } = site;
  const block = blockAt(site, exerciseIndex);
  // Either partner may be given: the mark sits on the first, so a block without it points to the
  // one before. For an unmarked block at the very start that is index -1, which matches nothing,
  // and no mark changes.
  const isFirst = block.at(-1)?.prescribed?.supersetWithNext;
  const first = isFirst ? block : session.blocks[session.blocks.indexOf(block) - 1];
  return linesOf({
    ...session,
    blocks: session.blocks.map((one) => (one === first ? pairedBlock(one, null) : one)),
  });
}
