/*
 * Sets a shared state around a page that goes from out of view to in view, and counts its renders
 * through `drawn`.
 */
import { act, render, screen } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Text } from 'react-native';
import { createSharedState, OutOfView, useFollowedState } from './sharedState';

const sets = createSharedState(0);
const drawn = jest.fn();

function Page() {
  const count = useFollowedState(sets);
  // Without a dependency list the effect runs after every committed render.
  useLayoutEffect(() => drawn(count));
  return <Text>{count}</Text>;
}

const page = (isUnseen: boolean) => (
  <OutOfView value={isUnseen}>
    <Page />
  </OutOfView>
);

test('a page out of view isn’t drawn at changes, and catches up when it is seen', async () => {
  const { rerender } = await render(page(true));
  // The first render draws 0 even out of view, and must not count.
  drawn.mockClear();
  await act(async () => sets.set(1));
  await act(async () => sets.set(2));
  expect(drawn).not.toHaveBeenCalled();

  await rerender(page(false));
  // 2 comes from the fresh read on coming into view, 3 from the subscription made then.
  expect(screen.getByText('2')).toBeOnTheScreen();
  await act(async () => sets.set(3));
  expect(screen.getByText('3')).toBeOnTheScreen();
});
