/*
 * Checks that the changes made for today's workout give the same exercises before it starts and
 * once it runs. Each seeded case draws changes for the first session of the programme and notes
 * what sessionOfToday makes of them. It then starts the workout while the calls that carry changes
 * are dropped, and compares the screen with that note. The comparison is repeated after the calls
 * get through.
 */
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { exercisePaletteQuery, heldExercises } from '@/domain/exercises/exercisePalette';
import { planSlots } from '@/domain/program/planSession';
import { objectOfSession } from '@/session/sessionObject';
import { seeded } from '@/testing/seeded';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { liveWorkout } from '../cache/liveWorkout';
import { buildSessionScreenView } from '../view/screenView';
import { sessionOfToday } from './sessionOfToday';
import { startTodaysWorkout } from './startToday';
import type { TodaysChange } from './storedChanges';
import { todaysChangesDate, updateTodaysChanges, withChange } from './todaysChanges';

const DAYS = 20;

test.each(Array.from({ length: DAYS }, (_, at) => at + 1))(
  'a day tells what its workout then holds, before the service has heard of the changes and after it (%i)',
  async (seed) => {
    // All draws come from the number in the test's name, so a failing case can be repeated by it.
    // Odd seeds use one trainee, even seeds the other.
    const random = seeded(seed * 7919);
    const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)];
    const trainee = seed % 2 ? traineeWith('joined') : traineeWith('variedProgram');
    const app = await openApp(trainee);
    await app.queryClient.prefetchQuery(exercisePaletteQuery(app.session().api));
    const program = trainee.training.plan?.program;
    const target = program?.sessions[0];
    if (!program || !target) throw new Error('nothing to start');

    const changeOf = ({ exerciseId, nameHe, muscles, holdSeconds }: ExercisePickCandidate): TodaysChange => {
      const exercise = { exerciseId, nameHe, muscleGroup: muscles[0] ?? null, holdSeconds };
      const slotIndex = pick(planSlots(target))?.slotIndex ?? 1;
      return (
        pick<TodaysChange>([
          { kind: 'remove', slotIndex },
          { kind: 'swap', slotIndex, ...exercise },
          { kind: 'add', instructions: [], ...exercise },
        ]) ?? { kind: 'remove', slotIndex }
      );
    };
    // Up to four changes, added as the app adds them: a later one about the same slot replaces the
    // earlier, so removing slot 2 and then swapping it leaves only the swap.
    const changes = Array.from({ length: 4 }, () => pick(heldExercises(app.queryClient)))
      .flatMap((exercise) => (exercise ? changeOf(exercise) : []))
      .reduce<readonly TodaysChange[]>(withChange, []);
    const scope = { planId: program.id, sessionTitle: target.title, sessionIndex: 0 };
    // Has to come before the start, which isn't given the changes and must find them stored.
    // Without a start time the date is today's.
    updateTodaysChanges({ ...scope, localDate: todaysChangesDate(null) }, () => changes);
    // The third figure is the seconds of a held exercise, or else the top of the repetition range.
    // That is what the first working row shows as its reps.
    const told = planSlots(sessionOfToday(target, changes)).map(({ exercise: { name, prescribed } }) => [
      name,
      prescribed?.sets,
      prescribed?.holdSeconds ?? prescribed?.repRange?.max,
    ]);

    const workout = objectOfSession(liveWorkout, app.session(), app.queryClient);
    // The sections group the exercises, so they are put back in the order of their slots to be
    // compared with the plan.
    const shown = () => {
      const session = workout.shown.get()?.session;
      const sections = session ? buildSessionScreenView(session, program).sections : [];
      return sections
        .flatMap(({ exercises }) => exercises)
        .sort((one, other) => one.slotIndex - other.slotIndex)
        .map(({ name, targetCount, workingRows: [row] }) => [name, targetCount, row?.reps]);
    };
    // With these calls lost, the first comparison rests on what the phone makes of the changes by
    // itself.
    for (const name of ['swap', 'addExercise', 'removeExercise']) {
      spoil({ procedure: `workoutSession.${name}`, effect: { kind: 'drop' } });
    }
    await startTodaysWorkout({ queryClient: app.queryClient, program, target, writes: workout.writes });
    expect(shown()).toEqual(told);
    // The calls must get through again before flush, so that the second comparison sees the
    // workout with the service's part in it.
    mend();
    await workout.flush();
    expect(shown()).toEqual(told);
  },
);
