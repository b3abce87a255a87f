/*
 * Runs the parser, the bridge and the hook against a mocked native module. The bridge's own code
 * stays real, so the tests cover the whole way from the module's JSON text to the state that the
 * hook returns.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useWatchSettings } from './useWatchSettings';
import {
  DEFAULT_WATCH_PREFERENCES,
  parseWatchSettings,
  UNAVAILABLE_WATCH_SETTINGS,
  watchSettingsBridge,
} from './watchSettings';

const mockModule = {
  readWatchSettings: jest.fn(),
  writeWatchPreferences: jest.fn(),
  previewWatchHaptic: jest.fn(),
  retryWatchConnection: jest.fn(),
};
// Jest lifts this call above the imports, before mockModule has its value. The arrows therefore
// look mockModule up only when they are called; handing over its functions directly would fail.
// The "mock" prefix is what lets the factory refer to an outer variable.
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: () => ({
    readWatchSettings: () => mockModule.readWatchSettings(),
    writeWatchPreferences: (...input: unknown[]) => mockModule.writeWatchPreferences(...input),
    previewWatchHaptic: (...input: unknown[]) => mockModule.previewWatchHaptic(...input),
    retryWatchConnection: (...input: unknown[]) => mockModule.retryWatchConnection(...input),
  }),
}));

const { status } = UNAVAILABLE_WATCH_SETTINGS;
const connected = {
  ...UNAVAILABLE_WATCH_SETTINGS,
  available: true,
  accountScope: 'dana',
  status: { ...status, supported: true, reachable: true, error: '' },
};
const QUIET = { ...DEFAULT_WATCH_PREFERENCES, feedbackLevel: 'off' as const };

// The changes are laid over the record at the top level only, so preferences and status are
// replaced whole. An undefined accountScope vanishes in JSON.stringify and arrives as a missing
// key, which is refused, while null and an extra key are accepted.
test.each([
  [true, {}],
  [true, { accountScope: null, more: 1 }],
  [false, { accountScope: undefined }],
  [false, { preferences: { ...QUIET, feedbackLevel: 'loud' } }],
  [false, { preferences: { ...QUIET, signals: { rep: true } } }],
  [false, { status: { ...status, confirmedAt: '12:00' } }],
])('a record is taken whole: %s, with %j', (isTaken, more) => {
  const record = { ...connected, ...more };
  const expected = isTaken ? record : UNAVAILABLE_WATCH_SETTINGS;
  expect(parseWatchSettings(JSON.stringify(record))).toEqual(expected);
});

test.each([null, 'null', '[]', '{}', 'watch'])('%j is no record', (text) => {
  // Checks for the very same object: the fallback constant is handed out itself, both when
  // JSON.parse throws, as on 'watch', and when the parsed value has the wrong shape.
  expect(parseWatchSettings(text)).toBe(UNAVAILABLE_WATCH_SETTINGS);
});

test('only a plain yes counts, and nothing is asked for nobody', async () => {
  mockModule.previewWatchHaptic.mockResolvedValueOnce('true').mockResolvedValueOnce(true);
  expect(await watchSettingsBridge.preview('rep', 'dana')).toBe(false);
  expect(await watchSettingsBridge.preview('rep', 'dana')).toBe(true);
  mockModule.retryWatchConnection.mockRejectedValue(new Error('far away'));
  expect(await watchSettingsBridge.retry('dana')).toBe(false);
  // Without an account, write returns before it reaches the module. The check on calls below
  // counts since the file began, so no earlier test may write.
  expect(watchSettingsBridge.write(QUIET, null)).toBeNull();
  expect(mockModule.writeWatchPreferences).not.toHaveBeenCalled();
});

test('a change that isn’t saved is told until one is, and what is stored stays in view', async () => {
  mockModule.readWatchSettings.mockReturnValue(JSON.stringify(connected));
  const { result } = await renderHook(useWatchSettings);
  jest.spyOn(console, 'warn').mockReturnValue();
  mockModule.writeWatchPreferences.mockImplementationOnce(() => {
    throw new Error('no room');
  });
  await act(() => result.current.update(QUIET));
  expect(result.current).toMatchObject({ saveError: true, preferences: DEFAULT_WATCH_PREFERENCES });

  // Answers with the preferences it was sent, while reading still gives the defaults. QUIET can
  // thus come into view only if the hook takes the snapshot from the write's answer.
  mockModule.writeWatchPreferences.mockImplementationOnce((_, text) =>
    JSON.stringify({ ...connected, preferences: JSON.parse(text) }),
  );
  await act(() => result.current.update(QUIET));
  expect(result.current).toMatchObject({ saveError: false, preferences: QUIET });
});
