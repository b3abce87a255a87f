/** The gap between calls to action stacked in one footer. */
export const CTA_STACK_GAP_CLASSNAME = 'gap-4';

/** In points. */
interface FocusRoom {
  /** What stands over the keyboard: the footer and a gap. */
  base: number;
  /** What the page shows under the field and wants kept in sight. */
  tail: number;
  field: number;
  /** The height of the page's window; 0 until it is measured. */
  viewport: number;
  keyboard: number;
}

/** How far above the keyboard a field in use is held: never so far that the field itself leaves the top. */
export function focusClearance({ base, tail, field, viewport, keyboard }: FocusRoom): number {
  const wanted = base + tail;
  return viewport === 0 ? wanted : Math.max(0, Math.min(wanted, viewport - keyboard - field));
}

type Change = { index: number; fill: number };

/** The segments to draw anew, in the order in which they move: those that empty go from the last one backwards. */
export function changedSegments(drawn: readonly number[], fills: readonly number[]): Change[] {
  const changes = fills
    .map((fill, index) => ({ index, fill }))
    .filter(({ index, fill }) => fill !== drawn[index]);
  const [first] = changes;
  return first && first.fill < (drawn[first.index] ?? 0) ? changes.reverse() : changes;
}
