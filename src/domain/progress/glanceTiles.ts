import type { Progress } from '@/contracts/journey/progress';
import { formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { changeBetween, relativeDayLabel, shortNumber, signed } from './labels';
import { hasStepCounts } from './stepsHero';

/** The parts of the page that a tile leads to. */
export type GlanceJump = 'steps' | 'body' | 'training';

export type GlanceRow =
  | { kind: 'meter'; fraction: number }
  | { kind: 'line'; text: string; tone: 'muted' | 'brand' }
  | { kind: 'trend'; direction: 'up' | 'down' | 'flat'; text: string };

export interface GlanceTileView {
  jump: GlanceJump;
  label: string;
  figure: string;
  unit: string | null;
  /** The figure is a few words. */
  phrase: boolean;
  rows: [GlanceRow | null, GlanceRow | null];
}

interface GlanceFacts {
  progress: Progress;
  /** Stands there until the first weigh-in. */
  toldKg: number | null;
  today: LocalDate;
  /** The latest record is news. */
  freshRecord: boolean;
  /** The phone's health store can be used. */
  healthPossible: boolean;
  /** It is, and no steps have come yet. */
  stepsAccessAttempted: boolean;
}

/** Abroad, the summary may be a day ahead of the phone. Without a connection it stays behind, and is no news of today. */
export function todayKeyOf({ steps }: Progress, today: LocalDate): LocalDate {
  const summed = steps.days.at(-1)?.localDate ?? today;
  return summed > today ? summed : today;
}

/** Nothing has had time to change. */
export const isEarlyJourney = ({ personalRecords, weight }: Progress): boolean =>
  personalRecords.length === 0 && weight.length <= 1;

export const buildGlanceTiles = (facts: GlanceFacts): GlanceTileView[] =>
  [stepsTile(facts), weightTile(facts), recordTile(facts)].filter((tile) => tile !== null);

const line = (text: string, tone: 'muted' | 'brand' = 'muted'): GlanceRow => ({ kind: 'line', text, tone });

function stepsTile({
  progress: { steps },
  today,
  healthPossible,
  stepsAccessAttempted,
}: GlanceFacts): GlanceTileView | null {
  const tile = { jump: 'steps' as const, label: t('today:restDay.suggestionStepsLabel'), unit: null };
  const goal = steps.targetPerDay;
  const last = steps.days.at(-1);
  if (last && hasStepCounts(steps)) {
    const count = last.steps ?? 0;
    const ofGoal = { amount: shortNumber(goal ?? 0) };
    const verdict = !goal
      ? line(t('pages:progress.glance.noGoal'))
      : count < goal
        ? line(t('pages:progress.glance.ofGoal', ofGoal))
        : line(t('pages:progress.glance.goalMet'), 'brand');
    const isOld = last.localDate !== today;
    return {
      ...tile,
      ...(isOld && { label: t('today:dashboard.stepsChip') }),
      figure: shortNumber(count),
      phrase: false,
      rows: [
        goal ? { kind: 'meter', fraction: Math.min(1, count / goal) } : null,
        isOld ? line(formatTraineeDate(last.localDate, today)) : verdict,
      ],
    };
  }
  if (!goal || !healthPossible) return null;
  const offer = t(
    stepsAccessAttempted ? 'today:landscape.stepsAccessCheck' : 'pages:progress.steps.offerCta',
  );
  return {
    ...tile,
    figure: t('today:dashboard.stepsWaitingValue'),
    phrase: true,
    rows: [line(offer, 'brand'), null],
  };
}

function weightTile({ progress: { weight }, toldKg, today }: GlanceFacts): GlanceTileView {
  const tile = { jump: 'body' as const, label: t('common:labels.weight') };
  const unit = t('common:units.kg');
  const [first] = weight;
  const last = weight.at(-1);
  if (!first || !last) {
    return {
      ...tile,
      ...(toldKg
        ? { figure: shortNumber(toldKg, 1), phrase: false, unit }
        : { figure: t('pages:progress.glance.noneYet'), phrase: true, unit: null }),
      rows: [line(t('pages:progress.glance.firstWeighIn'), 'brand'), null],
    };
  }
  const change = changeBetween(first.value, last.value);
  const direction = change > 0 ? 'up' : change < 0 ? 'down' : 'flat';
  const text = `${shortNumber(Math.abs(change), 1)} ${unit}`;
  return {
    ...tile,
    figure: shortNumber(last.value, 1),
    phrase: false,
    unit,
    rows: [
      weight.length > 1 ? { kind: 'trend', direction, text } : null,
      line(formatTraineeDate(last.localDate, today)),
    ],
  };
}

function recordTile({ progress, today, freshRecord }: GlanceFacts): GlanceTileView {
  const tile = { jump: 'training' as const, label: t('pages:progress.records.heroTitle') };
  const [record] = progress.personalRecords;
  if (!record) {
    return {
      ...tile,
      figure: t('pages:progress.glance.noneYet'),
      phrase: true,
      unit: null,
      rows: [line(t('pages:progress.glance.recordPromise')), null],
    };
  }
  const { name, loadKg, previousLoadKg, localDate } = record;
  const gain = changeBetween(previousLoadKg ?? loadKg, loadKg);
  const news = freshRecord
    ? relativeDayLabel(localDate, today)
    : gain !== 0 && t('pages:progress.glance.fromPrevious', { amount: signed(gain) });
  return {
    ...tile,
    figure: shortNumber(loadKg, 1),
    phrase: false,
    unit: t('common:units.kg'),
    rows: [line(name), news ? line(news, 'brand') : null],
  };
}

const TRENDS = {
  up: 'pages:progress.glance.trendUp',
  down: 'pages:progress.glance.trendDown',
  flat: 'pages:progress.glance.trendFlat',
} as const;

function rowSpoken(row: GlanceRow | null): string | null {
  if (row?.kind === 'trend') return t(TRENDS[row.direction], { amount: row.text });
  return row?.kind === 'line' ? row.text : null;
}

export const glanceTileSpoken = ({ label, figure, unit, rows }: GlanceTileView): string =>
  [label, unit ? `${figure} ${unit}` : figure, ...rows.map(rowSpoken)].filter(Boolean).join(', ');
