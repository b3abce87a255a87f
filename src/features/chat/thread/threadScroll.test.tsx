/*
 * Drives ThreadScroll by calling the handlers it gives a mocked ChatScrollView, then counts the
 * scrolls it asks for. `reading` goes through opening and one drag, so each test starts with the
 * view's place settled and the mocks cleared. What follows depends on order and time: who moved
 * the list is judged by recent touches, a timer and the content height.
 */
import { render, screen } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { pass } from '@/testing/pass';
import { openApp } from '@/testing/trainee';
import { ThreadScroll } from './threadScroll';

/**
 * Jest hoists the factory below above the imports and lets it use outer variables whose names
 * begin with `mock`; this one is read only at render.
 */
const mockHandle = { scrollTo: jest.fn(), scrollToEnd: jest.fn() };
jest.mock('@/platform/chatScrollView', () => {
  const { View } = jest.requireActual('react-native');
  return {
    ChatScrollView({ ref, ...props }: { ref: { current: unknown } }) {
      ref.current = mockHandle;
      return <View {...props} />;
    },
  };
});

const onNearStart = jest.fn();

const VIEWPORT = 800;
const CONTENT = 2000;
const DOCK = 100;
const KEYBOARD = 300;

/** A phone with a long conversation, scrolled to this place by hand. */
async function reading(y: number) {
  const { wrapper } = await openApp();
  await render(
    <ThreadScroll
      ref={null}
      paddingTop={0}
      footRoom={makeMutable(DOCK)}
      endsInChips={false}
      onScroll={() => {}}
      onNearStart={onNearStart}
      onRefresh={async () => {}}
      lastSaid={undefined}
    >
      {null}
    </ThreadScroll>,
    { wrapper },
  );
  // Taken once: the handlers keep their state in refs, so they still work after a later render.
  const { props } = screen.getByTestId('chat-thread');
  const settled = () => pass(100);
  const scrollTo = (place: number, content = CONTENT) =>
    props.onScroll({
      nativeEvent: {
        contentOffset: { x: 0, y: place },
        layoutMeasurement: { width: 400, height: VIEWPORT },
        contentSize: { width: 400, height: content },
      },
    });
  props.onCovered(DOCK);
  props.onContentSizeChange(400, CONTENT);
  await settled();
  props.onScrollBeginDrag();
  scrollTo(y);
  props.onScrollEndDrag();
  // Outlasts the 150 ms in which a scroll still counts as by hand.
  await pass(200);
  jest.clearAllMocks();
  return { props, settled, scrollTo };
}

/**
 * 2000 + 100 - 800 = 1300, the offset at which the distance to the end is 0.
 */
const END = CONTENT + DOCK - VIEWPORT;

test('what changes in the conversation doesn’t fetch back who has scrolled up without a touch', async () => {
  const { props, settled, scrollTo } = await reading(END);
  // Lets the second run out in which scrolling counts as the view's own.
  await pass(5000);
  scrollTo(END - 600);
  props.onContentSizeChange(400, CONTENT + 120);
  await settled();
  expect(mockHandle.scrollToEnd).not.toHaveBeenCalled();
});

test('a card that a browser makes room for before it tells of it is followed to its end', async () => {
  const { props, settled, scrollTo } = await reading(END);
  await pass(5000);
  // The distance is 2142 + 100 - 800 - 1326 = 116, over the limit of 48, but the grown height
  // keeps this from counting as reading back.
  scrollTo(END + 26, CONTENT + 142);
  props.onContentSizeChange(400, CONTENT + 142);
  await settled();
  expect(mockHandle.scrollToEnd).toHaveBeenCalledTimes(1);
});

test('earlier messages come when somebody scrolls up to them, not when the conversation shrinks', async () => {
  const { props, scrollTo } = await reading(END);
  await pass(5000);
  scrollTo(400, 1100);
  expect(onNearStart).not.toHaveBeenCalled();
  props.onScrollBeginDrag();
  scrollTo(380, 1100);
  expect(onNearStart).toHaveBeenCalledTimes(1);
});

test('a phone that hears late of its own scrolling stays with the end', async () => {
  const { props, settled, scrollTo } = await reading(END);
  props.onContentSizeChange(400, CONTENT + 600);
  await settled();
  // The clock jumps, but the timer that ends the view's own scrolling hasn't had its turn.
  const busy = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  scrollTo(END - 300);
  busy.mockRestore();
  props.onContentSizeChange(400, CONTENT + 700);
  await settled();
  expect(mockHandle.scrollToEnd).toHaveBeenCalledTimes(2);
});

test.each([
  ['finds the end again that was in sight', END, 1],
  ['leaves alone who reads what was said before', END - 200, 0],
])('once the keyboard is up the conversation %s', async (_, place, times) => {
  const { props, settled, scrollTo } = await reading(place);
  // Each step reports a place 60 short of the end, over the limit of 48; the scrolls asked for
  // replace one another, so one remains.
  for (let up = 50; up <= KEYBOARD; up += 50) {
    props.onCovered(DOCK + up);
    // The composer has grown meanwhile, and the conversation hasn't followed.
    scrollTo(place + up - 60);
  }
  await settled();
  expect(mockHandle.scrollToEnd).toHaveBeenCalledTimes(times);
  expect(mockHandle.scrollTo).not.toHaveBeenCalled();
});
