/*
 * Renders the notices for three places in the plan, for a trainee whose workout was left open, and
 * looks for the partial notice on each.
 */
import { render, screen } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { DayNotices } from './dayNotices';

// The notices are rendered without a navigator, so its hooks are replaced.
jest.mock('expo-router', () => ({ useRouter: jest.fn(), useNavigation: jest.fn() }));

test('a workout that was left open is told on the page of its own session only', async () => {
  const trainee = traineeWith('trained', 'leftOpenWorkout');
  const { wrapper, session } = await openApp(trainee);
  const { program } = await session().api.training.current({});
  const told = async (sessionIndex: number) => {
    const page = { timeZone: 'Asia/Jerusalem', sessions: program?.sessions ?? [], sessionIndex };
    const notices = { stale: false, superseded: false, left: null, onDismissLeft: jest.fn() };
    await render(<DayNotices {...page} {...notices} />, { wrapper });
    await pass(1000);
    return screen.queryByTestId('workout-partial') !== null;
  };
  // The workout left open is the last one in the list. If it belongs to index 1, the expected
  // answers are false, true, false.
  const own = trainee.workouts.at(-1)?.session.planSessionIndex;
  expect([await told(0), await told(1), await told(2)]).toEqual([0, 1, 2].map((index) => index === own));
});
