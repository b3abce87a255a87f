import '../../service/settingsForTests';
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import type { AddressInfo } from 'node:net';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Locator, Page } from 'playwright-core';
import { createNativeSessionAdapter } from '@/session/adapter';
import { type Hour, momentOf } from '@/testing/itIs';
import { turnClock } from '@/testing/turnClock';
import { build } from '../../scripts/build.mjs';
import { clock } from '../../service/clock';
import { startServer } from '../../service/server';
import { type Switch, switches } from '../../service/switches';
import type { Trainee } from '../../service/trainee';
import { openSession } from '../../service/trainees';
import { launchBrowser } from '../browser';

export { traineeWith } from '../../service/traineeWith';

/** The code that every test phone signs in with. */
export const CODE = process.env.TEST_PHONE_CODE ?? '';

/** A test phone, as it is typed: who has which number stands in `service/seeds/people.ts`. */
export const phoneOf = (number: number) => `0500000001+${number}`;

/** Which hour it is in Israel from now on, for the service and for phones that are opened. Every walk begins at noon. */
export const itIs = (hour: Hour): void => clock.set(momentOf(hour));
itIs('noon');

/** The pages of the current walk. */
const opened: Page[] = [];

/** A way through the app. */
export const walk = (name: string, steps: () => Promise<void>) =>
  test(name, async () => {
    try {
      await steps();
    } finally {
      switches.clear();
      // Their pictures go on moving, and would slow the next walks down.
      for (const page of opened.splice(0)) {
        page.removeAllListeners('pageerror');
        await page.goto('about:blank');
      }
    }
  });

/** What a phone keeps of somebody who has signed in. */
export async function storedSession(trainee: Trainee): Promise<[key: string, value: string][]> {
  const stored = new Map<string, string>();
  const { id, refreshToken } = openSession(trainee);
  const secureStore = {
    read: async () => null,
    write: async (key: string, value: string) => void stored.set(key, value),
    remove: async () => {},
  };
  const device = { apiOrigin: 'https://localhost', secureStore, randomUUID, keychainAccessible: 0 };
  await createNativeSessionAdapter(device).writeRefreshCredentials({ sessionId: id, refreshToken });
  return [...stored];
}

interface Options extends BrowserContextOptions {
  trainee?: Trainee;
  /** How many times slower than this machine the phone is. */
  slowdown?: number;
}

/** Makes all phones slower than this machine, by so many times. */
const { SLOWDOWN } = process.env;

/** A bundler that runs already, such as that of `npm run dev`: what it serves follows every change of the source. */
const { BUNDLER } = process.env;

/**
 * The service with the built app on a port of its own, and a browser. `APP` names a folder that is built already,
 * `BUNDLER` the address of a running bundler.
 */
export async function startApp(browserFlags?: string[], folder?: string) {
  const app =
    BUNDLER && !folder ? { bundler: BUNDLER } : { folder: folder ?? process.env.APP ?? build('web') };
  const [server, browser] = await Promise.all([startServer({ port: 0, app }), launchBrowser(browserFlags)]);
  const faults: string[] = [];
  const origin = `http://localhost:${(server.address() as AddressInfo).port}`;
  return {
    /** A fresh phone at the given address of the app; with a trainee, one on which they are signed in. */
    async open(
      path = '/',
      { trainee, slowdown = Number(SLOWDOWN ?? 1), ...options }: Options = {},
    ): Promise<Page> {
      const context = await browser.newContext({
        baseURL: origin,
        viewport: { width: 390, height: 844 },
        locale: 'he-IL',
        timezoneId: 'Asia/Jerusalem',
        hasTouch: true,
        ...options,
      });
      await context.addInitScript(turnClock, clock.now().getTime() - Date.now());
      if (trainee) {
        await context.addInitScript(
          (entries) => {
            if (location.origin === 'null' || sessionStorage.length > 0) return;
            for (const [key, value] of entries) sessionStorage.setItem(key, value);
          },
          await storedSession(trainee),
        );
      }
      const page = await context.newPage();
      opened.push(page);
      if (slowdown > 1) {
        const processor = await context.newCDPSession(page);
        await processor.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
      }
      // A change of the source in the middle of a walk doesn't reload the page under it.
      if (BUNDLER) await page.routeWebSocket('**', () => {});
      page.on('pageerror', (error) => faults.push(error.stack ?? error.message));
      page.on('requestfailed', (request) => {
        const isGone = request.failure()?.errorText === 'net::ERR_FILE_NOT_FOUND';
        if (isGone) faults.push(`shown after it was deleted: ${request.url()}`);
      });
      // A machine that is busy with other things takes its time.
      page.setDefaultTimeout(60_000);
      await page.goto(path);
      return page;
    },
    /** Spoils the next calls, as `service/switches.ts` can. */
    arm: (next: Switch) => switches.arm(next),
    /** Fails if a page had an error that nobody caught. */
    async stop(): Promise<void> {
      await browser.close();
      server.close();
      server.closeAllConnections();
      assert.deepEqual(faults, []);
    },
  };
}

type App = Awaited<ReturnType<typeof startApp>>;

/** The app for the walks of a file, from before the first one until after the last. */
export function appForWalks(
  browserFlags?: () => Promise<string[]>,
  /** Another build than that of the other walks. */
  folder?: string,
): Pick<App, 'open' | 'arm'> {
  let app: App;
  before(async () => {
    app = await startApp(await browserFlags?.(), folder);
  });
  after(() => app.stop());
  return { open: (...given) => app.open(...given), arm: (next) => app.arm(next) };
}

/** A finger on the page, for what a tap can't do. */
export async function fingerOn(page: Page) {
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  return {
    press: (at: { x: number; y: number }) => touch('touchStart', at),
    move: (to: { x: number; y: number }) => touch('touchMove', to),
    lift: () => touch('touchEnd'),
  };
}

/** Two quick taps: a thumb doesn't wait until the page has dealt with the first one. */
export async function doubleTap(button: Locator): Promise<void> {
  const { x, y, width, height } = await placeOf(button);
  const finger = await fingerOn(button.page());
  const place = { x: x + width / 2, y: y + height / 2 };
  const first = [finger.press(place), finger.lift()];
  await button.page().waitForTimeout(120);
  await Promise.all([...first, finger.press(place), finger.lift()]);
}

/** The trainee looks at something else for a moment: the app asks how things stand. */
export const comeBack = (page: Page): Promise<void> =>
  page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/**
 * Nobody presses in the moment in which something comes, and the app takes no such press. Counted by the page, which may
 * be slow to draw it.
 */
export const lookFirst = (page: Page): Promise<unknown> =>
  page.evaluate(
    () =>
      new Promise((seen) => requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(seen, 450)))),
  );

/** Presses what is about to come, a button of a question say, once a person could have seen it. */
export async function pressOnceSeen(button: Locator): Promise<void> {
  await button.waitFor();
  await lookFirst(button.page());
  await button.tap();
}

/** Where something lies once it has come to rest there, such as in a sheet that still rises. */
export async function placeOf(element: Locator) {
  await element.click({ trial: true });
  const box = await element.boundingBox();
  assert.ok(box);
  return box;
}

/**
 * From now on every nth call of the API is carried out, but its answer never comes. What the service itself loses, a
 * browser often asks for once more before the app hears of it.
 */
export async function loseAnswers(page: Page, every: number): Promise<void> {
  let calls = 0;
  await page.route('**/rpc/**', async (route) => {
    calls += 1;
    if (calls % every !== 0) return route.continue();
    await route.fetch();
    await route.abort();
  });
}
