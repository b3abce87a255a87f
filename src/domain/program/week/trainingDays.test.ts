/*
 * Tests how far a session can move between its neighbours, and the training days that result.
 */
import { movableDays, movedTrainingDays } from './trainingDays';

// The index counts in week order, not as given: in fri, mon, wed, index 1 is Wednesday, free
// between Monday and Friday.
test.each([
  { days: ['fri', 'mon', 'wed'], index: 1, movable: ['tue', 'wed', 'thu'] },
  { days: ['mon', 'wed'], index: 0, movable: ['sun', 'mon', 'tue'] },
  { days: ['mon', 'tue'], index: 1, movable: ['tue', 'wed', 'thu', 'fri', 'sat'] },
  { days: ['mon', 'tue', 'wed'], index: 1, movable: ['tue'] },
  { days: ['mon'], index: 2, movable: [] },
] as const)('session $index of $days can move to $movable', ({ days, index, movable }) => {
  expect(movableDays(days, index)).toEqual(movable);
});

test('a move changes one day, and passes no other session', () => {
  expect(movedTrainingDays(['wed', 'mon', 'fri'], 1, 'thu')).toEqual(['mon', 'thu', 'fri']);
  expect(movedTrainingDays(['mon', 'wed', 'fri'], 1, 'fri')).toBeNull();
});
