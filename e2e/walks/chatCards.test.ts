/*
 * Follows what begins in the chat until it stands elsewhere in the app: a proposed programme on
 * the training tab, an eaten dinner on the nutrition tab. Each walk checks both sides, the card on
 * the page and the trainee's record in the service, which runs in the same process. The record is
 * read after the card has confirmed the change, since before that it may not be written yet.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, traineeWith, walk } from './app';

const app = appForWalks();

walk(
  'a programme that the coach proposes is approved in the chat, and stands on the training tab',
  async () => {
    const trainee = traineeWith('trained');
    const page = await app.open('/chat', { trainee, reducedMotion: 'reduce' });
    await page.getByTestId('chat-composer').fill('אני רוצה להתאמן 4 פעמים בשבוע');
    await page.getByRole('button', { name: t('app:chat.send') }).click();
    const approve = page.getByTestId('change-card-apply');
    await approve.waitFor();
    await isAccessible(page);
    // Armed once the card is there, so that it meets the approval. The card has to say that the
    // change was applied although the first answer is lost.
    app.arm({ procedure: 'chat.applyWorkoutProposal', effect: { kind: 'loseAnswer' }, times: 1 });
    await approve.click();
    await page.getByText(t('app:chatCards.change.applied')).waitFor();
    // Four sessions, for the four times a week that were asked for.
    assert.equal(trainee.training.plan?.program.sessions.length, 4);

    await page.getByTestId('chat-composer').fill('מה האימון של היום?');
    await page.getByRole('button', { name: t('app:chat.send') }).click();
    await page.getByRole('button', { name: /^פתיחת האימון/ }).click();
    await page.waitForURL('**/training');
  },
);

walk('a dinner is found from what is at home, eaten, and receipted in the chat', async () => {
  const trainee = traineeWith('joined');
  const page = await app.open('/chat?flow=dinner', { trainee, reducedMotion: 'reduce' });
  const choose = (name: string) => page.getByRole('button', { name, exact: true }).click();
  // The wait for the file chooser begins before the click: the event may come at once, and a wait
  // that began later would miss it.
  const [camera] = await Promise.all([
    page.waitForEvent('filechooser'),
    page
      .getByRole('button', { name: t('app:dinnerFlow.chips.photo') })
      .last()
      .click(),
  ]);
  await camera.setFiles('assets/images/meal-discovery/salad.webp');
  // The name has to match exactly and includes the state, here "chosen". The bread below is named
  // without it, so it is found as something not yet chosen.
  await choose('יוגורט, נבחר');
  await isAccessible(page);
  await choose(t('app:dinnerFlow.confirmed'));
  await choose('לחם');
  await choose(t('app:dinnerFlow.done'));
  await choose(t('app:dinnerFlow.chips.upTo20'));
  const dish = page.getByTestId('dinner-card').first();
  await dish.waitFor();
  await isAccessible(page);
  await dish.click();

  await page.getByTestId('recipe-eat').click();
  const receipt = page.getByTestId('dinner-receipt');
  await receipt.waitFor();
  const [meal] = trainee.meals;
  assert.equal(trainee.meals.length, 1);
  await receipt.click();
  await page.waitForURL('**/nutrition');
  // The empty name only satisfies the types: without a meal, the count above has already failed.
  await page
    .getByText(meal?.meal.name ?? '')
    .first()
    .waitFor();
});
