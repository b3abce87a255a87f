import { render, screen } from '@testing-library/react-native';
import { openApp, traineeWith } from '@/testing/trainee';
import { ChatLiveWorkout } from './chatLiveWorkout';

test.each([
  ['the warm-up until that is over', 0, 'הליכה מהירה'],
  ['the exercise from then on', 1, 'פולי עליון'],
])('it names %s', async (_, skippedWarmupSets, name) => {
  const trainee = traineeWith('runningWorkout');
  Object.assign(trainee.workouts.at(-1)?.session.exercises[0] ?? {}, { skippedWarmupSets });
  const app = await openApp(trainee);
  await render(<ChatLiveWorkout />, { wrapper: app.wrapper });
  expect(await screen.findByLabelText(new RegExp(`, ${name}$`))).toBeOnTheScreen();
});
