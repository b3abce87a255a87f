/**
 * Moves the date of this process or page by so many milliseconds; time goes on from there, and timers keep theirs. Pages
 * are sent this function as text, so it uses nothing around it.
 */
export function turnClock(byMs: number): void {
  const clock: DateConstructor & { turnedBy?: number } = globalThis.Date;
  const isTurned = clock.turnedBy !== undefined;
  clock.turnedBy = (clock.turnedBy ?? 0) + byMs;
  // One clock over another each time would tell it ever more slowly.
  if (isTurned) return;
  globalThis.Date = new Proxy(clock, {
    construct(Before, given, target) {
      return Reflect.construct(
        Before,
        given.length > 0 ? given : [Before.now() + (clock.turnedBy ?? 0)],
        target,
      );
    },
    get(Before, name) {
      return name === 'now' ? () => Before.now() + (clock.turnedBy ?? 0) : Reflect.get(Before, name);
    },
  });
}
