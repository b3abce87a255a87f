/*
 * Drives the training page: the strip of weeks, leaving out a session and taking that back, and
 * the button that ends a workout when held. Places are measured first and then used for the finger
 * or the mouse, so the layout must have come to rest by then. What should not happen is given time
 * to happen before it is ruled out.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, fingerOn, placeOf, traineeWith, walk } from './app';

const app = appForWalks();

walk('weeks pass under a thumb without a jump, and a session left out comes back', async () => {
  const trainee = traineeWith('trained', 'variedProgram');
  const page = await app.open('/training', { trainee, reducedMotion: 'reduce' });
  const week = page.getByTestId('lobby-week');
  const range = page.getByTestId('lobby-week-range');
  const lead = page.getByTestId(/^lobby-lead-full/);
  await lead.waitFor();
  await isAccessible(page);

  // Kept to compare later: another week must not push the strip up or down, not even by a part of
  // a pixel.
  const { y: top } = await placeOf(week);
  const thisWeek = await range.innerText();
  const days = await placeOf(page.getByTestId('lobby-day-3').first());
  const finger = await fingerOn(page);
  const y = days.y + days.height / 2;
  await finger.press({ x: 270, y });
  // The finger goes 150 pixels to the left at one height, in steps, so that the page sees a drag
  // and not a leap.
  for (const x of [240, 200, 160, 120]) await finger.move({ x, y });
  await finger.lift();
  await range.filter({ hasNotText: thisWeek }).waitFor();
  assert.equal((await placeOf(week)).y, top);
  await isAccessible(page);
  await page.getByTestId('lobby-week-next').click();

  // The answer gets lost on its way: the trainee need not know.
  app.arm({ procedure: 'training.skipSession', effect: { kind: 'loseAnswer' }, times: 1 });
  await page.getByTestId(/^lobby-chip-skip/).click();
  await page.getByTestId('lobby-move-skip').click();
  await lead.waitFor({ state: 'detached' });
  // Listens before the press. The page may show the session again sooner than the answer is in.
  const undone = page.waitForResponse(/unskipSession/);
  await page.getByRole('button', { name: t('common:actions.cancel') }).click();
  await lead.waitFor();
  // A reload before this could cut the request off, and the session would then still be left out.
  await undone;
  await page.reload();
  // After the reload the session must come from what was stored, so taking it back has really
  // reached the server.
  await lead.waitFor();
});

walk('a running workout ends only under a thumb that stays', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const page = await app.open('/training', { trainee, reducedMotion: 'reduce' });
  const stop = page.getByTestId('hold-to-finish');
  await stop.waitFor();
  await isAccessible(page);
  // The card on the page says all that the pill would.
  const pill = page.getByRole('button', { name: `${t('training:session.resumeCta')}:` });
  // Counting doesn't wait, but the card was already seen above, so the page is drawn by now.
  assert.equal(await pill.count(), 0);

  // Who can't hold is asked instead.
  const question = page.getByTestId('finish-workout-confirm');
  await stop.press('Enter');
  await question.waitFor();
  // Closing the question must leave the workout running, as the rest of the walk still needs the
  // button.
  await page.keyboard.press('Escape');
  await question.waitFor({ state: 'hidden' });

  const { x, y } = await placeOf(stop);
  // A point 30 pixels in from the button's upper left corner. The mouse stays there for both
  // holds.
  await page.mouse.move(x + 30, y + 30);
  const hold = async (ms: number) => {
    await page.mouse.down();
    await page.waitForTimeout(ms);
    await page.mouse.up();
  };
  await hold(250);
  // A finish that came late would show within this second, so the address is checked after it.
  await page.waitForTimeout(1_000);
  assert.ok(page.url().endsWith('/training'));
  // A quarter of a second was too short, and one and a half seconds must be enough.
  await hold(1_500);
  await page.waitForURL((url) => !url.pathname.endsWith('/training'));
});
