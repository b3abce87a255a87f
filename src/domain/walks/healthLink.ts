import { onAppReturn } from '@/platform/appState';
import { health } from '@/platform/health';
import type { HealthAccess } from '@/platform/healthRecords';
import { createSharedState } from '@/platform/sharedState';
import { trackPermission } from '@/session/analytics/permissions';
import { analytics } from '@/session/analytics/tracker';
import { foodDayNow } from '@/session/days/foodDayNow';
import { deviceRecord } from '@/session/deviceRecords';
import { errorCode, errorStatus, SESSION_CHANGED } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { sessionObject } from '@/session/sessionObject';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { isTransportUnreachable } from '@/session/transportUnreachable';
import { saveKeptWalks } from './finishWalkToHealth';
import { withForegroundDeadline } from './foregroundDeadline';
import { healthConsentOwner, persistHealthConsent, readHealthConsent } from './healthConsent';
import {
  grantedHealthConnectReads,
  grantedHealthConnectWrites,
  requestHealthConnectReads,
} from './healthStore';
import { backfillSteps, commitDeviceSteps, type StepCommit } from './stepSync';

const SYNC_BUDGET_MS = 30_000;
const BACKFILL_TRIES = 2;

interface HealthLinkState {
  /** The trainee wants the app to read the health store. */
  enabled: boolean;
  /** A question for access is open, or the answer is being kept. */
  busy: boolean;
  /** What the phone lets the app read; null before the first look. */
  reads: ReadonlySet<HealthAccess['recordType']> | null;
  syncing: boolean;
  /** How the last sending of steps went, in words. */
  statusLine: string;
  /** Null before the first one. */
  lastSyncCommitted: boolean | null;
}

const BEGINNING: HealthLinkState = {
  enabled: false,
  busy: false,
  reads: null,
  syncing: false,
  statusLine: '',
  lastSyncCommitted: null,
};

const refused = deviceRecord('healthRequestRefused');

export async function openAppleHealth(): Promise<void> {
  try {
    await health.openSettings();
  } catch (error) {
    console.error('[health-connect] could not open Health Connect', error);
    await tellByDialog({
      title: t('app:profile.healthConnection.openFailed'),
      body: t('app:profile.healthConnection.openFailedBody'),
    });
  }
}

/** What the system no longer asks, the trainee can only change in the store's own settings. */
export async function askToManageHealthPermissions(): Promise<void> {
  const isMeant = await askToConfirm({
    title: t('app:profile.healthConnection.permissionsTitle'),
    body: t('app:profile.healthConnection.permissionsBody'),
    confirm: t('app:profile.healthConnection.openHealth'),
    harmless: true,
  });
  if (isMeant) await openAppleHealth();
}

