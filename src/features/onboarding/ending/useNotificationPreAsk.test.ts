/*
 * Checks how useNotificationPreAsk stands between the flow and the system's question. The gate
 * reads the permission and either lets the flow go on at once or shows the page, which then waits
 * for an answer. The tests follow the page through being answered, released, cancelled and passed
 * twice, and count how often the flow's callback runs.
 */
import { act, renderHook } from '@testing-library/react-native';
import { notificationPermission } from '@/domain/notifications/notificationPermission';
import { useNotificationPreAsk } from './useNotificationPreAsk';

jest.mock('@/domain/notifications/notificationPermission', () => ({
  notificationPermission: { read: jest.fn(), request: jest.fn(), openSettings: jest.fn() },
  markNotificationPromptSeen: jest.fn(async () => {}),
}));
const permission = jest.mocked(notificationPermission);
const next = jest.fn();
// Only the recorded calls are cleared, and implementations last from one test to the next, so each
// test sets its own read.
beforeEach(() => jest.clearAllMocks());

/**
 * Mounts the hook and passes the gate once, so a test starts with the page shown or the flow
 * already gone on.
 */
async function open(read: () => Promise<'granted' | 'askable' | 'blocked'>) {
  permission.read.mockImplementation(read);
  const { result } = await renderHook(useNotificationPreAsk);
  await act(() => result.current.gate(next));
  return result;
}

test.each([
  ['are allowed already', async () => 'granted' as const],
  ['cannot be asked about', () => Promise.reject(new Error('no permission'))],
])('the flow goes on at once where notifications %s', async (_, read) => {
  const result = await open(read);
  expect(next).toHaveBeenCalledTimes(1);
  expect(result.current.visible).toBe(false);
});

test.each(['askable', 'blocked'] as const)(
  'asked while %s, any answer lets the flow go on',
  async (state) => {
    const result = await open(async () => state);
    expect(result.current).toMatchObject({ visible: true, blocked: state === 'blocked' });
    expect(next).not.toHaveBeenCalled();
    // Matters for askable only, where it shows that a failed question still counts as an answer.
    // When blocked, the settings are opened and nothing is requested.
    permission.request.mockRejectedValue(new Error('refused'));
    await act(() => result.current.allow());
    expect(permission.request).toHaveBeenCalledTimes(state === 'askable' ? 1 : 0);
    expect(permission.openSettings).toHaveBeenCalledTimes(state === 'blocked' ? 1 : 0);
    expect(next).toHaveBeenCalledTimes(1);
    // After the answer the page stays in view, now marked as decided, until it is released.
    expect(result.current).toMatchObject({ visible: true, decided: true, busy: false });

    await act(() => result.current.release());
    // Once decided, a second pass goes straight on without showing the page again.
    await act(() => result.current.gate(next));
    expect(next).toHaveBeenCalledTimes(2);
    expect(result.current.visible).toBe(false);
  },
);

test('two passes at once show one page, and a page that was cancelled comes again', async () => {
  permission.read.mockResolvedValue('askable');
  const { result } = await renderHook(useNotificationPreAsk);
  await act(async () => {
    // Both passes start before either has read the permission. One brings up the page and the
    // other goes on, hence the single call.
    await Promise.all([result.current.gate(next), result.current.gate(next)]);
  });
  expect(next).toHaveBeenCalledTimes(1);
  await act(() => result.current.cancel());
  // Cancelling is no answer, so the page remains due and the next pass shows it.
  expect(result.current).toMatchObject({ visible: false, upcoming: true });
  await act(() => result.current.gate(next));
  expect(result.current.visible).toBe(true);
});

test('a page that was taken away while the system asked stays away', async () => {
  const result = await open(async () => 'askable');
  // Will hold the resolver of the system's question, so that the test can answer after the page
  // has gone.
  let answer = (_: 'granted') => {};
  permission.request.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // With void, act does not wait for allow, which cannot settle before the answer is given below.
  await act(() => void result.current.allow());
  await act(() => result.current.cancel());
  await act(() => answer('granted'));
  expect(result.current).toMatchObject({ visible: false, busy: false });
  // The late answer clears busy but neither brings the page back nor moves the flow on.
  expect(next).not.toHaveBeenCalled();
});
