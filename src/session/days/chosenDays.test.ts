/*
 * Pins how chosen weekdays are fitted to a number of sessions, and how a day is toggled under a
 * cap.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { reconcileDaysForCount, spreadNextDay, toggleDayCapped } from './chosenDays';

// Days already chosen keep their order; missing ones are appended and surplus ones dropped from
// the end. A count of 2.9 gives two days, 9 stops at seven and -1 leaves none.
test.each<[TraineeWeekday[], number, TraineeWeekday[]]>([
  [[], 3, ['sun', 'tue', 'thu']],
  [['sun', 'tue', 'thu'], 4, ['sun', 'tue', 'thu', 'sat']],
  [['sun', 'tue', 'thu'], 9, ['sun', 'tue', 'thu', 'sat', 'mon', 'wed', 'fri']],
  [['fri'], 2.9, ['fri', 'sun']],
  [['thu', 'sun'], 3, ['thu', 'sun', 'tue']],
  [['sun', 'tue', 'thu', 'sat', 'mon'], 4, ['sun', 'tue', 'thu', 'sat']],
  [['sun'], -1, []],
])('%j for %d sessions become %j', (days, count, reconciled) => {
  expect(reconcileDaysForCount(days, count)).toEqual(reconciled);
});

test('a full week has no day left, and a full choice takes none', () => {
  expect(spreadNextDay(['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'])).toBeNull();
  // At the cap a new day is ignored, while a chosen one can still be removed.
  expect(toggleDayCapped(['sun', 'tue'], 'wed', 2)).toEqual(['sun', 'tue']);
  expect(toggleDayCapped(['sun', 'tue'], 'sun', 2)).toEqual(['tue']);
  expect(toggleDayCapped(['tue'], 'sun', 2)).toEqual(['tue', 'sun']);
});
