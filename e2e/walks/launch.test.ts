/*
 * Covers how the app is entered and how it is left: the welcome, a link straight to a screen, a
 * launch that fails, and access that is withdrawn. Faults are armed right before the step that is
 * to meet them. Where the way to a state matters as much as the state, the page records its own
 * text frame by frame, and the walk judges the record afterwards.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, CODE, comeBack, itIs, lookFirst, phoneOf, traineeWith, walk } from './app';

const app = appForWalks();

/** Notes from now on what the app shows, frame by frame. */
const watchFrames = (page: Page) =>
  page.evaluate(`
    globalThis.frames = [];
    (function look() {
      const now = document.getElementById('root').innerText;
      if (frames.at(-1) !== now) frames.push(now);
      requestAnimationFrame(look);
    })()
  `);

walk('the welcome follows a finger to the side, and comes back from a short way', async () => {
  const page = await app.open('/');
  async function isAt(station: 2 | 3) {
    // The heading may come while the page is still settling; the pause after it keeps the next
    // drag from coming too early.
    await page.getByRole('heading', { name: t(`onboarding:preface.titles.${station}`) }).waitFor();
    await lookFirst(page);
  }
  async function drag(from: number, to: number) {
    await page.mouse.move(from, 300);
    await page.mouse.down();
    await page.mouse.move(to, 300, { steps: 8 });
    // Held still, it has no speed of its own.
    await page.waitForTimeout(150);
    await page.mouse.up();
  }
  // Until it has gone, the splash takes every touch.
  await page.getByRole('button').first().click({ trial: true });
  await lookFirst(page);
  // A drag of 270 points to the right leads one station on, and the same to the left leads one
  // back. The 40 points further down are too short to leave the station.
  await drag(60, 330);
  await isAt(2);
  await drag(60, 330);
  await isAt(3);
  await drag(200, 160);
  // Station 3 is in view already, so looking at once would prove nothing: a move away needs time
  // to show.
  await page.waitForTimeout(1000);
  await isAt(3);
  await drag(330, 60);
  await isAt(2);
});

walk('a link to a full screen has over it what the tabs would have brought', async () => {
  const page = await app.open('/settings?sheet=date', { trainee: traineeWith('joined') });
  await page.getByText(t('common:actions.pickDate')).waitFor();
  // Being attached is enough, as an element without any size doesn't count as visible.
  await page.getByRole('status').waitFor({ state: 'attached' });
});

walk(
  'a failed launch takes one tap to recover, and lost access closes all at once, an open sheet too',
  async () => {
    // The end of the session changes the food day too, which the open sheet shows.
    itIs('night');
    // Opened after the hour is set, because a phone takes over the service's clock when it is
    // opened.
    const page = await app.open('/sign-in');
    await page.getByRole('textbox').fill(phoneOf(30));
    await page.getByTestId('sign-in-primary').click();
    await page.getByTestId('onboarding-otp').fill(CODE);
    await page.waitForURL('**/today');

    const down = { kind: 'fail', status: 503, code: 'SERVICE_UNAVAILABLE' } as const;
    // Two calls fail, and still a single tap on retry has to bring back the screen with its sheet.
    app.arm({ procedure: 'auth.refresh', effect: down, times: 2 });
    await page.goto('/nutrition?sheet=date');
    await page.getByTestId('app-launch-retry').waitFor();
    await isAccessible(page);
    await page.getByTestId('app-launch-retry').click();
    const sheet = t('common:actions.pickDate');
    await page.getByText(sheet).waitFor();

    // Begins while the sheet is still open, so that the record holds the state before the loss. It
    // lives in the page's memory, so the app has to close everything without a reload.
    await watchFrames(page);
    app.arm({ procedure: '*', effect: { kind: 'fail', status: 403, code: 'ACCESS_REVOKED' } });
    await comeBack(page);
    await page.getByText(t('app:auth.revokedTitle')).waitFor();
    await isAccessible(page);
    const frames = await page.evaluate<string[]>('frames');
    const texts = [sheet, t('common:tabs.training'), t('app:auth.revokedTitle')];
    // Reduces each frame to those of the three texts that it shows. If the sheet went before the
    // tabs, a frame with the tabs' text alone would add an entry of its own and fail the
    // comparison. The set drops repeats but keeps the order of first appearance, so the order is
    // checked too.
    const seen = frames.map((frame) => texts.filter((text) => frame.includes(text)).join(', '));
    // Either half stands whole; between them there may be nothing for a moment.
    assert.deepEqual([...new Set(seen)].filter(Boolean), [texts.slice(0, 2).join(', '), texts[2]]);
  },
);
