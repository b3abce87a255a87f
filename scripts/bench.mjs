import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { tsImport } from 'tsx/esm/api';
import { build } from './build.mjs';
import { serviceSettings } from './localBuild.mjs';

/**
 * A cold start of the app up to its first screen, beside that of an empty app on the same stack. The splash lies over
 * the screen by then, but only as its flat mark: its animation isn't counted.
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
  return { origin: `http://localhost:${port}`, stop: () => process.kill(-service.pid) };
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
    globalThis.firstScreenAt = performance.now();
  };
  requestAnimationFrame(look);
}

async function coldStart({ origin }) {
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(watchForFirstScreen);
  await page.goto(origin, { waitUntil: 'commit' });
  const shownAt = await page.waitForFunction(() => globalThis.firstScreenAt);
  const ms = await shownAt.jsonValue();
  await browser.close();
  return ms;
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

function compare(name, times, other, otherTimes) {
  const [own, least] = [median(times), median(otherTimes)];
  console.log(
    `${name.padEnd(14)} ${own.toFixed()} ms, ${other} ${least.toFixed()}: ${(own / least).toFixed(2)} times`,
  );
}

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
  compare('First screen', rounds.app, 'empty app', rounds.empty);
  const presses = await timeLogPresses();
  compare('Set logged', presses.log, 'empty press', presses.empty);
}

main();
