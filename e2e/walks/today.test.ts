/*
 * Drives the day's page through a planned workout, glasses of water and a workout left open the
 * day before. The texts and tiles on the page tell how far the day has come, and the trainee
 * object tells what was really stored. Steps that change something wait for the page to settle
 * before the next one, and where the trainee is read, the answer must be in first.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

/**
 * Both conditions must hold for the same element, so the wait ends only when the bubble itself
 * says these words.
 */
const bubble = (page: Page, words: RegExp) =>
  page
    .getByTestId('today-quote-bubble')
    .and(page.getByRole('button', { name: words }))
    .waitFor();
const figure = (page: Page) => page.getByTestId('today-focus-hero');

walk('the planned day, from the greeting to the finished workout', async () => {
  const trainee = traineeWith('variedProgram');
  const page = await app.open('/today', { trainee, reducedMotion: 'reduce' });
  await bubble(page, /היום בתוכנית/);
  await isAccessible(page);
  await page.getByTestId('today-quote-bubble').click({ position: { x: 100, y: 20 } });
  // The address must carry no query, so the tap opens the chat as such, with nothing handed over
  // in the address.
  await page.waitForURL((url) => url.pathname === '/chat' && url.search === '');
  await page.goBack();
  await pressOnceSeen(page.getByTestId('today-dinner-link'));
  await pressOnceSeen(page.getByTestId('start-workout-confirm'));
  await page.getByTestId('focus-warmup-card').waitFor();
  // Parts that are out of reach are inert and can hold controls with the same test id, so those
  // inside them are left out.
  const inWorkout = (control: string) => page.locator(`[data-testid="${control}"]:not([inert] *)`).first();
  const warmUp = ['focus-timer-start', 'focus-timer-done', 'focus-timer-skip'];
  // Six presses in all: three for the warm-up, then the main button of the sets three times. Each
  // waits until its control is seen.
  for (const control of [...warmUp, ...Array(3).fill('focus-set-primary')]) {
    await pressOnceSeen(inWorkout(control));
  }

  // While the rest runs above the tab bar, the page beneath is at hand.
  await inWorkout('focus-rest-ring').waitFor();
  await page.goBack();
  // The same bubble now speaks of a workout under way, although the session was left by going
  // back.
  await bubble(page, /האימון באמצע/);
  await page.getByTestId('today-focus-action').click();
  await page.getByRole('button', { name: t('training:session.exerciseMenu') }).tap();
  await page.getByRole('button', { name: t('training:session.finishCta') }).tap();
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  await pressOnceSeen(page.getByTestId('summary-done'));
  await pressOnceSeen(page.getByTestId('award-close'));
  // The summary stays until the workout is over.
  await page.waitForURL((url) => !url.pathname.endsWith('/summary'));

  // Loads the page afresh, so the day's new state can't be left over from the page's memory.
  await page.goto('/today');
  await bubble(page, /עשית חלק/);
  // Most of the workout was left out, so it counts as done in part.
  await page.getByTestId('today-workout-completed_partial').waitFor();
});

walk('water counts once on a line that loses every other answer', async () => {
  const trainee = traineeWith('joined', 'restsToday', 'mealsToday');
  const page = await app.open('/today', { trainee, reducedMotion: 'reduce' });
  await figure(page).filter({ hasText: '0/' }).waitFor();
  // Every second answer is lost from here on, for the cups and for the larger amount after them.
  app.arm({ procedure: 'water.add', effect: { kind: 'loseAnswer' }, every: 2 });
  const cup = page.getByTestId('today-focus-action');
  for (const cups of ['1/', '2/', '3/']) {
    await cup.click();
    await figure(page).filter({ hasText: cups }).waitFor();
    // The next press waits for the new count and for the button to be free, so that the presses
    // don't run into each other.
    await page.locator('[data-testid="today-focus-action"][aria-busy="false"]').waitFor();
  }
  // Three presses make three entries. A request that was sent again and counted twice would add a
  // fourth.
  assert.deepEqual(
    trainee.water.map(({ amountMl }) => amountMl),
    [250, 250, 250],
  );

  // Water may be shown as a tile or as the main figure. The first match is taken, as a click on
  // two would fail.
  await page.getByTestId('today-focus-tile-water').or(figure(page)).first().click();
  await page.getByTestId('water-preset-500').click();
  await isAccessible(page);
  await page.getByTestId('water-confirm').click();
  // Three cups of 250 ml and one amount of 500 ml make 1,250 ml, shown as 1.25.
  await page.getByTestId('water-day-total').filter({ hasText: '1.25' }).waitFor();
});

walk('a workout left open yesterday goes on, or goes away', async () => {
  // Each half needs a trainee of its own, because going on with the workout and discarding it both
  // change it.
  const leftOpen = () => traineeWith('joined', 'restsToday', 'leftOpenWorkout');
  const resumed = await app.open('/today', { trainee: leftOpen(), reducedMotion: 'reduce' });
  await resumed.getByTestId('today-left-open-resume').click();
  await resumed.waitForURL(/\/session/);
  await resumed.getByRole('button', { name: t('training:session.exerciseMenu') }).waitFor();

  const trainee = leftOpen();
  const page = await app.open('/today', { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('today-left-open-discard').click();
  // Set up before the press that causes the response, which could otherwise pass unheard.
  const discarded = page.waitForResponse(/discard/);
  await pressOnceSeen(page.getByTestId('dialog-confirm'));
  await page.getByTestId('today-left-open-workout').waitFor({ state: 'detached' });
  // The card may go before the server has answered, and the trainee is read right after this.
  await discarded;
  assert.ok(trainee.workouts.every(({ session }) => session.status !== 'completed_partial'));
});
