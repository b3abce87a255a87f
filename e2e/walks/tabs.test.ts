/*
 * Drives the tab bar and what lies over it: sheets, a running workout and reminders from the
 * phone. The helpers find tabs and buttons by their translated names, move a finger over the bar,
 * and check that address, heading and selected tab agree. Several walks end by checking that
 * nothing has moved. They pause first, because such a check would pass at once, before a wrong
 * move had time to happen.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { isAccessible } from './accessible';
import { appForWalks, fingerOn, placeOf, traineeWith, walk } from './app';

const app = appForWalks();

/** Signed in, on the first tab. */
const home = (trainee = traineeWith('trained')) => app.open('/today', { trainee, reducedMotion: 'reduce' });

/**
 * Each name serves both as the end of an address and as the end of a text key, so it has to match
 * the two.
 */
type Tab = 'today' | 'nutrition' | 'training' | 'progress';
const tab = (page: Page, name: Tab) => page.getByRole('tab', { name: t(`common:tabs.${name}`) });
/**
 * Without the exact match, a button whose name merely contains the text would be found too.
 */
const button = (page: Page, key: TextKey) => page.getByRole('button', { name: t(key), exact: true });

/** The address, the bar and the header agree on the tab. */
async function isOn(page: Page, name: Exclude<Tab, 'today'>) {
  await page.waitForURL(`**/${name}`);
  await page.getByRole('heading', { name: t(`common:tabs.${name}`) }).waitFor();
  // Reading the attribute fails if more than one tab is selected, so this also checks that there
  // is just one.
  const selected = page.getByRole('tab', { selected: true });
  assert.equal(await selected.getAttribute('aria-label'), t(`common:tabs.${name}`));
  await isAccessible(page);
}

/** The phone's back, which this browser sends by the Escape key once the page has left that alone. */
async function phoneBack(page: Page) {
  // The listener is on the window in the capture phase, so it runs ahead of those on the document
  // and its elements. It stops the event but doesn't prevent its default, which leaves the key to
  // the browser. It goes after one key press.
  await page.evaluate(() =>
    window.addEventListener('keydown', (event) => event.stopImmediatePropagation(), {
      capture: true,
      once: true,
    }),
  );
  await page.keyboard.press('Escape');
}

