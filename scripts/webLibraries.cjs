const { cpSync, existsSync, statSync } = require('node:fs');
const { basename, join } = require('node:path');

const PUBLIC = join(__dirname, '../public');
const PACKAGES = join(__dirname, '../node_modules');

/** The browser fetches these as they are: the drawing library and that of the maps, when one is first drawn with. */
const LIBRARIES = {
  'canvaskit-wasm/bin/full/canvaskit.wasm': '',
  'maplibre-gl/dist/maplibre-gl.mjs': 'maplibre',
  'maplibre-gl/dist/maplibre-gl-worker.mjs': 'maplibre',
  'maplibre-gl/dist/maplibre-gl.css': 'maplibre',
};

/** Puts them where the bundler finds them, whichever command has started it. */
exports.copyWebLibraries = () => {
  for (const [path, folder] of Object.entries(LIBRARIES)) {
    const from = join(PACKAGES, path);
    const to = join(PUBLIC, folder, basename(path));
    // Packages bring old times with them; only this one tells when they were installed.
    const isThere = existsSync(to) && statSync(to).mtimeMs >= statSync(from).ctimeMs;
    if (!isThere) cpSync(from, to);
  }
};
