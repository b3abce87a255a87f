/*
 * Runs a real trainee session against the service's own procedures within one process: the mocked
 * HTTP layer turns each request into a call of callProcedure. The fake adapter holds the stored
 * sign-in, so two launches over the same adapter act as one phone whose app was started twice.
 * Time is fake, and waits end only when a test advances it. Switches make a chosen procedure fail
 * a set number of times.
 */
import '../../service/settingsForTests';
import { QueryClient } from '@tanstack/react-query';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { switches } from '../../service/switches';
import { createTraineeSession } from './traineeSession';

jest.mock('@/platform/crypto', () => ({
  randomUUID: () => jest.requireActual('node:crypto').randomUUID(),
  sha256Hex: async (text: string) => text,
}));
jest.mock('@/platform/http', () => {
  // Loaded before the test's time begins to run.
  const { callProcedure } = jest.requireActual('../../service/calls');
  return {
    async httpFetch(input: Request, init?: RequestInit) {
      const response = await callProcedure(new Request(input, init));
      // No response becomes the TypeError with which fetch reports a failed connection, so callers
      // meet a network error and not an HTTP status.
      if (!response) throw new TypeError('Network request failed');
      return response;
    },
  };
});

const PHONE = '+972501234567';

/** One run of the app on this phone. */
async function launch(adapter: ReturnType<typeof fakeAdapter>, queries = new QueryClient()) {
  const trainee = createTraineeSession(adapter, queries, {});
  trainee.start();
  // A restore may wait on timers, and those are fake: without these steps of 100 ms it could wait
  // forever.
  while (trainee.getSession().state.status === 'restoring') await jest.advanceTimersByTimeAsync(100);
  // The getter is returned, not its result: every change of state builds a new session object, and
  // a kept one would go stale.
  return trainee.getSession;
}

test('a trainee who signed in at the service stays so through a lost answer, until the sign-out', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const texted = jest.spyOn(console, 'log').mockImplementation(() => {});
  const adapter = fakeAdapter();

  const first = await launch(adapter);
  expect(first().state.status).toBe('anonymous');
  await first().requestCode(PHONE);
  // The code is picked out of the last logged text: "is 123456" gives 123456. Without a match an
  // empty code is sent.
  await first().verifyCode(PHONE, /is (\d{6})/.exec(texted.mock.lastCall?.[0])?.[1] ?? '');

  // Armed only after the first launch, so that it is the second one's refresh whose answer gets
  // lost.
  switches.arm({ procedure: 'auth.refresh', effect: { kind: 'loseAnswer' }, times: 1 });
  const second = await launch(adapter);
  expect(second().sessionId).toBe(first().sessionId);
  expect(await second().api.bootstrap()).toMatchObject({ verifiedPhone: PHONE });

  await second().logout();
  expect((await launch(adapter))().state.status).toBe('anonymous');
});

test('what a trainee began before signing out is never sent as the next one, nor does it hold anybody up', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const queries = new QueryClient();
  const session = await launch(fakeAdapter(), queries);
  const signIn = async (phone: string) => {
    await session().requestCode(phone);
    await session().verifyCode(phone, process.env.TEST_PHONE_CODE ?? '');
  };
  await signIn(`${process.env.TEST_PHONE_BASE}+31`);
  // Taken before the sign-out, so both writes keep using the first trainee's client after the
  // second has signed in.
  const { api } = session();
  const weigh = (valueKg: number) =>
    queries
      .getMutationCache()
      .build(queries, {
        mutationFn: () => api.progress.logWeight({ valueKg, commandKey: `weight:${valueKg}` }),
        scope: { id: 'weight' },
        retry: 3,
      })
      .execute(undefined)
      .then(
        () => 'saved',
        ({ code }) => code,
      );
  switches.arm({ procedure: 'progress.logWeight', effect: { kind: 'drop' }, times: 1 });
  const writes = [weigh(61), weigh(62)];
  // Long enough for the first try to fail, and shorter than the library's default first retry
  // delay of 1000 ms: the sign-out falls between two tries.
  await jest.advanceTimersByTimeAsync(10);
  await session().logout();
  await signIn(`${process.env.TEST_PHONE_BASE}+32`);
  // Leaves room for three retries of both writes in turn, at default delays of 1, 2 and 4 seconds.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await Promise.all(writes)).toEqual(['SESSION_CHANGED', 'SESSION_CHANGED']);
});
