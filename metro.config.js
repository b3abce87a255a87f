const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');

const { version } = require('./scripts/bringTexts.cjs');

const config = getDefaultConfig(__dirname);
// What was built for another order of the texts is built anew.
config.cacheVersion = version;
// Hebrew letters as they are, not as numbers that take three times their room.
config.transformer.minifierConfig.output.ascii_only = false;

module.exports = withUniwindConfig(config, {
  cssEntryFile: './src/global.css',
  dtsFile: './src/uniwind.d.ts',
});
