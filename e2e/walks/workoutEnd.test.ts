/*
 * Ends running workouts in three ways: from the day's page with a rating, after layers were closed
 * by the browser's back, and without a connection. Each walk takes `session` once from the
 * trainee's workouts and keeps it, so later reads of `status` and `effortRating` look at that same
 * object. The page is followed to its summary or beyond, and what it shows there is no proof that
 * the service knows of the end, which is why the record is polled as well.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { appForWalks, lookFirst, placeOf, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk('a workout is ended, rated by a drag, left by the browser’s own back, and found again', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const session = trainee.workouts.at(-1)?.session;
  const path = `/workout?session=${session?.planSessionIndex}`;
  const page = await app.open(path, { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('workout-day-finish').click();
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  await page.getByTestId('record-card').waitFor();

  const slider = page.getByTestId('effort-slider');
  // The mouse goes by places in the window, so the slider is brought into view before its box is
  // measured.
  await slider.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const box = await placeOf(slider);
  const middle = box.y + box.height / 2;
  await page.mouse.move(box.x + box.width - 10, middle);
  await page.mouse.down();
  // From 10 pixels inside the right edge to 10 inside the left, where the highest rating, 5, lies.
  // Eight steps give the slider moves to follow instead of one leap.
  await page.mouse.move(box.x + 10, middle, { steps: 8 });
  await page.mouse.up();
  const word = page.getByText(t('training:session.effortDescriptions.veryHard'));
  await word.waitFor();

  await page.goBack();
  await pressOnceSeen(page.getByTestId('award-close'));
  await pressOnceSeen(page.getByRole('button', { name: t('training:workoutDay.recap') }));
  // The locator searches anew, so this is the word in the recap, opened after the summary was
  // left: the rating was kept.
  await word.waitFor();
  assert.equal(session?.effortRating, 5);
});

walk(
  'the browser’s own back closes one thing after the other that lies over a workout, and then leaves it',
  async () => {
    const trainee = traineeWith('runningWorkout');
    const page = await app.open('/today', { trainee, reducedMotion: 'reduce' });
    const goOn = () => page.getByRole('button', { name: /^לחזור לאימון/ }).tap();
    // The browser goes nowhere, which is waited for in vain.
    const closeByBack = () => page.goBack({ timeout: 1000 }).catch(() => null);
    const question = page.getByTestId('finish-workout-confirm');
    const openQuestion = async () => {
      await page.getByRole('button', { name: t('training:session.exerciseMenu') }).tap();
      await page.getByRole('button', { name: t('training:session.finishCta') }).tap();
      await question.waitFor();
    };
    await goOn();
    await pressOnceSeen(page.getByTestId('focus-timer-skip'));
    await openQuestion();
    await closeByBack();
    await question.waitFor({ state: 'detached' });

    await page.getByRole('button', { name: t('training:session.focus.mapTitle') }).tap();
    await page.getByRole('button', { name: t('training:session.focus.listMenu') }).tap();
    // Two layers lie over the workout now, the menu above the list, and each step back may take
    // one of them only.
    const [entry, row] = [page.getByTestId('overflow-menu-panel'), page.getByTestId('focus-map-row').first()];
    await entry.waitFor();
    await closeByBack();
    await entry.waitFor({ state: 'detached' });
    await lookFirst(page);
    assert.ok(await row.isVisible(), 'the list under the menu stays');
    await closeByBack();
    await row.waitFor({ state: 'detached' });
    // Three steps back have closed three things, and the address is still that of the workout.
    assert.equal(new URL(page.url()).pathname, '/session');
    // Nothing lies over the workout any more, so this one does navigate, and a failure isn't
    // caught.
    await page.goBack();
    await page.waitForURL('**/today');

    // The sets that are opened to look at them listen to it as well, and mustn't keep the workout from its end.
    await goOn();
    await page.locator('[data-testid="focus-set-rail-closed"]:not([inert] *)').first().tap();
    await openQuestion();
    await pressOnceSeen(question);
    await page.getByTestId('summary-done').waitFor();
    const session = trainee.workouts.at(-1)?.session;
    for (let tries = 0; session?.status === 'in_progress' && tries < 100; tries++)
      await page.waitForTimeout(100);
    // A step back that came late could still leave the summary, so the address is checked after a
    // second's rest.
    await page.waitForTimeout(1000);
    assert.equal(new URL(page.url()).pathname, '/workout/summary');
  },
);

walk('a workout whose connection is lost on the way still comes to its summary', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const session = trainee.workouts.at(-1)?.session;
  const page = await app.open(`/session?session=${session?.planSessionIndex}`, {
    trainee,
    reducedMotion: 'reduce',
  });
  let lastAsked = Date.now();
  // Each request starts the wait below afresh: one that comes after 1.9 quiet seconds makes it
  // last 2 more. The page is thus cut off only when it has stopped fetching.
  page.on('request', () => {
    lastAsked = Date.now();
  });
  await pressOnceSeen(page.getByTestId('focus-timer-skip'));
  // A browser fetches the summary while the trainee works out; a phone has it.
  while (Date.now() - lastAsked < 2000) await page.waitForTimeout(100);
  // From here to the recap button, all that the page shows has to come from what it already holds.
  await page.context().setOffline(true);

  await page.getByRole('button', { name: t('training:session.exerciseMenu') }).tap();
  await page.getByRole('button', { name: t('training:session.finishCta') }).tap();
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  await page.getByTestId('effort-slider').waitFor();
  await pressOnceSeen(page.getByTestId('summary-done'));
  await page.getByRole('button', { name: t('training:workoutDay.recap') }).waitFor();

  await page.context().setOffline(false);
  // Only now can the end reach the service. It gets up to 20 seconds, twice as long as in the walk
  // above, as the page must first notice the connection.
  for (let tries = 0; session?.status === 'in_progress' && tries < 200; tries++)
    await page.waitForTimeout(100);
  assert.equal(session?.status, 'completed_partial');
});
