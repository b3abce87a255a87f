import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { installPackages } from './install.mjs';

const WALKS = readdirSync('e2e/walks')
  .filter((name) => name.endsWith('.test.ts'))
  .map((name) => `e2e/walks/${name}`);

/** What a change must pass: what stands in one row runs side by side, and a failed row ends the run. */
const ROWS = [
  {
    types: ['tsc', '--noEmit'],
    lint: ['biome', 'ci', '--error-on-warnings'],
    imports: ['depcruise', 'src', 'service', '--config', '.dependency-cruiser.cjs'],
  },
  {
    'ui thread': ['node', 'scripts/uiThread.cjs'],
    'unit tests': ['jest'],
    build: ['node', 'scripts/build.mjs', 'web'],
    browser: ['tsx', 'e2e/browser.ts'],
  },
  {
    // Each brings a browser and draws without a graphics card: more at once only get in each other's way.
    walks: ['tsx', '--test', '--test-concurrency=4', ...WALKS],
  },
  { phone: ['tsx', '--test', 'e2e/phone/phone.test.ts'] },
];

/** The walks share the build that was made for them. */
const ENV = { ...process.env, APP: '.cache/web', FORCE_COLOR: '1' };

/** Prints what the command said when it is done, so that neighbours don't mix. */
function run(name, [command, ...words]) {
  const startedAt = Date.now();
  const step = spawn('npx', ['--no-install', command, ...words], {
    env: ENV,
  });
  let said = '';
  step.stdout.on('data', (text) => {
    said += text;
  });
  step.stderr.on('data', (text) => {
    said += text;
  });
  return new Promise((done) => {
    step.on('exit', (code) => {
      console.log(`\n── ${name}\n${said.trim()}`);
      done({ name, passed: code === 0, seconds: Math.round((Date.now() - startedAt) / 1000) });
    });
  });
}

installPackages();
const results = [];
for (const row of ROWS) {
  results.push(...(await Promise.all(Object.entries(row).map(([name, words]) => run(name, words)))));
  if (results.some(({ passed }) => !passed)) break;
}

console.log('\n── summary');
for (const { name, passed, seconds } of results) console.log(`${passed ? '✔' : '✘'} ${name} (${seconds} s)`);
process.exit(results.every(({ passed }) => passed) ? 0 : 1);
