/*
 * Checks the two answers to the state of today's training: the action offered next and the
 * sentence the coach says. Both start from the same planned day and change only the fields that a
 * case is about.
 */
import type { TrainingToday } from '@/contracts/training/records';
import { trainingQuoteAction } from './trainingAction';
import { trainingTodayMessage } from './trainingMessage';

const today = (changes: Partial<TrainingToday>): TrainingToday => ({
  state: 'planned',
  sessionIndex: 2,
  sessionId: null,
  title: null,
  ...changes,
});

// A running workout blocks starting and finishing the rest, so a partial one falls back to its
// recap. Resuming needs no place in the programme, while a finished day without a session id
// offers nothing.
test.each<[Partial<TrainingToday>, boolean, object | null]>([
  [{}, false, { kind: 'start', index: 2 }],
  [{}, true, null],
  [{ sessionIndex: null }, false, null],
  [{ state: 'in_progress', sessionIndex: null }, false, { kind: 'resume', index: null }],
  [{ state: 'completed_partial', sessionId: 's' }, false, { kind: 'finishRest', index: 2, sessionId: 's' }],
  [{ state: 'completed_partial', sessionId: 's' }, true, { kind: 'recap', sessionId: 's' }],
  [{ state: 'completed', sessionId: 's' }, false, { kind: 'recap', sessionId: 's' }],
  [{ state: 'completed' }, false, null],
  [{ state: 'rest', sessionIndex: null }, false, null],
])('after %j with a workout running (%s), the way on is %j', (changes, live, action) => {
  expect(trainingQuoteAction(today(changes), live)).toEqual(action);
});

test('the coach says what is true of the day’s training', () => {
  // `all` counts the extra workouts, and `health` those among them that came from the phone.
  const say = (changes: Partial<TrainingToday>, live = false, all = 0, health = 0) =>
    trainingTodayMessage(today(changes), live, { all, health });
  // The spaces around the title are trimmed, and the invisible marks keep its direction apart from
  // the sentence.
  expect(say({ title: ' רגליים ' })).toBe('היום בתוכנית: \u2068רגליים\u2069. מתחילים מתי שנוח.');
  expect(say({})).toBe('היום יש אימון בתוכנית. מתחילים מתי שנוח.');
  // Both extras are from the phone, so the sentence for phone workouts alone is used.
  expect(say({ state: 'completed' }, false, 2, 2)).toBe(
    'סיימת את האימון, והיום עוד לא נגמר. הטלפון רשם היום עוד כמה אימונים.',
  );
  // One of three is from the phone, which takes the mixed sentence.
  expect(say({ state: 'completed' }, false, 3, 1)).toContain('ואחד מהם נרשם בטלפון');
  expect(say({ state: 'completed_partial', sessionIndex: null })).toBe('נרשם חלק מאימון. גם זה נספר.');
  expect(say({ state: 'rest' })).toBeUndefined();
});
