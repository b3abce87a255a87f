/*
 * Runs the session controller against a fake adapter and mocked auth calls, then looks at its
 * state, the stored credentials, the generation and the cleanup target. By default a test starts
 * with session A stored, a refresh renews A and a sign-in gives B; one-off answers are queued in
 * front of these defaults. Several tests are about order: they hold an answer back, let another
 * action overtake it and check which session remains.
 */
import { fakeAdapter } from '@/testing/fakeAdapter';
import { createSessionController } from './controller';
import { failure } from './failures';

jest.mock('./buildSettings', () => ({ DEVELOPMENT_LOGIN_PHONES: '+972500000099' }));

const STORED = { refreshToken: 'stored', sessionId: 'A' };
/**
 * `expiresAt` is in seconds here; the controller multiplies it by 1000, so the state shows
 * 1_900_000_000_000.
 */
const signedIn = (sessionId: string) => ({
  kind: 'native' as const,
  authenticated: true as const,
  accessToken: `access-${sessionId}`,
  refreshToken: `refresh-${sessionId}`,
  sessionId,
  expiresAt: 1_900_000_000,
});
const offline = new Error('Network request failed');
const unauthenticated = failure('no', 'UNAUTHENTICATED', 401);
/**
 * Never settles, so only a deadline or a change of session can get the controller past it.
 */
const silence = () => new Promise<never>(() => {});

function setUp(stored: typeof STORED | null = STORED) {
  const adapter = fakeAdapter(stored);
  const auth = {
    request: jest.fn(async () => ({ accepted: true as const })),
    verify: jest.fn(async () => signedIn('B')),
    refresh: jest.fn(async () => signedIn('A')),
    logout: jest.fn(async () => ({ ok: true as const })),
  };
  const controller = createSessionController(adapter, auth);
  const statuses: string[] = [];
  // Subscribed after creation, so the initial `restoring` is not in `statuses`, only later
  // changes.
  controller.subscribe(({ status }) => statuses.push(status));
  return { adapter, auth, controller, statuses };
}

// Retry pauses and request deadlines pass only when a test advances the clock.
beforeEach(() => jest.useFakeTimers());

test('a stored session is restored with its new tokens', async () => {
  const { adapter, auth, controller } = setUp();
  await controller.restore();
  expect(auth.refresh.mock.calls[0]).toEqual([
    { kind: 'native', deviceId: 'device-of-the-tests', ...STORED },
    { signal: expect.anything() },
  ]);
  expect(controller.getState()).toEqual({
    status: 'authenticated',
    accessToken: 'access-A',
    expiresAt: 1_900_000_000_000,
  });
  expect(adapter.stored).toEqual({ refreshToken: 'refresh-A', sessionId: 'A' });
  // Session A in the answer follows no session in memory, so the generation doesn't move: it rises
  // only when one known id replaces another.
  expect(controller.getGeneration()).toBe(0);
});

test('a first launch ends signed out, with everything that any session left to purge', async () => {
  const { auth, controller } = setUp(null);
  // `refresh()` is called directly because `restore()` drops the outcome.
  expect(await controller.refresh()).toBe('unauthenticated');
  expect(controller.getState().status).toBe('anonymous');
  expect(controller.getCleanupTarget()).toEqual({ kind: 'all' });
  expect(controller.getGeneration()).toBe(1);
  expect(auth.refresh).not.toHaveBeenCalled();
});

type Answer = () => Promise<ReturnType<typeof signedIn>>;
/**
 * The rejection is made only when the mock is called, so none lies unhandled while the table is
 * built.
 */
const refuse = (error: Error) => async () => Promise.reject(error);

// Each row gives the queued answers, the final status, the number of refresh calls and the
// failure. After the queue the default answer applies, which is why being offline once still ends
// authenticated on call 2. A 429 is not retried, as only a status from 500 up is. In the
// lost-answer row the second try gets UNAUTHENTICATED, but the first may have used the token up,
// so the unanswered error is reported and the session kept.
test.each<[string, Answer[], string, number, object | null]>([
  ['offline once', [refuse(offline)], 'authenticated', 2, null],
  ['offline twice', [refuse(offline), refuse(offline)], 'restore-unavailable', 2, { code: 'NETWORK_FAILED' }],
  [
    'a failing service',
    [
      refuse(Object.assign(new Error(), { status: 500 })),
      refuse(Object.assign(new Error(), { status: 502 })),
    ],
    'restore-unavailable',
    2,
    { code: 'http_502', status: 502 },
  ],
  [
    'a rate limit',
    [refuse(failure('slow', 'TOO_MANY_REQUESTS', 429))],
    'restore-unavailable',
    1,
    { code: 'TOO_MANY_REQUESTS', status: 429 },
  ],
  [
    'a lost answer that used the token up',
    [silence, refuse(unauthenticated)],
    'restore-unavailable',
    2,
    { code: 'REQUEST_UNANSWERED' },
  ],
  ['an ended session', [refuse(unauthenticated)], 'anonymous', 1, null],
  ['a withdrawn access', [refuse(failure('no', 'ACCESS_REVOKED', 403))], 'revoked', 1, null],
])('a restore met by %s', async (_, answers, status, calls, restoreFailure) => {
  const { adapter, auth, controller } = setUp();
  for (const answer of answers) auth.refresh.mockImplementationOnce(answer);
  const restored = controller.restore();
  // `restore()` is awaited only after the clock has moved, since the pause of 500 ms and the
  // deadline of a silent attempt would otherwise never pass.
  await jest.advanceTimersByTimeAsync(10_500);
  await restored;
  expect(controller.getState().status).toBe(status);
  expect(auth.refresh).toHaveBeenCalledTimes(calls);
  expect(controller.getRestoreFailure()).toEqual(restoreFailure);
  const signedOut = status === 'anonymous' || status === 'revoked';
  expect(adapter.stored === null).toBe(signedOut);
  // The controller has no session id of its own yet at this point, so the id A to purge comes from
  // the credentials it read.
  expect(controller.getCleanupTarget()).toEqual(signedOut ? { kind: 'session', sessionId: 'A' } : null);
});

