/*
 * Checks that an exercise which takes another's place, or is added, asks for the right count and
 * measure before the service has heard of the change, and for the same afterwards. Today's changes
 * are stored first, then the workout is started from them while the swap and add calls are
 * dropped, and the rows are read through the screen's own view. Once those calls get through, the
 * same reading must give the same result, so what the phone works out has to agree with the
 * service.
 */
import { exercisePaletteQuery } from '@/domain/exercises/exercisePalette';
import { planSlots } from '@/domain/program/planSession';
import { queryKeys } from '@/session/query/queryKeys';
import { objectOfSession } from '@/session/sessionObject';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { exerciseOfKey } from '../../../../service/areas/exercises/catalogue';
import { idOf } from '../../../../service/areas/exercises/exerciseRecords';
import { startTodaysWorkout } from '../flow/startToday';
import type { TodaysChange } from '../flow/storedChanges';
import { todaysChangesDate, updateTodaysChanges } from '../flow/todaysChanges';
import { buildSessionScreenView } from '../view/screenView';
import { liveWorkout } from './liveWorkout';

const HOUR_MS = 3_600_000;

/** In place of push-ups, in place of a plank, and beside them. */
test.each([
  ['Leg Press', 'repetitions with a weight', [12, 8, 8]],
  ['Dead Bug', 'repetitions', [12, 8, 8]],
  // Neither push-ups nor a plank are on the list of who has hurt an elbow since.
  ['Russian Twist', 'repetitions', [12, 8, 8], 'elbow' as const],
  ['Side Plank', 'seconds', [25, 45, 25]],
  ['Stationary Bike', 'minutes', [300, 300, 300]],
])(
  'without a connection, too, a workout asks of a %s that comes in for %s',
  async (key, measure, counts, hurt: 'elbow' | null = null) => {
    const trainee = traineeWith('joined', 'variedProgram');
    // Answered before the palette is fetched, so the plank's hold can't be found in that list and
    // has to come from the programme's own working sets.
    if (hurt) trainee.answers.b05 = { safety: 'injury', injury: { regions: [hurt], avoid: [] } };
    const app = await openApp(trainee);
    const { api } = app.session();
    await app.queryClient.prefetchQuery(exercisePaletteQuery(api));
    await pass(3 * HOUR_MS);
    // The palette dates from before the three hours, the programme from after them. `put` takes
    // both from this query client to fill in what a new exercise asks for.
    app.queryClient.setQueryData(queryKeys.training(), await api.training.current({}));

    const program = trainee.training.plan?.program;
    const target = program?.sessions[0];
    const exercise = exerciseOfKey(key);
    if (!program || !target || !exercise) throw new Error('nothing to start');
    const named = { exerciseId: idOf(exercise), nameHe: exercise.nameHe };
    const inPlaceOf = (planned: string): TodaysChange => {
      // A change names its slot by index, so the planned exercise is looked up by its key, with 0
      // when no slot matches.
      const slot = planSlots(target).find((one) => one.exercise.prescribed?.exerciseKey === planned);
      return { kind: 'swap', slotIndex: slot?.slotIndex ?? 0, ...named };
    };
    const scope = { planId: program.id, sessionTitle: target.title, sessionIndex: 0 };
    updateTodaysChanges({ ...scope, localDate: todaysChangesDate(null) }, () => [
      inPlaceOf('Push-Up'),
      inPlaceOf('Plank'),
      { kind: 'add', ...named, muscleGroup: null, instructions: [] },
    ]);

    const workout = objectOfSession(liveWorkout, app.session(), app.queryClient);
    const asked = () => {
      const session = workout.shown.get()?.session;
      const cards =
        session && buildSessionScreenView(session, program).sections.flatMap((one) => one.exercises);
      // Three cards carry the new name: in the push-ups' place, in the plank's place, and the
      // added one. The first working row speaks for its card, so Side Plank gives 25, 45, 25, the
      // longer hold standing where the plank was.
      return cards?.flatMap(({ name, workingRows: [row] }) => {
        if (!row || name !== named.nameHe) return [];
        // The load matters just for repetitions: a row with cardio counts minutes and one with a
        // hold counts seconds, whatever load it takes.
        const still = row.takesLoad ? 'repetitions with a weight' : 'repetitions';
        return { count: row.reps, measure: row.cardio ? 'minutes' : row.hold ? 'seconds' : still };
      });
    };
    // Other calls still work, so the workout itself can start on the service while these exercises
    // are painted by the phone.
    for (const name of ['swap', 'addExercise']) {
      spoil({ procedure: `workoutSession.${name}`, effect: { kind: 'drop' } });
    }
    await startTodaysWorkout({ queryClient: app.queryClient, program, target, writes: workout.writes });
    const expected = counts.map((count) => ({ count, measure }));
    expect(asked()).toEqual(expected);
    mend();
    // With nothing left waiting, the rows come from the service's answers and no longer from
    // painted writes.
    await workout.flush();
    expect(asked()).toEqual(expected);
  },
);
