/*
 * Checks which cache entries a key reaches when it is matched as a prefix, and what the key
 * builders leave in the place of a missing part.
 */
import { partialMatchKey } from '@tanstack/react-query';
import { queryKeys } from './queryKeys';

test.each([
  ['the current training', queryKeys.training(), queryKeys.trainingToday('2024-05-01'), true],
  ['the current training', queryKeys.training(), queryKeys.training('2024-05-01'), false],
  ['nutrition', queryKeys.nutritionRoot, queryKeys.nutritionToday('2024-05-01'), true],
  ['nutrition', queryKeys.nutritionRoot, queryKeys.loggedMeal('meal'), true],
  ['the previews', queryKeys.programPreviewAll, queryKeys.programPreview(), true],
])('refreshing %s: %j reaches %j: %s', (_, key, entry, reached) => {
  // The entry's own key goes first and the key that refreshes second. The dateless training key
  // ends in 'current', so it begins today's key but not that of a dated day.
  expect(partialMatchKey(entry, key)).toBe(reached);
});

test('an absent part keeps its place, and zero is not absent', () => {
  // The three fixed words are cut off here. Zero survives because the builders fall back with ??,
  // which replaces null and undefined only.
  expect(queryKeys.programPreview(null, 0).slice(3)).toEqual(['none', 0, 'stored', 'stored']);
  expect(queryKeys.trainingProposalDismissed(null, undefined, 'f', 0).slice(3)).toEqual([null, null, 'f', 0]);
  expect(queryKeys.backgroundMeals([])).toEqual(['trainee', 'background-meals']);
});
