/*
 * Drags the slider while its calls to the JS thread are held back, so that each test decides when
 * the owner hears of a step. The thumb's place is read from a shared value, the answer from the
 * owner's state.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { makeMutable } from 'react-native-reanimated';
import { takeWaiting } from '@/testing/busyThread';
import { FakePhone } from '@/testing/fakePhone';
import { EffortSlider } from './effortSlider';

jest.mock('react-native-worklets', () => jest.requireActual('@/testing/busyThread').busyWorklets());

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const rest = () => act(async () => jest.advanceTimersByTime(1000));

/**
 * Shared by the tests: each new slider first settles it at step 3, which is 0.5.
 */
const travel = makeMutable(0);
let chosen: number | null;

function Question({ glides }: { glides: boolean }) {
  const [value, setValue] = useState<number | null>(3);
  chosen = value;
  return <EffortSlider label="מאמץ" value={value} onChange={setValue} travel={travel} glides={glides} />;
}

/** Asks with step 3 chosen, on a track on which each step takes 75 points. */
async function ask(glides = false) {
  await render(<Question glides={glides} />, { wrapper: FakePhone });
  const [track] = screen.getByTestId('effort-slider').children;
  if (!track || typeof track === 'string') throw new Error('the slider has no track');
  await fireEvent(track, 'layout', { nativeEvent: { layout: { width: 300 } } });
  await rest();
}

const drag = (...way: number[]) => dragAt(0, ...way);
/** Lifts at that speed. */
const dragAt = (velocityX: number, ...way: number[]) =>
  act(() =>
    fireGestureHandler(
      getByGestureTestId('effort-drag'),
      way.map((x) => ({ x, velocityX })),
    ),
  );

// At 110 the place is 3.53, step 4; at 115 it is 3.47, step 3. The second call has to be compared
// with the 4 told before it, not with the 3 still drawn, or the answer would stay 4.
test('a finger that trembles between two steps leaves the one on which the thumb stands', async () => {
  await ask();
  await drag(110, 110, 115);
  // Both come before the first is drawn.
  await act(async () => {
    for (const take of takeWaiting()) take();
  });
  expect(chosen).toBe(3);
});

// Steps 2 to 5 are drawn one by one after the finger has gone, and none may pull the thumb back
// from 1.
test('a thumb that was dragged quickly stays where it was left while its steps are taken in', async () => {
  await ask();
  await drag(225, 225, 150, 75, 0);
  await rest();
  for (const take of takeWaiting()) {
    await act(async () => take());
    await rest();
    expect(travel.get()).toBe(1);
  }
  expect(chosen).toBe(5);
});

test('a key moves the thumb', async () => {
  await ask();
  await fireEvent(screen.getByTestId('effort-slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  await rest();
  expect(travel.get()).toBe(0.75);
});

// Let go at 50, the thumb is at 4.33, and its capped speed and lean bring it to 4.84, step 5. At
// 81 it is at 3.92; the speed against its last direction counts as 0, where it would otherwise
// give 3.41, step 3.
test.each([
  ['runs on in its direction', -500, 5],
  ["doesn't turn back when it stopped before it was let go", 500, 4],
])('a thumb that glides %s', async (_, velocityX, step) => {
  await ask(true);
  await dragAt(velocityX, 150, 124, 96, velocityX < 0 ? 50 : 81);
  await act(async () => {
    for (const take of takeWaiting()) take();
  });
  expect(chosen).toBe(step);
});
