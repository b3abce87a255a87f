/*
 * Pins how sessions get their weekdays, first from the chosen days and then from moves, and when a
 * weekday counts as past.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import { isWeekdayPast, sessionWeekdays } from './sessionWeekdays';

const move = (sessionIndex: number, weekday: TraineeWeekday): SessionMove => ({ sessionIndex, weekday });

// The moves count as a set: session 0 gets Tuesday if session 1 leaves it, even when the two trade
// places, but stays on Monday if session 1 has no move. A move for index 7 of two sessions changes
// nothing.
test.each<[string, number, TraineeWeekday[], SessionMove[], (TraineeWeekday | null)[]]>([
  ['in week order, whatever order the days came in', 2, ['thu', 'mon', 'thu'], [], ['mon', 'thu']],
  ['without a day beyond the days there are', 3, ['mon', 'thu'], [], ['mon', 'thu', null]],
  ['without days when none were chosen, moved or not', 2, [], [move(0, 'fri')], [null, null]],
  [
    'one behind the other into days that get free',
    2,
    ['mon', 'tue'],
    [move(0, 'tue'), move(1, 'wed')],
    ['tue', 'wed'],
  ],
  ['that they trade', 3, ['mon', 'tue', 'fri'], [move(0, 'tue'), move(1, 'mon')], ['tue', 'mon', 'fri']],
  ['where they were when the day is taken', 2, ['mon', 'tue'], [move(0, 'tue')], ['mon', 'tue']],
  ['without a day, even when moved', 2, ['mon'], [move(1, 'fri'), move(7, 'sat')], ['mon', null]],
])('sessions fall on days %s', (_, count, preferred, moves, days) => {
  expect(sessionWeekdays(count, preferred, moves)).toEqual(days);
});

test('weeks begin on Sunday', () => {
  // The count doesn't wrap round: from Saturday to Sunday is 0 - 6 = -6, so Sunday is past.
  expect(isWeekdayPast('sun', 'sat')).toBe(true);
  expect(isWeekdayPast('sat', 'sun')).toBe(false);
  expect(isWeekdayPast('tue', 'tue')).toBe(false);
  expect(isWeekdayPast(null, 'sat')).toBe(false);
});
