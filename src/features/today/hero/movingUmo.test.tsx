/*
 * Plays the moving coach through his films without a video player. The clip mock keeps the last
 * props given for a source, and the helpers call `onFirstFrame` and `onEnd` on them where a player
 * would, then read which clip is marked as playing. Module state and the stored index live on from
 * test to test, so the order counts: the first uses up the look-up and gets as far as `wink`,
 * which is why the second comes to `water`.
 */
import { act, render } from '@testing-library/react-native';
import type { ClipVideoProps } from '@/platform/clipVideoProps';
import { keyValueStore } from '@/platform/keyValueStore';
import { MovingUmo } from './movingUmo';

/** Every film goes by its name. */
jest.mock('./umoFilms', () => ({
  LOOKS_UP: 'looks-up',
  IDLE: 'idle',
  UMO_MOMENTS: jest
    .requireActual('./umoFilms')
    .UMO_MOMENTS.map(({ key }: { key: string }) => ({ key, source: key })),
}));

/**
 * Jest lifts the mock factories above the imports and lets them refer to an outer variable whose
 * name begins with `mock`. It is read when a clip renders, by which time it has been set.
 */
const mockClips = new Map<unknown, ClipVideoProps>();
jest.mock('@/platform/clipVideo', () => ({
  ClipVideo(props: ClipVideoProps) {
    mockClips.set(props.source, props);
    return null;
  },
}));

jest.mock('@/platform/appState', () => {
  let state = 'active';
  const listeners = new Set<(state: string) => void>();
  return {
    currentAppState: () => state,
    onAppStateChange(listener: (state: string) => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    tellState(next: string) {
      // Set before the listeners are told, so that one which asks `currentAppState` gets the new
      // state.
      state = next;
      for (const listener of listeners) listener(next);
    },
  };
});
const goTo = (state: 'background' | 'active') =>
  act(async () => jest.requireMock('@/platform/appState').tellState(state));

const KEY = 'today:umo-moment:v1';
const playing = () => [...mockClips].filter(([, clip]) => clip.playing).map(([source]) => source);
const end = () =>
  act(async () => {
    const [clip] = [...mockClips.values()].filter(({ playing }) => playing);
    clip?.onEnd();
  });
const load = () =>
  act(async () => {
    for (const { onFirstFrame } of mockClips.values()) onFirstFrame?.();
  });

async function show(running = true) {
  // Unmounting takes nothing out of the map, so a clip of an earlier render would still count as
  // playing.
  mockClips.clear();
  const view = await render(<MovingUmo running={running} />);
  await load();
  return view;
}

test('he looks up once, then does one thing each time the app is opened', async () => {
  await show();
  expect(playing()).toEqual(['looks-up']);
  await end();
  expect(playing()).toEqual(['idle']);
  await end();
  expect(playing()).toEqual(['wave']);
  expect(await keyValueStore.read(KEY)).toBe('1');
  await end();
  // The moment of this open is spent, so further rounds of the loop bring no other.
  for (let round = 0; round < 3; round++) {
    expect(playing()).toEqual(['idle']);
    await end();
  }

  await goTo('background');
  expect(playing()).toEqual([]);
  await goTo('active');
  expect(playing()).toEqual(['idle']);
  await load();
  await end();
  expect(playing()).toEqual(['think']);

  // Left in the middle of it, he goes on where he was, and has the next thing to do afterwards.
  await goTo('background');
  await goTo('active');
  expect(playing()).toEqual(['think']);
  await end();
  await load();
  await end();
  expect(playing()).toEqual(['wink']);
});

test('a page that comes again finds him standing there, and on a slow line he goes on so', async () => {
  await goTo('background');
  await goTo('active');
  mockClips.clear();
  const { rerender } = await render(<MovingUmo running={false} />);
  expect(playing()).toEqual([]);
  await rerender(<MovingUmo running />);
  // No first frame has been reported yet, so the end of a round leads to another round and not to
  // the waiting moment.
  await end();
  expect(playing()).toEqual(['idle']);
  await load();
  await end();
  expect(playing()).toEqual(['water']);
});

// With 14 films, index 13 is the last and 14 starts again at `wave`, while the stored number goes
// on to 15. A fraction is cut, so 3.9 counts as 3, and what is no number counts as 0.
test.each([
  ['13', 'clap', '14'],
  ['14', 'wave', '15'],
  ['-1', 'clap', '0'],
  ['3.9', 'water', '4'],
  ['abc', 'wave', '1'],
])('from %s on, the next is %s', async (stored, moment, next) => {
  await keyValueStore.write(KEY, stored);
  await goTo('background');
  await goTo('active');
  await show();
  await end();
  expect(playing()).toEqual([moment]);
  expect(await keyValueStore.read(KEY)).toBe(next);
});
