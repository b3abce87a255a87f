interface Span {
  /** Epoch milliseconds. */
  start: number;
  end: number;
}

const MINUTE_MS = 60_000;

/** How long it was in all. What a phone and a watch have both noted counts once. */
export function minutesCovered(spans: readonly Span[]): number {
  let covered = 0;
  let until = 0;
  for (const { start, end } of [...spans].sort((one, other) => one.start - other.start)) {
    covered += Math.max(0, end - Math.max(start, until));
    until = Math.max(until, end);
  }
  return covered / MINUTE_MS;
}
