import type { ProgressRecord } from '@/contracts/journey/progress';
import { weightLabel } from '@/domain/words/weightLabel';
import { formatShortDate, type LocalDate } from '@/session/days/dates';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { changeBetween, daysBetween, relativeDayLabel, shortNumber, signed } from './labels';

const NEW_FOR_DAYS = 7;
const MONTH_DAYS = 30;

/** The heaviest that was lifted in one exercise. */
export interface RecordRowView {
  id: string;
  lift: string;
  value: string;
  /** The same with its unit. */
  load: string;
  repsLabel: string;
  /** Over the best before; null for a first one. */
  deltaLabel: string | null;
  isNew: boolean;
  whenLabel: string;
  /** The loads that led there, oldest first. */
  run: number[];
  /** How many they are, and since when. */
  runCaption: string;
  previousLoad: number | null;
}

export interface RecordsCardView {
  /** How many fell this month. */
  monthLabel: string | null;
  rows: RecordRowView[];
  /** With the one that the hero shows. */
  all: RecordRowView[];
}

const isWithin = ({ localDate }: ProgressRecord, days: number, today: LocalDate) =>
  daysBetween(localDate, today) <= days;

const rowOf = (record: ProgressRecord, today: LocalDate): RecordRowView => ({
  id: record.exerciseId,
  lift: record.name,
  value: kg(record.loadKg),
  load: weightLabel(record.loadKg),
  repsLabel: t('common:values.reps', { amount: shortNumber(record.reps), count: record.reps }),
  deltaLabel:
    record.previousLoadKg === null ? null : signed(changeBetween(record.previousLoadKg, record.loadKg)),
  isNew: isWithin(record, NEW_FOR_DAYS, today),
  whenLabel: relativeDayLabel(record.localDate, today),
  run: record.run.map(({ loadKg }) => loadKg),
  runCaption: t('pages:progress.records.runCaption', {
    amount: shortNumber(record.run.length),
    count: record.run.length,
    since: formatShortDate(record.run[0]?.localDate ?? record.localDate, today),
  }),
  previousLoad: record.previousLoadKg,
});

/** The latest record, while it is fresh and has a way behind it. */
export function buildRecordHero([latest]: readonly ProgressRecord[], today: LocalDate): RecordRowView | null {
  if (!latest || latest.run.length < 2 || !isWithin(latest, NEW_FOR_DAYS, today)) return null;
  return rowOf(latest, today);
}

/** All records; the latest leaves the rows when the hero shows it. */
export function buildRecordsCard(
  records: readonly ProgressRecord[],
  today: LocalDate,
  hasHero: boolean,
): RecordsCardView {
  const all = records.map((record) => rowOf(record, today));
  const thisMonth = records.filter((record) => isWithin(record, MONTH_DAYS, today)).length;
  return {
    monthLabel: thisMonth
      ? t('pages:progress.records.thisMonth', { amount: shortNumber(thisMonth), count: thisMonth })
      : null,
    rows: hasHero ? all.slice(1) : all,
    all,
  };
}
