import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync, statSync } from 'node:fs';

const TELL_EVERY_MS = 10_000;

/** Installs the packages when they are missing or older than the lock file. */
export async function installPackages() {
  const installed = 'node_modules/.package-lock.json';
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return;
  console.log('Installing packages, which takes some minutes the first time…');
  // npm itself says nothing until it is done.
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  const folders = Object.keys(packages).filter((path) => path && !packages[path].optional);
  const telling = setInterval(() => {
    const { length } = folders.filter((path) => existsSync(`${path}/package.json`));
    console.log(`  ${length} of ${folders.length} packages`);
  }, TELL_EVERY_MS);
  const [status] = await once(spawn('npm', ['ci'], { stdio: 'inherit' }), 'exit');
  clearInterval(telling);
  if (status !== 0) process.exit(status ?? 1);
}
