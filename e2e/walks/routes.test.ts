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

/** Each page keeps a core busy, and other walks have browsers of their own meanwhile. */
const SIDE_BY_SIDE = 2;

describe('no link leads to an empty page', () => {
  for (const [name, trainee] of Object.entries(VISITORS)) {
    walk(name, async () => {
      const left = [...ADDRESSES];
      const empty: string[] = [];
      async function follow() {
        const page = await app.open('/', { trainee, reducedMotion: 'reduce' });
        for (let address = left.pop(); address; address = left.pop()) {
          await page.goto(address);
          await page.waitForFunction(STANDS).catch(() => empty.push(`${address} at ${page.url()}`));
        }
      }
      await Promise.all(Array.from({ length: SIDE_BY_SIDE }, follow));
      assert.deepEqual(empty, []);
    });
  }
});
