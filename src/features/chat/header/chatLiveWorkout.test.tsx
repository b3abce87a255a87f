import { render, screen, waitFor } from '@testing-library/react-native';
import { openApp, traineeWith } from '@/testing/trainee';
import { ChatLiveWorkout } from './chatLiveWorkout';

test('it names the warm-up until that is over, and the exercise from then on', async () => {
  const trainee = traineeWith('runningWorkout');
  const [first] = trainee.workouts.at(-1)?.session.exercises ?? [];
  const warmup = trainee.training.plan?.program.sessions[0]?.exercises[0];
  console.log(
    first?.performedName,
    warmup?.name,
    warmup?.prescribed?.setKind,
    first?.sets.length,
    first?.skippedWarmupSets,
  );
  const app = await openApp(trainee);
  await render(<ChatLiveWorkout />, { wrapper: app.wrapper });
  await waitFor(() => expect(screen.getByTestId('chat-live-workout')).toBeOnTheScreen());
  console.log(screen.getByTestId('chat-live-workout').props.accessibilityLabel);
});
