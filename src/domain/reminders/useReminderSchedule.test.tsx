/*
 * Checks which rings stand on the phone as meals, weigh-ins, training days, permission and the
 * safety hold change. Most tests seed a trainee, open the app, render the hook and wait until the
 * scheduled ids are the expected ones; one calls localReminders.sync directly. Tests that expect
 * rings have to get access to notifications first.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { mealsUnderWay } from '@/domain/meals/underWay/mealsUnderWay';
import { notificationPermission } from '@/domain/notifications/notificationPermission';
import { notifications } from '@/platform/notifications';
import { queryKeys } from '@/session/query/queryKeys';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { addMealsOfToday } from '../../../service/seeds/meals';
import { localReminders } from './localReminders';
import { planReminderFires } from './reminderFires';
import { useReminderSchedule } from './useReminderSchedule';

// The web implementation takes the native one's place, so that what was scheduled can be read back
// under Jest.
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const { forgetMemory } = jest.requireMock('@/platform/sharedState');

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
/**
 * Cutting off what follows a '#' leaves an id such as 'meal-reminder:lunch:2026-03-03'. Sorted,
 * the ids of one reminder run by date, so the first is its next ring.
 */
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
  // Seven lunches, one for each day of a week, and one sleep reminder, as 2026-03-03 is a Tuesday,
  // day 2.
  expect(await idsOf()).toHaveLength(8);

  addMealsOfToday(trainee);
  // Reading everything again brings in the meals, and today's lunch has to go: six lunches and the
  // sleep reminder remain.
  await act(() => app.queryClient.invalidateQueries());
  await waitFor(async () => expect(await idsOf()).not.toContain(lunchToday));
  expect(await idsOf()).toHaveLength(7);

  trainee.account.safetyHeld = true;
  // The bootstrap alone is read again, as the hook takes safetyHeld from there. Reminders are
  // still switched on, so the empty list comes from the hold.
  await act(() => app.queryClient.invalidateQueries({ queryKey: queryKeys.bootstrap }));
  await waitFor(async () => expect(await idsOf()).toEqual([]));
});

test('nobody is reminded of a meal that is logged already, however late the day is read', async () => {
  await notifications.requestAccess();
  const trainee = traineeWith('joined', 'mealsToday');
  const lunch = { id: 'lunch', kind: 'meal' as const, label: null, localTime: '13:00', enabled: true };
  trainee.reminders = { enabled: true, list: [{ ...lunch, daysOfWeek: EVERY_DAY }] };
  const { wrapper } = await openApp(trainee);
  // The day's meals arrive five seconds late, long after the reminders. A hook that didn't wait
  // for them would lay today's lunch first.
  spoil({ procedure: 'nutrition.daily', effect: { kind: 'delay', ms: 5000 }, times: 1 });
  const schedule = jest.spyOn(notifications, 'schedule');
  await renderHook(useReminderSchedule, { wrapper });
  // Six of the seven lunches, without today's. The timeout has to outlast the delay above.
  await waitFor(async () => expect(await idsOf()).toHaveLength(6), { timeout: 10_000 });
  // The list alone would look the same had today's lunch been laid and taken back, so the calls
  // are counted, too.
  expect(schedule).toHaveBeenCalledTimes(6);
  schedule.mockRestore();
});

test('nobody is reminded of a meal that waits for a connection', async () => {
  await notifications.requestAccess();
  const trainee = traineeWith('joined');
  const lunch = { id: 'lunch', kind: 'meal' as const, label: null, localTime: '13:00', enabled: true };
  trainee.reminders = { enabled: true, list: [{ ...lunch, daysOfWeek: [2] }] };
  const { wrapper } = await openApp(trainee);
  await renderHook(useReminderSchedule, { wrapper });
  // It rings on Tuesdays, so today's is the single one in the week ahead.
  await waitFor(async () => expect(await idsOf()).toHaveLength(1));
  const told = { requestId: 'salad', localDate: '2026-03-03', sentence: 'סלט עם טונה' };
  // This meal isn't in the day read from the service. useMealTimes adds it from the meals under
  // way, which it does where localDate is that of the day.
  await act(() => mealsUnderWay.begin({ kind: 'text', ...told }));
  await waitFor(async () => expect(await idsOf()).toEqual([]));
});

test('reminders are laid as soon as the system lets them ring', async () => {
  const readAccess = jest.spyOn(notifications, 'readAccess');
  readAccess.mockResolvedValue({ granted: false, canAskAgain: true });
  const trainee = traineeWith('joined');
  const sleep = { id: 'sleep', kind: 'sleep' as const, label: null, localTime: '22:30', enabled: true };
  trainee.reminders = { enabled: true, list: [{ ...sleep, daysOfWeek: [2] }] };
  const { wrapper } = await openApp(trainee);
  await renderHook(useReminderSchedule, { wrapper });
  // Before anybody has asked for access, the list would be empty anyway and the next line would
  // prove nothing.
  await waitFor(() => expect(readAccess).toHaveBeenCalled());
  expect(await idsOf()).toEqual([]);
  readAccess.mockRestore();
  // Nothing but the permission changes here. The hook has it among the dependencies of its effect,
  // so this alone starts another pass.
  await act(() => notificationPermission.request());
  await waitFor(async () => expect(await idsOf()).toEqual(['meal-reminder:sleep:2026-03-03']));
});

