/*
 * Logs meals from photographs and checks that each stands in its day once. The pictures come from
 * a simulated camera, which is fed a film of one plate, or from a file chosen in the library. The
 * walks differ in what is asked or lost on the way, but each ends in isLoggedOnce, which goes from
 * the meal to the day on the page and then reads the service's ledger for the same trainee object.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { t } from '@/session/i18n/t';
import { mealsOfDay } from '../../service/areas/nutrition/ledger';
import { pace } from '../../service/areas/nutrition/pace';
import { todayOf } from '../../service/days';
import type { Trainee } from '../../service/trainee';
import { isAccessible } from './accessible';
import { appForWalks, loseAnswers, traineeWith, walk } from './app';

const PLATE = 'assets/images/meal-chicken-rice-salad.webp';
const MEAL = 'עוף, אורז וסלט';

// Set on the module's shared object while this file loads, so it holds for the whole file and not
// for a single walk.
pace.stepMs = 50;

/**
 * One promise serves both the camera's film and the library upload, so the picture is encoded
 * once. The resize crops to an upright 3:4 frame.
 */
const plate = sharp(PLATE).resize(720, 960).jpeg().toBuffer();

/** The camera shows the plate. */
const app = appForWalks(async () => {
  // A motion JPEG is a row of JPEG images, so one image written under this name is a film of a
  // single frame.
  const film = join(mkdtempSync(join(tmpdir(), 'meal-')), 'plate.mjpeg');
  writeFileSync(film, await plate);
  return [
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-video-capture=${film}`,
  ];
});

/** The meal's page has risen, and leads to a day that holds the meal once. */
async function isLoggedOnce(page: Page, trainee: Trainee, meal = MEAL) {
  await page.getByRole('heading', { name: meal }).waitFor();
  await page.getByRole('button', { name: t('common:actions.back') }).tap();
  await page.waitForURL('**/nutrition');
  await page.getByText(meal).first().waitFor();
  // The page was asked for a first match and would hide a double. Here a meal that was logged
  // twice gives two names and fails.
  const names = mealsOfDay(trainee, todayOf(trainee)).map(({ name }) => name);
  assert.deepEqual(names, [meal]);
}

walk('a plate is logged from two shots and what is said of them, although answers get lost', async () => {
  const trainee = traineeWith('trained');
  const page = await app.open('/meal-camera', { trainee, permissions: ['camera'] });
  await page.getByTestId('meal-shutter').tap();
  await page.getByTestId('meal-note').fill('בלי רוטב');
  await page.getByTestId('meal-add-shot').tap();
  await page.getByTestId('meal-shutter').tap();
  await page.getByTestId('meal-send').waitFor();
  // The note was typed before the second shot and has to outlast the return to the camera.
  assert.equal(await page.getByTestId('meal-note').inputValue(), 'בלי רוטב');
  // Begun after the shots, so that it is the sending that has to cope with lost answers without
  // logging the meal twice.
  await loseAnswers(page, 3);
  await page.getByTestId('meal-send').tap();
  await isLoggedOnce(page, trainee);
});

walk('without the camera, a photo of the library is asked about and logged', async () => {
  const trainee = traineeWith('trained');
  const page = await app.open('/nutrition', { trainee });
  // An init script runs when a document loads, so the camera page is opened afterwards with a full
  // navigation. The rejection is the one a browser gives when permission is refused.
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
  });
  await page.goto('/meal-camera');
  // The wait starts before the tap, or the event could pass unheard.
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('meal-open-library').tap();
  await (await chooser).setFiles({ name: 'plate.jpg', mimeType: 'image/jpeg', buffer: await plate });
  await page.getByTestId('meal-note').fill('שאלה');
  await page.getByTestId('meal-send').tap();
  // The ticked answer must show up in the meal's name, which is checked next.
  await page.getByRole('checkbox', { name: 'קוסקוס' }).tap();
  await isLoggedOnce(page, trainee, 'חזה עוף, קוסקוס וסלט ירקות');
});

walk('an amount that no photo shows is asked for, and the meal is logged with it', async () => {
  const trainee = traineeWith('trained');
  const page = await app.open('/meal-camera', { trainee, permissions: ['camera'] });
  await page.getByTestId('meal-shutter').tap();
  await page.getByTestId('meal-note').fill('בלי כמות');
  await page.getByTestId('meal-send').tap();
  await page.getByTestId('meal-save').waitFor();
  await isAccessible(page);
  // This first save leads to the amount that is lacking. The meal is logged by the second save,
  // further down.
  await page.getByTestId('meal-save').tap();
  await page.getByTestId('meal-item-amount').fill('90');
  await page.getByTestId('meal-item-done').tap();
  await page.getByRole('button', { name: t('common:actions.save'), exact: true }).tap();
  await isLoggedOnce(page, trainee);
  assert.equal(trainee.meals.at(-1)?.meal.items.find(({ name }) => name === 'סלט ירקות')?.grams, 90);
});
