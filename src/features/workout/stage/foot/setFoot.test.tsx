/*
 * Presses the primary button of a foot with three sets and reads back which presses got through,
 * told as the kind of press and the round of its page. Time is the main input: fake timers move
 * the clock, so the waits decide whether a press counts or still belongs to an earlier press or
 * word. `Foot` hands its pager motion out through `motion`, and `move` writes to it, so `Foot` has
 * to be rendered before `move` is called.
 */
import { act, render, screen } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { tap } from '@/testing/tap';
import { type PagerMotion, usePagerMotion } from '../pager/pagerMotion';
import type { PillPress } from './pills';
import { SetFoot } from './setFoot';

const pageOf = (round: number, word: string, press: PillPress | null) => ({
  page: { station: 0, lane: 'working' as const, round },
  pills: { primary: { word, press }, second: { word: 'skip', press: null } },
});
const SETS = [pageOf(0, 'update', 'log'), pageOf(1, 'log', 'log'), pageOf(2, 'log', null)];
/**
 * Round 1 alone differs from `SETS`, so swapping the two changes the word and the press on the
 * current page and nothing else.
 */
const RESTING = [SETS[0], pageOf(1, 'start', 'skipRest'), SETS[2]] as typeof SETS;

const onPress = jest.fn();

let motion: PagerMotion;

/**
 * The exercises row has a single page and stands on it, so `SetFoot` takes its words from the
 * sets. With `current` at 1, round 1 answers until the pages are moved.
 */
function Foot({ sets = SETS, covered = false }) {
  const current = 1;
  motion = usePagerMotion(current);
  const exercise = sets[current];
  return (
    <FakePhone>
      <SetFoot
        covered={covered}
        exercises={{ pages: exercise ? [exercise] : [], current: 0, motion: usePagerMotion(0) }}
        sets={{ pages: sets, current, motion }}
        onPress={onPress}
      />
    </FakePhone>
  );
}

const press = () => tap(screen.getByTestId('focus-set-primary'));
/** As a finger does. */
async function move(position: number) {
  motion.led.set(true);
  motion.position.set(position);
  await wait(32);
}

const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
const logged = () => onPress.mock.calls.map(([what, { round }]) => `${what} ${round}`);

// One clock for all tests, as fingers know only one.
beforeAll(() => jest.useFakeTimers());
beforeEach(() => {
  // A second between tests, so that the last press of one is long past when the next begins.
  jest.advanceTimersByTime(1000);
  onPress.mockClear();
});
afterAll(() => jest.useRealTimers());

test('the second of two quick presses does nothing', async () => {
  await render(<Foot />);
  await wait(1000);
  await press();
  await wait(399);
  // Dropped at 399 ms, and it doesn't start the wait anew: the next press comes 20 ms later, 419
  // ms after the first one, and counts.
  await press();
  expect(logged()).toEqual(['log 1']);
  await wait(20);
  await press();
  expect(logged()).toEqual(['log 1', 'log 1']);
});

test('each of several quick presses adds to the rest, but for one that was meant for the last word', async () => {
  const resting = (press: PillPress) =>
    SETS.map(({ page }) => ({
      page,
      pills: { primary: { word: press, press }, second: { word: '', press: null } },
    }));
  const { rerender } = await render(<Foot />);
  await wait(1000);
  await press();
  await rerender(<Foot sets={resting('addRest')} />);
  await wait(300);
  await press();
  expect(logged()).toEqual(['log 1']);
  await wait(200);
  // The first of these comes 500 ms after the word changed. They are 120 ms apart and still all
  // count, as `SetFoot` passes `counts` for `addRest`.
  for (let taps = 0; taps < 4; taps++) {
    await press();
    await wait(120);
  }
  expect(logged()).toEqual(['log 1', 'addRest 1', 'addRest 1', 'addRest 1', 'addRest 1']);
});

test('a press that comes as the word changes was meant for the last one', async () => {
  const { rerender } = await render(<Foot />);
  await rerender(<Foot sets={RESTING} />);
  // Nothing was pressed before, so the new word alone holds the press back: dropped at 150 ms,
  // taken at 250.
  await wait(150);
  await press();
  expect(logged()).toEqual([]);
  await wait(100);
  await press();
  expect(logged()).toEqual(['skipRest 1']);
});

test('a slow phone answers no press that came before it has drawn the new word', async () => {
  const { rerender } = await render(<Foot sets={RESTING} />);
  await wait(1000);
  await rerender(<Foot />);
  // Nothing was drawn in that time.
  const now = performance.now() + 1000;
  // The clock jumps a second ahead while no timer fires, so elapsed time alone can't let the press
  // through.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(now);
  await press();
  clock.mockRestore();
  expect(logged()).toEqual([]);
});

test('a press on what lay over the buttons is none for them', async () => {
  const { rerender } = await render(<Foot covered />);
  await wait(1000);
  await rerender(<Foot />);
  // Page and word are the same as before. What changed is `covered`, which is part of the key that
  // `SetFoot` gives to `useSinglePress`.
  await wait(150);
  await press();
  expect(logged()).toEqual([]);
});

test('while the pages move, a press belongs to the one that is seen, and a locked one takes none', async () => {
  await render(<Foot />);
  // 0.3 shows page 0 although page 1 is current. The press counts after a mere 32 ms, since the
  // words were brought there by hand.
  await move(0.3);
  await press();
  expect(logged()).toEqual(['log 0']);
  await wait(1000);
  // 1.6 shows page 2, whose press is null, so the list keeps its one entry.
  await move(1.6);
  await press();
  expect(logged()).toEqual(['log 0']);
});
