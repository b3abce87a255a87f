const { createHash } = require('node:crypto');
const { join } = require('node:path');

/** What stands under every screen, and the first screen itself. */
const START_ROUTES = ['_layout.tsx', 'index.tsx'].map((name) => join(__dirname, '../src/routes', name));

/** The bundler's own list of the files that have run: it fetches none of them again. */
const reportAsLoaded = (names) =>
  `for (const name of ${JSON.stringify(names)}) __expo_chunk_completion__.add(new URL(name, document.baseURI).href);`;

/**
 * By itself, the bundler's code fetches a route's files, some fifty, once what stands around the route has run. Those
 * of the first screen come in one file beside the page instead.
 */
function packStart(built) {
  const entry = built.artifacts?.find(({ metadata }) => metadata.entryChunks);
  const names = new Set(START_ROUTES.flatMap((route) => entry?.metadata.entryChunks[route] ?? []));
  if (names.size === 0) return built;

  const code = built.artifacts.filter(({ filename }) => names.has(filename)).map(({ source }) => source);
  const source = [...code, reportAsLoaded([...names].map((name) => `/${name}`))].join('\n');
  const { entryChunks, ...metadata } = entry.metadata;
  const pack = {
    type: 'js',
    filename: `_expo/start-${createHash('sha256').update(source).digest('hex')}.js`,
    originFilename: 'start',
    metadata: { ...metadata, entryPaths: [], modulePaths: [] },
    source,
  };
  entry.metadata.requires = [...metadata.requires, pack.filename];
  return { ...built, artifacts: [...built.artifacts, pack] };
}

/** Packs what the browser's app starts with, when it is built. */
exports.withPackedStart = (config) => {
  const { customSerializer } = config.serializer;
  config.serializer.customSerializer = async (...given) => packStart(await customSerializer(...given));
  return config;
};
