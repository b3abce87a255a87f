import type { FocusTrack } from '@/domain/workout/focus/station';
import { ROW_GAP, ROW_OVERHANG } from '@/ui/dragList/dragRow';
import { SHEET_MAX_HEIGHT_RATIO } from '@/ui/kit/sheets/sheetMetrics';

const HEADER = 96;
const FOOT = 40;
const ROW_HEIGHTS = { single: 78, superset: 172 };

/** The height of the sheet that shows all rows; undefined when it would be taller than sheets are. */
export function mapHeight(track: FocusTrack, windowHeight: number): number | undefined {
  const rows = track.reduce((sum, { kind }) => sum + ROW_HEIGHTS[kind], 0);
  const gaps = ROW_GAP * Math.max(0, track.length - 1);
  const height = HEADER + ROW_OVERHANG + rows + gaps + FOOT;
  return height < SHEET_MAX_HEIGHT_RATIO * windowHeight ? height : undefined;
}
