/*
 * Checks the rules behind the rating without drawing anything: when a meal is asked about, how a
 * talk moves through its steps, and how portions are worded and saved. Talks are built with
 * `beginTalk` and changed by the same functions that the sheet uses.
 */
import type { PortionFraction } from '@/domain/meals/useLoggedMealWrites';
import { t } from '@/session/i18n/t';
import { portionWord } from './portionWord';
import { answered, beginTalk, nextStep, portionToSave, shownStep, skipped, toldPortion } from './ratingTalk';
import { shouldAskMealRating } from './useMealRatingGate';

const MINUTE = 60_000;

// Both ends of the span count as inside: 20 minutes and 36 hours still ask, one minute beyond
// either doesn't.
test.each([
  [19, false],
  [20, true],
  [36 * 60, true],
  [36 * 60 + 1, false],
])('a meal from %d minutes ago is asked about: %s', (minutes, asks) => {
  const now = Date.UTC(2026, 2, 1);
  const occurredAt = new Date(now - minutes * MINUTE).toISOString();
  const ask = { rated: false, skipped: false, occurredAt, now };
  expect(shouldAskMealRating(ask)).toBe(asks);
  expect(shouldAskMealRating({ ...ask, skipped: true })).toBe(false);
  expect(shouldAskMealRating({ ...ask, occurredAt: 'soon' })).toBe(false);
});

test('the talk goes on where the meal was left, and an answer can be changed without losing the later ones', () => {
  const talk = beginTalk({ rating: 'fine', fullness: null, bodyFeel: null, portionEaten: 0.5 });
  expect(nextStep(talk)).toBe('fullness');
  // The first skip passes fullness, the second the portion; the stored half is still told.
  const done = skipped(skipped(talk));
  expect(nextStep(done)).toBe('done');
  expect(toldPortion(done)).toBe(0.5);

  const reopened = { ...done, reopened: 'rate' as const };
  expect(shownStep(reopened)).toBe('rate');
  expect(answered(reopened, { rating: 'loved' })).toMatchObject({ rating: 'loved', reopened: null });
  // Skipping a reopened question only closes it again, so the talk equals the one before.
  expect(skipped(reopened)).toEqual(done);
});

test('a portion is told as it was, and saved when it says something new', () => {
  // 0.875 lies as far from 3/4 as from 1, and the smaller wins. 0.6 is nearer to 2/3 than to 1/2.
  const words = [0.1, 1 / 3, 0.6, 0.875, 1].map((portion) => t(portionWord(portion)));
  expect(words).toEqual(['רבע', 'שליש', 'שני שליש', 'שלושה רבעים', 'הכול']);
  const saved = (portionEaten: number, portion: PortionFraction | null) =>
    portionToSave({
      ...beginTalk({ rating: null, fullness: null, bodyFeel: null, portionEaten }),
      portion,
    });
  // A quarter is the choice nearest to a third, yet it is saved: the comparison is exact, not by
  // nearest choice.
  expect(saved(1 / 3, 0.25)).toBe(0.25);
  expect(saved(0.5, 1)).toBe(1);
  expect(saved(0.5, 0.5)).toBeNull();
  expect(saved(0.5, null)).toBeNull();
});
