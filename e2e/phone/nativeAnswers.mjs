import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import { SIZE } from './views.mjs';

/**
 * The density figures must agree: Android counts 160 dpi as scale 1, so 440 / 160 = 2.75.
 */
const metrics = { ...SIZE, scale: 2.75, fontScale: 1, densityDpi: 440 };
/** The answer to every question for a permission. */
export const GRANTED = { status: 'granted', granted: true, canAskAgain: true, expires: 'never' };
/**
 * Answers through a callback, as the accessibility questions below expect, instead of returning
 * false.
 */
const no = (tell) => tell(false);

/** What the modules of a healthy phone in Hebrew answer, where nothing won't do. Plain values are constants. */
export const nativeAnswers = ({ secrets, problems }) => ({
  PlatformConstants: { getConstants: () => ({ Version: 34, uiMode: 'normal' }) },
  DeviceInfo: {
    // Window and screen are the same size, so no system bar is taken off the window.
    getConstants: () => ({ Dimensions: { window: metrics, screen: metrics }, isEdgeToEdge: true }),
  },
  SourceCode: { getConstants: () => ({ scriptURL: 'assets://index.android.bundle' }) },
  I18nManager: { getConstants: () => ({ isRTL: true, doLeftAndRightSwapInRTL: true }) },
  AppState: { getConstants: () => ({ initialAppState: 'active' }) },
  Appearance: { getColorScheme: () => 'light' },
  StatusBarManager: { getConstants: () => ({ HEIGHT: 24 }) },
  AccessibilityInfo: {
    isReduceMotionEnabled: no,
    isTouchExplorationEnabled: no,
    isAccessibilityServiceEnabled: no,
    isHighTextContrastEnabled: no,
    isInvertColorsEnabled: no,
    isGrayscaleEnabled: no,
  },
  ExceptionsManager: {
    // Prefers the raw stack and falls back to the message, so a report without extra data still
    // leaves a trace.
    reportException: ({ message, extraData }) => problems.push(extraData?.rawStack ?? message),
  },
  RNCAsyncStorage: {
    // Answers with one pair per key, in the order asked, and null for a key that isn't stored. The
    // first argument of tell is the error.
    multiGet: (keys, tell) =>
      tell(
        null,
        keys.map((key) => [key, secrets.get(key) ?? null]),
      ),
    // Writes to the same Map as ExpoSecureStore, so a key set through one is seen, replaced or
    // deleted through the other.
    multiSet(pairs, tell) {
      for (const [key, value] of pairs) secrets.set(key, value);
      tell(null);
    },
    multiRemove(keys, tell) {
      for (const key of keys) secrets.delete(key);
      tell(null);
    },
    getAllKeys: (tell) => tell(null, [...secrets.keys()]),
  },
  HealthConnect: { getSdkStatus: () => 1 },

  ExponentConstants: {
    manifest: JSON.stringify({ name: 'Umo', slug: 'trainee', scheme: 'umo' }),
    executionEnvironment: 'bare',
  },
  ExpoLocalization: {
    // Agrees with isRTL above: language and layout direction are set in separate places and must
    // change together.
    getLocales: () => [{ languageTag: 'he-IL', languageCode: 'he', regionCode: 'IL', textDirection: 'rtl' }],
    getCalendars: () => [{ calendar: 'gregory', timeZone: 'Asia/Jerusalem' }],
  },
  ExpoApplication: {
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    getLastUpdateTimeAsync: () => 0,
  },
  ExpoDevice: { isDevice: true, deviceType: 1, modelName: 'Phone', osName: 'Android', totalMemory: 8e9 },
  ExpoFontLoader: { getLoadedFonts: () => [] },
  ExpoNetwork: { getNetworkStateAsync: () => ({ isConnected: true, isInternetReachable: true }) },
  ExpoSecureStore: {
    getValueWithKeyAsync: (key) => secrets.get(key) ?? null,
    // The value comes before the key here, the reverse of Map.set. The void keeps the Map itself
    // from becoming the answer.
    setValueWithKeyAsync: (value, key) => void secrets.set(key, value),
    deleteValueWithKeyAsync: (key) => void secrets.delete(key),
  },
  ExpoCrypto: {
    randomUUID,
    // Fills the caller's array in place and returns nothing.
    getRandomValues: (array) => void randomFillSync(array),
    // Turns the algorithm's name into Node's spelling, SHA-256 into sha256, and answers in hex.
    digestStringAsync: (algorithm, text) =>
      createHash(algorithm.replace('-', '').toLowerCase()).update(text).digest('hex'),
  },
  ExpoNotificationScheduler: { getAllScheduledNotificationsAsync: () => [] },
  ExpoNotificationPresenter: { getPresentedNotificationsAsync: () => [] },
  ExpoTaskManager: { EVENT_NAME: 'TaskManager.executeTask', isAvailableAsync: () => true },
  ExpoLocation: {
    // A fixed place and a time of 0, so each run gets the same position.
    getCurrentPositionAsync: () => ({
      coords: { latitude: 32.08, longitude: 34.78, accuracy: 5 },
      timestamp: 0,
    }),
  },
  FileSystem: { cacheDirectory: 'file:///cache/', documentDirectory: 'file:///files/' },
});
