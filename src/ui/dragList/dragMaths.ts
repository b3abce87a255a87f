// Where a lifted row may go. Rows count from 0, distances are points down the list; all of it runs at every frame.

/** Undefined for a row that hasn't been laid out. */
export type RowHeights = readonly (number | undefined)[];

/** How far the row's edges are from those of the visible part of the list. */
export interface DragRoom {
  above: number;
  below: number;
}

interface DragBounds {
  min: number;
  max: number;
}

/** How far a row makes way for the lifted one. */
export function dragRoom(heights: RowHeights, active: number, gap: number): number {
  'worklet';
  return (heights[active] ?? 0) + gap;
}

/** How far the row has travelled once it lies in place `to`. */
export function dragLanding(heights: RowHeights, index: number, to: number, gap: number): number {
  'worklet';
  let way = 0;
  for (let row = index + 1; row <= to; row++) way += dragRoom(heights, row, gap);
  for (let row = to; row < index; row++) way -= dragRoom(heights, row, gap);
  return way;
}

/** The place that the row has reached: it passes a neighbour once it covers more than half of it. */
export function dragTarget(
  heights: RowHeights,
  index: number,
  offset: number,
  count: number,
  gap: number,
): number {
  'worklet';
  const step = offset > 0 ? 1 : -1;
  let target = index;
  let covered = 0;
  for (let next = index + step; next >= 0 && next < count; next += step) {
    const room = dragRoom(heights, next, gap);
    if (!heights[next] || Math.abs(offset) <= covered + room / 2) break;
    target = next;
    covered += room;
  }
  return target;
}

/** How far up and down the row can be dragged. */
export function dragBounds(
  heights: RowHeights,
  index: number,
  count: number,
  gap: number,
  room: DragRoom | null,
): DragBounds {
  'worklet';
  const first = dragLanding(heights, index, 0, gap);
  const last = dragLanding(heights, index, count - 1, gap);
  return {
    min: Math.min(0, room ? Math.max(first, -room.above) : first),
    max: Math.max(0, room ? Math.min(last, room.below) : last),
  };
}

/** The place nearest to the target in which the row would lie within its bounds. */
export function dragReachable(
  heights: RowHeights,
  index: number,
  target: number,
  gap: number,
  { min, max }: DragBounds,
): number {
  'worklet';
  let place = target;
  while (place !== index) {
    const landing = dragLanding(heights, index, place, gap);
    if (landing >= min && landing <= max) break;
    place += place < index ? 1 : -1;
  }
  return place;
}