test('a reminder that stands already is left alone, unless its moment is another one now', async () => {
  await notifications.requestAccess();
  const settings = {
    settings: null,
    reminders: [
      { id: 'tea', kind: 'other' as const, label: null, localTime: '17:00', enabled: true, daysOfWeek: [2] },
    ],
  };
  // One reminder on one weekday makes one ring, so each call of schedule below stands for that
  // ring being laid anew.
  const fires = planReminderFires({ settings, now: new Date(), loggedAt: [] });
  const schedule = jest.spyOn(notifications, 'schedule');
  let isThere = true;
  // The second argument tells sync whether the session is still there. As a function it can be
  // asked again after a wait, which the last step relies on.
  const sync = (planned: typeof fires) => localReminders.sync(planned, () => isThere);
  await sync(fires);
  await sync(fires);
  // The second sync found the same ring at the same moment and laid nothing.
  expect(schedule).toHaveBeenCalledTimes(1);
  // The phone has stopped the app by force: its list is what it was, but nothing in it rings.
  forgetMemory();
  await sync(fires);
  expect(schedule).toHaveBeenCalledTimes(2);
  // The trainee has landed in another time zone.
  const elsewhere = fires.map((fire) => ({ ...fire, at: new Date(fire.at.getTime() + 3_600_000) }));
  // The id is the same but the moment is an hour later, so the ring is laid again. It takes the
  // place of the old one: the list still holds one.
  await sync(elsewhere);
  expect(schedule).toHaveBeenCalledTimes(3);
  expect(await idsOf()).toHaveLength(1);

  // Signing out has taken along what stood, but not what came a moment later.
  schedule.mockImplementationOnce(async () => {
    isThere = false;
  });
  // What stands is an hour later than these fires, so schedule is called a fourth time. During
  // that call the session ends, and afterwards nothing may be left.
  await sync(fires);
  expect(schedule).toHaveBeenCalledTimes(4);
  expect(await idsOf()).toEqual([]);
});

test('a weigh-in keeps the reminder of its own day away, not that of the next, when nothing can be read', async () => {
  await notifications.requestAccess();
  const trainee = traineeWith('joined');
  const morning = { kind: 'weigh_in' as const, label: null, enabled: true, daysOfWeek: EVERY_DAY };
  trainee.reminders = { enabled: true, list: [{ id: 'scales', localTime: '13:00', ...morning }] };
  const app = await openApp(trainee);
  await app.session().api.progress.logWeight({ valueKg: 70, commandKey: 'weight:today:70' });
  await app.queryClient.invalidateQueries();
  // The spy has to be there before the hook renders, as it collects the listeners that are called
  // by hand below.
  const listen = jest.spyOn(AppState, 'addEventListener');
  await renderHook(useReminderSchedule, { wrapper: app.wrapper });
  const next = 'meal-reminder:scales:2026-03-04';
  // Today's ring at 13:00 would sort first. The weigh-in has removed it, so the list starts with
  // tomorrow's.
  await waitFor(async () => expect((await idsOf())[0]).toBe(next));

  spoil({ effect: { kind: 'drop' } });
  // The clock moves on to the next day, ahead of its ring at 13:00. The bootstrap still says that
  // the weigh-in was zero days ago, which has to count from when it was read; counted from now, it
  // would take this day's ring away.
  await pass(16 * 3_600_000);
  const sync = jest.spyOn(localReminders, 'sync');
  await act(() => {
    // Plays the app's return to the foreground, which starts another pass.
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  // The spy was set after the first pass, so this waits for the one that the return has started.
  await waitFor(() => expect(sync).toHaveBeenCalled());
  expect(await idsOf()).toContain(next);
});

test('reminders to train move with the training days, and others stay', async () => {
  const trainee = traineeWith('joined');
  const gym = { kind: 'workout' as const, label: null, localTime: '18:00', enabled: true };
  // With sessions on 0, 2 and 4, 'all' stands on every training day, 'first' and 'second' on one
  // each, and 'more' also rings on 1, which is none of them.
  const daysOf = { all: [0, 2, 4], first: [0], second: [2], more: [0, 1, 2] };
  const list = Object.entries(daysOf).map(([id, daysOfWeek]) => ({ ...gym, id, daysOfWeek }));
  trainee.reminders = { enabled: true, list };
  const days = () => trainee.reminders?.list.map(({ daysOfWeek }) => daysOfWeek);
  const app = await openApp(trainee);
  const trainOn = (...preferredDays: TraineeWeekday[]) =>
    app.session().api.kyc.answers.save({ step: 't02', answers: { sessionsPerWeek: 3, preferredDays } });
  await trainOn('sun', 'tue', 'thu');
  await renderHook(useReminderSchedule, { wrapper: app.wrapper });
  await pass(5000);
  // No earlier days are known at the first run, so they are just noted and no reminder moves.
  expect(days()).toEqual(Object.values(daysOf));

  // The app learns of it at the next start, too.
  await trainOn('mon', 'tue', 'thu');
  const { wrapper } = await app.restart();
  await renderHook(useReminderSchedule, { wrapper });
  await pass(5000);
  // Day 0 has given way to day 1. 'all' takes the new days, 'first' moves from 0 to 1, 'second'
  // keeps 2, which is still a training day, and 'more' stays because it wasn't bound to the
  // programme.
  expect(days()).toEqual([[1, 2, 4], [1], [2], [0, 1, 2]]);
});
