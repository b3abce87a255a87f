/*
 * Drives a running workout in a browser page and checks changes twice: in what the page shows and
 * in what the trainee's record holds. The walks share one `app`, while each makes its own trainee,
 * whose `workouts` stand for the service's side; the first walk also changes them itself, as
 * another phone would. The page and the record needn't change at the same moment, so the steps
 * wait for the page and then poll the record, a tenth of a second at a time. Each step starts from
 * where the one before left the page, so their order counts.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';
import {
  appForWalks,
  comeBack,
  doubleTap,
  fingerOn,
  lookFirst,
  placeOf,
  pressOnceSeen,
  traineeWith,
  walk,
} from './app';

const app = appForWalks();

/** Holds a row until it lifts, and lets it go further down, or up. */
async function drag(page: Page, row: Locator, way: number, meanwhile?: () => Promise<void>) {
  const box = await placeOf(row);
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const finger = await fingerOn(page);
  await finger.press(start);
  // The finger rests for half a second before its first move, so that the press counts as a hold;
  // the moves below need a lifted row.
  await page.waitForTimeout(500);
  for (const share of [0.25, 0.5, 0.75, 1]) {
    // Each point is measured from the start, not from the last one: a `way` of 240 goes to 60,
    // 120, 180 and 240 below it, and a negative one goes up.
    await finger.move({ ...start, y: start.y + share * way });
    // Awaited with the finger still down, so what happens here falls into the middle of the drag,
    // and two more moves follow it.
    if (share === 0.5) await meanwhile?.();
  }
  await finger.lift();
}

walk(
  'an exercise swapped for today stands in the workout, whose list can be put in order while another phone changes it',
  async () => {
    const trainee = traineeWith('variedProgram');
    const page = await app.open('/workout?session=0', { trainee, reducedMotion: 'reduce' });
    const name = 'לחיצת רגליים';
    const planned = page.getByTestId('plan-row');
    await planned.filter({ hasText: 'סקוואט' }).click();
    await page.getByRole('button', { name: t('training:planEdit.swapRow') }).click();
    // The list becomes shorter with each letter, and scrolls by itself: the field keeps the keyboard.
    await page.getByRole('radio').nth(2).hover();
    await lookFirst(page);
    await page.mouse.wheel(0, 900);
    await lookFirst(page);
    const search = page.getByLabel(t('training:programImport.review.pickerSearch'));
    await search.pressSequentially(name, { delay: 150 });
    // A letter typed while the field had lost the keyboard would be missing here.
    assert.equal(await search.inputValue(), name);
    await page.getByRole('radio', { name }).first().click();
    await page.getByTestId('program-builder-add-picked').click();
    await page.getByTestId('plan-edit-today').click();
    await page.getByTestId('plan-edit-save').click();
    await planned.filter({ hasText: name }).waitFor();

    await pressOnceSeen(page.getByTestId('workout-day-action'));
    await page.getByRole('button', { name: t('training:session.focus.mapTitle') }).click();
    const rows = page.getByTestId('focus-map-row');
    await rows.first().filter({ hasText: name }).waitFor();
    await drag(page, rows.first(), 240);
    // How far 240 pixels reach depends on the height of the rows, so second or third place will
    // do. The filter leaves the one row with the name.
    await rows.nth(1).or(rows.nth(2)).filter({ hasText: name }).waitFor();
    const there = () => trainee.workouts.at(-1)?.session.exercises.map(({ performedName }) => performedName);
    // Waits up to 5 seconds, and only while the exercise is still first. A missing workout or
    // exercise ends the loop too, and fails below: the one counts as 0, the other as -1.
    for (let tries = 0; there()?.indexOf(name) === 0 && tries < 50; tries++) await page.waitForTimeout(100);
    assert.ok((there()?.indexOf(name) ?? 0) > 0, 'the service has the new order');

    await page.getByRole('button', { name: t('training:session.focus.editListDone') }).click();
    // The fourth row is on its way up, 30 of its 60 pixels, when the swapped exercise vanishes
    // from the record. The finger goes on only once its row has left the list.
    await drag(page, rows.nth(3), -60, async () => {
      const session = trainee.workouts.at(-1)?.session;
      // Done on another phone.
      if (session)
        session.exercises = session.exercises.filter(({ performedName }) => performedName !== name);
      await comeBack(page);
      await rows.filter({ hasText: name }).waitFor({ state: 'detached' });
    });
    await page.keyboard.press('Escape');
    // The list still closes after a drag during which its rows changed.
    await rows.first().waitFor({ state: 'detached' });
  },
);

