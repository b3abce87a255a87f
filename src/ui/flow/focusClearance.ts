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
