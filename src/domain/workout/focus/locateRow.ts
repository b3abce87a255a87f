import type { FocusLane, FocusTrack } from './station';

export interface RowLocation {
  name: string;
  /** From 1, among the exercise's rows of the lane. */
  ordinal: number;
  lane: FocusLane;
}

/** Tells of a row, by its key, which set of which exercise it is. */
export function locateRow(track: FocusTrack, key: string): RowLocation | null {
  for (const { name, rows, prepRows } of track.flatMap(({ members }) => members)) {
    for (const [lane, some] of [
      ['working', rows],
      ['prep', prepRows],
    ] as const) {
      const index = some.findIndex((row) => row.key === key);
      if (index >= 0) return { name, ordinal: index + 1, lane };
    }
  }
  return null;
}
