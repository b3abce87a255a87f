const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');

const { version } = require('./scripts/bringAlong.cjs');
const { withPackedStart } = require('./scripts/packStart.cjs');
const { copyWebLibraries } = require('./scripts/webLibraries.cjs');

copyWebLibraries();

const config = getDefaultConfig(__dirname);
// What was built for other texts and pictures is built anew.
config.cacheVersion = version;
// Hebrew letters as they are, not as numbers that take three times their room.
config.transformer.minifierConfig.output.ascii_only = false;
/** Everything passes through these, thousands of times a screen: a phone reads them whole. */
const HOT = ['react-native-worklets/src', '@tanstack/query-core/build/modern'];
const hotFiles = HOT.flatMap((name) => {
  const folder = join(__dirname, 'node_modules', name);
  return readdirSync(folder, { recursive: true }).map((file) => [join(folder, file), true]);
});
// All other files it reads when something of them is first used, as React Native's own settings have it: the first screen
// needs half of them. A browser has fetched no more than it needs.
config.transformer.getTransformOptions = async (_entries, { platform }) => ({
  transform: {
    experimentalImportSupport: true,
    inlineRequires: platform === 'android' && { blockList: Object.fromEntries(hotFiles) },
  },
});

const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name.endsWith('/modules/useLocale'))
    return { type: 'sourceFile', filePath: join(__dirname, 'scripts/steadyLocale.cjs') };
  // Some packages import it and some require it, which would bring it twice.
  if (name === 'three')
    return { type: 'sourceFile', filePath: join(__dirname, 'node_modules/three/build/three.module.js') };
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

module.exports = withPackedStart(
  withUniwindConfig(config, {
    cssEntryFile: './src/global.css',
    dtsFile: './src/uniwind.d.ts',
  }),
);
