/**
 * Counts how often the system's prompt is requested, on a fake phone whose access and stored keys
 * the tests can change. A restart is played by loading the module afresh: its own state is lost,
 * while the stored keys stay. The names start with mock because jest lifts the mocks above these
 * lines and lets their factories use only outer names of that kind.
 */
const mockAccess = { granted: false, canAskAgain: true };
const mockStored = new Map<string, string>();
/**
 * Access stays ungranted after a prompt, so the state alone never stops a second one.
 */
const mockRequest = jest.fn(async () => mockAccess);

jest.mock('@/platform/notifications', () => ({
  notifications: {
    ensureChannel: async () => {},
    readAccess: async () => mockAccess,
    requestAccess: () => mockRequest(),
  },
}));
jest.mock('@/platform/keyValueStore', () => ({
  keyValueStore: {
    read: async (key: string) => mockStored.get(key) ?? null,
    write: async (key: string, value: string) => mockStored.set(key, value),
  },
}));
jest.mock('@/session/analytics/permissions', () => ({ trackPermission: jest.fn() }));

/** Each run of the app starts with a fresh module; what is stored on the phone stays. */
function startApp(): typeof import('./notificationPermission') {
  jest.resetModules();
  return require('./notificationPermission');
}

beforeEach(() => {
  mockStored.clear();
  mockRequest.mockClear();
  Object.assign(mockAccess, { granted: false, canAskAgain: true });
});

test('a launch asks once per installation, a sign-in again', async () => {
  await startApp().promptForNotifications('launch');
  const next = startApp();
  await next.promptForNotifications('launch');
  expect(mockRequest).toHaveBeenCalledTimes(1);
  await next.promptForNotifications('sign-in');
  expect(mockRequest).toHaveBeenCalledTimes(2);
});

test('nobody asks where another screen has asked, or where the system refuses', async () => {
  const app = startApp();
  await app.markNotificationPromptSeen();
  await app.promptForNotifications('sign-in');
  // The new run has forgotten that the prompt was seen; the stored key is what stops this launch.
  await startApp().promptForNotifications('launch');
  mockAccess.canAskAgain = false;
  expect(await startApp().promptForNotifications('sign-in')).toBe('blocked');
  expect(mockRequest).not.toHaveBeenCalled();
});

test('callers that come together see one prompt, and a failed one is asked again', async () => {
  const app = startApp();
  mockRequest.mockRejectedValueOnce(new Error('no window'));
  await expect(app.requestMealNotifications()).rejects.toThrow('no window');
  // The key is written only after an answer, so a failed prompt leaves nothing behind.
  expect(mockStored.size).toBe(0);
  await Promise.all([app.requestMealNotifications(), app.requestMealNotifications()]);
  await app.requestMealNotifications();
  // One failed request and one shared by the pair; the last call stops at the stored key.
  expect(mockRequest).toHaveBeenCalledTimes(2);
});
