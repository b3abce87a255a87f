/*
 * Checks the connection texts as plain tables, then drives the whole settings screen through a
 * preview with a fake bridge. The screen test keeps each preview promise open and answers it by
 * hand, so it decides whether the answer comes before or after the signal changes.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { UNAVAILABLE_WATCH_SETTINGS, watchSettingsBridge } from '@/domain/settings/watchSettings';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { FakePhone } from '@/testing/fakePhone';
import { preferencesNote, watchConnectionSummary } from './connection';
import { WatchSettingsScreen } from './watchSettingsScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

const { status } = UNAVAILABLE_WATCH_SETTINGS;
/**
 * Set up but out of reach, as long as the base status is not reachable; the offline rows below
 * rely on that.
 */
const SET_UP = { ...status, supported: true, activated: true, paired: true, installed: true };
const NEAR = { ...SET_UP, reachable: true };

// Most rows break a single condition of a near watch, so each one shows which check answers. The
// empty error has to read as connected, not as a problem.
test.each([
  [false, NEAR, 'updateRequired', true],
  [true, status, 'unsupported', true],
  [true, { ...NEAR, activated: false }, 'activating', false],
  [true, { ...NEAR, paired: false }, 'notPaired', true],
  [true, { ...NEAR, installed: false }, 'notInstalled', true],
  [true, { ...NEAR, error: 'broken' }, 'needsAttention', true],
  [true, { ...NEAR, error: '' }, 'connected', false],
  [true, SET_UP, 'offline', false],
] as const)('there is a module: %s, with %j: %s', (available, now, key, attention) => {
  expect(watchConnectionSummary(now, available)).toEqual({ label: t(`app:watchSettings.${key}`), attention });
});

// A confirmation at 0 counts as none, and an unpaired watch gets no note even with a confirmation
// at 5.
test.each([
  [SET_UP, 'offlineNote'],
  [{ ...NEAR, pending: true, confirmedAt: 5 }, 'preferencesWaiting'],
  [{ ...NEAR, confirmedAt: 5 }, 'preferencesConfirmed'],
  [{ ...NEAR, confirmedAt: 0 }, null],
  [{ ...NEAR, paired: false, confirmedAt: 5 }, null],
] as const)('where the preferences are, with %j: %s', (now, key) => {
  const note = preferencesNote({ available: true, status: now });
  expect(note).toBe(key ? t(`app:watchSettings.${key}`) : undefined);
});

test('a signal is felt as chosen, and an answer about another one is dropped', async () => {
  jest
    .spyOn(watchSettingsBridge, 'read')
    .mockReturnValue({ ...UNAVAILABLE_WATCH_SETTINGS, available: true, accountScope: 'dana', status: NEAR });
  // Collects the resolvers in the order of the calls, so answers[0] belongs to rep and answers[1]
  // to stop.
  const answers: ((played: boolean) => void)[] = [];
  const preview = jest
    .spyOn(watchSettingsBridge, 'preview')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const says = (key: 'previewDone' | 'previewFailed') =>
    screen.queryByText(t(`app:watchSettings.${key}`), { exact: false });
  await render(<WatchSettingsScreen />, { wrapper: FakePhone });
  await fireEvent.press(screen.getByTestId('watch-preview-open'));

  await fireEvent.press(screen.getByTestId('watch-preview-play'));
  // The first request is still open, so this press must not send another; a second one would show
  // up as an extra rep in the list of calls at the end.
  await fireEvent.press(screen.getByTestId('watch-preview-play'));
  await fireEvent.press(screen.getByTestId('watch-signal-picker-open'));
  await act(() => currentDialog()?.choose('stop'));
  // The answer about rep arrives after stop was picked. Nothing may be shown, or it would read as
  // an answer about stop.
  await act(() => answers[0]?.(true));
  expect(says('previewDone')).toBeNull();

  // Works although the first try never reported an outcome: changing the signal has freed the
  // turn.
  await fireEvent.press(screen.getByTestId('watch-preview-play'));
  await act(() => answers[1]?.(false));
  await waitFor(() => expect(says('previewFailed')).toBeOnTheScreen());
  expect(preview.mock.calls.map(([signal]) => signal)).toEqual(['rep', 'stop']);
});
