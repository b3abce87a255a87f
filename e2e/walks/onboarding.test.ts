/*
 * Takes new trainees through sign-up and the interview, by the straight way and by detours: an
 * injury, a wrong code, going back, a reload, lost answers and a late question. Small helpers
 * cover one stretch each, askForCode, consent, answer and build, and the walks string them
 * together in the order of the pages. The interview itself is the table QUESTIONS, from which a
 * walk takes the whole or a part. Each walk uses a phone number of its own, so that none meets
 * another's trainee.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { isAccessible } from './accessible';
import { appForWalks, CODE, doubleTap, lookFirst, loseAnswers, phoneOf, pressOnceSeen, walk } from './app';

const app = appForWalks();

/**
 * The name is matched exactly, as a plain string would also match a longer label that contains it.
 */
const press = (page: Page, key: TextKey) => page.getByRole('button', { name: t(key), exact: true }).click();
const see = (page: Page, key: TextKey) => page.getByText(t(key)).first().waitFor();

/** The pages, by their titles, that need no second look. */
const checked = new Set<string>();

/** With an impatient finger: the second tap must not answer the next page. */
async function goOn(page: Page) {
  await lookFirst(page);
  // Read before the tap, which leads to another page. The title is noted after the check has
  // passed, and as the set belongs to the file, a page seen by one walk is not checked again by
  // the next.
  const title = await page.getByRole('heading').first().innerText();
  if (!checked.has(title)) await isAccessible(page);
  checked.add(title);
  await doubleTap(page.getByTestId('onboarding-primary-touch'));
}

async function askForCode(page: Page, phone: string) {
  await page.getByRole('textbox').fill(phone);
  await goOn(page);
}

const enterCode = (page: Page, code = CODE) => page.getByTestId('onboarding-otp').fill(code);

async function consent(page: Page) {
  await page.getByTestId('consent-age').click();
  await page.getByTestId('consent-boundary').click();
  await goOn(page);
  // This page asks nothing, but must be seen before going on, or the tap could still meet the
  // consent page.
  await see(page, 'onboarding:chapterIntro.title');
  await goOn(page);
}

/** The pages of the interview in their order, each with an answer to it. */
const QUESTIONS = {
  goals: (page: Page) => page.getByTestId('goal-fat_loss').click(),
  async name(page: Page) {
    await page.getByTestId('onboarding-name').fill('דנה');
    // This choice decides the wording of later buttons, which is why their keys end in Feminine.
    await press(page, 'onboarding:nameGender.sex.f');
  },
  async stats(page: Page) {
    await page.getByTestId('stat-weight').fill('74');
    await page.getByTestId('stat-height').fill('168');
    await page.getByTestId('stat-age').fill('34');
    await press(page, 'onboarding:intake.activity.moderateFeminine');
  },
  target: (page: Page) => press(page, 'onboarding:intake.pace.standard'),
  safety: (page: Page) => page.getByTestId('safety-none').click(),
  async background(page: Page) {
    await press(page, 'onboarding:intake.trainingLevel.beginnerFeminine');
    await press(page, 'onboarding:intake.trainingBackground.returning');
    await page.getByTestId('equipment-gym').click();
    await page.getByRole('button', { name: '45' }).click();
  },
  // This page and the next are taken as they are offered. Waiting for the title makes sure that
  // goOn presses the button of the right page.
  week: (page: Page) => see(page, 'onboarding:weeklyCommitment.title'),
  food: (page: Page) => see(page, 'onboarding:nutritionWorld.title'),
};
type Question = keyof typeof QUESTIONS;
/**
 * Keys come in the order in which they are written, so the table's order is the order of the walk.
 * The slices below depend on it: moving an entry changes which pages they cover.
 */
const ALL = Object.keys(QUESTIONS) as Question[];

async function answer(page: Page, questions: readonly Question[]) {
  for (const question of questions) {
    // Each answer waits for something on its own page, which keeps the loop in step with the app.
    await QUESTIONS[question](page);
    await goOn(page);
  }
}

async function build(page: Page) {
  await see(page, 'onboarding:summary.title');
  await goOn(page);
  await see(page, 'onboarding:notificationPreAsk.title');
  await pressOnceSeen(page.getByTestId('pre-ask-later'));
}

const arrive = (page: Page) => page.waitForURL('**/today');

