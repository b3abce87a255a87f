import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { startApp, traineeWith } from './app';

let app: Awaited<ReturnType<typeof startApp>>;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

/** Holds a row until it lifts, and lets it go further down. */
async function dragDown(page: Page, row: Locator, way: number) {
  const box = await row.boundingBox();
  assert.ok(box);
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [start] });
  await page.waitForTimeout(500);
  for (const share of [0.25, 0.5, 0.75, 1]) {
    const touchPoints = [{ ...start, y: start.y + share * way }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('an exercise swapped for today stands in the workout, where it can be dragged to another place', async () => {
  const trainee = traineeWith('variedProgram');
  const page = await app.open('/workout?session=0', { trainee, reducedMotion: 'reduce' });
  const name = 'לחיצת רגליים';
  const planned = page.getByTestId('plan-row');
  await planned.filter({ hasText: 'סקוואט' }).click();
  await page.getByRole('button', { name: t('training:planEdit.swapRow') }).click();
  await page.getByRole('radio', { name }).first().click();
  await page.getByTestId('program-builder-add-picked').click();
  await page.getByTestId('plan-edit-today').click();
  await page.getByTestId('plan-edit-save').click();
  await planned.filter({ hasText: name }).waitFor();

  await page.getByTestId('workout-day-action').click();
  await page.getByRole('button', { name: t('training:session.focus.mapTitle') }).click();
  const rows = page.getByTestId('focus-map-row');
  await rows.first().filter({ hasText: name }).waitFor();
  await dragDown(page, rows.first(), 240);
  await rows.nth(1).or(rows.nth(2)).filter({ hasText: name }).waitFor();
  const there = () => trainee.workouts.at(-1)?.session.exercises.map(({ performedName }) => performedName);
  for (let tries = 0; there()?.indexOf(name) === 0 && tries < 50; tries++) await page.waitForTimeout(100);
  assert.ok((there()?.indexOf(name) ?? 0) > 0, 'the service has the new order');
});
