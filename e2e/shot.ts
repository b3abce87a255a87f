/*
 * Opens one address in a browser, by default at the size of a phone, and writes a picture of it to
 * a file. Listeners and the folder's route are in place before the page is opened, so that its
 * first load already passes through them. Loading, fonts, growth of the window and the extra wait
 * then follow in that order, because each can change what is drawn. Whatever fails, the browser is
 * closed, the message printed and the exit code set to 1.
 */
import { existsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { launchBrowser } from './browser.ts';

const USAGE = `npx tsx e2e/shot.ts <url> <out.png> [options]
  --site <folder>   an exported build, shown without a server: <url> is then a path such as "/text?scheme=dark"
  --width 390 --height 844 --dark
  --full            as high as the longest list on the page
  --wait <ms>       after everything has loaded (300)`;

const SITE_ORIGIN = 'http://site.localhost';

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();

/** Answers the page's requests from the folder; every path that is no file is the app's own. */
const showFolder = (page: Page, folder: string) =>
  page.route(`${SITE_ORIGIN}/**`, (route) => {
    // The query isn't part of the pathname: "/text?scheme=dark" looks for a file "text" and, where
    // there is none, gets index.html, while the page's own address keeps "?scheme=dark" for the
    // app to read. A folder is no file either, so "/" ends at index.html too.
    const file = join(folder, decodeURIComponent(new URL(route.request().url()).pathname));
    return route.fulfill({ path: isFile(file) ? file : join(folder, 'index.html') });
  });

/** Screens scroll inside the page, so the window itself has to grow. Past 4000 points Chromium repeats the picture. */
async function showWhole(page: Page, width: number, height: number): Promise<void> {
  const hidden = await page.evaluate(() =>
    Math.max(...Array.from(document.querySelectorAll('*'), (box) => box.scrollHeight - box.clientHeight)),
  );
  // The largest hidden part counts, not the sum: a list of 2000 in a box of 700 hides 1300, so a
  // window of 844 grows to 2144.
  await page.setViewportSize({ width, height: Math.min(height + hidden, 4000) });
}

async function main(): Promise<void> {
  const { positionals, values } = parseArgs({
    allowPositionals: true,
    options: {
      site: { type: 'string' },
      width: { type: 'string', default: '390' },
      height: { type: 'string', default: '844' },
      dark: { type: 'boolean', default: false },
      full: { type: 'boolean', default: false },
      wait: { type: 'string', default: '300' },
    },
  });
  const [url, out] = positionals;
  const size = { width: Number(values.width), height: Number(values.height) };
  if (!url || !out) throw new Error(USAGE);

  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({
      viewport: size,
      deviceScaleFactor: 2,
      colorScheme: values.dark ? 'dark' : 'light',
      locale: 'he-IL',
    });
    page.on('console', (message) => {
      if (message.type() === 'error' || message.type() === 'warning') console.warn(message.text());
    });
    page.on('pageerror', (error) => console.error(error.stack ?? error.message));
    if (values.site) await showFolder(page, values.site);
    // The origin and the path are simply joined, so with a folder the path has to begin with a
    // slash.
    await page.goto(values.site ? SITE_ORIGIN + url : url, { waitUntil: 'networkidle' });
    await page.waitForFunction(() => document.fonts.status === 'loaded');
    if (values.full) await showWhole(page, size.width, size.height);
    // Comes after the window has grown, so that what the new height brings into view has time to
    // be drawn.
    await page.waitForTimeout(Number(values.wait));
    await page.screenshot({ path: out });
  } finally {
    await browser.close();
  }
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
});
