import { nativeModule } from './nativeModule';

/** With what the widgets or the watch ask the coaching service by themselves. */
interface DeviceAccess {
  apiOrigin: string;
  token: string;
}

interface WatchAccount {
  apiOrigin: string;
  sessionId: string;
}

/** The module of a build may know less than this. */
interface WidgetModule {
  write?: (json: string) => void;
  reload?: () => void;
  setCredentials?: (apiOrigin: string, token: string) => void;
  clearCredentials?: () => void;
  hasCredentials?: () => boolean | null;
  setWatchCredentials?: (apiOrigin: string, token: string) => void;
  clearWatchCredentials?: () => void;
  hasWatchCredentials?: () => boolean | null;
  sendWatchLive?: (json: string) => void;
  readWatchLive?: (sessionId: string) => string[];
  readWatchRest?: () => string | null;
  readWatchWalk?: () => string | null;
  readWatchWalkJournal?: () => string | null;
  setWatchAccountScope?: (apiOrigin: string, sessionId: string) => string | null;
  clearWatchAccountScope?: () => void;
  readWatchAccountScope?: () => string | null;
  readWatchSettings?: () => string | null;
  writeWatchPreferences?: (accountScope: string, json: string) => string | null;
  previewWatchHaptic?: (accountScope: string, signal: string) => unknown;
  retryWatchConnection?: (accountScope: string) => unknown;
  addListener?: (event: 'onWatchLive', listener: (event: { json: string }) => void) => { remove: () => void };
}

const native = nativeModule<WidgetModule>('WidgetBridge');

/** Whether this build has home-screen widgets and a watch at all. */
export const widgetBridgeAvailable = native !== null;

/** Null for what the module doesn't know or couldn't do. */
function attempt<Answer>(call: () => Answer, what = 'native call'): NonNullable<Answer> | null {
  try {
    return call() ?? null;
  } catch (error) {
    console.warn(`[widget-bridge] ${what} failed`, error);
    return null;
  }
}

/** Whether the module did it. Only its plain yes counts. */
async function succeeds(ask: () => unknown): Promise<boolean> {
  try {
    return (await ask()) === true;
  } catch {
    return false;
  }
}

/** What the app shares with its widgets and with a paired watch. Nothing here throws. */
export const widgetBridge = {
  /** The day as the widgets show it. */
  write: (json: string): void => void attempt(() => native?.write?.(json)),
  reload: (): void => void attempt(() => native?.reload?.()),

  setCredentials: (access: DeviceAccess | null): void =>
    void attempt(() =>
      access ? native?.setCredentials?.(access.apiOrigin, access.token) : native?.clearCredentials?.(),
    ),
  /** Null when the module can't tell. */
  hasCredentials: () => attempt(() => native?.hasCredentials?.(), 'native read'),
  setWatchCredentials: (access: DeviceAccess | null): void =>
    void attempt(() =>
      access
        ? native?.setWatchCredentials?.(access.apiOrigin, access.token)
        : native?.clearWatchCredentials?.(),
    ),
  hasWatchCredentials: () => attempt(() => native?.hasWatchCredentials?.(), 'native read'),

  sendWatchLive: (json: string): void => void attempt(() => native?.sendWatchLive?.(json)),
  /** What the watch last told of a workout, also while the app was closed. */
  readWatchLive: (sessionId: string): string[] =>
    attempt(() => native?.readWatchLive?.(sessionId), 'workout replay') ?? [],
  readWatchRest: () => attempt(() => native?.readWatchRest?.(), 'rest replay'),
  readWatchWalk: () => attempt(() => native?.readWatchWalk?.(), 'walk read'),
  readWatchWalkJournal: () => attempt(() => native?.readWatchWalkJournal?.(), 'walk journal read'),

  setWatchAccountScope: (account: WatchAccount | null): string | null =>
    attempt(() => {
      if (account) return native?.setWatchAccountScope?.(account.apiOrigin, account.sessionId);
      native?.clearWatchAccountScope?.();
      return null;
    }, 'account scope'),
  readWatchAccountScope: () => attempt(() => native?.readWatchAccountScope?.(), 'account scope read'),

  readWatchSettings: () => attempt(() => native?.readWatchSettings?.(), 'watch settings read'),
  /** Answers the settings as they are stored then. */
  writeWatchPreferences: (accountScope: string, json: string) =>
    attempt(() => native?.writeWatchPreferences?.(accountScope, json), 'watch preferences write'),
  previewWatchHaptic: (accountScope: string, signal: string): Promise<boolean> =>
    succeeds(() => native?.previewWatchHaptic?.(accountScope, signal)),
  retryWatchConnection: (accountScope: string): Promise<boolean> =>
    succeeds(() => native?.retryWatchConnection?.(accountScope)),

  /** Hears all that the watch says while the app runs. */
  onWatchLive(listener: (json: string) => void): () => void {
    const subscription = native?.addListener?.('onWatchLive', ({ json }) => listener(json));
    return () => subscription?.remove();
  },
};
