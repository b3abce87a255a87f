const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');

const { version } = require('./scripts/bringAlong.cjs');

const config = getDefaultConfig(__dirname);
// What was built for other texts and pictures is built anew.
config.cacheVersion = version;
// Hebrew letters as they are, not as numbers that take three times their room.
config.transformer.minifierConfig.output.ascii_only = false;

// What our packages bring along for others: a server's helpers, and a check of versions that the lock file settles.
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === 'radash') return { type: 'empty' };
  if (name.startsWith('semver/'))
    return { type: 'sourceFile', filePath: join(__dirname, 'scripts/never.cjs') };
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

module.exports = withUniwindConfig(config, {
  cssEntryFile: './src/global.css',
  dtsFile: './src/uniwind.d.ts',
});