test('a locked keychain keeps the session for the next try', async () => {
  const { adapter, controller, statuses } = setUp();
  const read = adapter.readRefreshCredentials;
  adapter.readRefreshCredentials = refuse(new Error('locked'));
  await controller.restore();
  expect(controller.getRestoreFailure()).toEqual({ code: 'KEYCHAIN_READ_FAILED' });
  adapter.readRefreshCredentials = read;
  await controller.restore();
  // The second `restoring` comes from `refresh()`, which leaves `restore-unavailable` before it
  // tries again.
  expect(statuses).toEqual(['restore-unavailable', 'restoring', 'authenticated']);
});

test('all who ask for a refresh share one, and a signed-in trainee outlasts its failure', async () => {
  const { auth, controller } = setUp();
  await controller.restore();
  // `mockClear` forgets the call made by the restore but keeps the default answer, which the last
  // refresh of this test needs.
  auth.refresh.mockClear().mockImplementationOnce(refuse(offline));
  const outcomes = await Promise.all([controller.refresh(), controller.refresh(), controller.refresh()]);
  // Outside a restore there is a single try, and a failure that is no refusal leaves the state as
  // it was.
  expect(outcomes).toEqual(['unavailable', 'unavailable', 'unavailable']);
  expect(auth.refresh).toHaveBeenCalledTimes(1);
  expect(controller.getState().status).toBe('authenticated');
  expect(await controller.refresh()).toBe('refreshed');
});

test('an answer that arrives after the sign-out is neither stored nor applied', async () => {
  const { adapter, auth, controller } = setUp();
  await controller.restore();
  let answer = (_: ReturnType<typeof signedIn>) => {};
  auth.refresh.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  const refreshed = controller.refresh();
  // Lets the refresh get through the device id and the credentials to `auth.refresh`, where
  // `answer` is set. Without this the sign-out would stop it earlier, and no late answer would be
  // tested.
  await jest.advanceTimersByTimeAsync(0);
  await controller.logout();
  answer(signedIn('A'));
  expect(await refreshed).toBe('unavailable');
  expect(controller.getState().status).toBe('anonymous');
  expect(adapter.stored).toBeNull();
});

test("whoever signs in doesn't wait for the last trainee's refresh", async () => {
  const { auth, controller } = setUp();
  await controller.restore();
  // This refresh stays pending for good. Signing out has to let go of the shared promise, or the
  // last `refresh()` here would be handed the silent one.
  auth.refresh.mockImplementationOnce(silence);
  controller.refresh();
  await jest.advanceTimersByTimeAsync(0);
  await controller.logout();
  await controller.verifyCode('+972501234567', '123456');
  auth.refresh.mockResolvedValueOnce(signedIn('B'));
  expect(await controller.refresh()).toBe('refreshed');
});

test('a stray call of a signed-out app leaves a sign-in under way alone', async () => {
  const { adapter, controller } = setUp(null);
  await controller.restore();
  // Changes the cleanup target from `all` to null. Were it still `all`, ending the session once
  // more with that target would change nothing, and the test couldn't notice a stray refresh that
  // moves the generation on and drops the sign-in.
  await controller.clear();
  const verified = controller.verifyCode('+972501234567', '123456');
  expect(await controller.refresh()).toBe('unauthenticated');
  await verified;
  expect(controller.getSessionId()).toBe('B');
  expect(adapter.stored?.sessionId).toBe('B');
});

