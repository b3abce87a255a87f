/*
 * Checks what the session makes its features and the query cache do at launch, restore, sign-in,
 * replacement and sign-out. The auth client is mocked, while the controller and the clean-up are
 * real. Each feature duty writes its name and session id to a log, and the tests compare that log
 * with the expected order. Tests empty the log after launch when only later steps matter.
 */
import { onlineManager, QueryClient } from '@tanstack/react-query';
import { onAppReturn } from '@/platform/appState';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { analytics } from './analytics/tracker';
import { failure } from './failures';
import { createTraineeSession, type SessionFeatures } from './traineeSession';

/**
 * The prefix "mock" matters: Jest lifts jest.mock above the imports and lets its factory use outer
 * variables only if they are named so.
 */
const mockAuth = { request: jest.fn(), verify: jest.fn(), refresh: jest.fn(), logout: jest.fn() };
jest.mock('@/session/transport/clients', () => ({
  createTraineeClient: () => ({}),
  createTraineeTransportClient: () => ({ auth: mockAuth }),
}));
jest.mock('./analytics/tracker', () => ({
  analytics: { track: jest.fn(), flush: jest.fn() },
  connectAnalytics: jest.fn(),
}));
// Returns a function that does nothing, since start() collects it among its stops. The recorded
// calls let a test fire the handler itself.
jest.mock('@/platform/appState', () => ({ onAppReturn: jest.fn(() => () => {}) }));

const signedIn = (sessionId: string) => ({
  kind: 'native',
  authenticated: true,
  accessToken: `access-${sessionId}`,
  refreshToken: `refresh-${sessionId}`,
  sessionId,
  expiresAt: 1_900_000_000,
});
const PHONE = '+972501234567';
/**
 * A timer of 0 ms fires after the pending promise callbacks, so work that waits on promises alone
 * has run by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

/** The app after its launch, and the log of what it had its features do. */
async function launch({ storedSession, failing }: { storedSession?: string; failing?: Set<string> } = {}) {
  const log: string[] = [];
  const duty = (name: string) => async (sessionId?: string) => {
    // Logged before the throw, so a duty that fails still shows up as attempted. With an id the
    // entry reads "photos A", without one just "photos".
    log.push(sessionId ? `${name} ${sessionId}` : name);
    if (failing?.has(name)) throw new Error(name);
  };
  const features: SessionFeatures = {
    transitionMealNotificationSession: duty('notifications'),
    endings: { flow: duty('flow'), route: duty('route') },
    purges: { photos: duty('photos') },
    prepareLoggedMealPhotoSession: ({ sessionId }) => duty('prepare')(sessionId),
  };
  // Unused entries are never collected, so when one disappears it was cleared.
  const queries = new QueryClient({ defaultOptions: { queries: { gcTime: Number.POSITIVE_INFINITY } } });
  // A marker for data of an earlier session: still there means the cache was kept, undefined means
  // it was cleared.
  queries.setQueryData(['left'], 'behind');
  const adapter = fakeAdapter(storedSession ? { refreshToken: 'stored', sessionId: storedSession } : null);
  const trainee = createTraineeSession(adapter, queries, features);
  trainee.start();
  await settled();
  return { log, queries, trainee, session: trainee.getSession };
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // Echoes the id it is given, so a refresh continues the same session, whereas each verified code
  // below yields session B.
  mockAuth.refresh.mockImplementation(async ({ sessionId }) => signedIn(sessionId));
  mockAuth.verify.mockImplementation(async () => signedIn('B'));
  mockAuth.logout.mockImplementation(async () => ({ ok: true }));
});

test('a first launch removes whatever any session left', async () => {
  const { log, queries, session } = await launch();
  expect(session().state.status).toBe('anonymous');
  // No entry has an id: no session came before, so the clean-up target is taken from the
  // controller instead.
  expect(log).toEqual(['notifications', 'flow', 'route', 'photos']);
  expect(queries.getQueryData(['left'])).toBeUndefined();
});

test('a restored session keeps what it has, and so does a refreshed one', async () => {
  const { log, queries, session } = await launch({ storedSession: 'A' });
  await session().retryRestore();
  expect(session()).toMatchObject({ sessionId: 'A', state: { accessToken: 'access-A' } });
  // One entry each despite two refreshes: the second brings the same session id, so neither duty
  // is called again.
  expect(log).toEqual(['notifications A', 'prepare A']);
  expect(queries.getQueryData(['left'])).toBe('behind');
});

