import { act, renderHook, waitFor } from '@testing-library/react-native';
import { notifications } from '@/platform/notifications';
import { queryKeys } from '@/session/query/queryKeys';
import { openApp, traineeWith } from '@/testing/trainee';
import { addMealsOfToday } from '../../../service/seeds/meals';
import { localReminders } from './localReminders';
import { planReminderFires } from './reminderFires';
import { useReminderSchedule } from './useReminderSchedule';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const { forgetSharedStates } = jest.requireMock('@/platform/sharedState');

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
const idsOf = async () => (await notifications.scheduled()).map(({ id }) => id.split('#')[0] ?? '').sort();

test('the phone rings what is left of the day, and nothing once the trainee must not train', async () => {
  await notifications.requestAccess();
  const trainee = traineeWith('joined');
  trainee.reminders = {
    enabled: true,
    list: [
      { id: 'lunch', kind: 'meal', label: null, localTime: '13:00', enabled: true, daysOfWeek: EVERY_DAY },
      { id: 'sleep', kind: 'sleep', label: null, localTime: '22:30', enabled: true, daysOfWeek: [2] },
    ],
  };
  const app = await openApp(trainee);
  await renderHook(useReminderSchedule, { wrapper: app.wrapper });
  const lunchToday = 'meal-reminder:lunch:2026-03-03';
  await waitFor(async () => expect(await idsOf()).toContain(lunchToday));
  expect(await idsOf()).toHaveLength(8);

  addMealsOfToday(trainee);
  await act(() => app.queryClient.invalidateQueries());
  await waitFor(async () => expect(await idsOf()).not.toContain(lunchToday));
  expect(await idsOf()).toHaveLength(7);

  trainee.account.safetyHeld = true;
  await act(() => app.queryClient.invalidateQueries({ queryKey: queryKeys.bootstrap }));
  await waitFor(async () => expect(await idsOf()).toEqual([]));
});

test('a reminder that stands already is left alone, unless its moment is another one now', async () => {
  await notifications.requestAccess();
  const settings = {
    settings: null,
    reminders: [
      { id: 'tea', kind: 'other' as const, label: null, localTime: '17:00', enabled: true, daysOfWeek: [2] },
    ],
  };
  const fires = planReminderFires({ settings, now: new Date(), loggedAt: [] });
  const schedule = jest.spyOn(notifications, 'schedule');
  let isThere = true;
  const sync = (planned: typeof fires) => localReminders.sync(planned, () => isThere);
  await sync(fires);
  await sync(fires);
  expect(schedule).toHaveBeenCalledTimes(1);
  // The phone has stopped the app by force: its list is what it was, but nothing in it rings.
  forgetSharedStates();
  await sync(fires);
  expect(schedule).toHaveBeenCalledTimes(2);
  // The trainee has landed in another time zone.
  const elsewhere = fires.map((fire) => ({ ...fire, at: new Date(fire.at.getTime() + 3_600_000) }));
  await sync(elsewhere);
  expect(schedule).toHaveBeenCalledTimes(3);
  expect(await idsOf()).toHaveLength(1);

  // Signing out has taken along what stood, but not what came a moment later.
  schedule.mockImplementationOnce(async () => {
    isThere = false;
  });
  await sync(fires);
  expect(schedule).toHaveBeenCalledTimes(4);
  expect(await idsOf()).toEqual([]);
});
