/*
 * Drives the progress page in a browser and compares what it shows with the trainee object handed
 * to the app, whose lists grow as entries are saved. Lost and refused answers are set up just
 * before the action they should hit. So each check rests on the order of steps before it, and the
 * refused weight is judged against the one saved earlier in the same walk.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, doubleTap, lookFirst, loseAnswers, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk('the body is told once on a line that loses answers, and what is refused is taken back', async () => {
  const trainee = traineeWith('trainedLong', 'measured', 'steps');
  const [weighIns, measurements] = [trainee.weighIns.length, trainee.measurements.length];
  const last = trainee.weighIns.at(-1)?.valueKg ?? 0;
  const page = await app.open('/progress?open=weight', { trainee, reducedMotion: 'reduce' });
  const figure = page.getByTestId('glance-tile-body');
  const moment = page.getByTestId('weight-moment');
  const enterWeight = async (button: string) => {
    // Six presses move the value by 0.6 kg in all, which the check of the figure further down
    // relies on.
    for (let step = 0; step < 6; step++) await page.getByTestId(button).click();
    await page.getByTestId('weight-save').click();
  };

  await figure.waitFor({ state: 'attached' });
  await loseAnswers(page, 2);
  await enterWeight('weight-decrement');
  await moment.waitFor();
  await page.getByText(t('app:progress.saved.weight')).waitFor();
  // The entry must be there exactly once, however often it had to be sent while answers were lost.
  assert.equal(trainee.weighIns.length, weighIns + 1);
  // Removes the page's route handlers and waits for those still running, so that none reaches into
  // the next steps.
  await page.unrouteAll({ behavior: 'wait' });
  await lookFirst(page);
  await isAccessible(page);
  await page.getByTestId('weight-moment-close').click();
  // Else the next link that asks for the same would lead nowhere.
  assert.ok(page.url().endsWith('/progress'));
  await isAccessible(page);

  app.arm({
    procedure: 'progress.logWeight',
    effect: { kind: 'fail', status: 422, code: 'INVALID' },
    times: 1,
  });
  await page.getByTestId('add-weight').click();
  await enterWeight('weight-increment');
  await page.getByText(t('app:progress.weight.saveFailed')).waitFor();
  // The moment may already show for the new weight, but the refusal has to take it away again.
  await moment.waitFor({ state: 'detached' });
  // The figure must be back at the weight saved first, six tenths below the last one. With 80 that
  // is (800 - 6) / 10 = 79.4. Counting in tenths and rounding keeps floating point tails out of
  // the text to look for.
  assert.ok((await figure.getAttribute('aria-label'))?.includes(String(Math.round(10 * last - 6) / 10)));
  assert.equal(trainee.weighIns.length, weighIns + 1);

  await page.getByTestId('add-measurement').click();
  await page.getByTestId('round-value-decrement').click();
  await isAccessible(page);
  // The second tap must not answer for the next site.
  await doubleTap(page.getByTestId('round-next'));
  // The first site got its value above, so the five that remain are skipped.
  for (let site = 1; site < 6; site++) await pressOnceSeen(page.getByTestId('round-skip'));
  await loseAnswers(page, 2);
  await pressOnceSeen(page.getByTestId('round-save'));
  await page.getByText(t('app:progress.saved.measurement')).waitFor();
  await page.unrouteAll({ behavior: 'wait' });
  // The round is stored as one measurement, not one per site, and the lost answers must not double
  // it.
  assert.equal(trainee.measurements.length, measurements + 1);
});

walk('a goal for the steps is there after the next start', async () => {
  const trainee = traineeWith('trained', 'steps');
  const page = await app.open('/progress', { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('steps-goal-open').click();
  await page.getByTestId('steps-goal-decrement').click();
  app.arm({ procedure: 'progress.setStepsGoal', effect: { kind: 'loseAnswer' }, times: 1 });
  await page.getByTestId('steps-goal-save').click();
  await page.getByText(t('app:progress.saved.stepsGoal')).waitFor();
  // The reload drops what the page holds in memory, so the goal shown next has to come from what
  // was kept.
  await page.reload();
  await page.getByTestId('steps-readout-tile').getByText('9,500').first().waitFor();
});
