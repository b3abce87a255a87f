import { type Gym, hurry, moment, openGym } from '@/testing/gym';
import { mend, spoil } from '@/testing/trainee';
import { startWorkout } from '../../../../service/areas/workoutSession/start';
import { endWorkout as endedByService } from '../../../../service/areas/workoutSession/workouts';
import { endWorkout } from './endWorkout';

hurry();

const NEXT = { commandKey: 'start the next one', exercises: [{ slotIndex: 1, name: 'מתח', targetSets: 3 }] };
const end = (gym: Gym) => endWorkout(gym.workout(), { sessionId: gym.there().id, effortRating: null });

test('where the line hangs, a workout is soon over all the same, and the next one can begin', async () => {
  const gym = await openGym();
  const first = gym.there();
  // Longer than anybody waits.
  spoil({ effect: { kind: 'delay', ms: 500 } });
  expect((await end(gym)).status).toBe('completed_partial');
  const { shown, waiting, writes } = gym.workout();
  expect(shown.get()).toEqual({ session: null });
  expect(waiting.get()).toMatchObject([{ kind: 'close' }]);

  mend();
  const start = writes.start(NEXT);
  expect(shown.get()?.session).toMatchObject({ status: 'in_progress', plannedExercises: 1 });
  await start;
  expect([first.status, gym.there().status]).toEqual(['completed_partial', 'in_progress']);
  expect(gym.there().id).not.toBe(first.id);
});

test('an end that the service hasn’t heard of holds when another workout is taken up again', async () => {
  const gym = await openGym();
  const leftOpen = gym.there();
  endedByService(leftOpen, 'inactivity_timeout', new Date());
  startWorkout(gym.trainee, NEXT);
  await gym.workout().read();
  spoil({ effect: { kind: 'drop' } });
  await end(gym);
  mend();
  await gym.workout().writes.resume({ sessionId: leftOpen.id });
  expect([leftOpen.status, gym.there().status]).toEqual(['in_progress', 'completed_partial']);
});

test('a workout whose end is under way as the app is closed ends with the next run of the app', async () => {
  const gym = await openGym();
  await gym.workout().flush();
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'drop' } });
  end(gym).catch(() => {});
  await moment();
  await gym.dieAndReopen();
  mend();
  await gym.workout().flush();
  expect(gym.workout().shown.get()).toEqual({ session: null });
  expect(gym.there().status).toBe('completed_partial');
});
