/*
 * Draws two readers of the bootstrap record over one cache, one that may ask for it and one that
 * only observes, and checks that a call needs both a signed-in session and a reader who asks.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { type Session, SessionContext } from '@/session/useSession';
import { createTraineeQueryClient } from './queryClient';
import { useBootstrap } from './useBootstrap';

const client = createTraineeQueryClient();
afterEach(() => client.clear());

test('the record is read only for a signed-in trainee, and only by those who ask for it', async () => {
  const bootstrap = jest.fn(async () => ({ displayName: 'נועה' }));
  // The wrapper reads this variable at each drawing, so a new status takes effect with the next
  // rerender.
  let status = 'anonymous';
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>
      <SessionContext value={{ api: { bootstrap }, state: { status } } as unknown as Session}>
        {children}
      </SessionContext>
    </QueryClientProvider>
  );
  const { result, rerender } = await renderHook(
    ({ asks }: { asks: boolean }) => [
      useBootstrap(asks).data?.displayName,
      useBootstrap(false).data?.displayName,
    ],
    { wrapper, initialProps: { asks: true } },
  );
  // The first reader asks, but the session is anonymous, so its query stays disabled.
  expect(bootstrap).not.toHaveBeenCalled();

  status = 'authenticated';
  await rerender({ asks: false });
  // Now the session would allow it, but neither reader asks.
  expect(bootstrap).not.toHaveBeenCalled();
  await rerender({ asks: true });
  // Both readers share a key, so what the first one fetches also reaches the one that never
  // fetches.
  await waitFor(() => expect(result.current).toEqual(['נועה', 'נועה']));
});
