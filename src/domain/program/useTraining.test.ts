/*
 * Runs `useTraining` inside a test app to check what it keeps when a day begins offline and what
 * it reads again on focus. Both tests let the first reads finish, then change the network, the
 * clock or the focus, and look at the hook's result or at the query cache.
 */
import { focusManager, type QueryKey } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { shiftLocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { useTraining } from './useTraining';

const DAY_MS = 24 * 3_600_000;

test('a day that begins without a connection keeps the programme, marked as old, and its own sessions', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result: before } = await renderHook(() => useTraining(), { wrapper });
  await waitFor(() => expect(before.current.data?.program).toBeTruthy());
  const { localDate, program, todayTraining } = before.current.data ?? {};

  spoil({ effect: { kind: 'drop' } });
  // Seven whole days end on the same weekday, which is why `todayTraining` can be compared
  // unchanged below while `localDate` moves by 7.
  turnClock(7 * DAY_MS);
  try {
    const { result } = await renderHook(() => useTraining(), { wrapper });
    // True only when a read has failed while older data is still held, so this waits for the
    // dropped request.
    await waitFor(() => expect(result.current.isRefetchError).toBe(true));
    expect(result.current.data?.program?.id).toBe(program?.id);
    expect(result.current.data?.localDate).toBe(shiftLocalDate(localDate ?? '', 7));
    expect(result.current.data?.todayTraining).toEqual(todayTraining);
  } finally {
    turnClock(-7 * DAY_MS);
  }
});

test('coming back to the app reads today’s training again, and no past week', async () => {
  const { wrapper, queryClient } = await openApp(traineeWith('trained'));
  await renderHook(() => [useTraining(), useTraining('2020-01-01')], { wrapper });
  // Keys match by prefix, so the two-number results below also prove that each key finds just one
  // mounted query.
  const readsOf = (queryKey: QueryKey) =>
    queryClient
      .getQueryCache()
      .findAll({ queryKey, type: 'active' })
      .map(({ state }) => state.dataUpdateCount);
  const reads = () => [queryKeys.training(), queryKeys.training('2020-01-01')].flatMap(readsOf);
  await waitFor(() => expect(reads()).toEqual([1, 1]));
  await act(() => {
    // Focus has to be lost first, so that gaining it is a change that the queries hear of.
    focusManager.setFocused(false);
    focusManager.setFocused(true);
  });
  await waitFor(() => expect(reads()).toEqual([2, 1]));
  expect(queryClient.isFetching()).toBe(0);
});
