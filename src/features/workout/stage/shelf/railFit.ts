/** Widths of a set's mark in points: while the rail is a thin strip, and while its sets can be chosen. */
export const RAIL_WIDTHS = { working: [30, 44], prep: [14, 44] } as const;
/** Between two marks, and once more between preparing and working sets. */
export const RAIL_GAP = 6;

interface RailRoom {
  /** 0 until the rail was measured. */
  width: number;
  prep: number;
  working: number;
  /** From the thin strip, 0, to the open rail, 1. */
  open: number;
}

/** The scale at which all marks have room, with one more for the current set, which is wider. */
export function railFit({ width, prep, working, open }: RailRoom): number {
  'worklet';
  if (prep + working === 0 || width <= 0) return 1;
  const at = ([closed, opened]: readonly [number, number]) => closed + (opened - closed) * open;
  const gaps = Math.max(0, prep - 1) + Math.max(0, working - 1) + (prep > 0 && working > 0 ? 2 : 0);
  const natural = prep * at(RAIL_WIDTHS.prep) + (working + 1) * at(RAIL_WIDTHS.working) + gaps * RAIL_GAP;
  return Math.min(1, width / natural);
}
