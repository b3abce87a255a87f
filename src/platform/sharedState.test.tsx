import { act, render, screen } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Text } from 'react-native';
import { createSharedState, OutOfView, useFollowedState } from './sharedState';

test('a page out of view isn’t drawn at changes, and has caught up before one sees it', async () => {
  const sets = createSharedState(0);
  const drawn: number[] = [];
  const shown: string[] = [];
  function Page() {
    const count = useFollowedState(sets);
    drawn.push(count);
    return <Text>{`${count}`}</Text>;
  }
  /** What stands there by the time of the frame. */
  function Frame({ isUnseen }: { isUnseen: boolean }) {
    useLayoutEffect(() => {
      queueMicrotask(() => shown.push(screen.getByText(/\d/).props.children));
    }, [isUnseen]);
    return (
      <OutOfView value={isUnseen}>
        <Page />
      </OutOfView>
    );
  }
  const { rerender } = await render(<Frame isUnseen />);
  drawn.length = 0;
  await act(async () => sets.set(1));
  await act(async () => sets.set(2));
  expect(drawn).toEqual([]);

  await rerender(<Frame isUnseen={false} />);
  expect(shown.at(-1)).toBe('2');
  await act(async () => sets.set(3));
  expect(drawn.at(-1)).toBe(3);
});
