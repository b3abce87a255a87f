/*
 * Checks which sentence a trainee reads when a workout couldn't be ended, from the stations of the
 * workout and the keys of the refused sets.
 */
import { openRowKey } from '@/domain/workout/sets/rowKeys';
import { sampleTrack } from '@/testing/sampleTrack';
import { finishRefusalLine } from './finishRefusal';

const track = sampleTrack({ sets: 3, prep: [2, 0] });
/**
 * Built with openRowKey, so the keys match those that locateRow looks for.
 */
const open = (kind: 'working' | 'ramp_up', ordinal: number) => ({ key: openRowKey('a', kind, ordinal) });

// The first three rows share the general line: no failure, no stations, or a key that isn't found.
test.each([
  ['nothing else is known', track, [], 'הסיום לא נשמר. אפשר לנסות שוב.'],
  ['the workout has no plan', [], [open('working', 1)], 'הסיום לא נשמר. אפשר לנסות שוב.'],
  ['the set is gone', track, [{ key: 'gone' }], 'הסיום לא נשמר. אפשר לנסות שוב.'],
  ['a set was refused', track, [open('working', 3)], 'האימון עוד פתוח: סט 3 של a לא נשמר.'],
  ['a warm-up was refused', track, [open('ramp_up', 2)], 'האימון עוד פתוח: סט חימום 2 של a לא נשמר.'],
  [
    'several sets were refused',
    track,
    [open('working', 1), open('working', 2)],
    'האימון עוד פתוח: שני סטים לא נשמרו.',
  ],
])('the line when %s', (_, stations, failures, line) => {
  expect(finishRefusalLine(stations, failures)).toBe(line);
});
