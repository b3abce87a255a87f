/*
 * Holds the table of root screens against the route folder on disk, and checks the ids of screen
 * copies and the options of the chat. The folder is read relative to the working directory, so the
 * tests have to run from the project root.
 */
import { readdirSync } from 'node:fs';
import { chatScreenOptions } from './chatSheetFrame';
import { oneCopyId, STACK_SCREENS } from './stackTable';

/** A folder with a layout is one screen of the root stack; without one, each of its files is. */
function rootScreens(folder = ''): string[] {
  return readdirSync(`src/routes/${folder}`, { withFileTypes: true }).flatMap((entry) => {
    // The folder prefix stays in the name: `[recipeId].tsx` in a `recipe` folder without a layout
    // gives `recipe/[recipeId]`.
    const name = folder + entry.name.replace(/\.tsx$/, '');
    if (name === '_layout') return [];
    if (entry.isFile()) return [name];
    const hasLayout = readdirSync(`src/routes/${name}`).includes('_layout.tsx');
    return hasLayout ? [name] : rootScreens(`${name}/`);
  });
}

test('every screen has a door, but for those that show nothing of a trainee', () => {
  const named = Object.keys(STACK_SCREENS);
  const routes = rootScreens();
  // A new route that the table lacks fails here until it is named there or added to this list.
  expect(routes.filter((route) => !named.includes(route)).sort()).toEqual(['+not-found', 'a01', 'a02']);
  expect(named.filter((name) => !routes.includes(name))).toEqual([]);
});

test('a screen is the same copy only with the same parameters', () => {
  expect(oneCopyId('logged-meal', { mealId: '7' })).toBe(oneCopyId('logged-meal', { mealId: '7' }));
  expect(oneCopyId('logged-meal', { mealId: '7' })).not.toBe(oneCopyId('logged-meal', { mealId: '8' }));
  // Left-out parameters count as empty ones: both sides are `gym:{}`.
  expect(oneCopyId('gym')).toBe(oneCopyId('gym', {}));
});

test.each([
  [{ over: 'session' }, true],
  [{ over: ['session', 'x'] }, true],
  [{ over: 'day' }, false],
  [undefined, false],
])('the chat opened with %j: a sheet to drag away is %s', (params, asSheet) => {
  const options = chatScreenOptions({ route: { params } });
  expect(options.gestureEnabled).toBe(asSheet);
  // Looks for the key itself, so a `presentation` set to undefined would fail the cases that
  // expect false.
  expect('presentation' in options).toBe(asSheet);
});
