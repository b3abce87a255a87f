import { fakeAdapter } from '@/testing/fakeAdapter';
import { createSessionFetch, type RefreshOutcome, type SessionAccess } from './sessionFetch';

jest.mock('@/platform/http', () => ({ httpFetch: jest.fn() }));

const REFUSAL = '{"json":{"code":"NO"}}';
const URL_ = 'https://api.test/rpc/trainee/bootstrap';

/** A service that answers with these statuses, one after the other, and a session to be settled with. */
function setUp(statuses: number[], outcomes: RefreshOutcome[] = [], expiresInMs = 3_600_000) {
  let generation = 1;
  let token: string | null = 'old';
  const endSession = () => {
    generation += 1;
    token = null;
  };
  const access = {
    getAccessToken: () => token,
    getSessionGeneration: () => generation,
    getAccessTokenExpiresAt: () => Date.now() + expiresInMs,
    refresh: jest.fn(async () => {
      const outcome = outcomes.shift() ?? 'unavailable';
      if (outcome === 'refreshed') token = 'new';
      return outcome;
    }),
    clear: jest.fn(async () => endSession()),
    revoke: jest.fn(async () => endSession()),
  } satisfies SessionAccess;
  const sent: { id: string | null; token: string | null; body: string }[] = [];
  const next = jest.fn(async (input: string | URL | Request, init?: RequestInit) => {
    const headers = new Headers(init?.headers);
    const body = input instanceof Request ? await input.text() : '';
    sent.push({ id: headers.get('x-request-id'), token: headers.get('authorization'), body });
    return new Response(REFUSAL, { status: statuses.shift() });
  });
  return { access, endSession, next, sent, fetch: createSessionFetch(fakeAdapter(), access, next) };
}

beforeEach(() => jest.useFakeTimers());

type Road = {
  statuses: number[];
  outcomes?: RefreshOutcome[];
  expiresInMs?: number;
  result: number | string;
  sends: number;
  refreshes: number;
  ends?: 'clear' | 'revoke';
};

test.each<[string, Road]>([
  ['answered', { statuses: [200], result: 200, sends: 1, refreshes: 0 }],
  [
    'sent with 29 s left',
    { statuses: [200], outcomes: ['refreshed'], expiresInMs: 29_000, result: 200, sends: 1, refreshes: 1 },
  ],
  ['sent with 31 s left', { statuses: [200], expiresInMs: 31_000, result: 200, sends: 1, refreshes: 0 }],
  ['refused once', { statuses: [401, 200], outcomes: ['refreshed'], result: 200, sends: 2, refreshes: 1 }],
  [
    'refused after an early refresh',
    {
      statuses: [401, 200],
      outcomes: ['refreshed', 'refreshed'],
      expiresInMs: 0,
      result: 200,
      sends: 2,
      refreshes: 2,
    },
  ],
  [
    'refused after an early refresh without an answer',
    { statuses: [401], expiresInMs: 0, result: 'AUTH_REFRESH_UNAVAILABLE', sends: 1, refreshes: 1 },
  ],
  [
    'refused while signed out',
    { statuses: [401], outcomes: ['unauthenticated'], result: 401, sends: 1, refreshes: 1 },
  ],
  [
    'refused twice',
    {
      statuses: [401, 401],
      outcomes: ['refreshed'],
      result: 'SESSION_CHANGED',
      sends: 2,
      refreshes: 1,
      ends: 'clear',
    },
  ],
  [
    'forbidden after a refresh',
    {
      statuses: [401, 403],
      outcomes: ['refreshed'],
      result: 'SESSION_CHANGED',
      sends: 2,
      refreshes: 1,
      ends: 'revoke',
    },
  ],
  ['forbidden', { statuses: [403], result: 'SESSION_CHANGED', sends: 1, refreshes: 0, ends: 'revoke' }],
])('a call %s', async (_, { statuses, outcomes, expiresInMs, result, sends, refreshes, ends }) => {
  const { access, fetch, sent } = setUp(statuses, outcomes, expiresInMs);
  const answer = await fetch(URL_).then(
    ({ status }) => status,
    ({ code }) => code,
  );
  expect(answer).toBe(result);
  expect(sent).toHaveLength(sends);
  expect(access.refresh).toHaveBeenCalledTimes(refreshes);
  expect([access.clear.mock.calls.length, access.revoke.mock.calls.length]).toEqual([
    Number(ends === 'clear'),
    Number(ends === 'revoke'),
  ]);
});

