import { momentOf } from './itIs';

/**
 * The time of tests. While something is under way in the process, each turn takes a millisecond, however busy the machine
 * is; once everything waits, it is at once as late as the next timer wants it. So nobody waits for real time, and all that
 * happens does so in its order.
 */
type Timer = { at: number; every?: number; isOfApp?: boolean; call: () => void };

const FRAME_MS = 16;
const timers = new Map<number, Timer>();
const nextTurn = setImmediate;
let now = momentOf('noon').getTime();
let lastId = 0;
let isRunning = false;
let isOver = false;

/** How late it is at the next turn. Timers of the system don't count: only the test runner still has some. */
function nextMoment(soonest: number): number {
  const underWay = process.getActiveResourcesInfo();
  // How long a disk takes is up to the machine.
  if (underWay.some((name) => name.includes('Req'))) return now;
  return underWay.includes('Immediate') ? now + 1 : Math.max(now + 1, soonest);
}

function goOn(): void {
  isRunning = timers.size > 0 && !isOver;
  if (!isRunning) return;
  const inOrder = [...timers].sort(([, one], [, other]) => one.at - other.at);
  now = nextMoment(inOrder[0]?.[1].at ?? now);
  // Only now, or it would count as under way itself.
  nextTurn(goOn);
  for (const [id, timer] of inOrder) {
    if (timer.at > now) return;
    // The one before may have ended it.
    if (!timers.has(id)) continue;
    if (timer.every) timer.at = now + timer.every;
    else timers.delete(id);
    timer.call();
  }
}

function wait(call: () => void, ms: number, more?: Pick<Timer, 'every' | 'isOfApp'>): number {
  lastId += 1;
  timers.set(lastId, { at: now + ms, call, ...more });
  if (!isRunning && !isOver) nextTurn(goOn);
  isRunning = true;
  return lastId;
}

/** An app that is killed waits for nothing any more. Frames go on, and so does the service. */
export function forgetAppTimers(): void {
  for (const [id, { isOfApp }] of timers) if (isOfApp) timers.delete(id);
}

type Call = (...args: unknown[]) => void;
const isOfApp = true;
const end = (id: number) => void timers.delete(id);
Object.assign(globalThis, {
  setTimeout: (call: Call, ms = 0, ...args: unknown[]) => wait(() => call(...args), ms, { isOfApp }),
  setInterval: (call: Call, ms = 0, ...args: unknown[]) =>
    wait(() => call(...args), ms, { isOfApp, every: Math.max(1, ms) }),
  requestAnimationFrame: (draw: (at: number) => void) => wait(() => draw(now), FRAME_MS),
  clearTimeout: end,
  clearInterval: end,
  cancelAnimationFrame: end,
  Date: new Proxy(Date, {
    construct: (Real, given) => Reflect.construct(Real, given.length > 0 ? given : [now]),
  }),
});
Date.now = () => now;

// The local service waits by it, too.
const mockWait = wait;
jest.mock('node:timers/promises', () => ({
  setTimeout: (ms: number) => new Promise<void>((done) => mockWait(done, ms)),
}));

// What is still to come when a file's tests are over never comes.
afterAll(() => {
  isOver = true;
});
