/*
 * Pins down how a meal's energy is divided among its foods, which colours they get, and when the
 * wording about estimates appears.
 */
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { calorieShares, sliceColors } from './calorieShares';
import { confidenceScore, numberStory } from './trust';

/**
 * Ids are the places in the argument list, so '1' below is the second energy given.
 */
const items = (...energies: (number | undefined)[]): LoggedMealItemView[] =>
  energies.map((calories, place) => ({
    id: String(place),
    name: `food ${place}`,
    unit: 'g',
    calories,
    pricedBy: 'bank',
    amountFrom: 'stated',
  }));

test('five foods are named; of more, the smallest are the rest', () => {
  // The energies add up to 1000. Six foods are one too many, so four keep their names and the last
  // two, 20 and 10, become the rest: 30 of 1000 is 3 percent. Of the two foods with 20, the
  // earlier one is named, as sorting keeps the order of equals.
  const meal = items(20, 600, 300, 50, 20, 10);
  expect(calorieShares(meal).map(({ id, share }) => [id, share])).toEqual([
    ['1', 60],
    ['2', 30],
    ['3', 5],
    ['0', 2],
    ['rest', 3],
  ]);
  expect(sliceColors(meal).get('5')).toBe('bg-muted-foreground/30');
  expect(calorieShares(items(5, 4, 3, 2, 1)).map(({ id }) => id)).not.toContain('rest');
});

test('a food of unknown energy has no part in it', () => {
  // Neither undefined nor 0 gets a slice, so the one food left makes up the full 100.
  const meal = items(undefined, 200, 0);
  expect(calorieShares(meal)).toMatchObject([{ id: '1', share: 100 }]);
  expect([...sliceColors(meal).keys()]).toEqual(['1']);
  expect(calorieShares(items(undefined))).toEqual([]);
});

test('estimates are named, and what was looked up is not', () => {
  const [rice, eggs] = items(100, 50);
  if (!rice || !eggs) throw new Error('no items');
  expect(numberStory([rice, eggs])).toBeNull();
  const guessed = { ...eggs, name: 'ביצה', pricedBy: 'estimate' as const };
  expect(numberStory([rice, guessed])).toBe('ביצה: הערכה שלנו. לשאר יש מקור.');
  expect(numberStory([guessed])).toContain('כי לא היה מקור מדויק');
  expect(confidenceScore([])).toBeNull();
});
