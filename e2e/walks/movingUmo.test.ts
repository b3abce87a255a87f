/*
 * Follows which clip of the coach plays as the app is opened, hidden, shown again or asked for
 * less motion. The walks are chains of waits: until polls playing, which reads the page's video
 * elements, and moves on when the wanted clip is the one that plays. The order of the waits is
 * thus the order of the clips that is checked.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { build } from '../../scripts/build.mjs';
import { appForWalks, traineeWith, walk } from './app';

const app = appForWalks(undefined, process.env.MOVING ?? build('moving'));

/** The clips of the coach that play, by the names of their files. */
const playing = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    [...document.querySelectorAll('video')]
      .filter((video) => !video.paused && !video.ended && video.readyState > 2)
      .map((video) => new URL(video.src).pathname.match(/(?:today|preface)-umo-([a-z-]+)/)?.[1] ?? ''),
  );

async function until(page: Page, clip?: string): Promise<void> {
  const wanted = clip === undefined ? [] : [clip];
  for (const end = Date.now() + 45_000; Date.now() < end; await page.waitForTimeout(50)) {
    // Compared as joined text: one clip gives 'wave', but two at once give 'wave,idle' and the
    // wait goes on. Without a wanted clip, nothing may play.
    if (String(await playing(page)) === String(wanted)) return;
  }
  // After 45 seconds a last look is asserted, so that a failure names what played instead.
  assert.deepEqual(await playing(page), wanted);
}

const turnPage = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    // An own property hides the browser's value. It must be configurable, since the walk defines
    // it a second time.
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

walk('the coach looks up, waves once, and rests while nobody looks', async () => {
  const page = await app.open('/', { trainee: traineeWith('joined') });
  await until(page, 'looks-up');
  await until(page, 'idle');
  await until(page, 'wave');
  await until(page, 'idle');
  await turnPage(page, 'hidden');
  await until(page);
  await turnPage(page, 'visible');
  await until(page, 'idle');
  // Another look at the app, another thing that he does.
  await until(page, 'think');
});

walk('the coach says hello in the welcome, and stands still for who wants no motion', async () => {
  const page = await app.open('/');
  await until(page, 'hello');
  await until(page, 'breathe');
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.locator('video').first().waitFor({ state: 'detached' });
  await page.locator('img[src*="umo-hoodie"]').waitFor();

  const calm = await app.open('/', { trainee: traineeWith('joined'), reducedMotion: 'reduce' });
  await calm.locator('img[src*="umo-end"]').waitFor();
  assert.equal(await calm.locator('video').count(), 0);
});
