import { QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useSyncExternalStore } from 'react';
import { createTraineeQueryClient } from '@/session/query/queryClient';
import { type Session, SessionContext } from '@/session/useSession';

const queryClient = createTraineeQueryClient();
afterEach(() => queryClient.clear());

type Store = { subscribe: (listener: () => void) => () => void; get: () => Session };

function FakeSession({ store, children }: { store: Store; children: ReactNode }) {
  const session = useSyncExternalStore(store.subscribe, store.get);
  return (
    <QueryClientProvider client={queryClient}>
      <SessionContext value={session}>{children}</SessionContext>
    </QueryClientProvider>
  );
}

/** For tests: a trainee whose API is whatever the test answers. A verified code signs in. */
export function fakeTrainee(api: object, status: Session['state']['status'] = 'authenticated') {
  const listeners = new Set<() => void>();
  const enter = (next: Session['state']['status']) => {
    session = { ...session, state: { status: next } } as Session;
    for (const listener of listeners) listener();
  };
  const actions = {
    requestCode: jest.fn(async (_phone: string) => {}),
    verifyCode: jest.fn(async (_phone: string, _code: string) => enter('authenticated')),
    logout: jest.fn(async () => enter('anonymous')),
    leaveSignIn: jest.fn(async () => enter('anonymous')),
  };
  let session = {
    ...actions,
    api,
    state: { status },
    sessionGeneration: 0,
    isSessionCurrent: () => true,
  } as unknown as Session;

  const store: Store = {
    get: () => session,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <FakeSession store={store}>{children}</FakeSession>
  );
  return { ...actions, enter, queryClient, wrapper };
}
