/*
 * Checks which sets make up the day when a running workout is merged with the sets the record
 * already tells of.
 */
import { sampleTraining } from '@/testing/sampleTraining';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { setsOfDay } from './setsOfDay';

const TODAY = '2026-03-02';
/**
 * The time carries no offset, so it is read as local time and falls on the same day in whichever
 * zone the test runs.
 */
const told = (id: string, time: string) => ({
  id,
  exerciseName: id,
  completedAt: new Date(`${TODAY}T${time}`).toISOString(),
  reps: 8,
  durationSeconds: null,
  loadKg: 60,
});

// The set named before is logged at the very start of the running workout, so it belongs to the
// day in the second case and not in the first.
test.each([
  ['left open yesterday', '2026-03-01T20:00', ['of another workout', 'now']],
  ['cut short this morning', `${TODAY}T08:00`, ['of another workout', 'before', 'now']],
])(
  'a workout that was %s goes on: the day holds what was done today, in whichever workout',
  (_, began, sets) => {
    const startedAt = new Date(began).toISOString();
    const running = sampleWorkout({
      startedAt,
      exercises: [
        sampleSlot({
          sets: [
            sampleSet({ id: 'before', loggedAt: startedAt }),
            sampleSet({ id: 'now', loggedAt: new Date(`${TODAY}T17:00`).toISOString() }),
          ],
        }),
      ],
    });
    // It began after the running workout, so its set at 12:30 stays. The one at 16:50 lies outside
    // 12:00 to 13:00 and counts as the running workout's, whose own sets replace it.
    const another = {
      id: 'another',
      localDate: TODAY,
      status: 'completed' as const,
      sessionTitle: null,
      programSessionIndex: null,
      startedAt: new Date(`${TODAY}T12:00`).toISOString(),
      finalizedAt: new Date(`${TODAY}T13:00`).toISOString(),
    };
    const training = sampleTraining({
      localDate: TODAY,
      trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 4, entries: [another] },
      // The running one's were told before one of them was taken back.
      completedSets: [told('of another workout', '12:30'), told('taken back', '16:50')],
    });
    expect(setsOfDay(training, running).map(({ id }) => id)).toEqual(sets);
  },
);
