import { t } from '@/session/i18n/t';
import { shortNumber } from './labels';

const MILESTONES = [10, 25, 50, 75, 100, 150, 250] as const;
const MEDALS = 4;
/** "One elephant" would be no wonder. */
const FEWEST_COMPARED = 2;

/** What weighs so many tonnes. */
const COMPARISONS = [
  {
    id: 'elephants',
    tons: 6,
    noun: 'pages:progress.tonnage.elephants',
    one: 'pages:progress.tonnage.elephantOne',
  },
  { id: 'trucks', tons: 15, noun: 'pages:progress.tonnage.trucks', one: 'pages:progress.tonnage.truckOne' },
  { id: 'cars', tons: 1.5, noun: 'pages:progress.tonnage.cars', one: 'pages:progress.tonnage.carOne' },
  { id: 'pianos', tons: 0.45, noun: 'pages:progress.tonnage.pianos', one: 'pages:progress.tonnage.pianoOne' },
] as const;

export interface TonnageComparison {
  id: string;
  count: string;
  noun: string;
  /** What one of them weighs, in a sentence and for a column. */
  detail: string;
  unitLabel: string;
}

export interface TonnageMilestone {
  tons: number;
  label: string;
  caption: string;
  earned: boolean;
}

/** All that was ever lifted, in tonnes. */
export interface TonnageView {
  total: number;
  value: string;
  nextLabel: string;
  /** Null once all milestones are reached. */
  remainingLabel: string | null;
  /** Of the way to the next milestone. */
  fraction: number;
  comparisons: TonnageComparison[];
  milestones: TonnageMilestone[];
}

const toTenth = (value: number) => Math.round(10 * value) / 10;

export const comparisonsFor = (total: number): TonnageComparison[] =>
  COMPARISONS.flatMap(({ id, tons, noun, one }) => {
    // 11.7 tonnes are 26 pianos, of which a computer makes 25.999.
    const count = Math.floor(total / tons + 1e-9);
    if (count < FEWEST_COMPARED) return [];
    const amount = shortNumber(tons, 2);
    return {
      id,
      count: shortNumber(count),
      noun: t(noun),
      detail: t('pages:progress.tonnage.comparisonDetail', { one: t(one), amount }),
      unitLabel: t('pages:progress.tonnage.perUnit', { amount }),
    };
  });

/** Whether some things are too heavy to compare so little with. */
export const isPartlyCompared = (tons: number): boolean => comparisonsFor(tons).length < COMPARISONS.length;

export function tonsLeftLabel(tons: number): string {
  const count = toTenth(Math.max(0, tons));
  return t('pages:progress.tonnage.left', { amount: shortNumber(count, 1), count });
}

/** Null before the first kilogram. */
export function buildTonnageCard(kg: number): TonnageView | null {
  if (kg <= 0) return null;
  const total = toTenth(kg / 1000);
  const next = MILESTONES.find((tons) => tons > total);
  const reached = MILESTONES.filter((tons) => tons <= total).length;
  const first = Math.min(Math.max(0, reached - 1), MILESTONES.length - MEDALS);
  const captionOf = (tons: number) => {
    if (tons <= total) return t('pages:progress.tonnage.milestoneUnit');
    if (tons !== next) return t('pages:progress.tonnage.milestoneLocked');
    return t('pages:progress.tonnage.milestoneNext', { amount: shortNumber(tons - total, 1) });
  };
  return {
    total,
    value: shortNumber(total, 1),
    nextLabel: next
      ? t('pages:progress.tonnage.nextTarget', { amount: shortNumber(next) })
      : t('pages:progress.tonnage.allReached'),
    remainingLabel: next ? tonsLeftLabel(next - total) : null,
    fraction: next ? total / next : 1,
    comparisons: comparisonsFor(total),
    milestones: MILESTONES.slice(first, first + MEDALS).map((tons) => ({
      tons,
      label: shortNumber(tons),
      caption: captionOf(tons),
      earned: tons <= total,
    })),
  };
}
