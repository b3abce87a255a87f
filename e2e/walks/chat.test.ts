/*
 * Talks to the coach in a real browser, against a service that runs in the process of the tests.
 * That is why a walk can read the trainee's record directly and compare it with what the page
 * shows. The walks share one app, but each makes a trainee of its own, so no conversation leaks
 * into the next. They cover lost connections, words brought by an address, and scrolling back
 * through a long history.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, lookFirst, traineeWith, walk } from './app';

const app = appForWalks();

walk(
  'a talk goes on over a line that is lost in the middle, and stands there after the app was closed',
  async () => {
    const trainee = traineeWith('trained', 'mealsToday');
    const page = await app.open('/today', { trainee, reducedMotion: 'reduce', slowdown: 4 });
    const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
    const say = async (text: string) => {
      await page.getByTestId('chat-composer').fill(text);
      await press(t('app:chat.send'));
    };
    // Waiting is strict: it fails if several answers contain the words, so they have to be
    // peculiar to one answer of the talk.
    const heard = (words: string) => page.getByTestId('chat-assistant').filter({ hasText: words }).waitFor();

    await page.getByRole('button', { name: t('app:shell.quickActions.open') }).tap();
    await page.getByRole('menuitem', { name: t('app:shell.quickActions.chat') }).click();
    await say('כמה חלבון אכלתי היום?');
    await heard('גרם חלבון');
    await isAccessible(page);

    // Armed right before the message, for one call. The answer has to be heard all the same,
    // without another press.
    app.arm({ procedure: 'chat.sendStream', effect: { kind: 'loseAnswer' }, times: 1 });
    await say('מה האימון של היום?');
    await heard('כל הגוף');

    await page.context().setOffline(true);
    await say('יש לי רק חצי שעה');
    await page.getByTestId('chat-failure').waitFor();
    await isAccessible(page);
    // Nothing is typed or pressed from here on: being online again has to be enough for the
    // waiting message to be sent and answered.
    await page.context().setOffline(false);
    await heard('אפשר לקצר');
    // A count doesn't wait, so the failure has to be gone by the time the answer is there.
    assert.equal(await page.getByTestId('chat-failure').count(), 0);

    await say('אכלתי שתי ביצים, סלט, פרוסת לחם, קפה עם חלב ובננה');
    await heard('לרשום');
    // The right edge in whole points, so that fractions of a point don't count: a box at 16.2 that
    // is 357.9 wide ends at 374.
    const rightOf = async (place: Locator) => {
      const box = await place.boundingBox();
      return box && Math.round(box.x + box.width);
    };
    const offer = page.getByTestId('chat-reply-options').getByRole('button');
    assert.equal(await rightOf(offer), await rightOf(page.getByTestId('chat-user').last()));

    await page.reload();
    await heard('אפשר לקצר');
    const [talk] = trainee.chat.conversations;
    // Four messages and their four answers. A message that was stored again when it was sent anew
    // would make it more.
    assert.equal(talk?.messages.length, 8);

    await lookFirst(page);
    await press(t('app:chat.newConversation'));
    await page.getByTestId('chat-openings').waitFor();
    await isAccessible(page);
    await press(t('app:chat.conversationHistory'));
    await page.getByTestId('chat-conversation').last().click();
    await heard('אפשר לקצר');
  },
);

walk('words that an address has brought are gone for good once they are deleted', async () => {
  const page = await app.open('/chat?todayMessage=good', { trainee: traineeWith('joined') });
  const composer = page.getByTestId('chat-composer');
  await composer.waitFor();
  assert.equal(await composer.inputValue(), '> good');
  await composer.fill('');
  // The reload has to wait for this: with the query still in the address, it would bring the
  // deleted words back.
  await page.waitForURL((url) => url.search === '');
  await page.reload();
  await composer.waitFor();
  assert.equal(await composer.inputValue(), '');
});

walk('a long conversation goes on however fast one scrolls up', async () => {
  const page = await app.open('/chat', { trainee: traineeWith('trained', 'talkedLong') });
  const answers = page.getByTestId('chat-assistant');
  await answers.first().waitFor();
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the conversation
  // first.
  await page.mouse.move(195, 300);
  // Three times more than are drawn at first, and the place in the conversation is kept each time.
  for (let turns = 0; (await answers.count()) <= 40; turns++) {
    // Ends the walk with the number reached if scrolling brings no more answers; otherwise the
    // loop would run forever. A hundred turns of 150 ms are at least 15 seconds of patience.
    assert.ok(turns < 100, `it sticks at ${await answers.count()} answers`);
    await page.mouse.wheel(0, -6000);
    await page.waitForTimeout(150);
  }
});
