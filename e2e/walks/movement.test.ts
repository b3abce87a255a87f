import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { startApp, traineeWith } from './app';

let app: Awaited<ReturnType<typeof startApp>>;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

/** Opens how a squat is done. A browser without a graphics chip draws a small figure quickly enough. */
async function openSquat(prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const trainee = traineeWith('variedProgram', 'movingFigures');
  const viewport = { width: 320, height: 480 };
  const page = await app.open('/workout?session=0', { trainee, viewport, reducedMotion: 'reduce' });
  await prepare?.(page);
  await page.getByTestId('plan-row').filter({ hasText: 'סקוואט' }).tap();
  await page.getByTestId('plan-exercise').getByText(t('training:session.howTo')).tap();
  return page;
}

test('an exercise is shown by a figure that moves until it is touched', async () => {
  const page = await openSquat();
  const place = page.getByRole('slider', { name: t('training:movement.scrub') });
  const placeNow = async () => Number(await place.getAttribute('aria-valuenow'));
  await page.locator('[role=slider]:not([aria-valuenow="0"])').waitFor();

  await page.locator('canvas').tap({ force: true });
  await page.waitForTimeout(500);
  const stopped = await placeNow();
  await page.waitForTimeout(500);
  assert.equal(await placeNow(), stopped);
  await page.close();
});

test('where the figure cannot be fetched, the picture shows the exercise', async () => {
  const page = await openSquat((opened) => opened.route('**/exercise-models/**', (route) => route.abort()));
  await page.getByRole('button', { name: t('training:movement.enlargePicture') }).waitFor();
});
