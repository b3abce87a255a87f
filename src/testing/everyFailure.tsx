import { act, renderHook } from '@testing-library/react-native';
import type { SeedPiece } from '../../service/seeds/seeds';
import type { Effect } from '../../service/switches';
import type { Trainee } from '../../service/trainee';
import { moment, pass } from './pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from './trainee';

// One table for all that the trainee can do: each write of a feature against each way in which a line or the service can
// fail. However it goes, the trainee presses once more if told that it failed, and then it must have happened, once.

const answered = (status: number): Effect => ({ kind: 'fail', status, code: `HTTP_${status}` });
const loseAnswer: Effect = { kind: 'loseAnswer' };

/** What the calls of the write meet, one after the other. */
const FAILURES: Record<string, Effect[]> = {
  'is answered 500 once': [answered(500)],
  'is answered 503 once': [answered(503)],
  'is answered 429 once': [answered(429)],
  'loses its answer': [loseAnswer],
  'loses its answer, and then the service is in trouble': [loseAnswer, ...Array(4).fill(answered(503))],
  'loses its answer, and then the line': [loseAnswer, ...Array(6).fill({ kind: 'drop' })],
  'is carried out after the phone has given it up': [{ kind: 'delay', ms: 25_000 }],
};
export const FAILURE_NAMES = Object.keys(FAILURES);

/** Has the calls of a procedure fail like that: the first meets the first effect, the second one the second. */
export function failBy(failure: string, procedure = '*'): void {
  for (const [place, effect] of (FAILURES[failure] ?? []).entries()) {
    spoil({ procedure, effect, every: place + 1, times: 1 });
  }
}

const OFFLINE = 'has no line for a minute';
const CLOSED = 'has the app closed over it at once';
const CLOSED_OFFLINE = 'has the app closed over it while there is no line';

/** By then the app has sent again by itself whatever it would. */
const SETTLED_MS = 180_000;

export interface Write<Hands> {
  /** What the service is asked for, as "water.add"; every call when absent. */
  procedure?: string;
  seeds: SeedPiece[];
  /** What the trainee has in hand; also what keeps going whatever page is open. */
  useHands: () => Hands;
  /** Whether the page is ready to be used. */
  isReady?: (hands: Hands) => boolean;
  /** One press. Rejects or answers false when the trainee is told that it failed. */
  press: (hands: Hands, trainee: Trainee) => unknown;
  /** What the service holds of it. */
  held: (trainee: Trainee) => unknown;
  /** What it holds once that has happened, exactly once. */
  done: unknown;
  /** Before another thing shows that it was done, nobody counts on it: the trainee does it again after a restart. */
  isForgotten?: boolean;
  /** What another phone does after an answer was lost, and what the service holds when this one has sent again. */
  elsewhere?: { act: (trainee: Trainee) => void; done: unknown };
}

/** Tests a write in every cell of its row. */
export function testEveryFailure<Hands>(name: string, write: Write<Hands>): void {
  const { procedure, seeds, useHands, isReady, press, held, done, isForgotten, elsewhere } = write;

  async function takeInHand(app: OpenedApp) {
    const { result } = await renderHook(useHands, { wrapper: app.wrapper });
    for (let waited = 0; isReady && !isReady(result.current) && waited < 100; waited += 1) await moment();
    return result;
  }
  /** Answers true once the trainee is told that it was done, otherwise what failed. */
  const pressed = async (hands: { current: Hands }, trainee: Trainee): Promise<unknown> => {
    let told: unknown = null;
    await act(
      () =>
        void Promise.resolve()
          .then(() => press(hands.current, trainee))
          .then(
            (answer) => {
              told = answer === false ? 'told that it failed' : true;
            },
            (failure) => {
              told = failure;
            },
          ),
    );
    // Meanwhile the page goes on, and may be what tells it.
    while (told === null) await moment();
    return told;
  };
  async function open() {
    const trainee = traineeWith(...seeds);
    const app = await openApp(trainee);
    return { trainee, app, hands: await takeInHand(app) };
  }

  describe(`${name}, when it`, () => {
    beforeEach(() => {
      // What goes wrong on the way is told there.
      jest.spyOn(console, 'warn').mockImplementation();
      jest.spyOn(console, 'error').mockImplementation();
    });

    test.each([...FAILURE_NAMES, OFFLINE])('%s', async (failure) => {
      const { trainee, hands } = await open();
      failBy(failure, procedure);
      if (failure === OFFLINE) {
        spoil({ effect: { kind: 'drop' } });
        setTimeout(mend, 60_000);
      }
      if ((await pressed(hands, trainee)) !== true) {
        if (failure === OFFLINE) await pass(60_000);
        mend();
        expect(await pressed(hands, trainee)).toBe(true);
      }
      await pass(SETTLED_MS);
      expect(held(trainee)).toEqual(done);
    });

    if (elsewhere) {
      test('loses its answer, and another phone comes in between', async () => {
        const { trainee, hands } = await open();
        spoil({ procedure, effect: loseAnswer, times: 1 });
        setTimeout(() => elsewhere.act(trainee), 500);
        expect(await pressed(hands, trainee)).toBe(true);
        await pass(SETTLED_MS);
        expect(held(trainee)).toEqual(elsewhere.done);
      });
    }

    test.each([CLOSED, CLOSED_OFFLINE])('%s', async (failure) => {
      const { trainee, app, hands } = await open();
      if (failure === CLOSED_OFFLINE) spoil({ effect: { kind: 'drop' } });
      // It never ends: whoever waits for it is gone.
      await act(() => void Promise.resolve(press(hands.current, trainee)).catch(() => {}));
      await moment();
      const again = await app.restart();
      mend();
      await again.arrive();
      const anew = await takeInHand(again);
      await pass(SETTLED_MS);
      if (isForgotten && JSON.stringify(held(trainee)) !== JSON.stringify(done)) await pressed(anew, trainee);
      expect(held(trainee)).toEqual(done);
    });
  });
}
