/*
 * Runs the hook on places from a sample track, with a logging that merely records drafts. The
 * tests cover what closing may write and when the choosing ends by itself.
 */
import { act, renderHook } from '@testing-library/react-native';
import { sampleTrack } from '@/testing/sampleTrack';
import { placeOf } from '../model/stageActions';
import { figureOf } from './figures';
import { useValueEditing } from './useValueEditing';

const setDraft = jest.fn();
const logging = { setDraft, discardDraft: jest.fn() } as never;

const placeAt = (round: number) => {
  const place = placeOf(sampleTrack({}), { station: 0, lane: 'working', round, member: 0, phase: 'set' });
  if (!place) throw new Error('no place');
  return place;
};

test('no weight at all can be chosen where the plan names one', async () => {
  const place = placeAt(0);
  // A typed weight of 0 beside a target of 50: closing takes the target over only where the value
  // is null, so this 0 has to survive.
  if (place.row) place.row = { ...place.row, loadKg: 0, targetLoadKg: 50 };
  const { result } = await renderHook(() => useValueEditing(place, logging));
  await act(() => result.current.open('load', place));
  await act(() => result.current.editing?.onClose());
  expect(setDraft).not.toHaveBeenCalled();
  expect(figureOf('load', place.row).value).toBe(0);
});

test('choosing a value ends with its set, also when that comes back', async () => {
  const first = placeAt(0);
  const { result, rerender } = await renderHook((place: typeof first) => useValueEditing(place, logging), {
    initialProps: first,
  });
  await act(() => result.current.open('reps', first));
  expect(result.current.editing?.field).toBe('reps');
  // The next round has a row with another key, so the opening is dropped during this render.
  // Coming back to the first place finds nothing left to resume.
  await rerender(placeAt(1));
  await rerender(first);
  expect(result.current.editing).toBeNull();
});
