/*
 * Checks that two quick taps on the close button take leave of one award only. A small component
 * joins the queue of celebrations to the drawer: closing dismisses the current award and the next
 * one takes its place.
 */
import { render, screen } from '@testing-library/react-native';
import { useAwardCelebrations } from '@/domain/journey/useAwardCelebrations';
import { tap } from '@/testing/tap';
import { openApp, traineeWith } from '@/testing/trainee';
import { AwardDrawer } from './awardDrawer';

function Celebration() {
  const { current, awards, dismiss } = useAwardCelebrations(true);
  return <AwardDrawer celebrate award={current} awards={awards} onClose={dismiss} />;
}

/**
 * The label of the coin tells which award is in front.
 */
const shownCoin = () => screen.getByTestId('award-medallion').props['aria-label'];
const close = () => tap(screen.getByTestId('award-close'));

test('a double tap on the close button doesn’t skip the next award', async () => {
  const app = await openApp(traineeWith('trainedLong', 'awardsUnseen'));
  await render(<Celebration />, { wrapper: app.wrapper });
  await screen.findByTestId('award-close');
  const first = shownCoin();
  // It has been seen. The next one comes in the same moment, however long this machine takes.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  // The clock now stands still, a second later than before. This tap is accepted, and the one
  // further down falls in the very same instant as the new award's arrival, so it must have no
  // effect.
  await close();
  const second = shownCoin();
  expect(second).not.toBe(first);
  await close();
  expect(shownCoin()).toBe(second);
});
