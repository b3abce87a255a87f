import { durationLabel } from '@/domain/words/durations';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { isolateLtr, kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { LiveRest } from '@/session/shell/rest';

/** The exercise that a rest leads to, with the set that comes first there. */
export interface NextExercise {
  name: string;
  row: SessionRow | undefined;
}

export interface RestSideInput {
  rest: Pick<LiveRest, 'context'>;
  row: SessionRow | undefined;
  /** Null within an exercise. */
  next: NextExercise | null;
  /** Those of a superset's round; one that an exercise doesn't have is undefined. */
  pairRows?: readonly (SessionRow | undefined)[];
}

/** What a rest leads to: its name, and the figures that are waiting there. */
export function restSide({ rest, row, next, pairRows }: RestSideInput): {
  upNext: string;
  figures: string | null;
  /** The figures with their units, to be heard. */
  spoken: string | undefined;
} {
  if (next) return { upNext: next.name, figures: figuresText(next.row), spoken: figuresSpoken(next.row) };
  const { setOrdinal, setTotal } = rest.context;
  const beforeOf = pairRows ? FOCUS_PAIR_COPY.beforeRound : SESSION_COPY.restBeforeSet;
  return {
    upNext: setTotal === null ? SESSION_COPY.setOrdinal(setOrdinal) : beforeOf(setOrdinal, setTotal),
    figures: pairRows
      ? pairRows.flatMap((half) => figuresText(half) ?? []).join(' · ') || null
      : figuresText(row),
    spoken: (pairRows ?? [row]).flatMap((half) => figuresSpoken(half) ?? []).join(', ') || undefined,
  };
}

/** "8 חזרות", "45 שניות"; null for a set that has none yet. */
function countText(row: SessionRow | undefined): string | null {
  if (!row || row.reps === null) return null;
  if (row.hold) return durationLabel(row.reps);
  return t('common:values.reps', { amount: isolateLtr(String(row.reps)), count: row.reps });
}

/** "60 × 8", or the count alone. */
function figuresText(row: SessionRow | undefined): string | null {
  const count = countText(row);
  if (!row?.loadKg || count === null) return count;
  return row.hold ? `${weightLabel(row.loadKg)} · ${count}` : isolateLtr(`${kg(row.loadKg)} × ${row.reps}`);
}

function figuresSpoken(row: SessionRow | undefined): string | undefined {
  const count = countText(row) ?? undefined;
  return row?.loadKg && count ? `${weightLabel(row.loadKg)}, ${count}` : count;
}
