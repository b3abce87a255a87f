/*
 * Checks that an exercise is shown by a moving figure, that a touch stops it, and that a picture
 * takes its place when the figure cannot be loaded. Both walks open the same squat through
 * openSquat, with room for a preparing step. Rest is measured twice, by the frames drawn and by
 * the value of the slider.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { appForWalks, traineeWith, walk } from './app';

const app = appForWalks();

/** Opens how a squat is done. A browser without a graphics chip draws a small figure quickly enough. */
async function openSquat(prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const trainee = traineeWith('variedProgram', 'movingFigures');
  const viewport = { width: 320, height: 480 };
  const page = await app.open('/workout?session=0', { trainee, viewport, reducedMotion: 'reduce' });
  // Has to come before the exercise is opened, so that a blocked route is in place when the figure
  // is asked for.
  await prepare?.(page);
  await page.getByTestId('plan-row').filter({ hasText: 'סקוואט' }).tap();
  await page.getByTestId('plan-exercise').getByText(t('training:session.howTo')).tap();
  return page;
}

/** Runs in the page: how often something is drawn in three dimensions within half a second. */
async function countDrawings(): Promise<number> {
  const context = WebGL2RenderingContext.prototype;
  const { clear } = context;
  let drawings = 0;
  // Patched on the prototype, it also counts for contexts that exist already. The call is passed
  // on, so drawing continues.
  context.clear = function (this: WebGL2RenderingContext, mask) {
    drawings += 1;
    clear.call(this, mask);
  };
  await new Promise((resolve) => setTimeout(resolve, 500));
  // Put back, or the next round would wrap this wrapper.
  context.clear = clear;
  return drawings;
}

walk('an exercise is shown by a figure that moves until it is touched', async () => {
  const page = await openSquat();
  const place = page.getByRole('slider', { name: t('training:movement.scrub') });
  const placeNow = async () => Number(await place.getAttribute('aria-valuenow'));
  await page.locator('[role=slider]:not([aria-valuenow="0"])').waitFor();

  // With force, the tap skips the wait for the canvas to be ready for input.
  await page.locator('canvas').tap({ force: true });
  let drawings = 1;
  // Starting at 1 lets the loop begin. It gives the figure up to 20 rounds of half a second, about
  // ten seconds, to come to rest, and ends at the first round without a drawing.
  for (let tries = 0; drawings > 0 && tries < 20; tries++) drawings = await page.evaluate(countDrawings);
  assert.equal(drawings, 0, 'a figure that stands still is drawn all the time');
  const stopped = await placeNow();
  await page.waitForTimeout(500);
  assert.equal(await placeNow(), stopped);
});

walk('where the figure cannot be fetched, the picture shows the exercise', async () => {
  const page = await openSquat((opened) => opened.route('**/exercise-models/**', (route) => route.abort()));
  await page.getByRole('button', { name: t('training:movement.enlargePicture') }).waitFor();
});
