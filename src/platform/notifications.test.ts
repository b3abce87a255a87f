/*
 * Checks the phone's `notifications` against a mocked `expo-notifications`, and the browser's
 * against a list that is worked by hand through the global `appNotifications`. The phone tests
 * look at how the app's own form is turned into the system's and back. The browser test walks one
 * notification through being scheduled, rung, tapped and cleared; its steps build on one another,
 * so their order matters.
 */
import * as system from 'expo-notifications';
import { notifications } from './notifications';
import { notifications as browserNotifications } from './notifications.web';

// Jest lifts this above the imports, so `./notifications` gets the mock. The default identifier
// must have the same text as the first row of the tap test.
jest.mock('expo-notifications', () => ({
  DEFAULT_ACTION_IDENTIFIER: 'the notification itself',
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getLastNotificationResponse: jest.fn(),
  scheduleNotificationAsync: jest.fn(),
  setNotificationHandler: jest.fn(),
}));

const { appNotifications } = globalThis as unknown as {
  appNotifications: { ring: (id: string) => void; tap: (id: string, button?: string) => void };
};
const nudge = { id: 'nudge', title: 'זמן לזוז', body: 'הליכה קצרה?', data: { type: 'coaching' } };

// The system's default action means that no button was pressed and becomes null; `walk` comes
// through as it is.
test.each([
  ['the notification itself', null],
  ['walk', 'walk'],
])('a tap on %s tells the button %s', (actionIdentifier, button) => {
  const content = { categoryIdentifier: 'steps', data: nudge.data };
  const notification = { date: 7, request: { identifier: 'nudge', content } };
  jest
    .mocked(system.getLastNotificationResponse)
    .mockReturnValue({ actionIdentifier, notification } as never);
  const told = { id: 'nudge', at: 7, button, category: 'steps', data: nudge.data };
  expect(notifications.lastResponse()).toEqual(told);
});

test('one that is shown at once has no time, and only what may be is shown in the open app', async () => {
  await notifications.present({ ...nudge, category: 'steps' });
  const { id, ...content } = nudge;
  // The id moves out of the content to become the identifier, and a null trigger is Expo's way to
  // show it at once.
  expect(system.scheduleNotificationAsync).toHaveBeenCalledWith({
    identifier: id,
    content: { ...content, categoryIdentifier: 'steps' },
    trigger: null,
  });

  notifications.showInApp((shown) => shown !== 'silent');
  // Takes the handler from the first recorded call, so an earlier registration in this file would
  // be picked up instead.
  const handler = jest.mocked(system.setNotificationHandler).mock.calls[0]?.[0];
  const behaviour = (identifier: string) => handler?.handleNotification({ request: { identifier } } as never);
  expect(await behaviour('nudge')).toMatchObject({ shouldShowBanner: true, shouldPlaySound: true });
  expect(await behaviour('silent')).toMatchObject({ shouldShowBanner: false, shouldShowList: false });
});

test("in the browser's list one rings, is tapped, and stays the last answer until that is cleared", async () => {
  const received = jest.fn();
  const answered = jest.fn();
  browserNotifications.onReceived(received);
  const stop = browserNotifications.onResponse(answered);
  await browserNotifications.schedule(nudge, new Date());
  appNotifications.ring('nudge');
  const known = { id: 'nudge', data: nudge.data };
  // Ringing has moved it from the scheduled ones to the shown.
  expect([await browserNotifications.scheduled(), await browserNotifications.shown()]).toEqual([[], [known]]);
  expect(received).toHaveBeenCalledWith(known);

  appNotifications.tap('nudge', 'walk');
  expect(answered).toHaveBeenCalledWith(expect.objectContaining({ ...known, button: 'walk' }));
  expect(browserNotifications.lastResponse()).toMatchObject(known);
  browserNotifications.clearLastResponse();
  stop();
  expect(browserNotifications.lastResponse()).toBeNull();
  // As on a phone, only a tap on the notification itself takes it away.
  expect(await browserNotifications.shown()).toEqual([known]);
  appNotifications.tap('nudge');
  expect(await browserNotifications.shown()).toEqual([]);
});
