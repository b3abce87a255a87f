/*
 * Covers two ways to a programme of one's own: from a photograph whose unclear line is paired by
 * hand, and built day by day. Both start at the same choice of doors and end on the training tab,
 * after which the trainee's plan is compared with what was imported or picked. The second walk
 * runs mostly over a connection that loses answers, so its exact final list also shows that
 * repeated requests added nothing.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, doubleTap, lookFirst, loseAnswers, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

async function openDoor(page: Page, door: 'document' | 'manual') {
  await page.getByTestId(`change-door-${door}`).click();
  await page.getByTestId('change-program-continue').click();
}

const PHOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

walk(
  'a photographed programme becomes the trainee’s own once its odd line has found an exercise',
  async () => {
    const trainee = traineeWith('joined');
    const page = await app.open('/change-program', { trainee, reducedMotion: 'reduce' });
    await openDoor(page, 'document');
    // The wait is set up before the click that opens the chooser, or the event could be missed.
    const photos = page.waitForEvent('filechooser');
    await page.getByTestId('program-import-source-photo').click();
    await (await photos).setFiles({ name: 'plan.png', mimeType: 'image/png', buffer: PHOTO });

    const confirm = page.getByTestId('program-import-confirm');
    // While a line has no exercise, this element takes the press and the real button stays
    // disabled. Pairing the line below is what frees it.
    await page.getByTestId('program-import-confirm-blocked').click();
    assert.ok(await confirm.isDisabled());
    await isAccessible(page);
    await page.getByRole('button', { name: t('training:programImport.review.pairAction') }).click();
    await page.getByTestId('program-import-line-search').fill('סקוואט');
    await page
      .getByTestId(/^program-import-candidate-/)
      .first()
      .click();
    await confirm.click();
    await pressOnceSeen(page.getByTestId('program-import-done'));
    await page.waitForURL('**/training');
    // The plan must have as many sessions as the draft it came from, and the import must be
    // closed, so that it is not offered as unfinished.
    assert.equal(
      trainee.training.plan?.program.sessions.length,
      trainee.imports.at(-1)?.draft.sessions.length,
    );
    assert.equal(trainee.imports.at(-1)?.isOpen, false);
  },
);

walk('three days are built from nothing over a bad connection, and a reload loses none of it', async () => {
  const trainee = traineeWith('joined');
  const page = await app.open('/change-program', { trainee, reducedMotion: 'reduce' });
  await openDoor(page, 'manual');
  // With an impatient finger: the second tap must not answer the next page.
  const button = page.getByTestId('program-builder-continue');
  async function goOn() {
    // The button is awaited on each page, since the same helper serves the whole walk.
    await button.waitFor();
    await lookFirst(page);
    await doubleTap(button);
  }
  await goOn();
  await page.getByTestId('program-import-manual-week').waitFor();
  await goOn();
  // Starts once the opening pages are done, so the losses fall on the building of the days.
  await loseAnswers(page, 4);

  for (const [index, muscle] of ['chest', 'back', 'legs'].entries()) {
    // The index is both the day's number and the choice of extra checks. Waiting for the crumb,
    // such as day 2 of 3, keeps the muscle from being picked on the day before.
    await page.getByText(t('training:programBuilder.crumb.day', { day: index + 1, total: 3 })).waitFor();
    await page.getByTestId(`program-builder-muscle-${muscle}`).click();
    await goOn();
    // Picks the first two exercises offered. This counts on a picked row staying among the
    // matches, so that the second keeps its place.
    for (const place of [0, 1])
      await page
        .getByTestId(/^program-import-select-/)
        .nth(place)
        .click();
    await page.getByTestId('program-builder-add-picked').click();
    // The second exercise is awaited, as it shows that both were added.
    await page.getByTestId('program-builder-exercise').nth(1).waitFor();
    if (index === 0) await isAccessible(page);
    // The reload comes on the second day, with one day finished and one still to come. Both
    // exercises must be back before the walk goes on.
    if (index === 1) {
      await page.reload();
      await page.getByTestId('program-builder-exercise').nth(1).waitFor();
    }
    // Two steps end a day: from its exercises to its name, and from the name to the next day or
    // the remarks.
    await goOn();
    await page.getByTestId('program-builder-day-name').waitFor();
    await goOn();
  }

  await page.getByTestId('program-builder-remarks').waitFor();
  await goOn();
  await page.getByTestId('program-builder-insights').waitFor();
  await isAccessible(page);
  await goOn();
  await pressOnceSeen(page.getByTestId('program-builder-done'));
  await page.waitForURL('**/training');
  // Takes off the route handlers, and keeps one that is still running from failing the walk.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const sessions = trainee.training.plan?.program.sessions ?? [];
  // No title was typed: they follow the chosen muscles, chest, back and legs. A repeated request
  // that added something would show here as a fourth day or a third exercise.
  assert.deepEqual(
    sessions.map(({ title, exercises }) => [title, exercises.length]),
    [
      ['חזה', 2],
      ['גב', 2],
      ['רגליים', 2],
    ],
  );
});
