import AsyncStorage from '@react-native-async-storage/async-storage';
import { QueryClientProvider } from '@tanstack/react-query';
import { cleanup } from '@testing-library/react-native';
import { type ReactNode, useSyncExternalStore } from 'react';
import { UntoldRefusals } from '@/app/inside/untoldRefusals';
import { accountScope, accountScopeOf } from '@/session/accountScope';
import { deviceRecord } from '@/session/deviceRecords';
import { createTraineeQueryClient } from '@/session/query/queryClient';
import { bootstrapQuery } from '@/session/query/useBootstrap';
import { publishSession } from '@/session/sessionScope';
import { createTraineeSession } from '@/session/traineeSession';
import { type Session, SessionContext } from '@/session/useSession';
import { callProcedure } from '../../service/calls';
import { type Switch, switches } from '../../service/switches';
import type { Trainee } from '../../service/trainee';
import { openSession } from '../../service/trainees';
import { forgetAppTimers } from './clock';
import { fakeAdapter } from './fakeAdapter';
import { FakePhone } from './fakePhone';
import { connectNetwork } from './network';
import { pass } from './pass';

// A phone with the app, whose calls are answered by the local service in the same process.

export { traineeWith } from '../../service/traineeWith';

export const CODE = process.env.TEST_PHONE_CODE ?? '';

let lastNumber = 0;
/** A number that nobody has signed in with, as it is typed. */
export const unknownPhone = () => `0500000001+${++lastNumber}`;

/** Spoils the next calls, as `service/switches.ts` can: all of them, or those of one procedure. */
export const spoil = (next: Partial<Switch> & Pick<Switch, 'effect'>) =>
  switches.arm({ procedure: '*', ...next });
export const mend = () => switches.clear();

export type OpenedApp = Awaited<ReturnType<typeof openApp>>;
const running = new Set<{ kill: () => Promise<void> }>();
/** Where their calls go. What was under way when an app was killed finds its own gone. */
const reachable = new Set<string>();

/**
 * The app as it stands once its start is over: the trainee is signed in and known, or nobody is. Give `wrapper` to
 * `render` and `renderHook`.
 */
export async function openApp(trainee?: Trainee) {
  const session = trainee && openSession(trainee);
  return launch(session ? { sessionId: session.id, refreshToken: session.refreshToken } : null);
}

let launches = 0;
async function launch(credentials: Parameters<typeof fakeAdapter>[0]) {
  const origin = `https://launch-${++launches}.test`;
  const adapter = Object.assign(fakeAdapter(credentials), { rpcUrl: `${origin}/rpc` });
  const queryClient = createTraineeQueryClient();
  const session = createTraineeSession(adapter, queryClient, {});
  const stop = session.start();
  reachable.add(origin);

  let seen: { session: Session; alive: Session } | undefined;
  /** What outlives screens learns from it that the app is dead, and leaves the next one alone. */
  function currentSession(): Session {
    const now = session.getSession();
    if (seen?.session !== now) {
      const isSessionCurrent = (generation: number) =>
        reachable.has(origin) && now.isSessionCurrent(generation);
      seen = { session: now, alive: { ...now, isSessionCurrent } };
    }
    return seen.alive;
  }

  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>
      <SessionContext value={useSyncExternalStore(session.subscribe, currentSession)}>
        <UntoldRefusals />
        <FakePhone>{children}</FakePhone>
      </SessionContext>
    </QueryClientProvider>
  );

  /** Ends the app at once: what it has under way neither leaves the phone any more nor hears an answer. */
  async function kill() {
    reachable.delete(origin);
    running.delete(app);
    stop();
    await cleanup();
    queryClient.clear();
    publishSession(null);
    // For a moment the device's records are nobody's: whoever holds one in memory reads it anew after that.
    deviceRecord('todaysChanges').owner.set(null);
    jest.requireMock('@/platform/sharedState').forgetMemory();
    forgetAppTimers();
  }

  /** Waits until the trainee is known; without a line that takes another try, once there is one. */
  async function arrive() {
    const { state, retryRestore } = session.getSession();
    if (state.status === 'restore-unavailable') await retryRestore();
    while (session.getSession().state.status === 'restoring') await pass(10);
    const now = session.getSession();
    if (now.state.status !== 'authenticated') return;
    const { verifiedPhone } = await queryClient.fetchQuery(bootstrapQuery(now.api));
    accountScope.set(await accountScopeOf(verifiedPhone));
  }

  const app = {
    wrapper,
    queryClient,
    arrive,
    /** The session as screens have it. */
    session: currentSession,
    kill,
    /** Kills the app and opens it again, with what the phone has stored. */
    async restart() {
      await kill();
      return launch(adapter.stored);
    },
  };
  running.add(app);

  await arrive();
  return app;
}

/** An answer that is still written ends with the call that waits for it, as on a phone. */
function cutOff(answer: Response, signal: AbortSignal | null | undefined, isAlive: () => boolean): Response {
  if (!answer.headers.get('content-type')?.startsWith('text/event-stream')) return answer;
  const reader = answer.body?.getReader();
  const body = new ReadableStream({
    start(listener) {
      signal?.addEventListener('abort', () => {
        listener.error(signal.reason);
        reader?.cancel();
      });
    },
    async pull(listener) {
      const piece = await reader?.read();
      if (signal?.aborted) return;
      if (!isAlive()) await new Promise(() => {});
      if (!piece || piece.done) listener.close();
      else listener.enqueue(piece.value);
    },
    cancel: () => reader?.cancel(),
  });
  return new Response(body, { status: answer.status, headers: answer.headers });
}

connectNetwork((request, init) => {
  const { origin } = new URL(typeof request === 'string' ? request : request.url);
  const { signal } = init ?? {};
  return new Promise((resolve, reject) => {
    const unlessKilled =
      <Outcome,>(settle: (outcome: Outcome) => void) =>
      (outcome: Outcome) =>
        reachable.has(origin) && settle(outcome);
    if (!reachable.has(origin)) return;
    signal?.addEventListener('abort', () => unlessKilled(reject)(new Error('Aborted')));
    const call = new Request(request, { ...init, signal: undefined });
    callProcedure(call).then(
      unlessKilled((answer) => {
        if (answer) resolve(cutOff(answer, signal, () => reachable.has(origin)));
        else reject(new Error('Connection lost'));
      }),
      unlessKilled(reject),
    );
  });
});

afterEach(async () => {
  mend();
  for (const app of [...running]) await app.kill();
  await AsyncStorage.clear();
});
