import { waitFor } from '@testing-library/react-native';
import { createLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { createSessionLogging } from '@/domain/workout/flow/sessionLogging';
import { readSessionDrafts } from '@/domain/workout/kept/sessionDrafts';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';
import { objectOfSession, sessionObject } from '@/session/sessionObject';
import { type OpenedApp, openApp, traineeWith } from './trainee';

/** A phone whose owner is in the middle of a workout of three exercises, without any screen. */
export async function openGym() {
  const trainee = traineeWith('joined');
  let running: OpenedApp | null = null;
  const workoutOf = (app: OpenedApp) => {
    running = app;
    const session = { ...app.session(), isSessionCurrent: () => running === app };
    return objectOfSession(sessionObject(createLiveWorkout), session, app.queryClient);
  };
  let app = await openApp(trainee);
  let workout = workoutOf(app);
  const exercises = ['סקוואט', 'דדליפט', 'מתח'].map((name, at) => ({
    slotIndex: at + 1,
    name,
    targetSets: 3,
  }));
  const { session } = await workout.writes.start({ commandKey: 'start the workout', exercises });

  return {
    trainee,
    sessionId: session.id,
    api: () => app.session().api,
    workout: () => workout,
    logging: () => createSessionLogging(workout, session.id, session.startedAt),
    /** The workout as the service holds it. */
    there: () => trainee.workouts[trainee.workouts.length - 1]?.session ?? session,
    shown: () => workout.shown.get()?.session ?? session,

    /** The working rows that a screen would show. */
    rows() {
      const { sections } = buildSessionScreenView(this.shown(), null, readSessionDrafts(session.id));
      return sections
        .flatMap((section) => section.exercises)
        .flatMap(({ id, workingRows }) => workingRows.map((row) => ({ ...row, slotId: id })));
    },

    /** The app is killed and opened again, where nobody asks for the workout. */
    async reopenElsewhere(): Promise<OpenedApp> {
      running = null;
      app = await app.restart();
      return app;
    },

    async dieAndReopen(): Promise<void> {
      workout = workoutOf(await this.reopenElsewhere());
      await waitFor(() => expect(workout.shown.get()).toBeDefined());
    },
  };
}

export type Gym = Awaited<ReturnType<typeof openGym>>;