test.each([
  ['accepted', async () => signedIn('late')],
  ['refused', refuse(failure('no', 'USER_NOT_ELIGIBLE'))],
])('a sign-in that was given up and is %s late leaves the one made since alone', async (_, answer) => {
  // A first sign-in doesn't raise the generation, so the late answer still finds the one it began
  // in. What gives it away is the session id, null when it began and B by now; the same check
  // keeps a late refusal from revoking B.
  const { adapter, auth, controller } = setUp(null);
  await controller.restore();
  let arrive = () => {};
  auth.verify.mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => (arrive = resolve));
    return answer();
  });
  const late = controller.verifyCode('+972501234567', '123456').catch(() => {});
  // The first attempt must reach `auth.verify` before the second starts, so that it takes the
  // held-back answer and sets `arrive`.
  await jest.advanceTimersByTimeAsync(0);
  await controller.verifyCode('+972501234568', '123456');
  arrive();
  await late;
  expect([controller.getSessionId(), adapter.stored?.sessionId]).toEqual(['B', 'B']);
});

test('another session in the answer is a new generation, another token is not', async () => {
  const { auth, controller } = setUp();
  await controller.restore();
  await controller.refresh();
  expect(controller.getGeneration()).toBe(0);
  auth.refresh.mockResolvedValueOnce(signedIn('C'));
  await controller.refresh();
  expect([controller.getGeneration(), controller.getSessionId()]).toEqual([1, 'C']);
});

// Both errors reach the caller, but only a refusal of the trainee, as opposed to the code, changes
// the status.
test.each([
  ['INVALID_OTP', 'anonymous'],
  ['USER_NOT_ELIGIBLE', 'revoked'],
])('a code refused with %s leaves the trainee %s', async (code, status) => {
  const { auth, controller } = setUp(null);
  await controller.restore();
  auth.verify.mockRejectedValueOnce(failure('no', code));
  await expect(controller.verifyCode('+972501234567', '123456')).rejects.toMatchObject({ code });
  expect(controller.getState().status).toBe(status);
});

test('a phone of the development login is never texted a code', async () => {
  const { auth, controller } = setUp(null);
  // The local spelling of the number listed above as +972500000099 has to be recognised too.
  await expect(controller.requestCode('050-000-0099')).rejects.toMatchObject({
    code: 'DEVELOPMENT_LOGIN_REQUIRED',
  });
  expect(auth.request).not.toHaveBeenCalled();
});

test('signing out offline signs out here at once, and tells that the service was not reached', async () => {
  const { adapter, auth, controller } = setUp();
  await controller.restore();
  auth.logout.mockRejectedValue(offline);
  // The expectation is attached before the clock moves, so the rejection has a handler when it
  // comes.
  const missed = expect(controller.logout()).rejects.toBe(offline);
  // Checked without awaiting: `logout()` ends the session before its first `await`.
  expect(controller.getState().status).toBe('anonymous');
  await jest.advanceTimersByTimeAsync(5000);
  await missed;
  expect(adapter.stored).toBeNull();
});

test('a sign-out that got lost still ends the session at the service', async () => {
  const { auth, controller } = setUp();
  await controller.restore();
  auth.logout.mockRejectedValueOnce(offline);
  const signedOut = controller.logout();
  await jest.advanceTimersByTimeAsync(1000);
  await signedOut;
  const session = {
    kind: 'native',
    deviceId: 'device-of-the-tests',
    refreshToken: 'refresh-A',
    sessionId: 'A',
  };
  // Both tries carry the same credentials, although they are deleted meanwhile, because `logout()`
  // queues the read ahead of the deletion. Only the first argument is compared; the second holds a
  // signal.
  expect(auth.logout.mock.calls.map(([input]: unknown[]) => input)).toEqual([session, session]);
});

test('where cookies hold the session, the controller neither sends nor keeps a token', async () => {
  const { auth } = setUp();
  const cookies = { kind: 'web', authenticated: true } as const;
  const ask = { refresh: jest.fn(async () => cookies), verify: jest.fn(async () => cookies) };
  const { rpcUrl, avatarUrl, getDeviceId } = fakeAdapter();
  // This adapter has no methods for credentials at all, so an attempt to read or store a token
  // would fail.
  const controller = createSessionController(
    { kind: 'web', rpcUrl, avatarUrl, getDeviceId },
    { ...auth, ...ask },
  );
  const device = { kind: 'web', deviceId: 'device-of-the-tests' };

  await controller.restore();
  expect(ask.refresh).toHaveBeenCalledWith(device, expect.anything());
  expect(controller.getState()).toEqual({ status: 'authenticated', accessToken: null, expiresAt: null });
  await controller.logout();
  // The match covers all arguments: a cookie session's sign-out is sent once and without a signal,
  // not through the retries of the native one.
  expect(auth.logout).toHaveBeenCalledWith(device);
  await controller.verifyCode('+972501234567', '123456');
  expect(ask.verify).toHaveBeenCalledWith(
    { ...device, phone: '+972501234567', code: '123456' },
    expect.anything(),
  );
  expect(controller.getState().status).toBe('authenticated');
});
