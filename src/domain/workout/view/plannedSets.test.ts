/*
 * Checks that a slot's number of sets follows the planned name rather than the place.
 */
import { sampleExercise, sampleProgramSession } from '@/testing/sampleTraining';
import { slotSets } from './plannedSets';

test('a slot finds what was planned for it after the exercises have changed places', () => {
  const exercises = ['סקוואט', 'חתירה', 'סקוואט'].map((name, at) => sampleExercise({ name, sets: at + 3 }));
  const session = sampleProgramSession({ exercises });
  const setsOf = (slotIndex: number, plannedName: string, userAdded = false) =>
    slotSets(session, { slotIndex, plannedName, userAdded, targetSets: null, sets: [] });
  // The plan has 3, 4 and 5 sets. Slots 1 and 2 meet another name in their place and take the
  // first row of their own, 4 and 3; slot 3 matches in place and gets 5, not the first squat's 3.
  expect([setsOf(1, 'חתירה'), setsOf(2, 'סקוואט'), setsOf(3, 'סקוואט')]).toEqual([4, 3, 5]);
  expect(setsOf(2, 'חתירה', true)).toBeNull();
});
