/*
 * Follows the flow of walks and keeps one card in step with it: a start when a walk begins,
 * figures while it goes on, an end when none is left. The figures come from the metrics of the
 * walk session or, in a development build on an emulator, from a simulation; both reach the card
 * through the same `tell`. Nothing is done before the stored flow is restored, since until then a
 * running walk could look like none.
 */
import { modeLabel, modeSymbol } from '@/domain/walks/activityModes';
import { asKilometres } from '@/domain/walks/healthStore';
import {
  getActiveWalkMode,
  getWalkFlow,
  subscribeWalkFlow,
  whenWalkFlowRestored,
} from '@/domain/walks/walkFlow';
import { isEmulator } from '@/platform/deviceKind';
import { onWalkSessionMetrics, type WalkSessionMetrics } from '@/platform/walkSession';
import { formatPace, paceMinKm } from '@/session/format';
import { t } from '@/session/i18n/t';
import { liveActivity } from './liveActivity';
import { goalFraction, pushTraceSample, type TraceSample, traceLine } from './speedTrace';

/**
 * The least time between two updates of the card, and the beat of the simulation.
 */
const UPDATE_MS = 5000;

const failed = (error: unknown) => console.error('[walk-live-activity] call failed', error);

interface Figures {
  km: number | null;
  steps: number | null;
  kcal: number | null;
  /** The line of the pace. */
  trace: readonly number[];
}

/**
 * The card goes up with these, before the first metrics arrive; without kilometres its pace label
 * is empty.
 */
const NO_FIGURES: Figures = { km: null, steps: null, kcal: null, trace: [] };

/**
 * A figure that wasn't measured becomes null, which keeps it apart from a measured 0.
 */
const figuresOf = (
  { distanceMeters, steps, energyKilocalories }: WalkSessionMetrics,
  samples: readonly TraceSample[],
): Figures => ({
  km: distanceMeters === undefined ? null : asKilometres(distanceMeters),
  steps: steps ?? null,
  kcal: energyKilocalories ?? null,
  trace: traceLine(samples),
});

function payloadOf(startedAt: Date, { km, steps, kcal, trace }: Figures) {
  // The average since the start, not the speed of the moment: 600 seconds over 1.23 km give 8:08.
  const pace = paceMinKm((Date.now() - startedAt.getTime()) / 1000, km);
  const mode = getActiveWalkMode();
  return {
    walkId: startedAt.toISOString(),
    startedAt: startedAt.getTime(),
    km,
    steps,
    kcal,
    paceLabel: pace === null ? '' : formatPace(pace),
    symbolName: modeSymbol(mode),
    titleLabel: modeLabel(mode),
    kmLabel: t('app:walk.km'),
    stepsLabel: t('today:dashboard.stepsChip'),
    durationLabel: t('training:session.summaryStatDuration'),
    kcalLabel: t('common:nutrients.calories'),
    trace,
    goalFraction: goalFraction(km),
    endLabel: t('common:actions.finish'),
  };
}

/** A release brings none of it. */
const simulation =
  process.env.EXPO_PUBLIC_IS_DEV === '1' ? () => import('@/domain/dev/walkSimulation') : null;

const walkSimEnabled = (): boolean => simulation !== null && isEmulator;

function simulateFigures(startedAt: Date, tell: (figures: Figures) => void): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  let isWanted = true;
  simulation?.().then(({ simWalkTotals, simTraceLine }) => {
    const tellNow = () => {
      const now = new Date();
      const { distanceKm: km, steps, energyKcal: kcal } = simWalkTotals(startedAt, now);
      tell({ km, steps, kcal, trace: simTraceLine(startedAt, now) });
    };
    // The walk may have ended while the module was loading; a timer set now would have nobody left
    // to clear it.
    if (!isWanted) return;
    tellNow();
    timer = setInterval(tellNow, UPDATE_MS);
  }, failed);
  // Works before the timer exists as well: clearing undefined does nothing, and the flag keeps it
  // from being set.
  return () => {
    isWanted = false;
    clearInterval(timer);
  };
}

/** Puts up the card of a walk, and answers the function that stops its figures. */
function showWalk(startedAt: Date): () => void {
  // Samples and the time of the last update belong to this one walk; the next call begins with
  // none.
  let samples: TraceSample[] = [];
  let updatedAt = 0;
  const tell = (figures: Figures) =>
    void liveActivity.updateWalkActivity(payloadOf(startedAt, figures)).catch(failed);
  liveActivity.startWalkActivity(payloadOf(startedAt, NO_FIGURES)).catch(failed);
  if (walkSimEnabled()) return simulateFigures(startedAt, tell);
  return onWalkSessionMetrics((metrics) => {
    const at = Date.now();
    const { distanceMeters: meters } = metrics;
    // Taken before the check of the time, so the line also knows the metrics that are not passed
    // on.
    if (meters !== undefined) samples = pushTraceSample(samples, { at, meters });
    // Metrics that come too early are dropped, not kept for later. As `updatedAt` begins at 0, the
    // first ones go through at once.
    if (at - updatedAt < UPDATE_MS) return;
    updatedAt = at;
    tell(figuresOf(metrics, samples));
  });
}

/** Shows a walk, a run or a ride on the locked screen for as long as it goes on. */
export function armWalkLiveActivity(): () => void {
  let isArmed = true;
  /** Undefined before the first look: an earlier run of the app may have left a card. */
  let shown: string | null | undefined;
  let stopFigures = () => {};
  let stopFollowing = () => {};

  function follow() {
    const flow = getWalkFlow();
    const startedAt = flow.phase === 'walking' ? flow.startedAt : null;
    // The flow also reports changes that leave the walk the same. On the first look `shown` is
    // undefined, so even null gets past and ends a card left behind.
    if (startedAt === shown) return;
    shown = startedAt;
    // The old figures stop before the new walk starts, or both would write to the card.
    stopFigures();
    stopFigures = () => {};
    if (startedAt) stopFigures = showWalk(new Date(startedAt));
    else liveActivity.endWalkActivity().catch(failed);
  }
  whenWalkFlowRestored().then(() => {
    // Called off before the flow was restored: it must not subscribe any more.
    if (!isArmed) return;
    stopFollowing = subscribeWalkFlow(follow);
    follow();
  });
  // Stops the following and the figures but doesn't end the card.
  return () => {
    isArmed = false;
    stopFollowing();
    stopFigures();
  };
}
