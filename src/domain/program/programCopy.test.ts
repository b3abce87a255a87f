/*
 * Checks which words a refusal gets when its reason and its failed checks ask for different ones.
 * The patterns match pieces of the resolved Hebrew text, so a reworded translation can fail here
 * though the choice is still right.
 */
import { PROGRAM_REFUSAL_COPY, PROGRAM_UNAVAILABLE_COPY, programRefusalCopy } from './programCopy';

const { validation_failed, regeneration_exhausted, invalid_request } = PROGRAM_REFUSAL_COPY;

// The last column tells whether a way on is left: time and volume alone take it away, even from
// invalid_request, which has one of its own.
test.each([
  [
    'safety first',
    'regeneration_exhausted',
    ['safety_constraints', 'session_duration'],
    /בכל הניסיונות.*לזמן/,
    true,
  ],
  [
    'time and volume alone, whatever the reason',
    'invalid_request',
    ['group_below_floor'],
    /אי אפשר להכניס/,
    false,
  ],
  ['both of them', 'brand_new', ['session_duration', 'group_below_floor'], /חלק מהשרירים/, false],
  ['time among others', 'validation_failed', ['session_duration', 'movement_balance'], /עוד כמה דברים/, true],
])('a refusal tells of %s', (_, reason, checks, detail, hasAction) => {
  const copy = programRefusalCopy(reason, checks);
  expect(copy.detail).toMatch(detail);
  expect(copy.action !== null).toBe(hasAction);
});

test('a refusal without a word of its own', () => {
  // toBe compares identity, so the shared entry itself must come back and not a copy.
  expect(programRefusalCopy('validation_failed')).toBe(validation_failed);
  expect(programRefusalCopy('regeneration_exhausted', ['movement_balance'])).toBe(regeneration_exhausted);
  expect(invalid_request.action?.kind).toBe('answer');
  expect(programRefusalCopy('brand_new', ['movement_balance'])).toBe(PROGRAM_UNAVAILABLE_COPY);
});
