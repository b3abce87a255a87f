import { availableParallelism } from 'node:os';
import { resolve } from 'node:path';
import { run } from 'node:test';
import { inspect } from 'node:util';

/** Runs the named files in their order, several at a time, and says only what failed and how many walks there were. */
const walks = run({
  files: process.argv.slice(2).map((file) => resolve(file)),
  execArgv: ['--import', 'tsx'],
  // Each brings a browser, which draws without a graphics card: more at once only get in each other's way.
  concurrency: Math.max(1, Math.floor(availableParallelism() / 2)),
});

let passed = 0;
let failed = 0;
walks.on('test:pass', ({ details }) => {
  if (details.type !== 'suite') passed += 1;
});
walks.on('test:fail', ({ name, details: { error } }) => {
  // What stands around a failed walk fails with it.
  if (error.failureType === 'subtestsFailed') return;
  failed += 1;
  process.exitCode = 1;
  console.log(`✘ ${name}\n${inspect(error.cause ?? error)}\n`);
});
walks.on('test:stderr', ({ message }) => process.stderr.write(message));
walks.on('end', () => console.log(`${passed} passed, ${failed} failed`));
walks.resume();
