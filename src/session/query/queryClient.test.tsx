/*
 * Drives the client from createTraineeQueryClient with a mounted query and watches three things:
 * reads without a connection, the end of a session, and safety holds that have the bootstrap
 * record read again. Each test gets a new client in the shared variable, which the wrapper in
 * `observe` picks up when it renders.
 */
import { onlineManager, type QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { clearServerState, createTraineeQueryClient } from './queryClient';
import { queryKeys } from './queryKeys';

const heldBack = { code: 'SAFETY_HOLD' };
const refuse = () => Promise.reject(heldBack);
let client: QueryClient;

/**
 * `enabled` is a prop, so a test can switch the query off while its screen stays mounted.
 */
async function observe<T>(queryKey: readonly unknown[], read: () => Promise<T>) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const view = await renderHook(
    ({ enabled }: { enabled: boolean }) => useQuery({ queryKey, queryFn: read, enabled }),
    {
      wrapper,
      initialProps: { enabled: true },
    },
  );
  return view;
}

beforeEach(() => {
  client = createTraineeQueryClient();
});

afterEach(() => {
  client.clear();
  // The online state belongs to the whole module, not to the client, and would otherwise stay off
  // for the next test.
  onlineManager.setOnline(true);
});

test('without a connection a read fails instead of waiting in silence', async () => {
  // By TanStack Query's default an offline read would pause and stay pending, never reaching
  // 'error'.
  onlineManager.setOnline(false);
  const { result } = await observe(['trainee', 'x'], () => Promise.reject({ code: 'NOPE' }));
  await waitFor(() => expect(result.current.status).toBe('error'));
});

test('when a session ends, its data leaves the screens that show it', async () => {
  const { result, rerender } = await observe(['trainee', 'x'], async () => 'of the old trainee');
  await waitFor(() => expect(result.current.data).toBeDefined());
  // Switched off first, so that the mounted query can't fetch the same text again and hide that it
  // was cleared.
  await rerender({ enabled: false });
  await act(() => clearServerState(client));
  await waitFor(() => expect(result.current.data).toBeUndefined());
  expect(client.getQueryCache().find({ queryKey: ['trainee', 'x'] })?.state.data).toBeUndefined();
});

test('a burst of safety holds asks for the bootstrap record once, and not at all when it says so already', async () => {
  // The first reading says there is no hold, each later one that there is.
  const read = jest.fn().mockResolvedValueOnce({ safetyHeld: false }).mockResolvedValue({ safetyHeld: true });
  const { result } = await observe(queryKeys.bootstrap, read);
  await waitFor(() => expect(result.current.data).toEqual({ safetyHeld: false }));
  const fail = (id: number) =>
    client.fetchQuery({ queryKey: ['trainee', id], queryFn: refuse }).catch(() => {});
  await act(() => Promise.all([1, 2, 3].map(fail)));
  await waitFor(() => expect(result.current.data).toEqual({ safetyHeld: true }));
  await act(() => fail(4));
  // One first reading and one for the three holds together. The fourth adds none, as the record
  // told of the hold by then.
  expect(read).toHaveBeenCalledTimes(2);
});

test('a safety hold during the first read of the bootstrap record has it read again', async () => {
  // Holds the resolver of the latest reading, so the test decides when each one is answered.
  let answer = (_: { safetyHeld: boolean }) => {};
  const read = jest.fn(() => new Promise<{ safetyHeld: boolean }>((resolve) => (answer = resolve)));
  const { result } = await observe(queryKeys.bootstrap, read);
  await act(() => client.fetchQuery({ queryKey: ['trainee', 1], queryFn: refuse }).catch(() => {}));
  // The hold came while the first reading was open, so a second isn't begun yet. It follows once
  // the first has answered, with a record that doesn't know of the hold.
  expect(read).toHaveBeenCalledTimes(1);
  await act(() => answer({ safetyHeld: false }));
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2));
  await act(() => answer({ safetyHeld: true }));
  await waitFor(() => expect(result.current.data).toEqual({ safetyHeld: true }));
});
