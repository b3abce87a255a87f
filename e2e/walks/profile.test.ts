/*
 * Checks two changes that the profile has to show: new goals with a programme built for them, and
 * a medal earned by a workout. Both walks act in the browser and then read the trainee object, so
 * that page and service must agree. Where a request is still under way, they wait for its end
 * before leaving the page.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk('goals are changed, the programme is built anew for them, and the page follows', async () => {
  const trainee = traineeWith('trained');
  // Kept for the end, where a different id shows that the programme was replaced and not merely
  // left as it was.
  const planId = trainee.training.plan?.program.id;
  const page = await app.open('/profile', { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('profile-row-goals').click();
  await pressOnceSeen(page.getByTestId('goal-strength'));
  await isAccessible(page);
  // The answer that says so gets lost on the way.
  app.arm({ procedure: 'training.rebuildProgram', effect: { kind: 'loseAnswer' }, times: 1 });
  await page.getByTestId('goals-save').click();
  await pressOnceSeen(page.getByTestId('dialog-rebuild'));
  // The selector matches while the button is busy, so its going away means that the save has
  // ended, in spite of the lost answer.
  await page.locator('[data-testid="goals-save"][aria-busy="true"]').waitFor({ state: 'detached' });
  await page
    .getByRole('button', { name: t('common:actions.back') })
    .last()
    .click();
  const strength = t('onboarding:intake.goals.strength');
  await page.getByTestId('profile-row-goals').filter({ hasText: strength }).waitFor();
  await isAccessible(page);
  assert.equal(trainee.answers.b01?.goals.strength, true);
  assert.notEqual(trainee.training.plan?.program.id, planId);
});

walk('a finished workout earns a medal, which is celebrated once and then stands in its place', async () => {
  const trainee = traineeWith('joined', 'runningWorkout');
  // The address needs the index of the session that is already running. The empty object keeps the
  // destructuring from throwing if there is none.
  const { planSessionIndex } = trainee.workouts.at(-1)?.session ?? {};
  const page = await app.open(`/workout?session=${planSessionIndex}`, { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('workout-day-finish').click();
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  // Set up before the click, since the acknowledgement may be answered while the medal is still on
  // show.
  const celebrated = page.waitForResponse(/acknowledgeAward/);
  await pressOnceSeen(page.getByTestId('summary-done'));
  await page.getByTestId('award-medallion').locator('canvas').first().waitFor();
  await pressOnceSeen(page.getByTestId('award-close'));
  await page.getByTestId('award-medallion').waitFor({ state: 'detached' });
  // The next address loads the page anew, and would cut off what is still on its way.
  await celebrated;

  await page.goto('/progress');
  await page.getByTestId('profile-awards-all').click();
  // The page behind shows the same awards.
  await page.getByTestId('award-ladder-open').waitFor();
  await isAccessible(page);
  // The same award also stands on the page behind, and the last match is the one in front.
  await page.getByTestId('award-first-workout').last().click();
  await page.getByText(t('app:profile.awards.metaOrdinal')).waitFor();
  // The exact list shows that the award was noted once and that no other was noted with it.
  assert.deepEqual(trainee.seenAwards, ['first-workout']);
});
