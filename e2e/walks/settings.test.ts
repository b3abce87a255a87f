/*
 * Walks through the settings in a browser: a reminder is added, changed and deleted, and an
 * account is deleted. The reminder walk reads the trainee's own list after each change, once the
 * page shows that the change is through. The account walk signs in twice with one number and tells
 * by the address reached whether the account still exists.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, CODE, lookFirst, phoneOf, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk('a reminder is added by the wheel, changed and deleted', async () => {
  const trainee = traineeWith('joined');
  // Reads the list anew at each call. Without reminder settings it gives undefined, which doesn't
  // pass for an empty list.
  const times = () => trainee.reminders?.list.map(({ localTime }) => localTime);
  const page = await app.open('/settings/notifications', { trainee });
  const save = async () => {
    await page.getByTestId('reminder-save').click();
    // The button goes away with its sheet, and the checks of the list rely on this wait.
    await page.getByTestId('reminder-save').waitFor({ state: 'detached' });
  };
  const hour = page
    .getByTestId('reminder-time')
    .getByRole('slider', { name: t('app:settings.reminderHour') });

  await page.getByRole('button', { name: t('app:settings.deviceNotificationsEnable') }).click();
  await page.getByTestId('device-notification-state').waitFor({ state: 'detached' });
  await page.getByTestId('reminder-add').click();
  await page.getByTestId('reminder-type').getByRole('button').click();
  await pressOnceSeen(page.getByTestId('dialog-waterMorning'));
  await lookFirst(page);
  await isAccessible(page);
  await hour.hover();
  await page.mouse.wheel(0, 3 * 36);
  // The wheel call returns before the scrolling has ended, so saving waits until the hour reads
  // 14.
  await page.waitForFunction('document.querySelector("[role=slider]").ariaValueText === "14"');
  await save();
  assert.deepEqual(times(), ['14:00']);

  // Matches by the start of the test id, as the rest differs by reminder. A click on it fails if
  // there is more than one row.
  const row = page.locator('[data-testid^="reminder-row-"]');
  await row.click();
  await hour.focus();
  // One step up is one hour earlier: 14 becomes 13.
  await page.keyboard.press('ArrowUp');
  await page.getByTestId('reminder-day-6').click();
  await save();
  assert.deepEqual(times(), ['13:00']);

  await row.click();
  await page.getByTestId('reminder-delete').click();
  await page.getByTestId('reminders-empty').waitFor();
  assert.deepEqual(times(), []);
});

/**
 * Ends with the code filled in, so callers must wait for the address that follows. The number is
 * the same at each call, which makes the second visitor the first one again.
 */
async function signIn(page: Page) {
  await page.goto('/sign-in');
  await page.getByRole('textbox').fill(phoneOf(30));
  await page.getByTestId('sign-in-primary').click();
  await page.getByTestId('onboarding-otp').fill(CODE);
}

walk('whoever deletes the account is gone, and the same number begins anew', async () => {
  const page = await app.open('/sign-in');
  await signIn(page);
  // Leaving for the account page before this could cut the sign-in short.
  await page.waitForURL('**/today');
  await page.goto('/settings/account');
  await page.getByTestId('delete-account-button').waitFor();
  await isAccessible(page);
  // The first answer gets lost.
  app.arm({ procedure: 'account.delete', effect: { kind: 'loseAnswer' }, times: 1 });
  await page.getByTestId('delete-account-button').click();
  await pressOnceSeen(page.getByTestId('dialog-confirm'));
  await page.waitForURL((url) => url.pathname === '/');
  await signIn(page);
  // The first time this number led to today. Now it leads to the onboarding, so the old account is
  // gone.
  await page.waitForURL(/\/onboarding/);
});
