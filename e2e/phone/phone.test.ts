/*
 * Runs the app's Android bundle on the phone of phone.mjs against a service started in this same
 * process, and walks through it as a person would. One build and one server serve all walks, while
 * each walk starts a phone of its own. A walk opens pages and taps by test id or label; then it
 * looks at the screen, at the phone's problems, or straight at the trainee's record.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { after, before } from 'node:test';
import { t } from '@/session/i18n/t';
import { turnClock } from '@/testing/turnClock';
import { build } from '../../scripts/build.mjs';
import { clock } from '../../service/clock';
import { startServer } from '../../service/server';
import type { Trainee } from '../../service/trainee';
import { storedSession, traineeWith, walk } from '../walks/app';
import { startPhone } from './phone.mjs';

const FOLDER = process.env.PHONE ?? build('phone');
const SCRIPTS = join(FOLDER, '_expo/static/js/android');
const [script = ''] = readdirSync(SCRIPTS);

let server: Awaited<ReturnType<typeof startServer>>;
// Port 0 lets the system choose a free one; start reads the number from server.address(), so it
// can run only after this.
before(async () => {
  server = await startServer({ port: 0, app: { folder: FOLDER } });
});
after(() => {
  server.close();
  // Closing the server alone would wait for connections that are still in use.
  server.closeAllConnections();
});

/** A phone with the app just started; with a trainee, one on which they are signed in. */
const start = async (trainee?: Trainee) =>
  startPhone({
    bundle: join(SCRIPTS, script),
    service: `http://localhost:${(server.address() as AddressInfo).port}`,
    secrets: new Map(trainee && (await storedSession(trainee))),
    // The function goes over as source text, since the phone's realm has a Date of its own. Its
    // argument is how far the service's clock is ahead: 3600000 for one hour.
    prepare: (run: (code: string) => unknown) => run(`(${turnClock})(${clock.now().getTime() - Date.now()})`),
  });
type Phone = Awaited<ReturnType<typeof start>>;

/**
 * The phone's own timers don't keep Node running, so this one has to.
 */
const rest = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Waits until the screen says something that lasts. */
async function settle({ texts }: Phone): Promise<void> {
  let last = '';
  // Two equal looks in a row count as settled; an empty screen never does. That takes half a
  // second at best, and 60 looks of 250 ms give up after 15 seconds.
  for (let looks = 0; looks < 60; looks += 1) {
    await rest(250);
    const now = texts().join();
    if (now !== '' && now === last) return;
    last = now;
  }
  assert.fail(`nothing to read, or no end of it: ${last}`);
}

/** Everything on the screen is pulled at, too: what a phone can't do while it follows a finger, a browser hides. */
async function isSound(phone: Phone, where: string): Promise<void> {
  await settle(phone);
  // An untranslated key such as common:tabs.nutrition matches, while 'Total: 5' doesn't. The m
  // flag tests each text from its start.
  assert.doesNotMatch(phone.texts().join('\n'), /^[a-z]+:\w+\./m, `${where} lacks a text`);
  phone.touchAll();
  await rest(250);
  // Taking the problems out empties the list, so the next check reports only what came after this
  // one.
  assert.deepEqual(phone.problems.splice(0), [], where);
}

/** Does it now and then until that has led somewhere. */
async function until(isDone: () => boolean, what: string, act: () => unknown): Promise<void> {
  // The condition comes first, so nothing is done if it already holds. After 40 tries, about 28
  // seconds, it fails.
  for (let tries = 0; !isDone(); tries += 1) {
    assert.ok(tries < 40, `${what} led nowhere`);
    act();
    await rest(700);
  }
}

/** Taps the button, where it is. */
const press = ({ press }: Phone, name: string, isDone: () => boolean): Promise<void> =>
  until(isDone, name, () => press(name));

walk('the app starts for somebody new', async () => {
  await isSound(await start(), 'the welcome');
});

/** Labs are for those who build the app. */
const ADDRESSES = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+]|-lab\.|\.web\./.test(file))
  .map((file) => file.replace(/\(\w+\)\/|(index)?\.tsx$/g, '').replace(/\[\w+\]/g, 'long-gone'));

walk('every page of a trainee stands', async () => {
  const phone = await start(traineeWith('trained', 'mealsToday'));
  await isSound(phone, 'the start');
  assert.ok(phone.texts().includes(t('common:tabs.nutrition')));
  for (const address of ADDRESSES) {
    phone.open(address);
    await isSound(phone, `/${address}`);
  }
});

walk('a workout is logged', async () => {
  const trainee = traineeWith('variedProgram');
  const phone = await start(trainee);
  await settle(phone);
  phone.open('session?session=0&start=0');
  // The condition is itself a tap on the next control: it holds as soon as that control is there,
  // and has then tapped it.
  await press(phone, 'focus-timer-skip', () => phone.press('focus-set-load'));
  await press(phone, 'focus-set-load', () => phone.press('focus-value-stepper-increment'));
  // Asks the trainee's record and not the screen, so a set that is merely drawn as done doesn't
  // suffice.
  await press(phone, 'focus-set-primary', () =>
    Boolean(
      trainee.workouts
        .at(-1)
        ?.session.exercises.some(({ sets }) => sets.some(({ setKind }) => setKind === 'working')),
    ),
  );
  await isSound(phone, 'the rest after a set');
});

walk('a meal is logged by its photo', async () => {
  const trainee = traineeWith('joined');
  const phone = await start(trainee);
  await settle(phone);
  phone.open('meal-camera');
  await press(phone, t('app:nutrition.capture.modeGallery'), () => phone.press('meal-send'));
  await press(phone, 'meal-send', () => trainee.meals.length > 0);
  await isSound(phone, 'the meal');
});

walk('a walk is followed with the app away', async () => {
  const phone = await start(traineeWith('joined'));
  await settle(phone);
  phone.open('walk');
  await press(phone, 'activity-start', () => phone.press('activity-countdown-skip'));
  const now = clock.now().getTime();
  // The points lie a thousandth of a degree of latitude apart, about 111 metres, which the page
  // shows as 0.11.
  const locations = [0, 1].map((minutes) => ({
    coords: { latitude: 32 + minutes / 1000, longitude: 34.8, accuracy: 5 },
    timestamp: now + minutes * 60_000,
  }));
  const isShown = () => phone.texts().includes('0.11');
  await until(isShown, 'the way', () => phone.wake('zorvik-active-route', { locations }));
  await isSound(phone, 'the walk');
});
