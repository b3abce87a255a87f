/*
 * Checks the name on the bar of the running workout, and then the labels and marks of its list.
 */
import { render, screen } from '@testing-library/react-native';
import { guideOf } from '@/domain/exercises/movementGuide';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { openApp, traineeWith } from '@/testing/trainee';
import { ChatLiveWorkout } from './chatLiveWorkout';
import { ChatLiveWorkoutList } from './chatLiveWorkoutList';

// The name must end the label, since it stands after the words for opening. One skipped warm-up
// set is enough here to go on to the exercise.
test.each([
  ['the warm-up until that is over', 0, 'הליכה מהירה'],
  ['the exercise from then on', 1, 'פולי עליון'],
])('it names %s', async (_, skippedWarmupSets, name) => {
  const trainee = traineeWith('runningWorkout');
  // Changed before the app is opened, so the app starts with it.
  Object.assign(trainee.workouts.at(-1)?.session.exercises[0] ?? {}, { skippedWarmupSets });
  const app = await openApp(trainee);
  await render(<ChatLiveWorkout />, { wrapper: app.wrapper });
  expect(await screen.findByLabelText(new RegExp(`, ${name}$`))).toBeOnTheScreen();
});

test('its list counts as the workout does, and marks only what is another exercise', async () => {
  const named = { plannedName: 'פלאנק', performedName: 'פלאנק', targetSets: 2 };
  const held = sampleSet({ reps: 1, durationSeconds: 45 });
  // Of two sets one is skipped and one done, which makes 1/1; two and one added, with none done,
  // make 0/3. The second is swapped, but under the same name, so its label has no note.
  const exercises = [
    sampleSlot({ ...named, id: 'shorter', skippedSets: 1, sets: [held] }),
    sampleSlot({ ...named, id: 'longer', addedSets: 1, swappedAt: held.loggedAt }),
  ];
  await render(
    <ChatLiveWorkoutList
      session={sampleWorkout({ exercises })}
      currentId="longer"
      guideOf={({ performedName }) => guideOf(null, performedName)}
      onOpenMovement={() => {}}
    />,
  );
  expect(screen.getByLabelText('פלאנק, 1/1')).toBeOnTheScreen();
  expect(screen.getByLabelText('פלאנק, 0/3')).toBeOnTheScreen();
  // The marks are hidden from accessibility, hence the option.
  expect(screen.getByText(/45/, { includeHiddenElements: true })).toBeOnTheScreen();
});
