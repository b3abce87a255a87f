/*
 * Checks that bundles built without a development host contain no path to the development tools.
 * It gathers the source files outside the tools that import one, then bundles each with and
 * without the host setting.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { bundled } from '@/testing/bundled';

/**
 * Matches `src/features/dev/menuLab/menuLabRoute`, but not `src/features/dev/devTools`, which may
 * be reached.
 */
const TOOL = /^src\/(features\/dev\/(?!devTools)|texts\/dev(\.ts)?$)/;

/** The tools to which the code of a file leads. */
const toolsIn = (file: string, code: string): string[] =>
  [...code.matchAll(/['"](@|\.\.?)(\/[\w./]+)['"]/g)]
    .map(([, start = '', path = '']) =>
      start === '@' ? join('src', path) : join(dirname(file), start + path),
    )
    .filter((path) => TOOL.test(path));

/**
 * The paths are relative, so the test has to run from the project root.
 */
const doors = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((name) => join('src', name))
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && !TOOL.test(file))
  .filter((file) => toolsIn(file, readFileSync(file, 'utf8')).length > 0);

test.each(doors)('only a build with a development host finds the tools in %s', (file) => {
  const settings = { EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX: '.localhost' };
  // Shows first that the search can find a tool in bundled code; without this, the empty results
  // below would prove little.
  expect(toolsIn(file, bundled(file, 'web', settings))).not.toEqual([]);
  for (const platform of ['android', 'web'] as const)
    expect(toolsIn(file, bundled(file, platform))).toEqual([]);
});
