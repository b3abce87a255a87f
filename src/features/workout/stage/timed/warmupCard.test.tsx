/*
 * Checks that the clock of a warm-up goes on when the warm-up moves to another exercise. The card
 * is started before one slot and redrawn before another, and has to show its done button still.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { emptyGuide } from '@/domain/exercises/movementGuide';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { FakePhone } from '@/testing/fakePhone';
import { sampleSession, sampleTrack } from '@/testing/sampleTrack';
import { WarmupCard } from './warmupCard';

const session = sampleSession([{}, {}]);
const [row] = sampleTrack({})[0]?.members[0]?.rows ?? [];

/** The warm-up as it stands before an exercise. */
function Warmup({ before }: { before: string }) {
  if (!row) return null;
  // hold and a target together bring up the timed card, here for 300 seconds. The key changes with
  // the exercise but the ordinal doesn't, and the clock goes by the ordinal.
  const open: SessionRow = { ...row, key: before, kind: 'warmup', hold: true, targetRepsCount: 300 };
  const warmup = { name: 'הליכה', rows: [open], guide: emptyGuide('') };
  return <WarmupCard flow={{ session, logging: {} as never }} slotId={before} warmup={warmup} row={open} />;
}

test('its clock goes on while the trainee puts another exercise first', async () => {
  const { rerender } = await render(<Warmup before="a" />, { wrapper: FakePhone });
  await fireEvent.press(screen.getByTestId('focus-timer-start'));
  await rerender(<Warmup before="b" />);
  expect(screen.getByTestId('focus-timer-done')).toBeOnTheScreen();
});