test.each([
  ['the trainee', () => jest.mocked(onAppReturn).mock.calls[0]?.[0]()],
  [
    'the connection',
    () => {
      // Going offline first is needed, because the manager tells its listeners only when the value
      // changes.
      onlineManager.setOnline(false);
      onlineManager.setOnline(true);
    },
  ],
])('an offline launch touches nothing, and signs in when %s comes back', async (_, comeBack) => {
  // Fails just once, so the launch ends in restore-unavailable and the next try succeeds.
  mockAuth.refresh.mockRejectedValueOnce(failure('busy', 'TOO_MANY_REQUESTS', 429));
  const { log, queries, session } = await launch({ storedSession: 'A' });
  expect(session().state.status).toBe('restore-unavailable');
  expect(log).toEqual([]);
  expect(queries.getQueryData(['left'])).toBe('behind');

  comeBack();
  await settled();
  expect(session().sessionId).toBe('A');
  // The session is restored by now, so this return must not refresh again: the two calls are the
  // failed one and the successful one.
  comeBack();
  expect(mockAuth.refresh).toHaveBeenCalledTimes(2);
});

test('signing out removes what the trainee left, and the next one begins afresh', async () => {
  const { log, queries, session } = await launch({ storedSession: 'A' });
  // Both are kept from before the sign-out. The check compares with the controller's present
  // generation, so even this old copy notices the change.
  const { sessionGeneration, isSessionCurrent } = session();
  log.length = 0;
  await session().logout();
  expect(log).toEqual(['notifications', 'flow A', 'route A', 'photos A']);
  expect(queries.getQueryData(['left'])).toBeUndefined();
  expect(isSessionCurrent(sessionGeneration)).toBe(false);

  log.length = 0;
  // Stands for a late write after the sign-out had cleared the cache; the next sign-in has to
  // clear it once more.
  queries.setQueryData(['late'], 'of the last trainee');
  await session().verifyCode(PHONE, '123456');
  expect(log).toEqual(['notifications B', 'prepare B']);
  expect(queries.getQueryData(['late'])).toBeUndefined();
});

test('a session that another one replaces is cleaned up after', async () => {
  const { log, session } = await launch({ storedSession: 'A' });
  log.length = 0;
  await session().verifyCode(PHONE, '123456');
  // Without a sign-out in between, A's endings and purges run as part of B's sign-in, and B's
  // photos are prepared last.
  expect(log).toEqual(['notifications B', 'flow A', 'route A', 'photos A', 'prepare B']);
});

test('a failed clean-up fails its sign-out, stops no other, and is made good by the next', async () => {
  const failing = new Set(['photos']);
  const { log, session } = await launch({ storedSession: 'A', failing });
  await expect(session().logout()).rejects.toThrow('photos');
  expect(log).toContain('route A');

  await session().verifyCode(PHONE, '123456');
  // The photo duty still fails, so signing out of B is refused as well.
  await expect(session().logout()).rejects.toThrow('photos');

  // The duties hold this same set, so emptying it lets them succeed from here on.
  failing.clear();
  log.length = 0;
  await session().verifyCode(PHONE, '123456');
  await session().logout();
  // The purge for A failed at its own sign-out, yet it is owed until it succeeds, and so it runs
  // along with B's.
  expect(log).toEqual(expect.arrayContaining(['photos A', 'photos B']));
});

test('a sign-out that the service missed still cleans up, and says so', async () => {
  const { log, session } = await launch({ storedSession: 'A' });
  mockAuth.logout.mockRejectedValue(failure('away', 'UNAVAILABLE', 503));
  await expect(session().logout()).rejects.toThrow('away');
  expect(log).toContain('photos A');
  const signOuts = jest.mocked(analytics.track).mock.calls.filter(([name]) => name === 'signed_out');
  // Exactly one event although the call failed, since it is tracked before the sign-out begins.
  expect(signOuts).toEqual([['signed_out', { reason: 'user' }]]);
});

test('typed codes are counted anew for each code asked for', async () => {
  const { session } = await launch();
  mockAuth.verify.mockRejectedValueOnce(failure('wrong', 'INVALID_OTP', 401));
  await session().requestCode(PHONE);
  await session()
    .verifyCode(PHONE, '111111')
    .catch(() => {});
  await session().verifyCode(PHONE, '123456');
  await session().requestCode(PHONE);
  await session().verifyCode(PHONE, '123456');
  // Events without an attempt turn into an empty array, which flatMap drops. A successful try
  // therefore adds one number, and a refused one adds two: its submission and its failure.
  const attempts = jest.mocked(analytics.track).mock.calls.flatMap(([, props]) => props?.attempt ?? []);
  // Asked, refused; asked again; asked after a new code.
  expect(attempts).toEqual([1, 1, 2, 1]);
});
