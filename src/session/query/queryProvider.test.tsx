/*
 * Draws two queries under the real provider and counts how often they are read as the app and the
 * connection come and go. The platform modules are mocked so that the test can call the listeners
 * that the provider registers, and kept queries are switched off so that both entries start empty.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { onAppStateChange } from '@/platform/appState';
import { onConnectivityChange } from '@/platform/connectivity';
import { TraineeQueryClientProvider } from './queryProvider';

jest.mock('./keptQueries', () => ({ useKeptQueries: jest.fn() }));
jest.mock('@/platform/connectivity', () => ({ onConnectivityChange: jest.fn(() => jest.fn()) }));
jest.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppStateChange: jest.fn(() => jest.fn()),
}));

test('a screen reads even fresh data again when the app returns, and stale data when the connection does', async () => {
  const read = jest.fn(async () => 'data');
  const { result } = await renderHook(
    () => ({
      client: useQueryClient(),
      fresh: useQuery({ queryKey: ['fresh'], queryFn: read }),
      stale: useQuery({ queryKey: ['stale'], queryFn: read, staleTime: 0 }),
    }),
    { wrapper: TraineeQueryClientProvider },
  );
  // Both listeners come from the provider's effect, so they can be picked up only after the first
  // drawing.
  const goesTo = jest.mocked(onAppStateChange).mock.lastCall?.[0];
  const isConnected = jest.mocked(onConnectivityChange).mock.lastCall?.[0];
  await waitFor(() => expect(result.current.stale.data).toBe('data'));
  expect(read).toHaveBeenCalledTimes(2);

  // The focus manager tells of changes only, so the app has to leave before its return counts.
  // Both queries are then read whatever their age: 2 + 2 = 4.
  await act(() => goesTo?.('background'));
  await act(() => goesTo?.('active'));
  expect(read).toHaveBeenCalledTimes(4);

  await act(() => isConnected?.(false));
  await act(() => isConnected?.(true));
  // A returning connection refreshes stale entries only. The fresh one is within its 30 seconds,
  // so a single read is added: 4 + 1 = 5.
  expect(read).toHaveBeenCalledTimes(5);
  result.current.client.clear();
});
