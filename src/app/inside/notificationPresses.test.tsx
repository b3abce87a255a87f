import { act, render, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import type { LocalNotification } from '@/platform/notifications';
import { openApp, traineeWith } from '@/testing/trainee';
import { NotificationPresses } from './notificationPresses';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ push: mockPush }) }));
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
  await waitFor(() => expect(mockPush).toHaveBeenLastCalledWith('/today'));

  await act(() => press('operator', { type: 'operator', sendId: '1', destination: 'progress' }));
  await waitFor(() => expect(mockPush).toHaveBeenLastCalledWith('/progress'));

  await act(() => press('lunch', { type: 'meal_reminder', kind: 'meal', label: null }));
  await waitFor(() => expect(currentDialog()).toBeDefined());
  await act(() => currentDialog()?.choose('photo'));
  await waitFor(() => expect(mockPush).toHaveBeenLastCalledWith({ pathname: '/meal-camera' }));

  await act(() => press('stranger', { type: 'coaching', tap: '/settings' }));
  expect(mockPush).toHaveBeenCalledTimes(3);
});