test('a resent call keeps its id and body and takes the new token', async () => {
  const { fetch, sent } = setUp([401, 200, 200], ['refreshed']);
  await fetch(new Request(URL_, { method: 'POST', body: 'a meal' }));
  await fetch(URL_);
  const [first, second, other] = sent;
  expect(first).toEqual({ id: expect.any(String), token: 'Bearer old', body: 'a meal' });
  expect(second).toEqual({ id: first?.id, token: 'Bearer new', body: 'a meal' });
  expect(other?.id).not.toBe(first?.id);
});

test.each([401, 403])(
  'a late %i of the last session leaves the trainee who signed in since alone',
  async (status) => {
    const { access, endSession, fetch, next } = setUp([], ['refreshed']);
    next.mockImplementationOnce(async () => new Response('', { status: 401 }));
    next.mockImplementationOnce(async () => {
      endSession();
      return new Response(REFUSAL, { status });
    });
    await expect(fetch(URL_)).rejects.toMatchObject({ code: 'SESSION_CHANGED' });
    expect(access.clear).not.toHaveBeenCalled();
    expect(access.revoke).not.toHaveBeenCalled();
  },
);

test('a 403 that is read only after the session has changed ends no other session', async () => {
  const { access, endSession, fetch, next } = setUp([]);
  const slow = new Response(REFUSAL, { status: 403 });
  jest.spyOn(slow, 'clone').mockImplementation(() => {
    endSession();
    return new Response(REFUSAL);
  });
  next.mockImplementationOnce(async () => slow);
  await expect(fetch(URL_)).rejects.toMatchObject({ code: 'SESSION_CHANGED' });
  expect(access.revoke).not.toHaveBeenCalled();
});

test('signed out, no token leaves the app, not even one that the request brought', async () => {
  const { endSession, fetch, sent } = setUp([200]);
  endSession();
  await fetch(new Request(URL_, { headers: { authorization: 'Bearer stale' } }));
  expect(sent[0]?.token).toBeNull();
});

test('a call without a deadline of its own is given up after two minutes', async () => {
  const { fetch, next } = setUp([200, 200]);
  await fetch(URL_);
  const signal = next.mock.calls[0]?.[1]?.signal;
  await jest.advanceTimersByTimeAsync(119_999);
  expect(signal?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(signal?.aborted).toBe(true);
  // It may have been carried out.
  expect(signal?.reason).toMatchObject({ code: 'REQUEST_UNANSWERED' });

  const own = new AbortController();
  await fetch(URL_, { signal: own.signal });
  expect(next.mock.calls[1]?.[1]?.signal).toBe(own.signal);
});

test('a caller who gives up stops waiting for the refresh that others still need', async () => {
  const { access, fetch, next } = setUp([200], [], 0);
  access.refresh.mockReturnValueOnce(new Promise(() => {}));
  const caller = new AbortController();
  const call = fetch(URL_, { signal: caller.signal });
  caller.abort();
  await expect(call).rejects.toMatchObject({ name: 'AbortError' });
  expect(next).not.toHaveBeenCalled();
});

test('a phone whose clock is fast renews its token once, not before every call', async () => {
  const { access, fetch } = setUp([200, 200, 200], ['refreshed', 'refreshed'], 0);
  const end = Date.now() - 3_600_000;
  access.getAccessTokenExpiresAt = () => end;
  await fetch(URL_);
  await fetch(URL_);
  await fetch(URL_);
  expect(access.refresh).toHaveBeenCalledTimes(1);
});

test('a call that hears late of its old token takes the one that another call has fetched since', async () => {
  const { access, fetch, next } = setUp([401, 200, 200], ['refreshed', 'refreshed']);
  let hear = () => {};
  next.mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => (hear = resolve));
    return new Response(REFUSAL, { status: 401 });
  });
  const late = fetch(URL_);
  await fetch(URL_);
  hear();
  expect((await late).status).toBe(200);
  expect(access.refresh).toHaveBeenCalledTimes(1);
});
