import { fireEvent, render, screen } from '@testing-library/react-native';
import { useAwardCelebrations } from '@/domain/journey/useAwardCelebrations';
import { openApp, traineeWith } from '@/testing/trainee';
import { AwardDrawer } from './awardDrawer';

function Celebration() {
  const { current, awards, dismiss } = useAwardCelebrations(true);
  return <AwardDrawer celebrate award={current} awards={awards} onClose={dismiss} />;
}

const shownCoin = () => screen.getByTestId('award-medallion').props['aria-label'];
const close = () => fireEvent.press(screen.getByTestId('award-close'));

test('a double tap on the close button doesn’t skip the next award', async () => {
  const app = await openApp(traineeWith('trainedLong', 'awardsUnseen'));
  await render(<Celebration />, { wrapper: app.wrapper });
  await screen.findByTestId('award-close');
  const first = shownCoin();
  // A moment later. The next award comes in the same one, however long this machine takes.
  const later = Date.now() + 450;
  globalThis.Date = new Proxy(Date, {
    get: (before, name) => (name === 'now' ? () => later : Reflect.get(before, name)),
  });
  await close();
  const second = shownCoin();
  expect(second).not.toBe(first);
  await close();
  expect(shownCoin()).toBe(second);
});
