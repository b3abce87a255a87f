/*
 * Pins the confidence score of a meal to worked figures, and the counts that come with it.
 */
import { type ConfidenceItem, mealConfidence } from './mealConfidence';

const item = (
  kcal: number | null,
  pricedBy: ConfidenceItem['pricedBy'],
  amountFrom: ConfidenceItem['amountFrom'],
  matchConfidence?: number | null,
): ConfidenceItem => ({ kcal, pricedBy, amountFrom, matchConfidence });

// In the first row the bank item weighs 300 / 400 = 0.75 and scores (0.85 + 0.15 × 0.6) × 0.84 =
// 0.7896; the other weighs 0.25 and scores 0.5 × 0.84 = 0.42. Together that is 0.6972, so 70.
test.each([
  ['energy weighs', [item(300, 'bank', 'estimate', 0.9), item(100, 'estimate', 'estimate')], 70],
  [
    'little energy still counts',
    [item(500, 'bank', 'stated'), item(null, 'unknown', 'unknown'), item(20, 'label', 'stated')],
    77,
  ],
  ['without energy all weigh alike', [item(null, 'stated', 'stated'), item(0, 'estimate', 'stated')], 75],
  ['the worst', [item(null, 'unknown', 'unknown')], 10],
  ['the best', [item(0, 'stated', 'stated')], 100],
  ['a weak match', [item(90, 'bank', 'stated', 0.6)], 85],
  ['a match beyond doubt', [item(90, 'bank', 'stated', 1.2)], 100],
])('%s', (_, items, score) => {
  expect(mealConfidence(items)?.score).toBe(score);
});

test('sources and weighed amounts are counted; no food has no score', () => {
  expect(mealConfidence([item(9, 'web', 'stated'), item(9, 'web', 'estimate')])).toMatchObject({
    bySource: { bank: 0, web: 2, stated: 0, label: 0, estimate: 0, unknown: 0 },
    weighed: 1,
    total: 2,
  });
  // Null keeps an empty meal apart from a badly known one, which scores at least 1.
  expect(mealConfidence([])).toBeNull();
});
