/** Far enough to be out of sight. */
const OUT = 1;

/**
 * Words go along with the pages that wear them. How far such a word stands from its place, in its own widths to the
 * right, while the finger is between two pages; a word that both of them wear doesn't move.
 */
export function slideAt(worn: readonly boolean[], position: number): number {
  'worklet';
  const right = Math.min(Math.max(Math.floor(position), 0), worn.length - 1);
  const left = Math.min(right + 1, worn.length - 1);
  const gone = Math.min(Math.max(position - right, 0), 1);
  if (worn[right]) return worn[left] ? 0 : gone;
  return worn[left] && gone > 0 ? gone - 1 : OUT;
}

/** One word taking the place of another. */
export interface WordChange {
  from: string;
  to: string;
  /** Where the new one comes from: 1 is the right. */
  side: 1 | -1;
}

/** The same while nobody moves the pages: the new word pushes the old one out. */
export function pushAt({ from, to, side }: WordChange, word: string, progress: number): number {
  'worklet';
  if (word === to) return (1 - progress) * side;
  return word === from && progress < 1 ? -progress * side : OUT;
}
