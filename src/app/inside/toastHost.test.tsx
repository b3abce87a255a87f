/*
 * Drives the shell store through showToast and dispatchShell and checks what ToastHost draws from
 * it: an action pressed once, words said by that action, a later toast in place of an earlier one,
 * and nothing under a takeover. The store outlives a single test, so it is set back to its initial
 * state before the host is rendered.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { initialState } from '@/session/shell/reducer';
import { dispatchShell, shell } from '@/session/shell/shellState';
import { showToast } from '@/session/shell/toasts';
import { ToastHost } from './toastHost';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));

beforeEach(async () => {
  jest.useFakeTimers();
  shell.set(initialState);
  await render(<ToastHost />);
});

const say = (msg: string, run?: () => void) =>
  act(() => showToast(msg, { action: run && { label: 'ביטול', run } }));

test("a toast's action runs once and takes it away", async () => {
  const undo = jest.fn();
  await say('נשמר', undo);
  await userEvent.press(screen.getByText(/ביטול/));
  expect(undo).toHaveBeenCalledTimes(1);
  expect(screen.queryByText(/נשמר/)).toBeNull();
});

// Holds only because the host clears the toast before it runs the action; the other way round, the
// new words would be wiped at once.
test("what a toast's action has to say stays", async () => {
  await say('נשמר', () => showToast('בוטל'));
  await userEvent.press(screen.getByText(/ביטול/));
  expect(screen.getByText(/בוטל/)).toBeTruthy();
});

test('the next toast takes the place of the last, and none lies over a takeover', async () => {
  await say('נשמר');
  await say('נמחק');
  expect(screen.queryByText(/נשמר/)).toBeNull();
  expect(screen.getByText(/נמחק/)).toBeTruthy();
  await act(() => dispatchShell({ type: 'TAKEOVER_OPEN' }));
  await say('עודכן');
  expect(screen.queryByText(/עודכן/)).toBeNull();
});
