import { errorCode } from '@/session/failures';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { createTraineeClient } from './clients';

jest.mock('@/platform/http', () => ({ httpFetch: jest.fn() }));
jest.mock('@/session/analytics/apiErrors', () => ({ observeApiErrors: (next: unknown) => next }));

// The time limit of an answered call runs on, and would keep the test's process from ending.
beforeEach(() => jest.useFakeTimers());

// As on phones, whose answers can do less than Node's. React Native brings its own only where there are none.
Reflect.deleteProperty(globalThis, 'fetch');
jest.requireActual('react-native/Libraries/Network/fetch');

const PAGE = '<html>Sign in to the hotel’s network</html>';

test.each<[string, number, string, object | null]>([
  ['a reply', 200, '{"json":{"totalMl":500}}', { totalMl: 500 }],
  ["a hotel's page", 200, PAGE, null],
  ['an empty body', 200, '', null],
  ['JSON of somebody else', 200, '{"ok":true}', null],
  [
    'a refusal of four members',
    409,
    '{"json":{"code":"TAKEN","status":409,"message":"","data":7}}',
    { code: 'TAKEN', data: 7 },
  ],
  ["a proxy's failure", 502, PAGE, null],
  ["a firewall's page", 403, PAGE, null],
])('%s (%i) means what it says', async (_, status, body, result) => {
  const revoke = jest.fn();
  const access = {
    getAccessToken: () => 'token',
    getSessionGeneration: () => 1,
    getAccessTokenExpiresAt: () => null,
    refresh: async () => 'unavailable' as const,
    clear: async () => {},
    revoke,
  };
  const headers = { 'content-type': body.startsWith('{') ? 'application/json' : 'text/html' };
  const answer = async () => new Response(body, { status, headers });
  const outcome = await createTraineeClient(fakeAdapter(), access, answer)
    .water.current({})
    .catch((error) => error);
  // A lost line has no code.
  if (result) expect(outcome).toMatchObject(result);
  else expect([outcome instanceof Error, errorCode(outcome)]).toEqual([true, null]);
  expect(revoke).not.toHaveBeenCalled();
});
