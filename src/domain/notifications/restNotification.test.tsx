import { renderHook, waitFor } from '@testing-library/react-native';
import { notifications } from '@/platform/notifications';
import { restNotification, useRestNotification } from './restNotification';

const mockPending = new Map<string, number>();
let mockGranted = true;

jest.mock('@/platform/notifications', () => ({
  notifications: {
    ensureChannel: async () => {},
    readAccess: async () => ({ granted: mockGranted, canAskAgain: true }),
    schedule: jest.fn(async ({ id }: { id: string }, at: Date) => {
      mockPending.set(id, at.getTime());
    }),
    cancel: async (id: string) => {
      mockPending.delete(id);
    },
  },
}));

test('the notification follows the end of the rest, however fast it moves', async () => {
  // The app was closed over a rest.
  await restNotification.schedule(500);
  const { rerender, unmount } = await renderHook<void, { endsAt: number | null }>(
    ({ endsAt }) => useRestNotification(endsAt),
    { initialProps: { endsAt: null } },
  );
  await waitFor(() => expect(mockPending.size).toBe(0));
  await rerender({ endsAt: 1000 });
  await rerender({ endsAt: 2000 });
  await rerender({ endsAt: 3000 });
  await waitFor(() => expect([...mockPending]).toEqual([['rest-timer', 3000]]));
  await rerender({ endsAt: null });
  await waitFor(() => expect(mockPending.size).toBe(0));
  await unmount();
});

test('a failed call reaches its caller and holds up no other', async () => {
  jest.mocked(notifications.schedule).mockRejectedValueOnce(new Error('no alarm'));
  const failed = restNotification.schedule(1000);
  const next = restNotification.schedule(2000);
  await expect(failed).rejects.toThrow('no alarm');
  await next;
  expect(mockPending.get('rest-timer')).toBe(2000);
});

test('without the permission an old notification is still taken back', async () => {
  await restNotification.schedule(1000);
  mockGranted = false;
  await restNotification.schedule(2000);
  expect(mockPending.size).toBe(0);
});
