/*
 * Opens one service under two host names, as the same trainee, and compares what is offered there.
 * Under the plain host the button of the tools must be missing; under the other one it leads to a
 * weighing, a step of the onboarding and a new user.
 */
import assert from 'node:assert/strict';
import { appForWalks, traineeWith, walk } from './app';

const app = appForWalks();

const BUTTON = 'כלי ניפוי';

walk('on the development host, two presses lead anywhere; elsewhere nobody finds the tools', async () => {
  const trainee = traineeWith('trained');
  const page = await app.open('/today', { trainee });
  await page.getByRole('tab').first().waitFor();
  // A count doesn't wait: without the tab awaited above, zero could merely mean that nothing was
  // drawn yet.
  assert.equal(await page.getByLabel(BUTTON).count(), 0);

  // The service takes any free port, so the second address borrows it from the first page.
  const { port } = new URL(page.url());
  const developer = await app.open(`http://app.localhost:${port}/today`, { trainee });
  const jump = async (label: string) => {
    // Each page has its own button, and opens its own drawer: until the last ones are gone, a press may be theirs.
    await developer.waitForFunction((name) => {
      const buttons = [...document.querySelectorAll(`[aria-label="${name}"]`)];
      const shown = buttons.filter((one) => one.checkVisibility({ visibilityProperty: true }));
      return shown.length === 1 && !document.querySelector('[role="dialog"]');
    }, BUTTON);
    await developer.getByLabel(BUTTON).filter({ visible: true }).click();
    await developer.getByRole('button', { name: label, exact: true }).click();
  };
  await jump('אחרי שקילה');
  await developer.getByRole('button', { name: 'ירידה, לפי התוכנית' }).click();
  await developer.getByTestId('weight-moment-close').click();
  await jump('ימי אימון');
  await developer.waitForURL('**/onboarding?step=11');
  await jump('משתמש חדש לבדיקות');
  await developer.getByText('לפני שמתחילים').waitFor();
});
