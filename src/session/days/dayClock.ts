import { onAppReturn } from '@/platform/appState';

/**
 * Tells every reader of a day that some day has ended. It wakes at the earliest end that a mounted reader watches, and
 * looks again when the app returns, since no timer runs while the phone sleeps.
 */
let tick: number | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let stopFollowingApp: (() => void) | undefined;
const listeners = new Set<() => void>();
const watchedEnds = new Map<number, number>();

function announce() {
  tick = Date.now();
  for (const listener of listeners) listener();
}

function check() {
  if (Math.min(...watchedEnds.keys()) <= Date.now()) announce();
  else rearm();
}

function rearm() {
  clearTimeout(timer);
  if (watchedEnds.size === 0) return;
  timer = setTimeout(check, Math.max(0, Math.min(...watchedEnds.keys()) - Date.now()));
}

export const dayClock = {
  /** The moment for which every reader computes its day. */
  tick: (): number => {
    tick ??= Date.now();
    return tick;
  },

  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    stopFollowingApp ??= onAppReturn(check);
    return () => {
      listeners.delete(listener);
      if (listeners.size > 0) return;
      stopFollowingApp?.();
      stopFollowingApp = undefined;
    };
  },

  /** Has the clock announce once the time is outside a reader's day; answers the function that ends the watch. */
  watch(start: number, end: number): () => void {
    watchedEnds.set(end, (watchedEnds.get(end) ?? 0) + 1);
    const now = Date.now();
    if (now < start || now >= end) announce();
    rearm();
    return () => {
      const readers = (watchedEnds.get(end) ?? 0) - 1;
      if (readers > 0) watchedEnds.set(end, readers);
      else watchedEnds.delete(end);
      rearm();
    };
  },

  reset(): void {
    clearTimeout(timer);
    stopFollowingApp?.();
    tick = timer = stopFollowingApp = undefined;
    listeners.clear();
    watchedEnds.clear();
  },
};

export const QUARTER_HOUR_MS = 900_000;

/**
 * When to look next whether the day computed at a tick has ended. Where clocks jump ahead just as days start, a day
 * keeps its key for an hour beyond its end; announcing that end again and again would change nothing. Every zone
 * changes its day on a quarter of an hour, so the next one is soon enough.
 */
export const endToWatch = (dayEnd: Date, tick: number): number =>
  dayEnd.getTime() > tick ? dayEnd.getTime() : (Math.floor(tick / QUARTER_HOUR_MS) + 1) * QUARTER_HOUR_MS;
