/*
 * Runs the cardio sheet against the test service: an option is chosen, the clock moves on two
 * days, and only then is it started. The index handed to the caller must be the one that the
 * service stored with the new session.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { openApp, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { LobbyCardioSheet } from './cardioSheet';

const DAY_MS = 24 * 3_600_000;

test('cardio that is chosen on one day and begun on another leads to the session whose place it has taken', async () => {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const started = jest.fn();
  await render(<LobbyCardioSheet open onClose={jest.fn()} onNotice={jest.fn()} onStarted={started} />, {
    wrapper,
  });
  await fireEvent.press(await screen.findByTestId('lobby-cardio-steady'));
  // The offer on screen is now two days old, so its own session index may differ from the one the
  // service replaces.
  turnClock(2 * DAY_MS);
  await fireEvent.press(await screen.findByTestId('lobby-cardio-start'));
  await waitFor(() => expect(started).toHaveBeenCalled());
  expect(started).toHaveBeenCalledWith(trainee.workouts.at(-1)?.session.replacesPlanSessionIndex);
  // The clock is turned back by the same amount, so that later tests don't run two days ahead.
  turnClock(-2 * DAY_MS);
});
