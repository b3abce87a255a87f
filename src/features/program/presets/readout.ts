/*
 * Turns the readouts of two weeks into rows of before and after, keeping only the fields whose
 * text differs. FIELDS sets the order and the wording, and changedRows runs each of its functions
 * on both weeks.
 */
import type { ProgramPreviewReadout } from '@/contracts/training/generation';
import { t } from '@/session/i18n/t';

type Reserve = NonNullable<ProgramPreviewReadout['mostRir']>;

/**
 * Equal ends give one number: 2 and 2 read as "2", while 1 and 3 go through the range text.
 */
export const reserveLabel = ({ min, max }: Reserve): string =>
  min === max ? String(min) : t('common:values.range', { min, max });

/** What the trainee reads of a week, in this order; null where the week doesn't tell. */
const FIELDS = {
  mostRir: {
    name: t('training:programPresets.readout.mostRir'),
    value: ({ mostRir }) => mostRir && reserveLabel(mostRir),
  },
  primarySets: {
    name: t('training:programPresets.readout.primarySets'),
    value: ({ primarySets }) => primarySets && String(primarySets),
  },
  supersetsPerSession: {
    name: t('training:programPresets.readout.supersets'),
    // Zero is written as text because a non-empty string is truthy; a numeric 0 would make
    // changedRows drop the row.
    value: ({ supersetsPerSession: count }) =>
      count === 0 ? '0' : t('training:programPresets.readout.supersetsUpTo', { count }),
  },
  sessionMinutes: {
    name: t('app:profile.factSessionLength'),
    value: ({ sessionMinutes: amount }) => amount && t('app:workout.minutesValue', { amount, count: amount }),
  },
} satisfies Record<string, { name: string; value: (readout: ProgramPreviewReadout) => string | 0 | null }>;

export interface ReadoutRow {
  field: string;
  name: string;
  was: string;
  now: string;
}

/** What another demand changes in a week. */
export const changedRows = (base: ProgramPreviewReadout, chosen: ProgramPreviewReadout): ReadoutRow[] =>
  Object.entries(FIELDS).flatMap(([field, { name, value }]) => {
    const [was, now] = [value(base), value(chosen)];
    // Texts are compared, not raw values, and a side with nothing to tell drops the row.
    return was && now && was !== now ? { field, name, was, now } : [];
  });
