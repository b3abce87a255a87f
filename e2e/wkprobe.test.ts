/*
 * Takes pictures of a workout at moments that are hard to reach by hand: sets refused after their
 * exercise was removed, the end, and an end without any set. Nothing is asserted, so a walk fails
 * where something it waits for doesn't come; the pictures and the printed lines are there to be
 * looked at.
 */
import { t } from '@/session/i18n/t';
import { appForWalks, pressOnceSeen, traineeWith, walk } from './walks/app';
import { recount } from '../service/areas/workoutSession/workouts';

const app = appForWalks();
for (const colorScheme of ['light', 'dark'] as const)
  walk(`look ${colorScheme}`, async () => {
    const trainee = traineeWith('trained', 'runningWorkout');
    const session = trainee.workouts.at(-1)!.session;
    const page = await app.open(`/session?session=${session.planSessionIndex}`, {
      trainee, reducedMotion: 'reduce', colorScheme, viewport: { width: 320, height: 640 },
    });
    // The colour scheme is part of the name, or the dark run would write over the pictures of the
    // light one.
    const shot = (name: string) => page.screenshot({ path: `/tmp/wk-shots/${name}-${colorScheme}.png` });
    await page.getByTestId('focus-timer-skip').tap();
    await page.waitForTimeout(1500);
    // another phone removes the exercise, and a set on it is refused
    const at = session.exercises.findIndex(({ sets }) => sets.length === 0);
    // Cut off before the taps, so that the sets wait on the page while the exercise disappears
    // from the record.
    await page.context().setOffline(true);
    for (let i = 0; i < 3; i++) {
      const start = page.locator('[data-testid="focus-set-primary"]:not([inert] *)').first();
      // `count` answers at once, so a round in which no such button stands is passed over instead
      // of waiting for it.
      if (await start.count()) { await start.tap(); await page.waitForTimeout(700); }
    }
    await shot('logged');
    // Taken out of the record's own array before the connection returns, so the sets arrive for an
    // exercise that is gone.
    session.exercises.splice(at, 1);
    await page.context().setOffline(false);
    await page.getByTestId('focus-write-failure').waitFor({ timeout: 40_000 });
    await page.waitForTimeout(800);
    await shot('refused');
    await page.getByTestId('focus-write-failure-retry').tap();
    await page.waitForTimeout(2500);
    await shot('again');
    console.log(session.exercises.map(({ performedName, sets }) => `${performedName}:${sets.length}`).join(' '));
    await page.getByRole('button', { name: t('training:session.exerciseMenu') }).tap();
    await page.getByRole('button', { name: t('training:session.finishCta') }).tap();
    await page.getByTestId('finish-workout-confirm').waitFor();
    await page.waitForTimeout(800);
    await shot('finish');
    await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
    await page.getByTestId('effort-slider').waitFor();
    await page.waitForTimeout(800);
    await shot('summary');
  });
walk('quiet end', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const session = trainee.workouts.at(-1)!.session;
  // Emptied in place, and before `recount`, which has to see the session without its sets.
  for (const { sets } of session.exercises) sets.length = 0;
  recount(session);
  const page = await app.open(`/session?session=${session.planSessionIndex}`, { trainee, reducedMotion: 'reduce' });
  await page.getByTestId('focus-timer-skip').tap();
  await page.getByRole('button', { name: t('training:session.exerciseMenu') }).tap();
  await page.getByRole('button', { name: t('training:session.finishCta') }).tap();
  await pressOnceSeen(page.getByTestId('finish-workout-confirm'));
  // An end without sets must lead past the summary: `/workout/summary` and `/session` keep it
  // waiting, while `/training`, say, would do.
  await page.waitForURL((url) => !url.pathname.endsWith('/summary') && !url.pathname.startsWith('/session'), { timeout: 20_000 });
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/wk-shots/quiet.png' });
  console.log(page.url(), session.status);
});
