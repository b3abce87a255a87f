import { oneAtATime } from '@/session/oneAtATime';

export type AnalyticsEvent = {
  /** The service drops an event that it has seen before. */
  id: string;
  name: string;
  occurredAt: string;
  screen: string | null;
  target: string | null;
  props: EventProps;
  /** The visit, not the signed-in session. */
  sessionId: string;
};

export type EventProps = Record<string, string | number | boolean>;

export type SendOutcome = 'sent' | 'retry' | 'refused';

const OUTBOX_QUIET_MS = 5_000;
const OUTBOX_EAGER_COUNT = 20;
const OUTBOX_BATCH_MAX = 50;
const OUTBOX_KEEP_MAX = 500;
const OUTBOX_MAX_AGE_MS = 7 * 24 * 3_600_000;
const FIRST_BACK_OFF_MS = 30_000;
const LONGEST_BACK_OFF_MS = 600_000;

/**
 * Holds events until there are enough of them or the trainee pauses, then sends them in batches. They live in memory:
 * the device is written to only when the app leaves the foreground, and while a written copy must be kept true.
 */
export function createOutbox({
  storage,
  ready,
  send,
}: {
  storage: { load: () => Promise<AnalyticsEvent[]>; save: (events: AnalyticsEvent[]) => Promise<void> };
  /** While it answers false nothing is sent; whoever makes it true calls `flush`. */
  ready: () => boolean;
  send: (batch: AnalyticsEvent[]) => Promise<SendOutcome>;
}) {
  let queue: AnalyticsEvent[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> | undefined;
  let backOff = 0;
  let nextAttemptAt = 0;
  let hasStoredCopy = false;
  const inTurn = oneAtATime();

  function save(): Promise<void> {
    const events = queue;
    return inTurn(() => storage.save(events));
  }

  function flushIn(ms: number) {
    clearTimeout(timer);
    if (ready()) timer = setTimeout(flush, ms);
  }

  function flush(): Promise<void> {
    clearTimeout(timer);
    running ??= Promise.resolve().then(sendAll);
    return running;
  }

  async function sendAll() {
    try {
      while (queue.length > 0 && ready()) {
        const wait = nextAttemptAt - Date.now();
        if (wait > 0) return flushIn(wait);
        const batch = queue.slice(0, OUTBOX_BATCH_MAX);
        const outcome = await send(batch).catch(() => 'retry' as const);
        if (outcome === 'retry') {
          backOff = backOff === 0 ? FIRST_BACK_OFF_MS : Math.min(2 * backOff, LONGEST_BACK_OFF_MS);
          nextAttemptAt = Date.now() + backOff;
          return flushIn(backOff);
        }
        backOff = nextAttemptAt = 0;
        forget(batch);
      }
    } finally {
      running = undefined;
    }
  }

  function forget(batch: AnalyticsEvent[]) {
    const ids = new Set(batch.map((event) => event.id));
    queue = queue.filter((event) => !ids.has(event.id));
    if (!hasStoredCopy) return;
    hasStoredCopy = queue.length > 0;
    save().catch(() => {});
  }

  return {
    push(event: AnalyticsEvent): void {
      queue = worthKeeping([...queue, event]);
      if (running || Date.now() < nextAttemptAt) return;
      if (queue.length >= OUTBOX_EAGER_COUNT) flush();
      else flushIn(OUTBOX_QUIET_MS);
    },

    flush,

    persist(): Promise<void> {
      queue = worthKeeping(queue);
      hasStoredCopy = queue.length > 0;
      return save();
    },

    /** Puts the events of the last run in front of this run's. */
    async restore(): Promise<void> {
      const stored = await storage.load().catch(() => []);
      if (stored.length > 0) hasStoredCopy = true;
      const ids = new Set(queue.map((event) => event.id));
      queue = worthKeeping([...stored.filter((event) => !ids.has(event.id)), ...queue]);
      if (queue.length > 0) flushIn(OUTBOX_QUIET_MS);
    },

    clear(): Promise<void> {
      clearTimeout(timer);
      queue = [];
      hasStoredCopy = false;
      return save();
    },

    size: (): number => queue.length,
  };
}

function worthKeeping(events: AnalyticsEvent[]): AnalyticsEvent[] {
  const oldest = Date.now() - OUTBOX_MAX_AGE_MS;
  return events.filter((event) => Date.parse(event.occurredAt) > oldest).slice(-OUTBOX_KEEP_MAX);
}
