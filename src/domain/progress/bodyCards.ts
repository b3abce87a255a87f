import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import { formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { measurementSiteLabel } from './bodyEntries';
import {
  changeBetween,
  daysBetween,
  type LineDates,
  lineDates,
  normalizeTrend,
  shortNumber,
  signed,
} from './labels';

export interface WeightPointView {
  label: string;
  dateLabel: string;
}

export interface WeightCardView {
  value: string;
  /** Since the first of these weigh-ins; null after only one. */
  deltaLabel: string | null;
  points: WeightPointView[];
  /** The weigh-ins between the lowest, 0, and the highest, 1. */
  trend: number[];
  dates: LineDates;
  detail: string;
}

const changeLabel = (points: readonly ProgressPoint[]): string | null => {
  const [first] = points;
  const last = points.at(-1);
  return first && last && first !== last ? signed(changeBetween(first.value, last.value)) : null;
};

/** Null before the first weigh-in. */
export function buildWeightCard(
  { weight, rangeDays }: Pick<Progress, 'weight' | 'rangeDays'>,
  today: LocalDate,
): WeightCardView | null {
  const [first] = weight;
  const last = weight.at(-1);
  if (!first || !last) return null;
  const date = formatTraineeDate(last.localDate, today);
  // What the summary lacks came from before its days.
  const isOfRange = weight.length > 1 && daysBetween(first.localDate, today) < rangeDays;
  return {
    value: shortNumber(last.value, 1),
    deltaLabel: changeLabel(weight),
    points: weight.map(({ value, localDate }) => ({
      label: shortNumber(value, 1),
      dateLabel: formatTraineeDate(localDate, today),
    })),
    trend: normalizeTrend(weight.map(({ value }) => value)),
    dates: lineDates(weight, today),
    detail: isOfRange
      ? t('pages:progress.weightCard.detail', { date, window: t('pages:progress.windowMonth') })
      : t('pages:progress.weightCard.onlyDetail', { date }),
  };
}

export interface MeasurementTileView {
  id: string;
  label: string;
  value: string;
  deltaLabel: string | null;
  trend: number[];
  dates: LineDates;
}

export interface MeasurementsCardView {
  tiles: MeasurementTileView[];
  detail: string;
}

const TILES = 2;

/** The sites measured last; null before the first. */
export function buildMeasurementsCard(
  { measurements }: Pick<Progress, 'measurements'>,
  today: LocalDate,
): MeasurementsCardView | null {
  const latest = measurements.at(-1);
  if (!latest) return null;
  const sites = new Map<string, ProgressPoint[]>();
  for (const point of measurements) {
    const id = point.name ?? 'other';
    sites.set(id, [...(sites.get(id) ?? []), point]);
  }
  const lastDay = (points: readonly ProgressPoint[]) => points.at(-1)?.localDate ?? '';
  return {
    tiles: [...sites]
      .sort(([, one], [, other]) => lastDay(other).localeCompare(lastDay(one)))
      .slice(0, TILES)
      .map(([id, points]) => ({
        id,
        label: measurementSiteLabel(id),
        value: shortNumber(points.at(-1)?.value ?? 0, 1),
        deltaLabel: changeLabel(points),
        trend: normalizeTrend(points.map(({ value }) => value)),
        dates: lineDates(points, today),
      })),
    detail: t('pages:progress.measures.detail', { date: formatTraineeDate(latest.localDate, today) }),
  };
}
