/*
 * Checks which values the wheel tells of when it is scrolled, given a value from outside or
 * stepped by an accessibility action. The helper renders it, sends scroll events by row and
 * collects what onChange heard.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { HOURS, MINUTES } from './reminderTime';
import { WheelPicker } from './wheelPicker';

/**
 * Has to equal the wheel's own row height, or the rows sent would be others than those meant.
 */
const ROW = 36;

async function openWheel(values = HOURS, value = '13') {
  const onChange = jest.fn();
  const wheel = (now: { value: string; active?: boolean }) => (
    <WheelPicker label="שעה" values={values} onChange={onChange} {...now} />
  );
  const { rerender } = await render(wheel({ value }), { wrapper: FakePhone });
  const send = (event: string, row = 0) =>
    fireEvent(screen.getByTestId('wheel', { includeHiddenElements: true }), event, {
      nativeEvent: { contentOffset: { x: 0, y: row * ROW } },
    });
  return {
    send,
    heard: () => onChange.mock.calls.flat(),
    show: (now: { value: string; active?: boolean }) => rerender(wheel(now)),
  };
}

test('a turn tells of each value that comes into the band, and never of one beyond the ends', async () => {
  const { send, heard } = await openWheel();
  // The app brings it to its place by itself.
  await send('scroll', 7);
  // From here on scrolling counts as a turn; row 7 before it went unheard.
  await send('scrollBeginDrag');
  // Rounded to the nearest row: 13.4 stays at 13, 13.5 and 13.9 give 14 once, 14.6 gives 15.
  for (const row of [13.4, 13.5, 13.9, 14.6, 16]) await send('scroll', row);
  await send('momentumScrollEnd', 30);
  expect(heard()).toEqual(['14', '15', '16', '23']);
});

test('a value from outside is followed without a word, also by a wheel that was out of use', async () => {
  const { send, heard, show } = await openWheel(MINUTES, '03');
  await show({ value: '30', active: false });
  await send('scrollBeginDrag');
  await send('scroll', 3);
  await show({ value: '30' });
  await send('scroll', 4);
  expect(heard()).toEqual([]);
  await fireEvent(screen.getByRole('slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  // 30 is at place 6 and the step leads to 7, so the wheel did follow in silence.
  expect(heard()).toEqual(['35']);
});
