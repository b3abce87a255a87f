/**
 * Moves the date of this process or page by so many milliseconds; time goes on from there, and timers keep theirs. Pages
 * are sent this function as text, so it uses nothing around it.
 */
export function turnClock(byMs: number): void {
  globalThis.Date = new Proxy(Date, {
    construct(Before, given, target) {
      return Reflect.construct(Before, given.length > 0 ? given : [Before.now() + byMs], target);
    },
    get(Before, name) {
      return name === 'now' ? () => Before.now() + byMs : Reflect.get(Before, name);
    },
  });
}
