/*
 * Pushes a ruler by gesture while its calls to the app's state are held back, then lets them
 * through one at a time and checks that the ruler does not jump back to an older value. Fake
 * timers carry the animations forward. The state setter is handed out through `press`, so that a
 * change from outside the ruler can be played too.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { FOCUS_VALUE_FIELDS } from '@/domain/workout/sets/setValues';
import { takeWaiting } from '@/testing/busyThread';
import { FakePhone } from '@/testing/fakePhone';
import { ValueRuler } from './valueRuler';

jest.mock('react-native-worklets', () => jest.requireActual('@/testing/busyThread').busyWorklets());

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

let press: (value: number) => void;

function Repetitions() {
  const [value, setValue] = useState(8);
  press = setValue;
  return <ValueRuler value={value} spec={FOCUS_VALUE_FIELDS.reps} onChange={setValue} />;
}

const rest = () => act(async () => jest.advanceTimersByTime(1000));

const ruler = () => screen.getByTestId('focus-value-ruler', { includeHiddenElements: true });

/** Of the long mark nearest to the right, in repetitions. */
function expectAt(repetitions: number) {
  const { px, major } = FOCUS_VALUE_FIELDS.reps;
  // Only the remainder within one long mark can be seen: with a `major` of 5, 11 repetitions would
  // give 1 * `px`.
  const style = { transform: [{ translateX: px * (repetitions % major) }] };
  expect(ruler().children[0]).toHaveProp('jestAnimatedStyle', { value: style });
}

test('a ruler that was pushed quickly stays there while its values are still being taken in', async () => {
  await render(<Repetitions />, { wrapper: FakePhone });
  await fireEvent(ruler(), 'layout', {
    nativeEvent: { layout: { width: 300 } },
  });
  await rest();
  const { px } = FOCUS_VALUE_FIELDS.reps;
  // The last update lies three steps from the first, so the ruler goes from 8 to 11, and without
  // velocity it settles there.
  await act(() =>
    fireGestureHandler(
      getByGestureTestId('value-ruler'),
      [0, 1, 2, 3].map((by) => ({ translationX: by * px, velocityX: 0 })),
    ),
  );
  await rest();
  const told = takeWaiting();
  expect(told.length).toBeGreaterThan(2);
  // The values told on the way are older than 11, yet none of them may move the ruler.
  for (const take of told) {
    await act(async () => take());
    await rest();
    expectAt(11);
  }

  // 10 is not what the ruler told last, so it has to follow.
  await act(async () => press(10));
  await rest();
  expectAt(10);
});
