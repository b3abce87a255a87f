import { randomUUID } from '@/platform/crypto';
import { keyValueStore } from '@/platform/keyValueStore';
import { oneAtATime } from '@/session/oneAtATime';
import { readDeviceContext } from './deviceContext';
import { type AnalyticsEvent, createOutbox, type EventProps, type SendOutcome } from './outbox';
import { type CollectTarget, postBatch } from './postBatch';

/** Away for longer, the trainee comes back to a new visit. */
const VISIT_IDLE_MS = 30 * 60_000;

const INSTALL_ID_KEY = 'zorvik.analytics.id';
const OPTED_OUT_KEY = 'zorvik.analytics.off';
const OUTBOX_KEY = 'zorvik.analytics.outbox';

type Storage = Pick<typeof keyValueStore, 'read' | 'write' | 'remove'>;

/** Records what the trainee does as small named events. A muted tracker records, stores and sends nothing. */
export function createTracker({ storage, muted = false }: { storage: Storage; muted?: boolean }) {
  let enabled = !muted;
  /** What the trainee wants: it takes a moment until the last events are sent. */
  let wanted: boolean | undefined;
  /** They are on their way, and nothing more is recorded. */
  let isLeaving = false;
  let installId: string | null = null;
  let starting: Promise<void> | undefined;
  let started = false;
  let target: CollectTarget | undefined;
  let context: ReturnType<typeof readDeviceContext> | undefined;
  let visitId: string | undefined;
  let visitStartedAt = Date.now();
  let awaySince: number | null = null;
  let screen: string | null = null;
  let screenSince = 0;
  const inTurn = oneAtATime();

  const outbox = createOutbox({
    storage: {
      load: async () => JSON.parse((await storage.read(OUTBOX_KEY)) ?? '[]'),
      save: (events) => storage.write(OUTBOX_KEY, JSON.stringify(events)),
    },
    ready: () => target !== undefined && started,
    send,
  });

  async function send(events: AnalyticsEvent[]): Promise<SendOutcome> {
    if (!target || !installId || !enabled) return 'retry';
    context ??= readDeviceContext();
    return postBatch(target, installId, context, events);
  }

  async function load() {
    enabled = (await storage.read(OPTED_OUT_KEY)) !== '1';
    // What was recorded before we knew must not be sent after a later opt-in either.
    if (!enabled) await outbox.clear();
    installId = await storage.read(INSTALL_ID_KEY);
    if (!installId) {
      await renewInstallId();
      track('app_installed');
    }
    if (enabled) await outbox.restore();
  }

  async function renewInstallId() {
    installId = randomUUID();
    await storage.write(INSTALL_ID_KEY, installId);
  }

  function sendWaiting() {
    if (target && enabled && outbox.size() > 0) outbox.flush();
  }

  function track(
    name: string,
    props: EventProps = {},
    options: { screen?: string | null; target?: string | null } = {},
  ): void {
    if (!enabled || isLeaving) return;
    visitId ??= randomUUID();
    outbox.push({
      id: randomUUID(),
      name,
      occurredAt: new Date().toISOString(),
      screen: options.screen === undefined ? screen : options.screen,
      target: options.target ?? null,
      props,
      sessionId: visitId,
    });
  }

  async function choose(on: boolean) {
    if (muted || on === enabled) return;
    if (on) {
      enabled = true;
      await storage.remove(OPTED_OUT_KEY);
      await renewInstallId();
      track('analytics_opted_in');
      return;
    }
    // Stored first: sending may take a while, and the trainee may close the app meanwhile.
    await storage.write(OPTED_OUT_KEY, '1').catch(() => {});
    track('analytics_opted_out');
    isLeaving = true;
    await outbox.flush();
    enabled = isLeaving = false;
    await outbox.clear();
    await storage.remove(INSTALL_ID_KEY);
    installId = null;
  }

  return {
    track,

    /** Reads the trainee's choice and what the last run left; every call sends what is waiting. */
    start(): Promise<void> {
      if (muted) return Promise.resolve();
      starting ??= load()
        .catch(() => {})
        .then(() => {
          started = true;
        });
      starting.then(sendWaiting);
      return starting;
    },

    connect(next: CollectTarget): void {
      target = next;
      sendWaiting();
    },

    currentScreen: (): string | null => screen,

    setScreen(next: string | null): void {
      if (next === null || next === screen) return;
      const now = Date.now();
      const props: EventProps = screen === null ? {} : { prev_screen: screen, prev_ms: now - screenSince };
      screen = next;
      screenSince = now;
      track('screen_viewed', props);
    },

    /** `cold` tells a launch from a return. */
    foreground(cold: boolean): void {
      const now = Date.now();
      if (awaySince !== null && now - awaySince > VISIT_IDLE_MS) {
        visitId = randomUUID();
        visitStartedAt = now;
      }
      awaySince = null;
      screenSince = now;
      track('app_opened', { cold });
      if (screen !== null) track('screen_viewed');
    },

    background(): void {
      if (awaySince !== null) return;
      awaySince = Date.now();
      track('app_backgrounded', { session_ms: awaySince - visitStartedAt });
      if (!enabled) return;
      outbox
        .persist()
        .catch(() => {})
        .then(outbox.flush);
    },

    isEnabled: (): boolean => wanted ?? enabled,

    /**
     * Opting in again starts under a new install id, so that nothing links to what came before. A trainee who changes
     * their mind while the last events are being sent gets what they chose last.
     */
    setEnabled(on: boolean): Promise<void> {
      wanted = on;
      return inTurn(() => choose(on));
    },

    flush: outbox.flush,
    pendingCount: outbox.size,
  };
}

export const analytics = createTracker({ storage: keyValueStore });

export const connectAnalytics = analytics.connect;
