import { widgetBridge } from '@/platform/widgetBridge';
import { isRecord } from '@/session/isRecord';

// What the phone's own module keeps for the watch, and how the two are connected. It travels as JSON.

const FEEDBACK_LEVELS = ['off', 'subtle', 'noticeable'] as const;
const WATCH_SIGNALS = ['rep', 'target', 'startStop', 'pause', 'rest'] as const;
/** What can be felt ahead: start and stop share a switch, but not a feel. */
export type PreviewSignal = 'rep' | 'target' | 'start' | 'stop' | 'pause' | 'rest';

export interface WatchPreferences {
  countReps: boolean;
  feedbackLevel: (typeof FEEDBACK_LEVELS)[number];
  signals: Record<(typeof WATCH_SIGNALS)[number], boolean>;
}

export interface WatchConnectionStatus {
  supported: boolean;
  activated: boolean;
  paired: boolean;
  installed: boolean;
  reachable: boolean;
  /** Preferences wait to reach the watch. */
  pending: boolean;
  confirmedAt: number | null;
  error: string | null;
}

export interface WatchSettingsSnapshot {
  available: boolean;
  /** Whose preferences these are; goes back with every change. */
  accountScope: string | null;
  preferences: WatchPreferences;
  status: WatchConnectionStatus;
}

export const DEFAULT_WATCH_PREFERENCES: WatchPreferences = {
  countReps: true,
  feedbackLevel: 'noticeable',
  signals: { rep: true, target: true, startStop: true, pause: true, rest: true },
};

export const UNAVAILABLE_WATCH_SETTINGS: WatchSettingsSnapshot = {
  available: false,
  accountScope: null,
  preferences: DEFAULT_WATCH_PREFERENCES,
  status: {
    supported: false,
    activated: false,
    paired: false,
    installed: false,
    reachable: false,
    pending: false,
    confirmedAt: null,
    error: null,
  },
};

type Fields = Record<string, unknown>;
const hasFlags = (record: Fields, names: readonly string[]): boolean =>
  names.every((name) => typeof record[name] === 'boolean');
const isTextOrNull = (value: unknown): boolean => value === null || typeof value === 'string';

const STATUS_FLAGS = ['supported', 'activated', 'paired', 'installed', 'reachable', 'pending'];

function isSnapshot(value: unknown): value is WatchSettingsSnapshot {
  if (!isRecord(value) || !isRecord(value.preferences) || !isRecord(value.status)) return false;
  const { preferences, status } = value;
  return (
    hasFlags(value, ['available']) &&
    isTextOrNull(value.accountScope) &&
    hasFlags(preferences, ['countReps']) &&
    FEEDBACK_LEVELS.some((level) => level === preferences.feedbackLevel) &&
    isRecord(preferences.signals) &&
    hasFlags(preferences.signals, WATCH_SIGNALS) &&
    hasFlags(status, STATUS_FLAGS) &&
    (status.confirmedAt === null || Number.isFinite(status.confirmedAt)) &&
    isTextOrNull(status.error)
  );
}

/** Takes a record whole or not at all. */
export function parseWatchSettings(text: string | null): WatchSettingsSnapshot {
  try {
    const parsed: unknown = JSON.parse(text ?? 'null');
    return isSnapshot(parsed) ? parsed : UNAVAILABLE_WATCH_SETTINGS;
  } catch {
    return UNAVAILABLE_WATCH_SETTINGS;
  }
}

/** Nothing here throws, nor does anything for nobody. */
export const watchSettingsBridge = {
  read: (): WatchSettingsSnapshot => parseWatchSettings(widgetBridge.readWatchSettings()),

  /** What is stored then, or null when nothing was saved. */
  write(preferences: WatchPreferences, accountScope: string | null): WatchSettingsSnapshot | null {
    if (!accountScope) return null;
    const answer = widgetBridge.writeWatchPreferences(accountScope, JSON.stringify(preferences));
    const stored = parseWatchSettings(answer);
    return stored.available ? stored : null;
  },

  preview: async (signal: PreviewSignal, accountScope: string | null): Promise<boolean> =>
    accountScope ? widgetBridge.previewWatchHaptic(accountScope, signal) : false,

  retry: async (accountScope: string | null): Promise<boolean> =>
    accountScope ? widgetBridge.retryWatchConnection(accountScope) : false,
};
