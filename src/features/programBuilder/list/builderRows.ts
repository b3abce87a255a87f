/*
 * Groups a workout's flat lines into numbered rows and words what is shown about a line or a day.
 * The grouping relies on the order of the lines, since a pair is recognised by its second line
 * following the first.
 */
import { equipmentLabel } from '@/domain/exercises/equipment';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { compactNumbers } from '@/domain/program/import/lines';
import { exerciseCountLabel } from '@/domain/words/exerciseCountLabel';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

/** One place of a workout: an exercise, or the two of a superset. */
export type BuilderRow = { place: number; lines: readonly BuilderLine[] };

export function builderRows(lines: readonly BuilderLine[]): BuilderRow[] {
  const rows: BuilderLine[][] = [];
  for (const line of lines) {
    const last = rows.at(-1);
    // A closing line joins the row before it: for A, B, C where B closes a pair, place 1 holds A
    // and B, and place 2 holds C. With no row before it, the line opens one itself.
    if (line.closesPair && last) last.push(line);
    else rows.push([line]);
  }
  return rows.map((row, index) => ({ place: index + 1, lines: row }));
}

/**
 * Compares the line's own lineIndex, not its position in a row, so both halves of a superset give
 * the same place.
 */
export const placeOfLine = (rows: readonly BuilderRow[], lineIndex: number): number | null =>
  rows.find(({ lines }) => lines.some((line) => line.lineIndex === lineIndex))?.place ?? null;

/** "3 × 8-12 · מוט" */
export const lineDetail = (line: BuilderLine): string =>
  [compactNumbers(line), line.implement && equipmentLabel(line.implement)].filter(Boolean).join(' · ');

/** "5 תרגילים · בערך 40 דק׳" */
export function dayFootnote(count: number, minutes: number | null): string {
  const exercises = exerciseCountLabel(count);
  // Zero minutes is treated like null, so the footnote is then the exercise count alone.
  if (!minutes) return exercises;
  return `${exercises} · ${t('training:programBuilder.day.approxMinutes', { minutes: isolateLtr(fmt(minutes)) })}`;
}
