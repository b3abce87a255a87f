/*
 * Records a walk in the browser by playing made-up places to the page, loses the page halfway, and
 * finishes the walk after a reload. The distance shown tells whether places were lost or counted
 * twice. That works because each stretch of places begins where the last one ended, and because
 * the browser's own position is moved along before the reload.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { turnClock } from '@/testing/turnClock';
import { isAccessible } from './accessible';
import { appForWalks, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

/**
 * What the page has to offer on its global object: it plays places one after another at the given
 * pace in milliseconds.
 */
type Played = { appLocation: { play: (places: object[], everyMs: number) => Promise<void> } };

const START = { latitude: 32.0853, longitude: 34.7818 };
/**
 * Ten metres as a share of a degree of latitude, at about 111,195 metres to the degree: some
 * 0.00009 degrees.
 */
const STEP = 10 / 111_194.9;

/** Straight north, ten metres at a step. */
const goOn = (page: Page, [from, to]: [number, number]) =>
  page.evaluate(
    (places) => (globalThis as unknown as Played).appLocation.play(places, 15),
    Array.from({ length: to - from }, (_, step) => ({
      ...START,
      latitude: START.latitude + (from + step) * STEP,
    })),
  );

const press = (page: Page, button: string) => pressOnceSeen(page.getByTestId(button));

walk('a walk goes on over a page that is lost, and is kept whole', async () => {
  const page = await app.open('/today', {
    trainee: traineeWith('trained'),
    reducedMotion: 'reduce',
    permissions: ['geolocation'],
    geolocation: START,
  });
  await page.getByRole('tab').first().waitFor();
  await page.getByRole('button', { name: t('app:shell.quickActions.open') }).tap();
  await press(page, 'tab-plus-card-walk');
  await page.getByTestId('activity-start').waitFor();
  await isAccessible(page);
  await press(page, 'activity-start');
  await press(page, 'activity-countdown-skip');
  // The clock of the walk is looked for only after the countdown has gone.
  await page.getByTestId('activity-countdown-skip').waitFor({ state: 'detached' });
  // A busy machine may miss a second.
  await page
    .getByText(/^0:(0[3-9]|[1-5]\d)$/)
    .first()
    .waitFor();
  // The end is left out, so this plays places 0 to 50: 51 places with 50 gaps of ten metres, which
  // is 500 metres or 0.50 km.
  await goOn(page, [0, 51]);
  await page.getByText('0.50').first().waitFor();

  // Ten minutes later, with the way so far and no question what to begin.
  await page.context().addInitScript(turnClock, 10 * 60_000);
  // Runs at the next load, ahead of the page's own scripts. It grants the writing of exercise
  // sessions, on which the message about saving at the end depends.
  await page.context().addInitScript(() => {
    const granted = [{ accessType: 'write', recordType: 'ExerciseSession' }];
    Object.assign(globalThis, { appHealth: { granted } });
  });
  // Place 50 was the last one played. From the old position the reloaded page would see the walker
  // leap back 500 metres.
  await page.context().setGeolocation({ ...START, latitude: START.latitude + 50 * STEP });
  await page.reload();
  // Nothing has been played since the reload, so this distance can only come from what was kept.
  await page.getByText('0.50').first().waitFor();
  // Goes on with the very next place, up to place 100, without a gap or a repeat.
  await goOn(page, [51, 101]);
  await isAccessible(page);
  await press(page, 'activity-finish');
  await press(page, 'activity-finish-confirm');
  await page.getByTestId('activity-completion').waitFor();
  await page.getByText(t('app:walk.savedToHealth')).waitFor();
  await press(page, 'activity-completion-close');
  // The tabs must be drawn before the count below, which doesn't wait. A count of zero then means
  // that no walk is left to resume.
  await page.getByRole('tab').first().waitFor();
  assert.equal(await page.getByRole('button', { name: t('app:walk.resumeLabel') }).count(), 0);
});
