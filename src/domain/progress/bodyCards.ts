import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import { formatTraineeDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { measurementSiteLabel } from './bodyEntries';
import { changeBetween, normalizeTrend, shortNumber, signed } from './labels';

export interface WeightPointView {
  label: string;
  dateLabel: string;
}

export interface WeightCardView {
  value: string;
  /** Since the first weigh-in of the month; null after only one. */
  deltaLabel: string | null;
  points: WeightPointView[];
  /** The weigh-ins between the month's lowest, 0, and its highest, 1. */
  trend: number[];
  detail: string;
}

const changeLabel = (points: readonly ProgressPoint[]): string | null => {
  const [first] = points;
  const last = points.at(-1);
  return first && last && first !== last ? signed(changeBetween(first.value, last.value)) : null;
};

/** Null before the first weigh-in. */
export function buildWeightCard({ weight }: Pick<Progress, 'weight'>): WeightCardView | null {
  const last = weight.at(-1);
  if (!last) return null;
  return {
    value: shortNumber(last.value, 1),
    deltaLabel: changeLabel(weight),
    points: weight.map(({ value, localDate }) => ({
      label: shortNumber(value, 1),
      dateLabel: formatTraineeDate(localDate),
    })),
    trend: normalizeTrend(weight.map(({ value }) => value)),
    // A single one may be older than the month.
    detail:
      weight.length === 1
        ? t('pages:progress.weightCard.onlyDetail', { date: formatTraineeDate(last.localDate) })
        : t('pages:progress.weightCard.detail', {
            date: formatTraineeDate(last.localDate),
            window: t('pages:progress.windowMonth'),
          }),
  };
}

export interface MeasurementTileView {
  id: string;
  label: string;
  value: string;
  deltaLabel: string | null;
  trend: number[];
}

export interface MeasurementsCardView {
  tiles: MeasurementTileView[];
  detail: string;
}

const TILES = 2;

/** The sites measured last; null before the first. */
export function buildMeasurementsCard({
  measurements,
}: Pick<Progress, 'measurements'>): MeasurementsCardView | null {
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
      })),
    detail: t('pages:progress.measures.detail', { date: formatTraineeDate(latest.localDate) }),
  };
}
