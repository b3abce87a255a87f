/*
 * Runs the theme provider against a mocked store whose read stays open until the test settles it.
 * That lets a test decide whether the stored preference arrives, fails or comes after a choice
 * made by hand. The shown preference and the calls to `Uniwind.setTheme` are both checked, since
 * either could change without the other.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Uniwind } from 'uniwind';
import { keyValueStore } from '@/platform/keyValueStore';
import { setThemePref, ThemeProvider, useTheme } from './themeProvider';

jest.mock('@/platform/keyValueStore', () => ({ keyValueStore: { read: jest.fn(), write: jest.fn() } }));

const Pref = () => <Text>{useTheme().pref}</Text>;

/**
 * Set anew before each test, as they settle that test's own pending read.
 */
let answer: (stored: string | null) => void;
let fail: (error: Error) => void;

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(Uniwind, 'setTheme').mockImplementation();
  jest.spyOn(keyValueStore, 'write').mockResolvedValue();
  jest.spyOn(keyValueStore, 'read').mockReturnValue(
    new Promise((resolve, reject) => {
      answer = resolve;
      fail = reject;
    }),
  );
  // The spies must be in place by now, because the provider reads the store as soon as it mounts.
  await render(
    <ThemeProvider>
      <Pref />
    </ThemeProvider>,
  );
});
afterEach(() => jest.restoreAllMocks());

// The match is exact: "Dark" is no known preference and falls back to "system", as an empty store
// does.
test.each([
  ['dark', 'dark'],
  ['Dark', 'system'],
  [null, 'system'],
])('a stored %s starts the app in %s', async (stored, pref) => {
  await act(async () => answer(stored));
  expect(screen.getByText(pref)).toBeOnTheScreen();
  expect(Uniwind.setTheme).toHaveBeenLastCalledWith(pref);
});

test('a choice made before the stored one arrives wins and is stored', async () => {
  await act(async () => setThemePref('light'));
  await act(async () => answer('dark'));
  expect(screen.getByText('light')).toBeOnTheScreen();
  // A second call would mean that the late "dark" had been applied over the choice.
  expect(Uniwind.setTheme).toHaveBeenCalledTimes(1);
  expect(keyValueStore.write).toHaveBeenCalledWith('trainee.theme', 'light');
});

test('an unreadable store means the device decides', async () => {
  await act(async () => fail(new Error('disk')));
  expect(Uniwind.setTheme).toHaveBeenCalledWith('system');
  expect(console.warn).toHaveBeenCalledWith(
    expect.stringContaining('[theme] failed to read'),
    expect.any(Error),
  );
});