/** The session's link to the phone's health store: what the trainee allows, and the steps that are sent on. */
export const healthLink = sessionObject(({ api, queryClient, isCurrent, listen }) => {
  const state = createSharedState(BEGINNING);
  const change = (news: Partial<HealthLinkState>) => state.set({ ...state.get(), ...news });

  /** Grows with every change of mind: what was begun before it has no say any more. */
  let revision = 0;
  function guard(): () => boolean {
    const begun = revision;
    return () => isCurrent() && revision === begun && state.get().enabled;
  }

  async function load() {
    revision += 1;
    const begun = revision;
    change({ enabled: false });
    const enabled = await readHealthConsent();
    if (isCurrent() && revision === begun) change({ enabled });
    keepWaitingWalks();
  }
  listen(healthConsentOwner.subscribe, load);
  load();

  /** Beside what is under way: a store that never answers holds up nothing else. */
  async function keepWaitingWalks(): Promise<void> {
    if (isCurrent() && (await saveKeptWalks()) && isCurrent()) await happened(queryClient, 'walk');
  }

  async function mayKeepWalks(): Promise<boolean> {
    try {
      return (await grantedHealthConnectWrites()).has('ExerciseSession');
    } catch (error) {
      console.error('[health-connect] walk authorization failed', error);
      return false;
    }
  }
  // Access is given and taken in the system's settings, too.
  listen(onAppReturn, async () => {
    probe();
    if (await mayKeepWalks()) keepWaitingWalks();
  });

  /** Asks the trainee for access; a question that failed counts as answered with nothing. */
  async function request(what: string): Promise<HealthLinkState['reads']> {
    change({ busy: true });
    const reads = await requestHealthConnectReads().catch((error: unknown) => {
      console.error(`[health-connect] ${what}authorization failed`, error);
      return new Set<never>();
    });
    keepWaitingWalks();
    change({ busy: false, reads });
    return reads;
  }

  /** A system that refuses twice doesn't ask any more. */
  async function heedRefusal(isRefused: boolean): Promise<void> {
    const wasRefused = (await refused.read()) === 1;
    if (isRefused && wasRefused) askToManageHealthPermissions();
    if (isRefused || wasRefused) refused.write(isRefused ? 1 : null);
  }

  async function connect(): Promise<void> {
    if (!isCurrent()) return;
    revision += 1;
    const begun = revision;
    const isRefused = !(await request(''))?.size;
    await heedRefusal(isRefused);
    const result = isRefused ? 'blocked' : 'granted';
    trackPermission('health', result);
    analytics.track('health_connected', { result });
    if (!isCurrent() || revision !== begun) return;
    if (isRefused) {
      revision += 1;
      change({ enabled: false, statusLine: t('app:settings.appleHealthNoData') });
      return;
    }
    change({ enabled: true });
    const isWanted = guard();
    const isKept = await persistHealthConsent(true);
    if (!isWanted()) return;
    if (isKept) return refresh();
    console.error('[health-connect] consent was not recorded');
    revision += 1;
    change({ enabled: false });
  }

  /** Answers whether it will still be so after the next start. */
  async function disconnect(): Promise<boolean> {
    if (!isCurrent()) return false;
    revision += 1;
    change({ enabled: false, busy: true });
    const isKept = await persistHealthConsent(false);
    change({ busy: false, ...(isKept && { statusLine: t('app:settings.appleHealthOff') }) });
    return isKept && isCurrent();
  }

  /** Looks what may be read, without a question: access is also given at a walk, and holds though no steps are sent. */
  async function probe(): Promise<void> {
    const reads = await grantedHealthConnectReads().catch(() => state.get().reads ?? new Set<never>());
    if (isCurrent()) change({ reads });
  }

  /** A walk begins whatever the trainee answers: without access it waits on the phone until it may be kept. */
  async function prepareWalk(): Promise<void> {
    if ((await mayKeepWalks()) || !isCurrent()) return;
    await request('walk ');
  }

  async function prepareHistory(): Promise<void> {
    if (!isCurrent()) return;
    const reads = await request('activity history ');
    await heedRefusal(!reads?.has('ExerciseSession'));
  }

  let running: { isWanted: () => boolean; over: Promise<void> } | null = null;
  let stored: string | undefined;
  /** The day on which the days before it were told of last. What was walked after the last look at a day comes with them. */
  let backfilled = { on: '', triesLeft: 0 };

  async function sync(isWanted: () => boolean): Promise<void> {
    let phase = 'starting';
    const mark = (next: string) => {
      phase = next;
    };
    const tooLong = () => new Error(`apple-health: sync exceeded ${SYNC_BUDGET_MS}ms while ${phase}`);
    try {
      const work = commitDeviceSteps({ api, isCurrent: isWanted }, mark);
      const commit = await withForegroundDeadline(work, SYNC_BUDGET_MS, tooLong);
      if (commit && isWanted()) await publish(commit);
    } catch (error) {
      if (errorCode(error) === SESSION_CHANGED || !isWanted()) return;
      if (isTransportUnreachable(error)) console.warn('[apple-health] sync unreachable', error);
      else console.error('[apple-health] sync failed', error);
      change({ statusLine: t('app:settings.appleHealthSyncFailed'), lastSyncCommitted: false });
    }
  }

  async function publish({ statusLine, committed, stored: news }: StepCommit): Promise<void> {
    if (news !== undefined && news !== stored) {
      stored = news;
      await happened(queryClient, 'steps');
    }
    change({ statusLine, lastSyncCommitted: committed });
  }

  async function backfill(isWanted: () => boolean): Promise<void> {
    const today = foodDayNow(queryClient);
    if (backfilled.on !== today) backfilled = { on: today, triesLeft: BACKFILL_TRIES };
    const mine = backfilled;
    if (mine.triesLeft === 0) return;
    mine.triesLeft -= 1;
    try {
      await backfillSteps({ api, queryClient, isCurrent: isWanted });
      mine.triesLeft = 0;
    } catch (error) {
      if (errorStatus(error) === 404) mine.triesLeft = 0;
      else console.warn('[apple-health] step backfill failed', error);
    }
  }

  /** Sends today's steps; who asks while they are on their way waits for the same. */
  async function refresh(): Promise<void> {
    const isWanted = guard();
    if (!isWanted()) return;
    if (!running?.isWanted()) {
      change({ syncing: true });
      running = { isWanted, over: sync(isWanted) };
    }
    const mine = running;
    await mine.over;
    if (running === mine) {
      running = null;
      change({ syncing: false });
    }
    backfill(isWanted);
  }

  return {
    state,
    guard,
    connect,
    disconnect,
    probe,
    prepareWalk,
    prepareHistory,
    refresh,
  };
});