/** Puts a finger on one tab and lifts it from another. */
async function drag(page: Page, from: Tab, to: Tab) {
  const middleOf = async (name: Tab) => {
    const box = await placeOf(tab(page, name));
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  const [start, end] = [await middleOf(from), await middleOf(to)];
  const finger = await fingerOn(page);
  await finger.press(start);
  for (const share of [0.25, 0.5, 0.75, 1]) {
    // The height stays that of the start, and only x moves. From 50 to 250 the finger passes 100,
    // 150, 200 and 250.
    await finger.move({ ...start, x: start.x + share * (end.x - start.x) });
  }
  // One that is lifted while it moves throws the thumb on.
  await page.waitForTimeout(100);
  await finger.lift();
}

walk('tabs open by taps and drags, keep their place, and cost nothing before', async () => {
  const page = await home();
  const asked: string[] = [];
  // Listens from here on, so requests made while the first tab opened may be missing from the
  // list.
  page.on('request', (request) => asked.push(request.url()));
  const list = page.getByTestId('today-focus-hero');
  await list.hover();
  await page.mouse.wheel(0, 90);
  // Lets the scrolling come to rest. A place measured on the way could not be compared at the end.
  await page.waitForTimeout(300);
  const place = await list.boundingBox();

  await drag(page, 'today', 'training');
  await isOn(page, 'training');
  // Opening one tab must not have fetched the data of another that nobody has visited yet.
  assert.ok(!asked.some((url) => url.includes('/progress/')));

  // Nothing waits for a tab to open between the taps, so the last one has to win over those before
  // it.
  for (const name of ['nutrition', 'today', 'progress', 'nutrition'] as const) await tab(page, name).tap();
  await isOn(page, 'nutrition');
  // The last of two taps counts, even before the first has led anywhere.
  await page.getByRole('tab').evaluateAll((tabs) => {
    // Both clicks happen in one script, with no time to draw between them. Places count from zero:
    // the third tab is clicked first, then the second, which is nutrition.
    for (const place of [2, 1]) (tabs[place] as HTMLElement).click();
  });
  // Nutrition was open before the two clicks, so the check below would pass at once. The pause
  // gives the first click time to lead astray.
  await page.waitForTimeout(300);
  await isOn(page, 'nutrition');
  await tab(page, 'today').tap();
  // Other tabs are out of reach for a screen reader, once this one has come.
  await page.getByRole('progressbar').first().waitFor({ state: 'hidden' });
  // The same box as before means that the page is still scrolled as far as it was left.
  assert.deepEqual(await list.boundingBox(), place);
});

walk('a past day stays picked until the date sheet clears it', async () => {
  const page = await home();
  const meal = page.getByText('חזה עוף, אורז וסלט');
  await tab(page, 'nutrition').tap();
  await button(page, 'ui:dateNav.day.previous').tap();
  // This meal belongs to the day before, so seeing it tells which day is picked.
  await meal.waitFor();
  await tab(page, 'training').tap();
  await tab(page, 'nutrition').tap();
  await meal.waitFor();

  await page.getByRole('button', { name: t('common:actions.pickDate') }).tap();
  // The open sheet is part of the address, and the clearing below has to take it out again.
  await page.waitForURL('**/nutrition?sheet=date');
  await isAccessible(page);
  await button(page, 'ui:datePicker.clear').tap();
  await page.waitForURL('**/nutrition');
  await meal.waitFor({ state: 'detached' });
});

walk("the phone's back closes the sheet that is open, and stays on the page", async () => {
  const page = await home();
  await tab(page, 'nutrition').tap();
  await page.getByRole('button', { name: t('common:actions.pickDate') }).tap();
  // The back press must find the sheet open, or it would act on the page itself.
  await page.getByRole('dialog').waitFor();
  await phoneBack(page);
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await isOn(page, 'nutrition');
});

walk('a running workout floats over the tabs, and is opened again after a restart', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  // The resumed session must be this very one, so its index goes into the addresses awaited below.
  const index = trainee.workouts.at(-1)?.session.planSessionIndex;
  const page = await home(trainee);
  const pill = page.getByRole('button', { name: t('training:session.resumeCta') });
  await pill.waitFor();
  await button(page, 'app:shell.quickActions.open').tap();
  // Counting doesn't wait. Once this item is drawn, a count of zero means that the other is left
  // out and not merely late.
  await page.getByRole('menuitem', { name: t('app:walk.title') }).waitFor();
  assert.equal(await page.getByRole('menuitem', { name: t('app:shell.quickActions.workout') }).count(), 0);
  await button(page, 'ui:sheet.close').tap();
  await pill.tap();
  await page.waitForURL(`**/session?session=${index}`);

  await page.goto('/');
  await page.waitForURL(`**/session?session=${index}`);
  // The app went straight into the session, yet back must lead to a tab and not out of the app.
  await page.goBack();
  await isOn(page, 'training');
});

/** Presses a reminder in the phone's list. */
const pressReminder = (page: Page, kind: string) =>
  page.evaluate(`{
    const { shown, tap } = appNotifications;
    shown.set('${kind}', { id: '${kind}', data: { type: 'meal_reminder', kind: '${kind}' }, at: new Date() });
    tap('${kind}');
  }`);

walk('a reminder leads to its matter in one press, out of a workout or over an open sheet', async () => {
  const page = await app.open('/', {
    trainee: traineeWith('trained', 'runningWorkout'),
    reducedMotion: 'reduce',
  });
  await page.waitForURL('**/session?session=*');
  // Pressing a reminder uses this object, which exists only once the page has set it up.
  await page.waitForFunction('globalThis.appNotifications');
  await pressReminder(page, 'water');
  await page.getByTestId('water-confirm').waitFor();
  await pressReminder(page, 'weigh_in');
  await page.getByTestId('weight-save').waitFor();
  // The second reminder takes the place of the open sheet and doesn't pile up on it.
  await page.getByTestId('water-confirm').waitFor({ state: 'detached' });
  await button(page, 'ui:sheet.close').tap();
  await page.getByRole('button', { name: t('training:session.resumeCta') }).tap();
  await page.waitForURL('**/session?session=*');
});

walk('a running workout that is heard of late leaves the trainee where they have gone since', async () => {
  // Opens elsewhere first, so that the route below is in place before the start page asks for the
  // workout.
  const page = await app.open('/sign-in', { trainee: traineeWith('trained', 'runningWorkout') });
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds the request back until the trainee has moved to another tab.
  await page.route('**/training/current', async (route) => {
    await late;
    await route.continue();
  });
  await page.goto('/');
  await tab(page, 'nutrition').tap();
  await page.waitForURL('**/nutrition');
  // Listens before the request is let go, or a quick response could be missed.
  const told = page.waitForResponse('**/training/current');
  answer();
  await told;
  // Gives the app time to act on the news, which it must not do by leaving the tab.
  await page.waitForTimeout(500);
  await isOn(page, 'nutrition');
});
