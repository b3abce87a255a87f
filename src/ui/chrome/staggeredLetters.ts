import { HEBREW } from '@/ui/kit/direction';

export const DEFAULT_STAGGER_DURATION_MS = 340;
/** From one moving letter to the next. */
export const DEFAULT_STAGGER_STEP_MS = 30;
/** Changes that follow each other faster are shown as one. */
export const DEFAULT_STAGGER_DEBOUNCE_MS = 90;
/** How far a letter travels, as a share of the font size. */
export const TRAVEL_RATIO = 0.45;

/** A letter or word of a changing text. Its key stays while it stays, and never returns. */
export interface Slot {
  key: string;
  char: string;
}

/** Whole characters, also those that take two code units. */
export const splitLetters = (text: string): string[] => [...text];

/** Words and the gaps between them. */
export const splitWords = (text: string): string[] => text.match(/\s+|\S+/g) ?? [];

/** 1 for a value that grows or stays, -1 for one that shrinks. */
export const staggerDirection = (previous: number, next: number): 1 | -1 => (next >= previous ? 1 : -1);

/** How long a change of so many letters takes. */
export const staggerLifetimeMs = (
  count: number,
  durationMs = DEFAULT_STAGGER_DURATION_MS,
  staggerMs = DEFAULT_STAGGER_STEP_MS,
): number => durationMs + staggerMs * Math.max(count - 1, 0);

/** How long the next change has to wait. */
export const commitDelayMs = (elapsedMs: number, debounceMs = DEFAULT_STAGGER_DEBOUNCE_MS): number =>
  debounceMs <= 0 ? 0 : Math.max(0, debounceMs - Math.max(0, elapsedMs));

/** `lengths[i][j]`: how much the slots from i and the tokens from j have in common, in order. */
function commonLengths(slots: readonly Slot[], tokens: readonly string[]): number[][] {
  const lengths = Array.from({ length: slots.length + 1 }, () =>
    new Array<number>(tokens.length + 1).fill(0),
  );
  const at = (i: number, j: number) => lengths[i]?.[j] ?? 0;
  for (let i = slots.length - 1; i >= 0; i--) {
    for (let j = tokens.length - 1; j >= 0; j--) {
      const row = lengths[i];
      if (!row) continue;
      row[j] = slots[i]?.char === tokens[j] ? at(i + 1, j + 1) + 1 : Math.max(at(i + 1, j), at(i, j + 1));
    }
  }
  return lengths;
}

/** The slots of a new text: what it has in common with the old one keeps its slot. `seed` numbers the new ones. */
export function diffLetters(
  slots: readonly Slot[],
  text: string,
  seed: number,
  split = splitLetters,
): { slots: Slot[]; seed: number } {
  const tokens = split(text);
  const common = commonLengths(slots, tokens);
  const next: Slot[] = [];
  let lastSeed = seed;
  let i = 0;
  tokens.forEach((char, j) => {
    // Old letters go before new ones come.
    while (
      i < slots.length &&
      slots[i]?.char !== char &&
      (common[i + 1]?.[j] ?? 0) >= (common[i]?.[j + 1] ?? 0)
    )
      i++;
    const kept = slots[i];
    if (kept?.char === char) {
      next.push(kept);
      i++;
    } else {
      lastSeed++;
      next.push({ key: `l${lastSeed}`, char });
    }
  });
  return { slots: next, seed: lastSeed };
}

const LATIN = /[A-Za-z\u00c0-\u024f]/;
const FIGURE = /[0-9]/;

/**
 * The order in which slots stand in a row that runs from right to left: figures and Latin words are turned around in it,
 * and so is a whole text without Hebrew.
 */
export function rowOrder<Item extends Slot>(slots: readonly Item[]): Item[] {
  if (!slots.some(({ char }) => HEBREW.test(char))) return [...slots].reverse();
  const row: Item[] = [];
  /** What reads from left to right, and what may belong to it if it goes on. */
  let run: Item[] = [];
  let gap: Item[] = [];
  let latin = false;
  const endRun = () => {
    row.push(...run.reverse(), ...gap);
    run = [];
    gap = [];
  };
  for (const slot of slots) {
    const isLatin = LATIN.test(slot.char);
    if (HEBREW.test(slot.char)) {
      endRun();
      row.push(slot);
    } else if (isLatin || FIGURE.test(slot.char)) {
      // A space ends a figure, not a Latin phrase.
      if (run.length === 0 || (!latin && gap.some(({ char }) => /\s/.test(char)))) {
        endRun();
        latin = isLatin;
      }
      run.push(...gap, slot);
      gap = [];
    } else {
      gap.push(slot);
    }
  }
  endRun();
  return row;
}
