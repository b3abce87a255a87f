/*
 * Checks the singular, plural and counted forms of Hebrew units.
 */
import { hebrewUnitOne, hebrewUnitPlural, hebrewUnitSingular, isKnownHebrewUnit } from './hebrewUnits';

// The two millilitre rows differ only in their quote mark: the map holds ״, so the spelling with a
// plain " is unknown.
test.each([
  ['כוסות', 'כוס', 'כוסות', 'כוס אחת', true],
  [' כף ', 'כף', 'כפות', 'כף אחת', true],
  ['עלים', 'עלה', 'עלים', 'עלה אחד', true],
  ['גרם', 'גרם', 'גרם', 'גרם אחד', true],
  ['מ״ל', 'מ״ל', 'מ״ל', 'מ״ל אחד', true],
  ['מ"ל', 'מ"ל', 'מ"ל', 'מ"ל אחד', false],
  [' קמצוץ ', 'קמצוץ', 'קמצוץ', 'קמצוץ אחד', false],
])('%s', (word, singular, plural, one, known) => {
  expect([hebrewUnitSingular(word), hebrewUnitPlural(word), hebrewUnitOne(word)]).toEqual([
    singular,
    plural,
    one,
  ]);
  expect(isKnownHebrewUnit(word)).toBe(known);
});
