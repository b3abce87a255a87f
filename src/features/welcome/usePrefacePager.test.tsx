/*
 * Drives the pager on a fake clock with button calls and a simulated finger, and compares
 * snapshots of its shared values. A move is over when position and target agree, the veil is back
 * at 1 and no fade runs. The first tests slide and skip; those at the end run the weak phone,
 * which fades instead.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createGestureController } from 'react-native-gesture-handler/jest-utils';
import { moment } from '@/testing/pass';
import { settleMs, usePrefacePager } from './usePrefacePager';

let mockWeakPhone = false;
// A getter, so the flag is read when a pager renders, after its test has set it.
jest.mock('@/ui/kit/ambient', () => ({
  get CONSTRAINED_DEVICE() {
    return mockWeakPhone;
  },
}));

const mockTick = jest.fn();
// The arrow looks `mockTick` up only when called, as the factory may run before the constant is
// set.
jest.mock('@/ui/kit/press/haptics', () => ({ selectionTick: () => mockTick() }));

// The animations' own thread starts with a real frame.
beforeAll(moment);

/**
 * Must equal the window width that the hook reads, or the shares of a drag come out wrong.
 */
const WIDTH = 750;
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

async function pager({ weakPhone = false } = {}) {
  jest.useFakeTimers();
  mockWeakPhone = weakPhone;
  mockTick.mockClear();
  const { result } = await renderHook(() => usePrefacePager());
  await pass(50);
  const look = () => {
    const { step, progress, target, veil, fading } = result.current;
    return { step, progress: progress.get(), target: target.get(), veil: veil.get(), fading: fading.get() };
  };
  const drag = async (share: number, speed = 0) => {
    const finger = createGestureController(result.current.drag);
    finger.begin();
    finger.activate();
    finger.update({ translationX: share * WIDTH });
    await pass(300);
    const held = look();
    finger.end({ translationX: share * WIDTH, velocityX: speed * WIDTH });
    return held;
  };
  return {
    look,
    drag,
    goTo: (station: number) => act(() => result.current.goTo(station)),
    skipTo: (station: number) => act(() => result.current.skipTo(station)),
  };
}

/**
 * Stations count from 1, positions from 0.
 */
const resting = (step: number) => ({ step, progress: step - 1, target: step - 1, veil: 1, fading: false });

test('buttons slide to their station, with a tick on the way, and stop at the ends', async () => {
  const { goTo, look } = await pager();
  expect(mockTick).not.toHaveBeenCalled();
  await goTo(2);
  await pass(1200);
  expect(look()).toEqual(resting(2));
  expect(mockTick).toHaveBeenCalledTimes(1);
  await goTo(0);
  await pass(1200);
  expect(look()).toEqual(resting(1));
  await goTo(5);
  await pass(1200);
  expect(look()).toEqual(resting(4));
});

test('the scene follows the finger and settles on the nearest station', async () => {
  const { drag, look } = await pager();
  const held = await drag(0.6);
  expect(held).toMatchObject({ target: -1, progress: expect.closeTo(0.6, 1) });
  await pass(1200);
  expect(look()).toEqual(resting(2));
  // Released at 0.8, the nearest station would be the second; the flick of two widths a second
  // takes it back to the first.
  await drag(-0.2, -2);
  await pass(1200);
  expect(look()).toEqual(resting(1));
});

test('a settle takes as long as its way, within limits', () => {
  // A distance of 0.2 would take 220 ms and is raised to 420; 1.4 would take 1540 and is held at
  // 1100.
  expect([0.2, 0.5, 1, 1.4].map(settleMs)).toEqual([420, 550, 1100, 1100]);
});

test('a skip fades out and passes no station between', async () => {
  const { skipTo, look } = await pager();
  await skipTo(4);
  await pass(150);
  expect(look().progress).toBe(0);
  expect(look().veil).toBeLessThan(0.5);
  await pass(700);
  expect(look()).toEqual(resting(4));
  // From 0 the position jumps to 2.65, which is already nearest to the last station: one tick, not
  // three.
  expect(mockTick).toHaveBeenCalledTimes(1);
});

test('a button pressed while a skip fades out wins, and the scene is back', async () => {
  const { skipTo, goTo, look } = await pager();
  await skipTo(4);
  await pass(100);
  await goTo(2);
  await pass(1500);
  expect(look()).toEqual(resting(2));
});

test('a drag that begins while a skip fades out stops it', async () => {
  const { skipTo, drag, look } = await pager();
  await skipTo(4);
  await pass(100);
  expect(await drag(0.1)).toMatchObject({ veil: 1, progress: expect.closeTo(0.1, 1) });
  await pass(1200);
  expect(look()).toEqual(resting(1));
});

describe('on a weak phone', () => {
  test('stations fade into one another and nothing slides', async () => {
    const { goTo, drag, look } = await pager({ weakPhone: true });
    await goTo(2);
    // The fade waits 40 ms and takes 110 to go out, so at 100 ms the position hasn't moved yet.
    await pass(100);
    expect(look()).toMatchObject({ progress: 0, fading: true });
    await pass(600);
    expect(look()).toEqual(resting(2));
    expect(await drag(0.8)).toMatchObject({ progress: 1 });
    await pass(800);
    expect(look()).toEqual(resting(3));
  });

  test('a drag during a fade keeps the station and ends the fade', async () => {
    const { goTo, drag, look } = await pager({ weakPhone: true });
    await goTo(2);
    await pass(100);
    await drag(0.1);
    await pass(800);
    expect(look()).toEqual(resting(1));
  });

  test('of two quick presses the second one counts', async () => {
    const { goTo, look } = await pager({ weakPhone: true });
    await goTo(2);
    // Past the first fade's 150 ms: the second station's position is already set when the next
    // press comes.
    await pass(220);
    await goTo(3);
    await pass(800);
    expect(look()).toEqual(resting(3));
  });
});
