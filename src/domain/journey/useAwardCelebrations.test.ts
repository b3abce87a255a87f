/*
 * Runs the celebration hook in an opened app, for a sample trainee whose requests can be made to
 * get lost or fail. The tests follow awards from the first read through dismissal to the
 * acknowledgement: none may come twice, none that is over may flash up, and a failed read must end
 * the waiting.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryKeys } from '@/session/query/queryKeys';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useAwardCelebrations } from './useAwardCelebrations';
import { useJourney } from './useJourney';

test('awards are celebrated one after the other, and once, wherever the next celebration begins', async () => {
  const trainee = traineeWith('trainedLong', 'awardsUnseen');
  const app = await openApp(trainee);
  const celebrate = () => renderHook(() => useAwardCelebrations(true), { wrapper: app.wrapper });
  // One acknowledgement gets lost, so the service hears of every award only if it is sent again.
  spoil({ procedure: 'journey.acknowledgeAward', effect: { kind: 'drop' }, times: 1 });

  const { result, unmount } = await celebrate();
  // Nothing has been read yet, and the hook must already hold the screen back.
  expect(result.current.draining).toBe(true);
  await waitFor(() => expect(result.current.current).not.toBeNull());
  const celebrated: string[] = [];
  while (result.current.current) {
    celebrated.push(result.current.current.key);
    await act(() => result.current.dismiss());
  }
  expect(new Set(celebrated).size).toBe(celebrated.length);
  await waitFor(() => expect(result.current.draining).toBe(false));
  await unmount();

  // A page reads the journey while the service hasn't heard of it all.
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.journey }));
  // The keys dismissed before live in the session and not in the hook, so they outlast the
  // unmounting.
  const next = await celebrate();
  expect(next.result.current.current).toBeNull();
  await waitFor(() => expect(new Set(trainee.seenAwards)).toEqual(new Set(celebrated)), {
    timeout: 4000,
  });
});

test('what another phone has celebrated since the journey was last read is over', async () => {
  const trainee = traineeWith('trainedLong', 'awardsUnseen');
  const app = await openApp(trainee);
  const { result: journey } = await renderHook(() => useJourney(), { wrapper: app.wrapper });
  await waitFor(() => expect(journey.current.data?.awards.some(({ unseen }) => unseen)).toBe(true));
  trainee.seenAwards = journey.current.data?.awards.map(({ key }) => key) ?? [];
  // The failed refetch leaves the old journey in the cache, where the awards still count as
  // unseen.
  spoil({ procedure: 'journey.get', effect: { kind: 'fail', status: 500, code: 'BROKEN' } });
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.journey }));
  mend();

  const shown: unknown[] = [];
  const look = () => {
    const celebrations = useAwardCelebrations(true);
    // Every render is noted, since a stale award shown for a single one would be gone before the
    // wait below ends.
    shown.push(celebrations.current);
    return celebrations;
  };
  const { result } = await renderHook(look, { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.draining).toBe(false));
  expect(shown.filter(Boolean)).toEqual([]);
});

test('a journey that can’t be read keeps nobody waiting', async () => {
  const app = await openApp(traineeWith('joined'));
  spoil({ procedure: 'journey.get', effect: { kind: 'fail', status: 500, code: 'BROKEN' } });
  const { result } = await renderHook(() => useAwardCelebrations(true), { wrapper: app.wrapper });
  // A failed fetch counts as fetched after mount too, which is what ends draining.
  await waitFor(() => expect(result.current).toMatchObject({ draining: false, current: null }));
});
