import { transformFileSync, transformSync } from '@babel/core';
import { constantFoldingPlugin } from 'metro-transform-plugins';

const SWITCHES = ['EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX', 'EXPO_PUBLIC_UMO_CLIPS'] as const;

/**
 * What the bundler looks through for further files: settings written out, and what stands behind them folded. Switches
 * that aren't given are off.
 */
export function bundled(
  file: string,
  platform: 'android' | 'web',
  given: Partial<Record<(typeof SWITCHES)[number], string>> = {},
): string {
  const before = { ...process.env };
  for (const name of SWITCHES) delete process.env[name];
  Object.assign(process.env, given);
  try {
    const caller = { name: 'metro', platform, isDev: false, supportsStaticESM: true };
    const written = transformFileSync(file, { envName: 'production', caller });
    const plugins = [constantFoldingPlugin];
    return transformSync(written?.code ?? '', { configFile: false, plugins })?.code ?? '';
  } finally {
    for (const name of SWITCHES) delete process.env[name];
    Object.assign(process.env, before);
  }
}
