import '../../service/settingsForTests';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { build } from '../../scripts/build.mjs';
import { startServer } from '../../service/server';
import type { Switch } from '../../service/switches';
import { launchBrowser } from '../browser';

/** The code that every test phone signs in with. */
export const CODE = process.env.TEST_PHONE_CODE ?? '';

/** A test phone: what the number behind its "+" means stands in `service/seeds.ts`. */
export const phoneOf = (number: number) => `0500000001+${number}`;

/** The service with the built app on a port of its own, and a browser. `APP` names a folder that is built already. */
export async function startApp() {
  const folder = process.env.APP ?? build('web');
  const [server, browser] = await Promise.all([startServer({ port: 0, app: { folder } }), launchBrowser()]);
  const origin = `http://localhost:${(server.address() as AddressInfo).port}`;
  return {
    /** A fresh phone at the given address of the app. */
    async open(path = '/', options: BrowserContextOptions = {}): Promise<Page> {
      const context = await browser.newContext({
        baseURL: origin,
        viewport: { width: 390, height: 844 },
        locale: 'he-IL',
        timezoneId: 'Asia/Jerusalem',
        hasTouch: true,
        ...options,
      });
      const page = await context.newPage();
      page.setDefaultTimeout(15_000);
      await page.goto(path);
      return page;
    },
    async arm(next: Switch): Promise<void> {
      await fetch(`${origin}/test/switches`, { method: 'POST', body: JSON.stringify(next) });
    },
    async stop(): Promise<void> {
      await browser.close();
      server.close();
      server.closeAllConnections();
    },
  };
}

/** From now on every nth call of the API is carried out, but its answer never comes. */
export async function loseAnswers(page: Page, every: number): Promise<void> {
  let calls = 0;
  await page.route('**/rpc/**', async (route) => {
    calls += 1;
    if (calls % every !== 0) return route.continue();
    await route.fetch();
    await route.abort();
  });
}
