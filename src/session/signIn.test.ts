import { QueryClient } from '@tanstack/react-query';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { switches } from '../../service/switches';
import { createTraineeSession } from './traineeSession';

jest.mock('@/platform/crypto', () => ({ randomUUID: () => jest.requireActual('node:crypto').randomUUID() }));
jest.mock('@/platform/http', () => {
  // Loaded before the test's time begins to run.
  const { callProcedure } = jest.requireActual('../../service/calls');
  return {
    async httpFetch(input: Request, init?: RequestInit) {
      const response = await callProcedure(new Request(input, init));
      if (!response) throw new TypeError('Network request failed');
      return response;
    },
  };
});

const PHONE = '+972501234567';

/** One run of the app on this phone. */
async function launch(adapter: ReturnType<typeof fakeAdapter>) {
  const trainee = createTraineeSession(adapter, new QueryClient(), {});
  trainee.start();
  while (trainee.getSession().state.status === 'restoring') await jest.advanceTimersByTimeAsync(100);
  return trainee.getSession;
}

test('a trainee who signed in at the service stays so through a lost answer, until the sign-out', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const texted = jest.spyOn(console, 'log').mockImplementation(() => {});
  const adapter = fakeAdapter();

  const first = await launch(adapter);
  expect(first().state.status).toBe('anonymous');
  await first().requestCode(PHONE);
  await first().verifyCode(PHONE, /is (\d{6})/.exec(texted.mock.lastCall?.[0])?.[1] ?? '');

  switches.arm({ procedure: 'auth.refresh', effect: { kind: 'loseAnswer' }, times: 1 });
  const second = await launch(adapter);
  expect(second().sessionId).toBe(first().sessionId);
  expect(await second().api.bootstrap()).toMatchObject({ verifiedPhone: PHONE });

  await second().logout();
  expect((await launch(adapter))().state.status).toBe('anonymous');
});
