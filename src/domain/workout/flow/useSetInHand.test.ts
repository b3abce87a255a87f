/*
 * Delays the sets of last time and checks which rows take their values. The cursor stays at the
 * first working set, so the first row is the one in hand and the second is still ahead.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { cursorOnto } from '../focus/cursor';
import { useFocusTrack } from '../focus/useFocusTrack';
import { useSessionContext } from './useSessionContext';
import { useSetInHand } from './useSetInHand';

const AT_FIRST_SET = { ...cursorOnto(undefined, 0), station: 0 };

// `useSetInHand` keeps a set's values once it was seen for 2000 ms. An answer after 300 ms changes
// both rows, one after 6000 ms only the second, unless the first was covered.
test.each([
  ['at once', 300, false, ['last time', 'last time']],
  ['late, in the middle of the first set', 6000, false, ['as planned', 'last time']],
  ['late, before the warm-up is over', 6000, true, ['last time', 'last time']],
])('last time’s sets that come %s', async (_, ms, covered, expected) => {
  const trainee = traineeWith('trained');
  // Fewer than planned: the loads are the same.
  for (const { sets } of trainee.workouts.flatMap(({ session }) => session.exercises))
    for (const set of sets) set.reps = 11;
  const { wrapper } = await openApp(trainee);
  spoil({ procedure: 'workoutSession.priorSets', effect: { kind: 'delay', ms } });
  const { result } = await renderHook(
    () => {
      const { flow } = useSessionContext('0', '0');
      const track = useFocusTrack(flow.view);
      useSetInHand(track, AT_FIRST_SET, flow.logging, covered);
      return track[0]?.members[0]?.rows ?? [];
    },
    { wrapper },
  );
  await waitFor(() => expect(result.current.length).toBeGreaterThan(1));
  // Noted before the late answer, as the measure for what changes.
  const planned = result.current.map(({ reps, loadKg }) => `${loadKg} × ${reps}`);
  // Longer than the longest delay of 6000 ms.
  await pass(10_000);
  const shown = result.current.map(({ reps, loadKg }) => `${loadKg} × ${reps}`);
  expect(shown.slice(0, 2).map((one, at) => (one === planned[at] ? 'as planned' : 'last time'))).toEqual(
    expected,
  );
});
