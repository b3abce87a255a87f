/*
 * Checks two things a pressable does around its handler: it counts the press first, and it drops
 * the second half of a double tap that lands on another control. The tap tests set the clock by
 * hand, so the time between two touches is exact.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { tap } from '@/testing/tap';
import { Pressable } from './pressable';

/**
 * Shared by tracker and handlers, so the list shows which of them came first.
 */
const mockOrder: unknown[] = [];

jest.mock('@/session/analytics/tracker', () => ({
  analytics: {
    currentScreen: () => null,
    track: (_name: string, props: object, event: { target: string }) => mockOrder.push([event.target, props]),
  },
}));

test('a press is counted under its fixed name before its handler runs', async () => {
  await render(
    <Pressable
      testID="dismiss"
      analyticsId="stale-plan:dismiss"
      analyticsKind="row"
      onPress={() => mockOrder.push('pressed')}
      onLongPress={() => mockOrder.push('held')}
    />,
  );
  await fireEvent.press(screen.getByTestId('dismiss'));
  await fireEvent(screen.getByTestId('dismiss'), 'longPress');
  // `analyticsId` wins over the test ID as the name, and a long press is told apart by `long`.
  expect(mockOrder).toEqual([
    ['stale-plan:dismiss', { kind: 'row' }],
    'pressed',
    ['stale-plan:dismiss', { kind: 'row', long: true }],
    'held',
  ]);
});

describe('two taps', () => {
  const pressed: string[] = [];
  const clock = jest.spyOn(performance, 'now');
  // Grows through all the tests and is never set back, as the last touch is remembered from one
  // test to the next.
  let now = 0;
  const goOn = (ms: number) => {
    now += ms;
    clock.mockReturnValue(now);
  };

  beforeEach(async () => {
    pressed.length = 0;
    // More than the 400 ms of a double tap, so the first tap of a test never pairs with the last
    // of the one before.
    goOn(1000);
    await render(
      <>
        <Pressable testID="one" onPress={() => pressed.push('one')} />
        <Pressable testID="another" onPress={() => pressed.push('another')} />
      </>,
    );
    // Every test starts from this press, hence the leading `one` in each expected list.
    await tap(screen.getByTestId('one'));
  });
  afterAll(() => clock.mockRestore());

  // Each row gives the second control, the milliseconds since the first tap and the second tap's
  // x. Only 150 ms and 5 points on another control stay within both limits of 400 ms and 24
  // points; 30 points or 450 ms go beyond one of them.
  test.each([
    ['on two controls are a double tap, whose second half is dropped', 'another', 150, 5, ['one']],
    ['on one control both count', 'one', 150, 5, ['one', 'one']],
    ['far from each other both count', 'another', 150, 30, ['one', 'another']],
    ['one after the other both count', 'another', 450, 5, ['one', 'another']],
  ])('%s', async (_, second, ms, x, expected) => {
    goOn(ms);
    await tap(screen.getByTestId(second), x);
    expect(pressed).toEqual(expected);
  });

  test('of which one is no touch both count', async () => {
    // The clock hasn't moved since the first tap, but a press without a touch has nothing to
    // compare and goes through.
    await fireEvent.press(screen.getByTestId('another'));
    expect(pressed).toEqual(['one', 'another']);
  });
});
