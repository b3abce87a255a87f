import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { transformFileSync, transformSync } from '@babel/core';
import { constantFoldingPlugin } from 'metro-transform-plugins';

const SWITCH = 'EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX';

/** What the bundler looks through for further files: settings written out, and what stands behind them folded. */
function bundled(file: string, platform: 'android' | 'web', suffix?: string): string {
  const before = process.env[SWITCH];
  if (suffix === undefined) delete process.env[SWITCH];
  else process.env[SWITCH] = suffix;
  try {
    const caller = { name: 'metro', platform, isDev: false, supportsStaticESM: true };
    const written = transformFileSync(file, { envName: 'production', caller });
    const plugins = [constantFoldingPlugin];
    return transformSync(written?.code ?? '', { configFile: false, plugins })?.code ?? '';
  } finally {
    process.env[SWITCH] = before;
  }
}

const TOOL = /^src\/(features\/dev\/(?!devTools)|texts\/dev(\.ts)?$)/;

/** The tools to which the code of a file leads. */
const toolsIn = (file: string, code: string): string[] =>
  [...code.matchAll(/['"](@|\.\.?)(\/[\w./]+)['"]/g)]
    .map(([, start = '', path = '']) =>
      start === '@' ? join('src', path) : join(dirname(file), start + path),
    )
    .filter((path) => TOOL.test(path));

const doors = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((name) => join('src', name))
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && !TOOL.test(file))
  .filter((file) => toolsIn(file, readFileSync(file, 'utf8')).length > 0);

test.each(doors)('only a build with a development host finds the tools in %s', (file) => {
  expect(toolsIn(file, bundled(file, 'web', '.localhost'))).not.toEqual([]);
  for (const platform of ['android', 'web'] as const)
    expect(toolsIn(file, bundled(file, platform))).toEqual([]);
});
