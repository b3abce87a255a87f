import { spawn } from 'node:child_process';
import { statSync } from 'node:fs';
import { createServer } from 'node:net';
import { tsImport } from 'tsx/esm/api';
import { build } from './build.mjs';
import { serviceSettings } from './localBuild.mjs';
import { startSizes } from './startSizes.mjs';

/**
 * A cold start of the app up to its first screen, and the JavaScript loaded for it, beside those of an empty app on
 * the same stack. The splash lies over the screen by then, but only as its flat mark: its animation isn't counted.
 * Then a press that logs a set, on a slowed processor, beside one that does next to nothing.
 */
const ROUNDS = 15;

const { launchBrowser } = await tsImport('../e2e/browser.ts', import.meta.url);
const { timeLogPresses } = await tsImport('../e2e/logPress.ts', import.meta.url);

const freePort = () =>
  new Promise((found) => {
    const server = createServer().listen(0, 'localhost', () => {
      const { port } = server.address();
      server.close(() => found(port));
    });
  });

async function serve(folder) {
  const port = await freePort();
  const service = spawn('npx', ['tsx', 'service/main.ts', '--port', port, '--app', folder], {
    env: { ...process.env, ...serviceSettings() },
    stdio: ['ignore', 'pipe', 'inherit'],
    detached: true,
  });
  await new Promise((ready) => service.stdout.once('data', ready));
  return { folder, origin: `http://localhost:${port}`, stop: () => process.kill(-service.pid) };
}

/** Runs in the page: notes when there is something to read, in its own letters. */
function watchForFirstScreen() {
  const { fetch } = globalThis;
  const never = new Promise(() => {});
  globalThis.fetch = (address, options) =>
    String(address).endsWith('canvaskit.wasm') ? never : fetch(address, options);

  const look = () => {
    const hasWords = document.getElementById('root')?.textContent.trim();
    if (!hasWords || document.fonts.status !== 'loaded') return requestAnimationFrame(look);
    const shownAt = performance.now();
    const loaded = performance.getEntriesByType('resource').filter((file) => file.responseEnd < shownAt);
    globalThis.firstScreen = {
      ms: shownAt,
      scripts: loaded.map(({ name }) => new URL(name).pathname).filter((path) => path.endsWith('.js')),
    };
  };
  requestAnimationFrame(look);
}

async function coldStart({ origin, folder }) {
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(watchForFirstScreen);
  await page.goto(origin, { waitUntil: 'commit' });
  const measured = await page.waitForFunction(() => globalThis.firstScreen);
  const { ms, scripts } = await measured.jsonValue();
  await browser.close();
  const bytes = scripts.reduce((sum, script) => sum + statSync(folder + script).size, 0);
  return { ms, KB: bytes / 1024 };
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

const compare = (name, unit, own, other, least) =>
  console.log(
    `${name.padEnd(14)} ${own.toFixed()} ${unit}, ${other} ${least.toFixed()}: ${(own / least).toFixed(2)} times`,
  );

async function main() {
  const sites = { app: await serve(build('web')), empty: await serve(build('empty')) };
  const rounds = { app: [], empty: [] };
  try {
    for (let round = 0; round < ROUNDS; round++) {
      for (const name of Object.keys(sites)) rounds[name].push(await coldStart(sites[name]));
    }
  } finally {
    for (const site of Object.values(sites)) site.stop();
  }
  for (const unit of ['ms', 'KB']) {
    const [app, empty] = [rounds.app, rounds.empty].map((starts) =>
      median(starts.map((start) => start[unit])),
    );
    compare(unit === 'ms' ? 'First screen' : 'JavaScript', unit, app, 'empty app', empty);
  }
  const presses = await timeLogPresses();
  compare('Set logged', 'ms', median(presses.log), 'empty press', median(presses.empty));
  for (const [kind, sizes] of Object.entries(startSizes(build('mapped')))) {
    console.log(`\nThe largest of the start, ${kind === 'own' ? 'our own files' : kind}`);
    for (const [name, size] of sizes.slice(0, 10)) {
      console.log(`${(size / 1024).toFixed().padStart(5)} KB  ${name}`);
    }
  }
}

main();
