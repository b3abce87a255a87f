/*
 * Lifts a row by a faked pan, then unmounts the list to see that its owner is told that the drag
 * is over.
 */
import { act, render } from '@testing-library/react-native';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { FakePhone } from '@/testing/fakePhone';
import { DragList } from './dragList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a list that goes while a row is lifted holds the page up no longer', async () => {
  // Nothing has a place on a page here, and each look for one is told.
  jest.spyOn(console, 'warn').mockImplementation();
  const onDragChange = jest.fn();
  const items = ['first', 'second'].map((key) => ({ key, row: null }));
  const { unmount } = await render(
    <DragList editing items={items} onMove={jest.fn()} onDragChange={onDragChange} />,
    { wrapper: FakePhone },
  );
  await act(() =>
    fireGestureHandler(getByGestureTestId('drag-row'), [{ translationY: 0 }, { translationY: -9 }]),
  );
  // Long enough for the lift to be told, too short for the row to settle, so no drop has come.
  await act(async () => jest.advanceTimersByTime(20));
  expect(onDragChange.mock.calls).toEqual([[true]]);
  await unmount();
  // This false comes from the list's cleanup on unmount.
  expect(onDragChange.mock.calls).toEqual([[true], [false]]);
});
