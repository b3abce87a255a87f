/** Household units, from singular to plural. */
export const HEBREW_UNIT_PLURAL: ReadonlyMap<string, string> = new Map([
  ['כף', 'כפות'],
  ['כפית', 'כפיות'],
  ['כוס', 'כוסות'],
  ['יחידה', 'יחידות'],
  ['שן', 'שיניים'],
  ['פרוסה', 'פרוסות'],
  ['גבעול', 'גבעולים'],
  ['קופסה', 'קופסאות'],
  ['גביע', 'גביעים'],
  ['צרור', 'צרורות'],
  ['קלח', 'קלחים'],
  ['חבילה', 'חבילות'],
  ['חופן', 'חופנים'],
  ['עלה', 'עלים'],
  ['פילה', 'פילה'],
  ['גרם', 'גרם'],
  ['מ״ל', 'מ״ל'],
]);

const SINGULARS = new Map([...HEBREW_UNIT_PLURAL].map(([singular, plural]) => [plural, singular]));

const FEMININE = new Set(['כף', 'כפית', 'כוס', 'יחידה', 'שן', 'פרוסה', 'קופסה', 'חבילה']);

// Each takes either form of a unit and gives an unknown word back trimmed.

export function hebrewUnitSingular(word: string): string {
  const unit = word.trim();
  return SINGULARS.get(unit) ?? unit;
}

export function hebrewUnitPlural(word: string): string {
  const singular = hebrewUnitSingular(word);
  return HEBREW_UNIT_PLURAL.get(singular) ?? singular;
}

/** The unit with the word for one, as in "one cup". */
export function hebrewUnitOne(word: string): string {
  const singular = hebrewUnitSingular(word);
  return `${singular} ${FEMININE.has(singular) ? 'אחת' : 'אחד'}`;
}

export const isKnownHebrewUnit = (word: string) => HEBREW_UNIT_PLURAL.has(hebrewUnitSingular(word));
