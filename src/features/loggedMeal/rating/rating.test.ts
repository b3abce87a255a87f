import { nearestPortion, portionToSave } from './portions';
import { answered, beginTalk, nextStep, shownStep, skipped, toldPortion } from './ratingTalk';
import { shouldAskMealRating } from './useMealRatingGate';

const MINUTE = 60_000;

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
  const done = skipped(skipped(talk));
  expect(nextStep(done)).toBe('done');
  expect(toldPortion(done)).toBe(0.5);

  const reopened = { ...done, reopened: 'rate' as const };
  expect(shownStep(reopened)).toBe('rate');
  expect(answered(reopened, { rating: 'loved' })).toMatchObject({ rating: 'loved', reopened: null });
  expect(skipped(reopened)).toEqual(done);
});

test('a portion is saved when it says something new', () => {
  expect([0.1, 0.375, 0.6, 0.875, 1].map(nearestPortion)).toEqual([0.25, 0.25, 0.5, 0.75, 1]);
  expect(portionToSave(0.6, 0.5)).toBeNull();
  expect(portionToSave(0.6, 0.75)).toBe(0.75);
  expect(portionToSave(0.5, 1)).toBe(1);
  expect(portionToSave(1, null)).toBeNull();
});
