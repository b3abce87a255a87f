import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { describe } from 'node:test';
import { appForWalks, traineeWith, walk } from './app';

const app = appForWalks();

/** Every address of the app. One that names something names what doesn't exist, as a link from long ago does. */
const ADDRESSES = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+]/.test(file) && !file.endsWith('.web.tsx'))
  .map((file) => `/${file.replace(/\(\w+\)\/|(index)?\.tsx$/g, '').replace(/\[\w+\]/g, 'long-gone')}`);

const VISITORS = {
  'somebody new': undefined,
  'a trainee in the interview': traineeWith('intakeOpen'),
  'a trainee': traineeWith('trained', 'mealsToday'),
  'a trainee in a workout': traineeWith('runningWorkout'),
  'a trainee without a programme': traineeWith('noProgram'),
};

const ROOT = `document.getElementById('root')`;
/** Says something, and no longer holds the place of what is to come. */
const STANDS = `${ROOT}.innerText.trim() !== '' && !${ROOT}.querySelector('.bg-skeleton')`;

describe('no link leads to an empty page', () => {
  for (const [name, trainee] of Object.entries(VISITORS)) {
    walk(name, async () => {
      const page = await app.open('/', { trainee, reducedMotion: 'reduce' });
      const empty: string[] = [];
      for (const address of ADDRESSES) {
        await page.goto(address);
        await page.waitForFunction(STANDS).catch(() => empty.push(`${address} at ${page.url()}`));
      }
      assert.deepEqual(empty, []);
    });
  }
});
