/*
 * Keeps one snapshot of the watch's settings in state and replaces it whole: by a timer while the
 * app is active, through the app-return listener, and after each write or retry. Changes, previews
 * and retries go out under the account scope of the snapshot now in view.
 */
import { useEffect, useState } from 'react';
import { currentAppState, nowAndOnAppReturn } from '@/platform/appState';
import { type PreviewSignal, type WatchPreferences, watchSettingsBridge } from './watchSettings';

/** The connection changes without a word. */
const READ_EVERY_MS = 2000;

/** The watch's settings, kept fresh while the trainee looks at them. */
export function useWatchSettings() {
  const [snapshot, setSnapshot] = useState(watchSettingsBridge.read);
  const [saveError, setSaveError] = useState(false);
  const { accountScope } = snapshot;
  useEffect(() => {
    const read = () => setSnapshot(watchSettingsBridge.read());
    const timer = setInterval(() => currentAppState() === 'active' && read(), READ_EVERY_MS);
    const stopWatching = nowAndOnAppReturn(read);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, []);
  return {
    ...snapshot,
    saveError,
    update(preferences: WatchPreferences) {
      // A write that saved nothing gives null. The stored settings are then read again, so the
      // view shows what is really kept and not the lost change.
      const stored = watchSettingsBridge.write(preferences, accountScope);
      setSaveError(stored === null);
      setSnapshot(stored ?? watchSettingsBridge.read());
    },
    preview: (signal: PreviewSignal) => watchSettingsBridge.preview(signal, accountScope),
    async retry() {
      const isConnected = await watchSettingsBridge.retry(accountScope);
      setSnapshot(watchSettingsBridge.read());
      return isConnected;
    },
  };
}
