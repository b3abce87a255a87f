/*
 * Runs the widget sync in a test app against a fake native bridge and looks at what reaches it:
 * the credentials and the written snapshots. Restarting the app keeps the signed-in session, which
 * shows whether a token is handed over again. The last table checks which origins may get one at
 * all.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { widgetSnapshotSchema } from '@/contracts/devices/widgets';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { forgetDeviceTokens, widgetApiOrigin } from './deviceTokens';
import { useWidgetSync } from './useWidgetSync';

/**
 * The factory below runs before this is set, so its functions look it up only when called. Jest
 * lets a factory use outer variables only if their names begin with mock.
 */
const mockWidgets = {
  write: jest.fn(),
  setCredentials: jest.fn(),
  clearCredentials: jest.fn(),
  hasCredentials: jest.fn(),
};
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) =>
    name === 'WidgetBridge' && {
      write: (json: string) => mockWidgets.write(json),
      setCredentials: (...access: string[]) => mockWidgets.setCredentials(...access),
      clearCredentials: () => mockWidgets.clearCredentials(),
      hasCredentials: () => mockWidgets.hasCredentials(),
      // The watch's handover fails in these tests, which shows that the widgets get their token
      // regardless.
      setWatchCredentials() {
        throw new Error('There is no watch');
      },
    },
}));

const useSync = () => {
  useNutritionDay();
  useWidgetSync();
};

beforeEach(() => {
  jest.clearAllMocks();
  // Null is no answer about the credentials; only false counts as lost and leads to a new token.
  mockWidgets.hasCredentials.mockReturnValue(null);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test('each session hands its token over once, and again where it got lost', async () => {
  spoil({ procedure: 'widgets.issueToken', effect: { kind: 'drop' } });
  let app = await openApp(traineeWith('joined'));
  const open = async () => {
    await renderHook(useSync, { wrapper: app.wrapper });
    await moment();
    // Counts the calls since the test began, so an unchanged number means that this opening handed
    // nothing over.
    return mockWidgets.setCredentials.mock.calls.length;
  };
  // The request for a token was dropped, so nothing was noted for the session and the next start
  // tries again.
  expect(await open()).toBe(0);
  mend();
  app = await app.restart();
  expect(await open()).toBe(1);
  app = await app.restart();
  expect(await open()).toBe(1);
  mockWidgets.hasCredentials.mockReturnValue(false);
  app = await app.restart();
  expect(await open()).toBe(2);
  expect(mockWidgets.setCredentials).toHaveBeenLastCalledWith('https://localhost', expect.any(String));

  // Back to null, so that the third handover below can come only from the forgotten session key,
  // not from lost credentials.
  mockWidgets.hasCredentials.mockReturnValue(null);
  await forgetDeviceTokens();
  expect(mockWidgets.clearCredentials).toHaveBeenCalled();
  const left = widgetSnapshotSchema.parse(JSON.parse(mockWidgets.write.mock.lastCall?.[0]));
  expect(left).toMatchObject({ nutrition: null, steps: null, week: null, next: { kind: 'none' } });
  app = await app.restart();
  expect(await open()).toBe(3);
});

test('a token that comes after its session has ended goes nowhere', async () => {
  // The delay keeps the answer out until after the logout, where ensure asks once more whether the
  // token is still wanted.
  spoil({ procedure: 'widgets.issueToken', effect: { kind: 'delay', ms: 100 } });
  const app = await openApp(traineeWith('joined'));
  await renderHook(useSync, { wrapper: app.wrapper });
  await moment();
  await act(() => app.session().logout());
  await moment();
  await moment();
  expect(mockWidgets.setCredentials).not.toHaveBeenCalled();
});

test('the widgets are written when the day has changed, not each time it is read', async () => {
  const app = await openApp(traineeWith('joined'));
  await renderHook(useSync, { wrapper: app.wrapper });
  await waitFor(() => expect(mockWidgets.write).toHaveBeenCalled());
  const snapshot = JSON.parse(mockWidgets.write.mock.lastCall?.[0]);
  expect(widgetSnapshotSchema.safeParse(snapshot).success).toBe(true);
  // Refetching brings the same day again, so the count must stay where it is.
  const written = mockWidgets.write.mock.calls.length;
  await act(() => app.queryClient.refetchQueries());
  expect(mockWidgets.write).toHaveBeenCalledTimes(written);
});

// Only the origin is kept, so the path /rpc falls away; plain http gets no token.
test.each([
  ['https://api.test/rpc', 'https://api.test'],
  ['http://api.test', null],
  ['', null],
])('tokens are for a secure line: %s', (origin, used) => {
  expect(widgetApiOrigin(origin)).toBe(used);
});
