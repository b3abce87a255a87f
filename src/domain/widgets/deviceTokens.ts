import type { WidgetSnapshot } from '@/contracts/devices/widgets';
import { keyValueStore } from '@/platform/keyValueStore';
import { widgetBridge, widgetBridgeAvailable } from '@/platform/widgetBridge';
import { TRAINEE_API_ORIGIN } from '@/session/buildSettings';
import { localDateOf } from '@/session/days/dates';

// The widgets and the watch ask the coaching service by themselves, each with a token of its own. The app hands it over
// once for each signed-in session, and keeps none.

/** Under its key stands the session whose token was handed over. */
const WIDGETS = {
  key: 'zorvik.widget.tokenSession',
  has: widgetBridge.hasCredentials,
  hand: widgetBridge.setCredentials,
};
const WATCH = {
  key: 'zorvik.watch.tokenSession',
  has: widgetBridge.hasWatchCredentials,
  hand: widgetBridge.setWatchCredentials,
};

/** A token goes over a secure line or not at all. */
export function widgetApiOrigin(origin = TRAINEE_API_ORIGIN): string | null {
  try {
    const url = new URL(origin);
    return url.protocol === 'https:' ? url.origin : null;
  } catch {
    return null;
  }
}

interface Handover {
  sessionId: string;
  issue: () => Promise<{ token: string }>;
  /** Whether it is still wanted. */
  current: () => boolean;
}

async function ensure(device: typeof WIDGETS, { sessionId, issue, current }: Handover): Promise<void> {
  const apiOrigin = widgetApiOrigin();
  if (!widgetBridgeAvailable || !apiOrigin || !current()) return;
  if (device === WATCH) widgetBridge.setWatchAccountScope({ apiOrigin, sessionId });
  const stored = await keyValueStore.read(device.key);
  if (!current() || (stored === sessionId && device.has() !== false)) return;
  const { token } = await issue();
  if (!current()) return;
  device.hand({ apiOrigin, token });
  await keyValueStore.write(device.key, sessionId);
}

export const ensureWidgetCredentials = (handover: Handover): Promise<void> => ensure(WIDGETS, handover);
export const ensureWatchCredentials = (handover: Handover): Promise<void> => ensure(WATCH, handover);

/** A day of which nothing is known. */
const emptySnapshot = (now: Date): WidgetSnapshot => ({
  v: 1,
  generatedAt: now.toISOString(),
  day: localDateOf(now),
  nutrition: null,
  steps: null,
  week: null,
  next: { kind: 'none', title: null, exercises: null, minutes: null, at: null },
});

/**
 * For a session that ends: neither the widgets nor the watch speak for that trainee any more, and the home screen shows
 * nothing of them.
 */
export async function forgetDeviceTokens(): Promise<void> {
  if (!widgetBridgeAvailable) return;
  widgetBridge.write(JSON.stringify(emptySnapshot(new Date())));
  for (const { key, hand } of [WIDGETS, WATCH]) {
    hand(null);
    await keyValueStore.remove(key);
  }
}
