import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { installPackages } from './install.mjs';

/** These walks take longest: begun last, they would keep everybody waiting. */
const LONGEST = ['routes.test.ts', 'onboarding.test.ts', 'tabs.test.ts', 'workout.test.ts'];
const others = readdirSync('e2e/walks').filter(
  (name) => name.endsWith('.test.ts') && !LONGEST.includes(name),
);
const WALKS = [...LONGEST, ...others].map((name) => `e2e/walks/${name}`);

/** What a change must pass: what stands in one row runs side by side, and a failed row ends the run. */
const ROWS = [
  {
    types: ['tsc', '--noEmit'],
    lint: ['biome', 'ci', '--colors=off', '--error-on-warnings'],
    imports: ['depcruise', 'src', 'service', '--config', '.dependency-cruiser.cjs'],
    unused: ['knip', '--include=files,exports,types', '--no-progress', '--no-config-hints'],
    'unused but by tests': ['node', 'scripts/unused.cjs'],
    'ui thread': ['node', 'scripts/uiThread.cjs'],
    compiled: ['node', 'scripts/compiled.cjs'],
  },
  {
    builds: ['node', 'scripts/build.mjs', 'web', 'phone', 'moving'],
    browser: ['tsx', 'e2e/browser.ts'],
  },
  // Walks wait more than they work: the unit tests have half of the cores meanwhile.
  {
    walks: ['node', 'scripts/runWalks.mjs', ...WALKS],
    phone: ['node', 'scripts/runWalks.mjs', 'e2e/phone/phone.test.ts'],
    'unit tests': ['jest', '--maxWorkers=50%', '--reporters=./scripts/failedTests.cjs'],
  },
];

/** The walks share the builds that were made for them. */
const ENV = { ...process.env, APP: '.cache/web', PHONE: '.cache/phone', MOVING: '.cache/moving' };
if (process.stdout.isTTY) ENV.FORCE_COLOR = '1';

const running = new Set();
/** Only for somebody who looks on: it leaves nothing behind. */
const tellRunning = () =>
  process.stderr.isTTY &&
  process.stderr.write(`\r\x1b[K${[...running].join(', ')}${running.size ? '…' : ''}`);

function run(name, [command, ...words]) {
  const startedAt = Date.now();
  const step = spawn('npx', ['--no-install', command, ...words], { env: ENV });
  let said = '';
  let complaints = '';
  step.stdout.on('data', (text) => {
    said += text;
  });
  step.stderr.on('data', (text) => {
    said += text;
    complaints += text;
  });
  running.add(name);
  tellRunning();
  return new Promise((done) => {
    step.on('close', (code) => {
      running.delete(name);
      tellRunning();
      const seconds = Math.round((Date.now() - startedAt) / 1000);
      done({ name, passed: code === 0, seconds, said, complaints });
    });
  });
}

await installPackages();
const results = [];
for (const row of ROWS) {
  results.push(...(await Promise.all(Object.entries(row).map(([name, words]) => run(name, words)))));
  if (results.some(({ passed }) => !passed)) break;
}

const failed = results.filter(({ passed }) => !passed);
for (const { name, said } of failed) console.log(`── ${name}\n${said.trim()}\n`);
for (const { name, passed, seconds, said, complaints } of results) {
  console.log(`${passed ? '✔' : '✘'} ${name} (${seconds} s)`);
  if (failed.length > 0) continue;
  const count = said.match(/^\d+ passed, \d+ failed$/m);
  if (count) console.log(count[0]);
  // What a step complains of matters even if it passed.
  if (complaints) console.log(complaints.trim());
}
process.exitCode = failed.length > 0 ? 1 : 0;
