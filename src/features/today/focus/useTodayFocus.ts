import { useRouter } from 'expo-router';
import { useState } from 'react';
import { OVER_TOLERANCE } from '@/domain/meals/day/overTarget';
import { buildTodayFocusHero, type TodayFocusHeroView, type TodayGoal } from '@/domain/today/focus/focusHero';
import { pickTodayFocus, type TodayFocusKey } from '@/domain/today/focus/pickFocus';
import type { LandscapeDay, LandscapeMetric } from '@/domain/today/landscapeDay';
import { owedWorkout } from '@/domain/today/todayWorkouts';
import type { Water } from '@/domain/today/water/useWater';
import { waterProgressReading, waterSpoken } from '@/domain/today/water/waterWords';
import { useQuarterHour } from '@/session/days/useClock';
import { t } from '@/session/i18n/t';
import { dispatchShell } from '@/session/shell/shellState';

export interface TodayFocusSources {
  day: LandscapeDay;
  water: Water;
  onOpenWater: () => void;
  stepsSyncing: boolean;
  trainingPending: boolean;
  trainingKnown: boolean;
  nutritionPending: boolean;
  /** The day's food, and with it the steps that the service knows, couldn't be read. */
  nutritionFailed: boolean;
  /** Reads anew what couldn't be read. */
  onRetry: () => void;
  /** Something has hung for so long that the page goes on without it. */
  late: boolean;
  timeZone: string;
  /** The account is on a safety hold: nothing urges the trainee to move. */
  stopped: boolean;
  /** The trainee's record can't be read: nothing more is on its way. */
  failed: boolean;
}

type TileKey = Exclude<TodayFocusKey, 'done'>;
const TILE_ORDER: readonly TileKey[] = ['water', 'nutrition', 'training', 'steps'];

export interface TodayFocusTileView extends LandscapeMetric {
  key: TileKey;
  loading: boolean;
  /** What is known of it couldn't be read. */
  unread: boolean;
  onPress: () => void;
}

const ratioOf = (done: number | undefined, goal: number | null | undefined): number | null =>
  done === undefined || !goal ? null : done / goal;

/** Whether the phone's steps are on their way for the first time; what comes later changes a figure that stands. */
function useFirstStepsSync(syncing: boolean): boolean {
  const [phase, setPhase] = useState<'idle' | 'first' | 'done'>('idle');
  const next = phase === 'idle' && syncing ? 'first' : phase === 'first' && !syncing ? 'done' : phase;
  if (next !== phase) setPhase(next);
  return syncing && next === 'first';
}

/** The one thing that matters most now, or that is `held`, and the other figures of the day beside it. */
export function useTodayFocus(sources: TodayFocusSources, held: TodayFocusKey | null) {
  const { day, water, stepsSyncing, timeZone, failed } = sources;
  const router = useRouter();
  const now = useQuarterHour();
  const awaitsSteps = useFirstStepsSync(stepsSyncing);
  const { calories, steps, workouts, metrics } = day;
  const owed = owedWorkout(workouts);

  const ratios = {
    water: ratioOf(water.data?.totalMl, water.data?.targetMl),
    nutrition: ratioOf(calories?.value, calories?.target),
    steps: day.stepsLost ? null : ratioOf(steps?.count, steps?.goal),
  };
  const isTrained = workouts.some(({ state }) => state === 'completed' || state === 'completed_partial');
  const eaten = ratios.nutrition ?? 0;
  const met = (
    [
      ['water', (ratios.water ?? 0) >= 1],
      // Far past the target isn't at it, as the nutrition page says.
      ['food', eaten >= 1 && eaten <= OVER_TOLERANCE],
      ['training', isTrained],
      ['steps', (ratios.steps ?? 0) >= 1],
    ] satisfies [TodayGoal, boolean][]
  ).flatMap(([goal, isMet]) => (isMet ? [goal] : []));

  const trainingKnown = !sources.trainingPending && sources.trainingKnown;
  const picked = {
    ...ratios,
    workouts: trainingKnown ? workouts.filter(({ state }) => !sources.stopped || state !== 'planned') : null,
    steps: sources.stopped ? null : ratios.steps,
    timeZone,
  };
  const key = held ?? pickTodayFocus(picked, now);
  const awaited: Record<TileKey, boolean> = {
    water: water.isPending,
    nutrition: sources.nutritionPending,
    training: sources.trainingPending,
    steps: sources.nutritionPending || awaitsSteps,
  };
  const unread: Record<TileKey, boolean> = {
    water: water.isError,
    nutrition: sources.nutritionFailed,
    training: false,
    steps: sources.nutritionFailed,
  };
  const isAwaited = key !== 'done' && awaited[key];
  const isUnread = key !== 'done' && unread[key];
  const hero: TodayFocusHeroView = buildTodayFocusHero(
    key,
    {
      water: water.data ?? null,
      calories,
      steps,
      met,
      workout: owed ? { ...owed, running: owed.state === 'in_progress' } : null,
    },
    isAwaited ? 'pending' : isUnread ? 'failed' : 'read',
  );
  // Which figure matters most is known once all are; late, those that are known stand for themselves.
  const loading = sources.late
    ? hero.value === null && isAwaited
    : sources.trainingPending ||
      water.isPending ||
      (sources.nutritionPending && !calories) ||
      (awaitsSteps && steps === null);

  const press: Record<TileKey, () => void> = {
    water() {
      sources.onOpenWater();
      water.refetch();
    },
    nutrition() {
      // The food page may still be on a past day.
      dispatchShell({ type: 'CLEAR_DATE' });
      router.push('/nutrition');
    },
    training: () => router.push('/training'),
    steps: () => router.push('/progress'),
  };
  const waterMetric = {
    label: t('today:water.label'),
    value: water.data ? waterProgressReading(water.data.totalMl, water.data.targetMl).value : null,
    spoken: water.data ? waterSpoken(water.data.totalMl, water.data.targetMl) : null,
  };
  const tiles: TodayFocusTileView[] = TILE_ORDER.filter(
    (tile) => tile !== (key === 'done' ? 'training' : key),
  ).map((tile) => {
    const metric = tile === 'water' ? waterMetric : metrics[tile];
    return {
      ...metric,
      key: tile,
      loading: metric.value === null && !failed && awaited[tile],
      unread: metric.value === null && unread[tile],
      onPress: press[tile],
    };
  });
  return {
    key,
    hero: loading ? { ...hero, label: t('common:tabs.today') } : hero,
    loading,
    owed,
    tiles,
    onPressHero: key === 'done' ? undefined : press[key],
  };
}
