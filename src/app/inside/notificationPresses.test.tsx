import { act, render, waitFor } from '@testing-library/react-native';
import { modeLabel } from '@/domain/walks/activityModes';
import { closeDialogs, currentDialog } from '@/platform/dialogs';
import type { LocalNotification } from '@/platform/notifications';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { openApp, traineeWith } from '@/testing/trainee';
import { markAppLanded } from '@/ui/chrome/appLanded';
import { NotificationPresses } from './notificationPresses';

const mockRouter = { push: jest.fn(), dismissTo: jest.fn(), setParams: jest.fn() };
let mockPath = '/today';
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, usePathname: () => mockPath }));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const phone = () =>
  (
    globalThis as unknown as {
      appNotifications: { tap: (id: string, button?: string) => void } & Record<
        'shown',
        Map<string, LocalNotification & { at: Date }>
      >;
    }
  ).appNotifications;

function press(id: string, data: Record<string, unknown>, button?: string): void {
  phone().shown.set(id, { id, title: '', body: '', data, at: new Date() });
  phone().tap(id, button);
}

test('each press leads to its matter, once, and the one that opened the app as well', async () => {
  press('brief', { type: 'meal_reminder', kind: 'other', label: null }, 'open');
  const app = await openApp(traineeWith('joined'));
  await render(<NotificationPresses />, { wrapper: app.wrapper });
  await waitFor(() => expect(mockRouter.dismissTo).toHaveBeenLastCalledWith('/today'));

  // Its button was pressed, which by itself leaves it there.
  await waitFor(() => expect(phone().shown.has('brief')).toBe(false));

  await act(() => press('operator', { type: 'operator', sendId: '1', destination: 'progress' }));
  await waitFor(() => expect(mockRouter.dismissTo).toHaveBeenLastCalledWith('/progress'));

  await act(() => press('lunch', { type: 'meal_reminder', kind: 'meal', label: null }));
  // No question lies over the launch.
  expect(currentDialog()).toBeUndefined();
  await act(markAppLanded);
  await waitFor(() => expect(currentDialog()).toBeDefined());
  await act(() => currentDialog()?.choose('photo'));
  await waitFor(() => expect(mockRouter.push).toHaveBeenLastCalledWith({ pathname: '/meal-camera' }));

  await act(() => press('stranger', { type: 'coaching', tap: '/settings' }));
  expect(mockRouter.dismissTo).toHaveBeenCalledTimes(2);
  expect(mockRouter.push).toHaveBeenCalledTimes(1);
});

test('no question of before lies over the page that a press opens, but news do until they are read', async () => {
  const app = await openApp(traineeWith('joined'));
  await render(<NotificationPresses />, { wrapper: app.wrapper });
  await act(() => press('dinner', { type: 'meal_reminder', kind: 'meal', label: null }));
  await act(markAppLanded);
  await waitFor(() => expect(currentDialog()).toBeDefined());
  tellByDialog({ title: 'לא נשמר' });
  await act(() => press('weekly', { type: 'operator', sendId: '2', destination: 'progress' }));
  await waitFor(() => expect(currentDialog()?.title).toBe('לא נשמר'));
  await act(closeDialogs);
});

test('a reminder of a walk opens no second one over the page of a walk', async () => {
  mockPath = '/walk';
  const app = await openApp(traineeWith('joined'));
  await render(<NotificationPresses />, { wrapper: app.wrapper });
  mockRouter.push.mockClear();
  await act(() => press('run', { type: 'meal_reminder', kind: 'workout', label: modeLabel('run') }));
  await waitFor(() => expect(mockRouter.setParams).toHaveBeenCalledWith({ mode: 'run' }));
  expect(mockRouter.push).not.toHaveBeenCalled();
});
