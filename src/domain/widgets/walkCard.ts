import { modeLabel, modeSymbol } from '@/domain/walks/activityModes';
import { asKilometres } from '@/domain/walks/healthStore';
import {
  getActiveWalkMode,
  getWalkFlow,
  subscribeWalkFlow,
  whenWalkFlowRestored,
} from '@/domain/walks/walkFlow';
import { onWalkSessionMetrics, type WalkSessionMetrics } from '@/platform/walkSession';
import { formatPace, paceMinKm } from '@/session/format';
import { t } from '@/session/i18n/t';
import { liveActivity } from './liveActivity';
import { goalFraction, pushTraceSample, type TraceSample, traceLine } from './speedTrace';

const UPDATE_MS = 5000;

const failed = (error: unknown) => console.error('[walk-live-activity] call failed', error);

function payloadOf(
  startedAt: Date,
  { distanceMeters, steps, energyKilocalories }: WalkSessionMetrics = {},
  samples: readonly TraceSample[] = [],
) {
  const km = distanceMeters === undefined ? null : asKilometres(distanceMeters);
  const pace = paceMinKm((Date.now() - startedAt.getTime()) / 1000, km);
  const mode = getActiveWalkMode();
  return {
    walkId: startedAt.toISOString(),
    startedAt: startedAt.getTime(),
    km,
    steps: steps ?? null,
    kcal: energyKilocalories ?? null,
    paceLabel: pace === null ? '' : formatPace(pace),
    symbolName: modeSymbol(mode),
    titleLabel: modeLabel(mode),
    kmLabel: t('app:walk.km'),
    stepsLabel: t('today:dashboard.stepsChip'),
    durationLabel: t('training:session.summaryStatDuration'),
    kcalLabel: t('common:nutrients.calories'),
    trace: traceLine(samples),
    goalFraction: goalFraction(km),
    endLabel: t('common:actions.finish'),
  };
}

/** Puts up the card of a walk, and answers the function that stops its figures. */
function showWalk(startedAt: Date): () => void {
  let samples: TraceSample[] = [];
  let updatedAt = 0;
  liveActivity.startWalkActivity(payloadOf(startedAt)).catch(failed);
  return onWalkSessionMetrics((metrics) => {
    const at = Date.now();
    const { distanceMeters: meters } = metrics;
    if (meters !== undefined) samples = pushTraceSample(samples, { at, meters });
    if (at - updatedAt < UPDATE_MS) return;
    updatedAt = at;
    liveActivity.updateWalkActivity(payloadOf(startedAt, metrics, samples)).catch(failed);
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
    if (startedAt === shown) return;
    shown = startedAt;
    stopFigures();
    stopFigures = () => {};
    if (startedAt) stopFigures = showWalk(new Date(startedAt));
    else liveActivity.endWalkActivity().catch(failed);
  }
  whenWalkFlowRestored().then(() => {
    if (!isArmed) return;
    stopFollowing = subscribeWalkFlow(follow);
    follow();
  });
  return () => {
    isArmed = false;
    stopFollowing();
    stopFigures();
  };
}
