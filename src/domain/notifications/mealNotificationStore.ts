import { keyValueStore, readJson } from '@/platform/keyValueStore';
import { type LocalNotification, notifications } from '@/platform/notifications';
import { AFTER_FIRST_UNLOCK_THIS_DEVICE, secureStore } from '@/platform/secureStore';
import { CREDENTIALS_KEY, storedNativeSessionId } from '@/session/adapter';
import { oneAtATime } from '@/session/oneAtATime';

// What the device keeps for notifications belongs to one signed-in session, and is wiped when that ends. A push may
// wake the app while nobody has announced a session yet: then what is stored tells whose it is.

const MARKER_KEY = 'meal-notification-session:v1';
const SECRET_KEY = 'meal-notification-secret.v1';
const DETAIL_KEY = 'meal-notification-detail.v1';
const DETAIL_BLOCKED_KEY = 'meal-notification-detail-blocked:v1';
const RESPONSES_KEY = 'meal-notification-responses:v1';

const BLOCKED = 'blocked';
const MOST_RESPONSES = 64;
/** The system wants a moment that lies ahead. */
const SOON_MS = 2000;

const inTurn = oneAtATime();
/** Undefined until somebody has said who is signed in. */
let current: string | null | undefined;
/** Whether their details may be shown isn't sure while that is being written. */
const unsureDetails = new Set<string>();

const markerOf = (sessionId: string): string => `ready:${sessionId}`;

async function owns(sessionId: string): Promise<boolean> {
  if (current !== undefined && current !== sessionId) return false;
  const [marker, credentials] = await Promise.all([
    keyValueStore.read(MARKER_KEY),
    secureStore.read(CREDENTIALS_KEY),
  ]);
  const isStill = current === undefined || current === sessionId;
  return isStill && marker === markerOf(sessionId) && storedNativeSessionId(credentials) === sessionId;
}

/** The fields of a stored record, if it names this session. */
function recordOf(text: string | null, sessionId: string): Record<string, unknown> {
  try {
    const stored = JSON.parse(text ?? 'null');
    return stored?.sessionId === sessionId ? stored : {};
  } catch {
    return {};
  }
}

const writeSecurely = (key: string, value: object): Promise<void> =>
  secureStore.write(key, JSON.stringify(value), AFTER_FIRST_UNLOCK_THIS_DEVICE);

/**
 * All of them tell of the trainee: of meals, weight, sleep, training. A press that nobody has followed yet would be carried
 * out for the next one.
 */
async function eraseNotifications(): Promise<void> {
  notifications.clearLastResponse();
  // All at once: one that the phone fails to take back keeps none of the others.
  await Promise.all((await notifications.scheduled()).map(({ id }) => notifications.cancel(id)));
  await Promise.all((await notifications.shown()).map(({ id }) => notifications.dismiss(id)));
}

async function erase(): Promise<void> {
  const outcomes = await Promise.allSettled([
    secureStore.remove(SECRET_KEY),
    secureStore.remove(DETAIL_KEY),
    keyValueStore.remove(DETAIL_BLOCKED_KEY),
    keyValueStore.remove(RESPONSES_KEY),
    eraseNotifications(),
  ]);
  for (const outcome of outcomes) if (outcome.status === 'rejected') throw outcome.reason;
  unsureDetails.clear();
}

/** Makes what is kept here the new session's, or nobody's. A wipe that failed leaves it closed to everybody. */
export function transitionMealNotificationSession(sessionId: string | null): Promise<void> {
  current = sessionId;
  return inTurn(async () => {
    if (sessionId && (await keyValueStore.read(MARKER_KEY)) === markerOf(sessionId)) return;
    try {
      await keyValueStore.write(MARKER_KEY, BLOCKED);
    } finally {
      await erase();
    }
    if (sessionId) await keyValueStore.write(MARKER_KEY, markerOf(sessionId));
    else await keyValueStore.remove(MARKER_KEY);
  });
}

async function storedSecret(sessionId: string): Promise<string | null> {
  const { secret } = recordOf(await secureStore.read(SECRET_KEY), sessionId);
  return typeof secret === 'string' ? secret : null;
}

export const ensureMealNotificationSecretForSession = (
  sessionId: string,
  make: () => string,
): Promise<string | null> =>
  inTurn(async () => {
    if (!(await owns(sessionId))) return null;
    const known = await storedSecret(sessionId);
    if (known) return known;
    const secret = make();
    await writeSecurely(SECRET_KEY, { sessionId, secret });
    return (await owns(sessionId)) ? secret : null;
  });

export const mealNotificationSecretForSession = (sessionId: string): Promise<string | null> =>
  inTurn(async () => ((await owns(sessionId)) ? storedSecret(sessionId) : null));

/** Whether notifications may tell what was eaten. In doubt they don't. */
export const mealNotificationDetailForSession = (sessionId: string): Promise<boolean> =>
  inTurn(async () => {
    if (!(await owns(sessionId)) || unsureDetails.has(sessionId)) return false;
    const [detail, blocked] = await Promise.all([
      secureStore.read(DETAIL_KEY),
      keyValueStore.read(DETAIL_BLOCKED_KEY),
    ]);
    return blocked !== sessionId && recordOf(detail, sessionId).enabled === true;
  }).catch(() => false);

export const setMealNotificationDetailForSession = (sessionId: string, enabled: boolean): Promise<boolean> =>
  inTurn(async () => {
    if (!(await owns(sessionId))) return false;
    unsureDetails.add(sessionId);
    try {
      await keyValueStore.write(DETAIL_BLOCKED_KEY, sessionId);
      if (enabled) await writeSecurely(DETAIL_KEY, { sessionId, enabled });
      else await secureStore.remove(DETAIL_KEY);
      await keyValueStore.remove(DETAIL_BLOCKED_KEY);
      const isOwn = await owns(sessionId);
      if (isOwn) unsureDetails.delete(sessionId);
      return isOwn;
    } catch (error) {
      await secureStore.remove(DETAIL_KEY).catch(() => {});
      throw error;
    }
  });

/** Answers whether a press on a meal's notification is a new one, and remembers it. */
export const consumeMealNotificationResponseForSession = (sessionId: string, id: string): Promise<boolean> =>
  inTurn(async () => {
    if (!(await owns(sessionId))) return false;
    const stored = (await readJson(RESPONSES_KEY)) as { sessionId?: unknown; ids?: unknown } | null;
    const ids: string[] = stored?.sessionId === sessionId && Array.isArray(stored.ids) ? stored.ids : [];
    if (ids.includes(id)) return false;
    const next = [...ids.slice(1 - MOST_RESPONSES), id];
    await keyValueStore.write(RESPONSES_KEY, JSON.stringify({ sessionId, ids: next }));
    return owns(sessionId);
  });

/** Answers whether it will be shown: nothing is, once another session has begun. */
export const scheduleMealNotificationForSession = (
  sessionId: string,
  jobId: string,
  content: Omit<LocalNotification, 'id'>,
): Promise<boolean> =>
  inTurn(async () => {
    if (!(await owns(sessionId))) return false;
    const id = `meal:${sessionId}:${jobId}`;
    await notifications.schedule({ ...content, id }, new Date(Date.now() + SOON_MS));
    if (await owns(sessionId)) return true;
    await notifications.cancel(id);
    await notifications.dismiss(id);
    return false;
  });
