/*
 * Checks that groups and `index` drop out while a parameter keeps its bracketed name.
 */
import { routePatternOf } from './routePattern';

test.each([
  [['(tabs)', 'today'], '/today'],
  [['index'], '/'],
  [[], '/'],
  [['workout', 'index'], '/workout'],
  [['recipe', '[recipeId]'], '/recipe/[recipeId]'],
])('%j is %s', (segments, pattern) => expect(routePatternOf(segments)).toBe(pattern));
