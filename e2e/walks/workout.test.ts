import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { isAccessible } from './accessible';
import { appForWalks, fingerOn, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

/** At the warm-up of a workout that has just begun. */
async function begin(options: Parameters<typeof app.open>[1]): Promise<Page> {
  const page = await app.open('/session?session=0&start=0', options);
  await page.getByTestId('focus-warmup-card').waitFor({ timeout: 60_000 });
  return page;
}

/** What is out of reach, such as the sets beside the current one, has the same names. */
const part = (page: Page, name: string) => page.locator(`[data-testid="${name}"]:not([inert] *)`);

/** Presses a button once it says this. */
function press(page: Page, name: string, says?: TextKey) {
  const buttons = part(page, name);
  return pressOnceSeen((says ? buttons.and(page.getByLabel(t(says), { exact: true })) : buttons).first());
}

walk('a whole workout under one thumb', async () => {
  const trainee = traineeWith('variedProgram');
  const page = await begin({ trainee, reducedMotion: 'reduce', slowdown: 4 });
  const primary = (says: TextKey) => press(page, 'focus-set-primary', says);
  const log = () => primary('training:session.focus.logSet');
  const start = () => primary('training:session.rest.startSet');
  const goOn = () => primary('training:session.focus.nextExerciseCta');

  // The walk that opens it runs against the clock.
  await press(page, 'focus-timer-start');
  await press(page, 'focus-timer-done');
  await press(page, 'focus-timer-skip');
  await log();
  await log();

  // Squats: heavier, with a correction on the way, and one set less.
  await press(page, 'focus-set-load');
  await page.keyboard.press('Escape');
  await press(page, 'focus-set-load');
  await press(page, 'focus-value-stepper-increment');
  await log();
  await part(page, 'focus-rest-ring').waitFor();
  await press(page, 'focus-set-rail-closed');
  await isAccessible(page);
  await press(page, 'focus-set-segment-0');
  await press(page, 'focus-set-reps');
  await press(page, 'focus-value-stepper-decrement');
  await primary('training:session.updateSet');
  await start();
  await log();
  await start();
  await press(page, 'focus-set-second', 'training:session.rest.skip');
  await goOn();

  // Both halves of the first round one by one, the others at once.
  await isAccessible(page);
  await press(page, 'focus-pair-mark');
  await primary('training:session.focus.logRound');
  for (const _ of ['second', 'third']) {
    await start();
    await primary('training:session.focus.logRound');
  }
  await goOn();

  // Push-ups and a plank.
  await start();
  await log();
  await goOn();
  await start();
  await log();
  await goOn();

  // The last exercise, by the second set of which it is enough.
  await start();
  await log();
  await start();
  await press(page, 'focus-set-second', 'training:session.rest.skip');
  await primary('training:session.finishCta');
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  await page.waitForURL('**/workout/summary**');

  const done = trainee.workouts.at(-1)?.session.exercises.map(({ sets }) =>
    sets.map(({ setKind, durationSeconds, reps, loadKg }) => {
      const count = durationSeconds === null ? reps : `${setKind === 'warmup' ? 'some' : durationSeconds} s`;
      return setKind === 'working' ? `${loadKg} × ${count}` : `${setKind} ${count}`;
    }),
  );
  assert.deepEqual(done, [
    ['warmup some s', 'ramp_up 6', 'ramp_up 3', '62.5 × 11', '62.5 × 12'],
    ['30 × 10', '30 × 10', '30 × 10'],
    ['35 × 10', '35 × 10', '35 × 10'],
    ['0 × 12'],
    ['0 × 45 s'],
    ['0 × 12'],
  ]);
});

/** Pulls what lies there to the right, as somebody who wants to see what comes next, or to the left. */
async function swipe(page: Page, name: string, way: 1 | -1) {
  const box = await part(page, name).boundingBox();
  assert.ok(box);
  // The last swipe has come to rest.
  await page.waitForFunction((id) => {
    const pages = document.querySelector(`[data-testid="${id}"]:not([inert] *)`);
    return pages && Math.abs(pages.scrollLeft % pages.clientWidth) < 1;
  }, name);
  const finger = await fingerOn(page);
  const after = (share: number) => ({
    x: box.x + box.width * (0.5 + way * (share - 0.35)),
    y: box.y + box.height - 20,
  });
  await finger.press(after(0));
  for (const share of [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7]) await finger.move(after(share));
  await finger.lift();
}

walk('sets and exercises are looked at by swipes, one at a time', async () => {
  const page = await begin({ trainee: traineeWith('variedProgram') });
  await press(page, 'focus-timer-skip');
  await press(page, 'focus-timer-skip');
  await page.getByTestId('focus-warmup-card').waitFor({ state: 'detached' });
  const shows = (text: string) => part(page, 'focus-shelf-head').filter({ hasText: text }).waitFor();
  /** A set that others come before can't be logged, nor a half of it. The pages are drawn after the head over them. */
  const isLocked = (name: string) =>
    page.locator(`[data-testid="${name}"][aria-disabled="true"]:not([inert] *)`).first().waitFor();
  const round = (of: number) => t('training:session.focus.setOf', { round: of, total: 3 });

  for (const text of [t('training:session.focus.prepOrdinal', { ordinal: 2 }), round(1), round(2)]) {
    await swipe(page, 'focus-set-pager', 1);
    await shows(text);
  }
  await isLocked('focus-set-primary');
  await swipe(page, 'focus-set-pager', -1);
  await shows(round(1));

  await swipe(page, 'focus-exercise-carousel', 1);
  await shows(t('training:session.focus.roundOf', { round: 1, total: 3 }));
  await swipe(page, 'focus-set-pager', 1);
  await shows(t('training:session.focus.roundOf', { round: 2, total: 3 }));
  await isLocked('focus-pair-mark');
  await swipe(page, 'focus-exercise-carousel', -1);
  await shows(t('training:session.focus.prepOrdinal', { ordinal: 1 }));
});
