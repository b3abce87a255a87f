/*
 * Plays a whole pan on the pull area and counts the refreshes it causes.
 */
import { act, render } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { BottomPull } from './bottomPull';

/** A finger that goes up by so many points, on a list whose end lies so far below. */
async function pull(points: number, toEnd: number) {
  const onPull = jest.fn();
  // Stays the same during the pan, as if the list itself didn't move.
  const left = { current: toEnd };
  await render(
    <BottomPull toEnd={left} onPull={onPull}>
      {null}
    </BottomPull>,
    { wrapper: GestureHandlerRootView },
  );
  const moves = Array.from({ length: points + 1 }, (_, moved) => ({ translationY: -moved }));
  await act(() => fireGestureHandler(getByGestureTestId('bottom-pull'), moves));
  return onPull.mock.calls.length;
}

// One point below the threshold of 64, exactly on it, and a long pull that never reaches the end
// of the list.
test.each([
  [63, 0, 0],
  [64, 0, 1],
  [200, 500, 0],
])('%s points with %s left to scroll refresh %s times', async (points, toEnd, times) => {
  expect(await pull(points, toEnd)).toBe(times);
});
