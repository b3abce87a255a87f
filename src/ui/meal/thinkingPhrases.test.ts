/*
 * Checks which phrase key comes out for a mode, step, phrase number and slow wait.
 */
import { thinkingPhrase } from './thinkingPhrases';

// Steps and phrase numbers out of the ordinary, such as step 5, step -1 and phrase 9, must still
// give a phrase, and a slow wait overrides the step's own.
test.each([
  ['logging', 0, 0, false, 'PriceLogging'],
  ['logging', 0, 9, false, 'ReadTally'],
  ['logging', 1, 0, false, 'SaveLogging'],
  ['logging', 5, 3, false, 'SaveLogging'],
  ['logging', 1, 0, true, 'Slow'],
  ['reading', 1, 4, false, 'Reading'],
  ['correcting', -1, 0, false, 'Correcting'],
] as const)('%s at step %d, phrase %d', (mode, at, place, slow, phrase) => {
  expect(thinkingPhrase(mode, at, place, slow)).toBe(`app:loggedMeal.thinkingStep${phrase}`);
});
