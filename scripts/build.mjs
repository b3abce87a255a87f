import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { localSettings } from './localBuild.mjs';

/** What the bundles are made from. */
const SOURCES = [
  'src',
  'assets',
  // All else there comes out of the packages.
  'public/index.html',
  'e2e/empty',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts',
  'package-lock.json',
];

const BUILDS = {
  /** The app in the browser, for this machine. */
  web: { platform: 'web', env: localSettings },
  /** The same with a coach who moves. */
  moving: { platform: 'web', env: () => ({ ...localSettings(), EXPO_PUBLIC_UMO_CLIPS: '1' }) },
  /** One line of text on the same stack, to measure the app against. */
  empty: { platform: 'web', env: () => ({ ...localSettings(), ROUTES: './e2e/empty' }) },
  /** The JavaScript and bytecode of the Android app: for this machine, unless the environment names a service. */
  android: {
    platform: 'android',
    env: () => (process.env.EXPO_PUBLIC_TRAINEE_API_ORIGIN ? {} : localSettings()),
  },
  /** The same as plain JavaScript, to run it without a phone. */
  phone: { platform: 'android', env: localSettings, words: ['--no-bytecode', '--no-minify'] },
};

/** The bundler's advice against plain JavaScript, which only the build that runs without a phone is. */
const ADVICE = /^Bytecode makes the app startup faster.*\n/m;

/** What a bundle is given of the environment. Other settings need another bundle. */
const givenSettings = () =>
  Object.fromEntries(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));

function* filesBelow(path) {
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesBelow(join(path, name));
}

function fingerprint(env) {
  const hash = createHash('sha256').update(JSON.stringify(Object.entries(env).sort()));
  for (const source of SOURCES.filter(existsSync)) {
    for (const file of filesBelow(source)) {
      const { size, mtimeMs } = statSync(file);
      hash.update(`${file} ${size} ${mtimeMs}\n`);
    }
  }
  return hash.digest('hex');
}

/** Builds into .cache/<name>, unless that is up to date, and answers the folder. */
export function build(name) {
  const { platform, env, words = [] } = BUILDS[name];
  const settings = { ...givenSettings(), ...env() };
  const folder = join('.cache', name);
  const stamp = join(folder, 'stamp');
  const made = fingerprint(settings);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === made) return folder;

  console.log(`Building the app (${name})…`);
  rmSync(folder, { recursive: true, force: true });
  const { status, stderr } = spawnSync(
    'npx',
    ['expo', 'export', '--platform', platform, '--output-dir', folder, ...words],
    {
      stdio: ['ignore', 'ignore', 'pipe'],
      encoding: 'utf8',
      env: { ...process.env, EXPO_OFFLINE: '1', CI: '1', NODE_ENV: 'production', ...settings },
    },
  );
  process.stderr.write(stderr.replace(ADVICE, ''));
  if (status !== 0) process.exit(status ?? 1);
  if (name === 'web') fetchFontsEarly(folder);
  writeFileSync(stamp, made);
  return folder;
}

/** By itself, the page would ask for its fonts only once the app has drawn with them. */
function fetchFontsEarly(folder) {
  const page = join(folder, 'index.html');
  const fonts = readdirSync(join(folder, 'assets/assets/fonts'))
    .map((name) => `<link rel="preload" as="font" crossorigin href="/assets/assets/fonts/${name}">`)
    .join('');
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${fonts}</head>`));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  for (const name of process.argv.slice(2)) console.log(`Built into ${build(name)}`);
}
