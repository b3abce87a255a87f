/*
 * Drives a row of four pages with invented scroll events and checks what the owner hears and where
 * the shared motion ends up. `Pages` stands in for the owner: it makes the motion, hands it to the
 * row and leaves it in a variable for the tests to read. A change of `page` reaches the row
 * through a rerender, as it would once an owner has taken over a swipe. The tests that concern the
 * row's own moves use fake timers, since those moves wait for the mount.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import { FakePhone } from '@/testing/fakePhone';
import { type PagerMotion, usePagerMotion } from './pagerMotion';
import { PagerPage, PagerScroll } from './pagerScroll';

const WIDTH = 390;
const PAGES = ['first', 'second', 'third', 'fourth'];

const onSettle = jest.fn();

/**
 * Set anew at each render of `Pages`, so a test reads the values behind what was rendered last.
 */
let motion: PagerMotion;

interface PagesProps {
  exercise?: string;
  page: number;
  names?: string[];
}

/**
 * The exercise is the key: another one mounts a new `PagerScroll`, while the motion made here
 * lives on.
 */
function Pages({ exercise = 'squat', page, names = PAGES }: PagesProps) {
  motion = usePagerMotion(page);
  return (
    <PagerScroll
      key={exercise}
      testID="pages"
      page={page}
      motion={motion}
      width={WIDTH}
      height={100}
      onSettle={onSettle}
    >
      {names.map((name, index) => (
        <PagerPage key={name} isCurrent={index === page} width={WIDTH} height={100}>
          <Text>{name}</Text>
        </PagerPage>
      ))}
    </PagerScroll>
  );
}

/** The first page is at the right. */
const at = (page: number) => ({
  nativeEvent: { contentOffset: { x: (PAGES.length - 1 - page) * WIDTH, y: 0 } },
});
/**
 * Offsets are reckoned for four pages, even after a rerender with more or fewer: page 1 is always
 * x = (4 - 1 - 1) * 390 = 780.
 */
const tell = (event: string, page: number) => fireEvent(screen.getByTestId('pages'), event, at(page));

test('a swipe that begins before the last one has been drawn counts as well', async () => {
  const pages = (page: number) => (
    <FakePhone>
      <Pages page={page} />
    </FakePhone>
  );
  const { rerender } = await render(pages(0));
  await tell('scrollBeginDrag', 0);
  await tell('scrollEndDrag', 0.5);
  // Settles page 1, but the owner still says 0 until the rerender below.
  await tell('momentumScrollEnd', 1);
  await tell('scrollBeginDrag', 1);
  await tell('scrollEndDrag', 1.5);
  await rerender(pages(1));
  await tell('momentumScrollEnd', 2);
  expect(onSettle.mock.calls).toEqual([[1], [2]]);
});

test('the pages of another exercise begin at rest, wherever those of the last one were', async () => {
  const { rerender } = await render(<Pages page={0} />, { wrapper: FakePhone });
  await tell('scrollBeginDrag', 0);
  // No end of the drag was told, so `led` and `moving` are still true when the new row mounts and
  // must reset them.
  await rerender(<Pages exercise="press" page={3} />);
  expect([motion.led.get(), motion.moving.get(), motion.position.get()]).toEqual([false, false, 3]);
});

test('the pages move to a new one only after the phone has mounted it', async () => {
  jest.useFakeTimers();
  const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
  const { rerender } = await render(<Pages page={3} />, { wrapper: FakePhone });
  jest.runAllTimers();
  scrollTo.mockClear();
  await rerender(<Pages page={4} names={[...PAGES, 'added']} />);
  // One timer is not enough for the move to go out.
  jest.advanceTimersToNextTimer();
  expect(scrollTo).not.toHaveBeenCalled();
  jest.runAllTimers();
  // Page 3 of four stood at 0. With a fifth page at the left it belongs at 390, so the row first
  // jumps there unseen and then glides to page 4 at 0.
  expect(scrollTo.mock.calls).toEqual([[{ x: WIDTH, animated: false }], [{ x: 0, animated: true }]]);
  jest.useRealTimers();
});

test('once a page is gone, what belongs to the others stands where they do', async () => {
  jest.useFakeTimers();
  const { rerender } = await render(<Pages page={1} />, { wrapper: FakePhone });
  await tell('scroll', 1);
  // With three pages the offset 780 is page 0, and page 1 is at 390.
  await rerender(<Pages page={1} names={PAGES.slice(0, 3)} />);
  // The phone keeps the offset, which is another page now.
  await tell('scroll', 1);
  jest.runAllTimers();
  expect(motion.position.get()).toBe(1);
  jest.useRealTimers();
});
