/*
 * Changes a trained trainee's programme from the programme page: the reasons are read, another
 * preset is chosen, the effort is set by dragging, and the preview is taken. The order matters, as
 * the slider works on the chosen preset and the final check reads split, demand and sessions from
 * the trainee after the app has reached the training tab.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, fingerOn, placeOf, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk(
  'another programme is tried under a thumb, taken over a bad line, and stands on the training tab',
  async () => {
    const trainee = traineeWith('trained');
    const page = await app.open('/program', { trainee, reducedMotion: 'reduce' });
    await page.getByTestId('program-days').waitFor();
    await isAccessible(page);
    await page.getByRole('button', { name: t('training:programWhy.openLabel') }).click();
    await page.getByTestId('program-why-map').waitFor();
    await isAccessible(page);
    await page.getByRole('button', { name: t('ui:sheet.close') }).click();

    await page.getByTestId('program-change').click();
    await pressOnceSeen(page.getByTestId('change-program-continue'));
    await page.getByTestId('program-presets-day-fri').click();
    await page.getByTestId('program-preset-upper_lower_4').click();
    const slider = page.getByTestId('effort-slider');
    // Scrolled before it is measured: the finger works with fixed coordinates, and a later scroll
    // would make it miss.
    await slider.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const track = await placeOf(slider);
    const finger = await fingerOn(page);
    // A share of 0 is the left edge and 1 the right one. On a track 300 wide, 0.5 lies 150 from
    // the left.
    const onTrack = (share: number) => ({
      x: track.x + share * track.width,
      y: track.y + track.height / 2,
    });
    await finger.press(onTrack(0.5));
    for (const share of [0.45, 0.4, 0.32, 0.27]) await finger.move(onTrack(share));
    // It changes while the finger is still down.
    await page.getByTestId('demand-readout').waitFor();
    await finger.lift();
    await isAccessible(page);

    await page.getByTestId('program-presets-preview').click();
    // The rebuilding happens but its first answer is lost, and the app must still arrive at the
    // training tab.
    app.arm({ procedure: 'training.rebuildProgram', effect: { kind: 'loseAnswer' }, times: 1 });
    await pressOnceSeen(page.getByTestId('program-preview-take'));
    await page.waitForURL('**/training');
    await page.getByTestId('program-changed-notice').waitFor();
    const { plan, demand } = trainee.training;
    // Compared as one list, so that a failure shows the three values together. The demand of 1 is
    // what the drag to 0.27 has set.
    assert.deepEqual([plan?.split, demand, plan?.program.sessions.length], ['upper_lower_4', 1, 4]);
  },
);