walk('an exercise that was just added is dragged to its place while the service still adds it', async () => {
  const trainee = traineeWith('variedProgram', 'runningWorkout');
  const page = await app.open('/session?session=0', { trainee, reducedMotion: 'reduce' });
  const there = () => trainee.workouts.at(-1)?.session.exercises ?? [];
  // Kept as a number, since `there()` reads the record anew with each call and will count the
  // added exercise.
  const before = there().length;
  // Gives up after 10 seconds without a word, so what matters is asserted after it.
  const until = async (isSo: () => boolean) => {
    for (let tries = 0; !isSo() && tries < 100; tries++) await page.waitForTimeout(100);
  };
  await page.getByRole('button', { name: t('training:session.focus.mapTitle') }).click();
  await page.getByRole('button', { name: t('training:session.focus.listMenu') }).click();
  await page.getByText(t('training:session.focus.addExercise')).click();
  // Armed before the exercise is picked, so that the one call that adds it is held back for 4
  // seconds and the drag begins within them.
  app.arm({ procedure: 'workoutSession.addExercise', effect: { kind: 'delay', ms: 4000 }, times: 1 });
  await page.getByRole('checkbox').first().click();
  // A hasty thumb presses twice, here and below: neither tap may reach what comes after.
  await doubleTap(page.getByTestId('program-builder-add-picked'));

  const rows = page.getByTestId('focus-map-row');
  await rows.nth(before - 1).waitFor();
  await page.waitForTimeout(500);
  // Half way up, the finger waits until the service has the exercise, and half a second more for
  // the page to hear of it. The row must stay in hand through that change.
  await drag(page, rows.last(), -120, async () => {
    await until(() => there().length > before);
    await page.waitForTimeout(500);
  });
  const place = () => there().findIndex(({ userAdded }) => userAdded);
  // With 5 exercises before and 6 now, index 5 is the end of the list; a lower one means that
  // another exercise stands behind it.
  await until(() => place() < before);
  assert.ok(place() < before, 'it stands before another one');

  await page.waitForTimeout(500);
  await doubleTap(page.getByTestId('focus-map-remove').nth(2));
  await until(() => there().length <= before);
  // A second removal by the same double tap would come late, so there is time for it to show
  // before the count is compared.
  await page.waitForTimeout(500);
  assert.equal(there().length, before, 'one exercise is gone');
  await page.keyboard.press('Escape');
  await rows.first().waitFor({ state: 'detached' });
});

walk('a workout is changed and ended in the chat over it, and shows what stands in the record', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  // Read anew with each call: after the swap it gives the exercise that took the second place.
  const exercise = () => trainee.workouts.at(-1)?.session.exercises[1];
  const page = await app.open('/training', { trainee, reducedMotion: 'reduce' });
  const goOn = () => pressOnceSeen(page.getByTestId('lobby-live-resume'));
  await goOn();
  await pressOnceSeen(page.getByTestId('focus-timer-skip'));
  const ask = async (words: string) => {
    await pressOnceSeen(page.getByRole('button', { name: t('training:session.askUmo') }));
    await page.getByTestId('chat-composer').fill(words);
    await pressOnceSeen(page.getByRole('button', { name: t('app:chat.send') }));
  };
  /** The figures of the set that lies in sight, whichever the page takes for the current one. */
  const seenSet = () =>
    page
      .getByTestId('focus-set-load')
      .or(page.getByTestId('focus-set-reps'))
      .evaluateAll((figures) =>
        figures
          .filter((figure) => figure.getBoundingClientRect().left >= 0)
          .filter((figure) => figure.getBoundingClientRect().right <= innerWidth)
          .map((figure) => Number(figure.getAttribute('aria-label')?.match(/\d+/)?.[0])),
      );

  await ask('7 חזרות עם 25 קילו');
  await pressOnceSeen(page.getByTestId('chat-reply-options').getByRole('button'));
  await page.getByTestId('live-set-receipt').waitFor();
  await page.goBack();
  // Buttons inside an inert part of the page are left out, as they can't be tapped.
  const log = page.locator('[data-testid="focus-set-primary"]:not([inert] *)');
  await log.waitFor();
  await lookFirst(page);
  // Read before the tap, which may bring the next set into sight. The figures come in the order of
  // the page, load before repetitions, as in the pairs compared below.
  const seen = await seenSet();
  await log.tap();
  await page.getByTestId('focus-rest-ring').first().waitFor();
  const sets = () => exercise()?.sets.map(({ loadKg, reps }) => [loadKg, reps]) ?? [];
  for (let tries = 0; sets().length < 2 && tries < 100; tries++) await page.waitForTimeout(100);
  // The first set is the one told to the chat, 7 repetitions with 25 kilos, and the second is what
  // the page showed when its button was tapped.
  assert.deepEqual(sets(), [[25, 7], seen]);

  await ask('להחליף את התרגיל');
  const swap = page.getByTestId('live-swap-card');
  await pressOnceSeen(swap.getByRole('button').first());
  await swap.getByText(t('training:liveInChat.swapped')).waitFor();
  await page.goBack();
  await page.getByTestId('focus-set-title').filter({ hasText: exercise()?.performedName }).first().waitFor();
  await page.goBack();
  await page.waitForURL('**/training');
  await page.getByRole('button', { name: exercise()?.performedName, exact: true }).waitFor();
  // Counting doesn't wait, so the new exercise's name has to be there first; otherwise a page not
  // yet drawn would pass.
  assert.equal(await page.getByText(`${seen[0]} ק״ג`).count(), 0, 'no weight of the exercise before it');
  await goOn();

  await ask('סיימתי את האימון');
  await pressOnceSeen(page.getByRole('button', { name: t('training:liveInChat.finishGo') }));
  await page.getByTestId('effort-slider').waitFor();
  const session = () => trainee.workouts.at(-1)?.session;
  for (let tries = 0; session()?.status === 'in_progress' && tries < 100; tries++)
    await page.waitForTimeout(100);
  // Ended before all of it was done, the workout counts as completed in part.
  assert.equal(session()?.status, 'completed_partial');
  // Taken from the record after the end, so that the summary is held against what the service
  // counted.
  const count = SESSION_COPY.setsCount(session()?.workingSetCount ?? 0);
  await page.getByText(count).filter({ visible: true }).first().waitFor();
  await page.waitForTimeout(1000);
  await pressOnceSeen(page.getByTestId('summary-done'));
  await pressOnceSeen(page.getByTestId('award-close'));
  await page.waitForURL('**/training');
});
