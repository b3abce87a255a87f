/** The newest time that was given to a message or seen in one, by its workout and kind. */
const newest = new Map<string, number>();

const keyOf = (sessionId: string, kind: string): string => `${sessionId}:${kind}`;

export function observeWatchStamp(sessionId: string, kind: string, at: number): void {
  const key = keyOf(sessionId, kind);
  if (at > (newest.get(key) ?? 0)) newest.set(key, at);
}

/** A time for the next message, later than all before it, even where the watch's clock is ahead. */
export function nextWatchStamp(sessionId: string, kind: string, now = Date.now()): number {
  const at = Math.max(now, (newest.get(keyOf(sessionId, kind)) ?? 0) + 1);
  observeWatchStamp(sessionId, kind, at);
  return at;
}
