/*
 * Checks that taking one attempt out of a week's training leaves the history and the sessions'
 * completion as the remaining attempts warrant. A small hand-built week serves the single cases,
 * picked by entry id. The last test plays a series of workouts through the session's API and
 * compares the phone's own reckoning, at the end of a workout and at its discarding, with what the
 * service answers when it is read again.
 */
import type { Training } from '@/contracts/training/records';
import { withSessionSkipped, withWorkoutOver } from '@/domain/program/changes/sessionPatches';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { trainingWithoutAttempt } from './trainingWithoutAttempt';

const entry = (
  id: string,
  localDate: string,
  programSessionIndex: number | null,
  status = 'completed_partial',
) => ({ id, localDate, programSessionIndex, status, workingSetCount: 3 });
/**
 * Session 1 has two attempts in this week and one before it, session 0 has one, and one attempt
 * belongs to no session. 'first' falls on the very day the week starts, which still counts as
 * inside it.
 */
const training = {
  completedSets: [],
  preferredTrainingDays: [],
  program: { sessions: [0, 1].map(() => ({ completion: { state: 'completed', timesThisWeek: 2 } })) },
  trainingHistory: {
    weekStartLocalDate: '2026-03-01',
    entries: [
      entry('last week', '2026-02-26', 1),
      entry('first', '2026-03-01', 1, 'completed'),
      entry('again', '2026-03-03', 1),
      entry('other', '2026-03-02', 0),
      entry('free', '2026-03-02', null),
    ],
  },
} as unknown as Training;

// Without 'first', session 1 falls back to the partial 'again'. 'other' was the only attempt at
// session 0, which is then not started. 'last week' and 'free' change no completion.
test.each([
  ['again', ['last week', 'first', 'other', 'free'], ['completed', 'completed']],
  ['first', ['last week', 'again', 'other', 'free'], ['completed', 'completed_partial']],
  ['other', ['last week', 'first', 'again', 'free'], ['not_started', 'completed']],
  ['last week', ['first', 'again', 'other', 'free'], ['completed', 'completed']],
  ['free', ['last week', 'first', 'again', 'other'], ['completed', 'completed']],
])('without "%s"', (id, left, states) => {
  const { program, trainingHistory } = trainingWithoutAttempt(training, id);
  expect(trainingHistory?.entries.map((one) => one.id)).toEqual(left);
  expect(program?.sessions.map(({ completion }) => completion.state)).toEqual(states);
});

// The skip is set while 'other' is still in the history. Reckoned from the attempts alone, session
// 0 would end as not_started, as in the table above.
test('a session that is skipped after its attempt was thrown away stays so, whichever the phone reckons first', () => {
  const { program } = trainingWithoutAttempt(withSessionSkipped(training, 0), 'other');
  expect(program?.sessions[0]?.completion.state).toBe('skipped');
});

test('a week that knows nothing of it stays the same', () => {
  // The very same object is expected, not just an equal one.
  expect(trainingWithoutAttempt(training, 'unknown')).toBe(training);
  const bare = { program: null, trainingHistory: null } as Training;
  expect(trainingWithoutAttempt(bare, 'again')).toBe(bare);
});

test('after every workout and every discarded one, the phone tells the day as the service does', async () => {
  const { api } = (await openApp(traineeWith('trained', 'missedWeek'))).session();
  const read = () => api.training.current({});
  const told = ({ program, todayTraining: today, trainingHistory, completedSets }: Training) => ({
    sessions: program?.sessions.map(({ completion }) => completion),
    today: [today?.state, today?.sessionIndex, today?.sessionId],
    entries: trainingHistory?.entries,
    sets: completedSets,
  });
  const { program } = await read();

  /** The one that was planned, looked into, done once more, and one beside the programme. */
  const workouts = [
    [1, 2],
    [0, 0],
    [0, 1],
    [1, 1],
    [null, 1],
  ] as const;
  const ids: string[] = [];
  for (const [index, sets] of workouts) {
    const { session } = await api.workoutSession.start({
      commandKey: `start the workout ${ids.length}`,
      workoutPlanId: index === null ? null : program?.id,
      planSessionTitle: program?.sessions[index ?? -1]?.title ?? null,
      planSessionIndex: index,
      exercises: [1, 2].map((slotIndex) => ({ slotIndex, name: 'סקוואט', targetSets: 3 })),
    });
    // Read before any set is logged, so withWorkoutOver has to take the sets from the finished
    // session.
    const running = await read();
    const { id: sessionId } = session;
    await pass(60_000);
    for (const { id } of session.exercises.slice(0, sets)) {
      await api.workoutSession.logSet({
        sessionId,
        sessionExerciseId: id,
        commandKey: id,
        reps: 8,
        loadKg: 40,
      });
    }
    const ended = await api.workoutSession.finish({ sessionId });
    await pass(60_000);
    expect(told(withWorkoutOver(running, ended.session))).toEqual(told(await read()));
    ids.push(sessionId);
  }
  for (const sessionId of ids) {
    // Read anew in each round, as the discard before has changed the week.
    const before = await read();
    await api.workoutSession.discard({ sessionId, onlyThisAttempt: true });
    expect(told(trainingWithoutAttempt(before, sessionId))).toEqual(told(await read()));
  }
});