walk('a new trainee goes from the welcome to a first programme with its reasons', async () => {
  const page = await app.open('/');
  await press(page, 'onboarding:preface.skip');
  await press(page, 'onboarding:welcome.start');
  await askForCode(page, phoneOf(1));
  await enterCode(page);
  await consent(page);
  await answer(page, ALL);
  await build(page);
  // The building page moves on by itself, so its texts are looked for before the arrival.
  await see(page, 'training:programBuild.title');
  await see(page, 'training:programBuild.steps.targets');
  await arrive(page);
});

walk('an injury is asked about, and the programme heeds it', async () => {
  const page = await app.open('/onboarding', { reducedMotion: 'reduce', slowdown: 4 });
  await askForCode(page, phoneOf(2));
  await enterCode(page);
  await consent(page);
  // Covers goals, name, stats and target. The safety page is then answered by hand, as the table
  // would say that there is no injury, and the rest goes on from background.
  await answer(page, ALL.slice(0, ALL.indexOf('safety')));
  await page.getByTestId('safety-injury').click();
  await page.getByTestId('injury-region-knee').click();
  await goOn(page);
  await answer(page, ALL.slice(ALL.indexOf('background')));
  // Listening starts before the programme is built, since the response may arrive while build is
  // still running. A current programme without a protected region does not match and is passed
  // over.
  const program = page.waitForResponse(
    async (answered) =>
      answered.url().endsWith('/training/current') && (await answered.text()).includes('protected_region'),
  );
  await build(page);
  await program;
  await arrive(page);
});

walk('a wrong code is refused, and the right one still lets the trainee in', async () => {
  const page = await app.open('/onboarding', { reducedMotion: 'reduce' });
  await askForCode(page, phoneOf(3));
  await enterCode(page, '000000');
  await see(page, 'onboarding:errors.otpInvalid');
  // Filling replaces the wrong digits, so no new code is asked for.
  await enterCode(page);
  await page.getByTestId('consent-age').waitFor();
});

walk("the browser's own back goes back by one page, and leaves only from the first", async () => {
  const page = await app.open('/', { reducedMotion: 'reduce' });
  await press(page, 'onboarding:preface.skip');
  await press(page, 'onboarding:welcome.start');
  await askForCode(page, phoneOf(6));
  // Each page is awaited before going back, or two steps back could run into one.
  await see(page, 'onboarding:otp.title');
  await page.goBack();
  await see(page, 'onboarding:accountFoundation.title');
  await page.goBack();
  await see(page, 'onboarding:welcome.start');
});

walk('who leaves in the middle goes on there, with the earlier answers at hand', async () => {
  const page = await app.open('/onboarding', { reducedMotion: 'reduce' });
  await askForCode(page, phoneOf(4));
  await enterCode(page);
  await consent(page);
  // Stops short of the target, so the reload happens on a page that is not yet answered.
  await answer(page, ['goals', 'name', 'stats']);
  await page.getByTestId('target-weight').waitFor();
  await page.reload();
  await page.getByTestId('target-weight').waitFor();
  await press(page, 'common:actions.back');
  // The weight typed before the reload must still be there one page back.
  assert.equal(await page.getByTestId('stat-weight').inputValue(), '74');
  await goOn(page);
  await page.getByTestId('target-weight').fill('60');
  await goOn(page);
  // 60 lies below the limit of 70.5, so the page refuses to go on. It is still the target page,
  // which is why the answers continue from target and not from safety.
  await page.getByText(t('app:weightGoal.targetTooLow', { amount: 60, limit: 70.5 })).waitFor();
  await answer(page, ALL.slice(ALL.indexOf('target')));
  await build(page);
  await arrive(page);
});

walk('a connection that loses every fourth answer holds nobody up', async () => {
  const page = await app.open('/onboarding', { reducedMotion: 'reduce' });
  await askForCode(page, phoneOf(5));
  await enterCode(page);
  // Begins after the code is entered, so the losses fall on the consent, the interview and the
  // building.
  await loseAnswers(page, 4);
  await consent(page);
  await answer(page, ALL);
  await build(page);
  await arrive(page);
});

walk('an injury that was never explained is asked about later, for the programme', async () => {
  const page = await app.open('/sign-in', { reducedMotion: 'reduce' });
  await page.getByRole('textbox').fill(phoneOf(40));
  await page.getByTestId('sign-in-primary').click();
  await enterCode(page);
  // This number reaches the app straight from signing in, without the interview.
  await arrive(page);
  await page.goto('/missing-details?step=08');
  await page.getByTestId('injury-region-knee').click();
  await goOn(page);
  await page.waitForURL('**/program');
});
