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

test.each([
  ['src/features/dev/devTools.tsx', 'web', './labs/waitLab'],
  ['src/app/root/appScreens.tsx', 'web', '@/features/dev/drawer/devDebugOverlay'],
  ['src/texts/texts.ts', 'android', './dev'],
] as const)('only a build with a development host finds the tools in %s', (file, platform, tool) => {
  const names = (code: string) => new RegExp(`['"]${tool}['"]`).test(code);
  expect(names(bundled(file, platform, '.localhost'))).toBe(true);
  expect(names(bundled(file, platform))).toBe(false);
});
