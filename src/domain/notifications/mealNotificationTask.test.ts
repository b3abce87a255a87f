/*
 * Runs the background task against a fake phone, network and secure store, then reads which
 * notifications wait on that phone. Before each test a session is signed in and given its secret,
 * because the task gives up without one; afterwards the session ends, which wipes what was stored
 * and scheduled. The last tests also call the store directly, to see what a change of session and
 * a repeated press do.
 */
import { notifications, WAKE_RESULT } from '@/platform/notifications';
import { createDefaultSessionAdapter } from '@/session/defaultAdapter';
import { connectNetwork } from '@/testing/network';
import {
  consumeMealNotificationResponseForSession,
  ensureMealNotificationSecretForSession,
  mealNotificationDetailForSession,
  mealNotificationSecretForSession,
  setMealNotificationDetailForSession,
  transitionMealNotificationSession,
} from './mealNotificationStore';
import { mealNotificationTask } from './mealNotificationTask';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
// The map lives inside the factory because jest lifts this call above the file's other code. A
// missing key reads as null, and the access level that the store passes as a third argument is
// ignored.
jest.mock('@/platform/secureStore', () => {
  const kept = new Map<string, string>();
  const secureStore = {
    read: async (key: string) => kept.get(key) ?? null,
    write: async (key: string, value: string) => void kept.set(key, value),
    remove: async (key: string) => void kept.delete(key),
  };
  return { secureStore };
});
jest.mock('@/session/buildSettings', () => ({
  ...jest.requireActual('@/session/buildSettings'),
  TRAINEE_API_ORIGIN: 'https://api.test',
}));

/**
 * The fixed 4 and 8 satisfy the version and variant digits that isUuid demands: idOf(1) is
 * 11111111-1111-4111-8111-111111111111.
 */
const idOf = (digit: number) => `${String(digit).repeat(8)}-1111-4111-8111-111111111111`;
const [SESSION, OTHER, JOB, TOKEN, MEAL, SECRET] = [1, 2, 3, 4, 5, 6].map(idOf) as [
  string,
  string,
  string,
  string,
  string,
  string,
];

/**
 * The order matters: the store makes a secret only when both its marker and the stored credentials
 * name the session, so the credentials and the transition have to come first.
 */
async function signIn(sessionId: string): Promise<void> {
  await createDefaultSessionAdapter().writeRefreshCredentials({ sessionId, refreshToken: 'r' });
  await transitionMealNotificationSession(sessionId);
  await ensureMealNotificationSecretForSession(sessionId, () => SECRET);
}

/**
 * The push's fields arrive as JSON text in dataString, which the task has to parse. What is passed
 * in more comes last and so replaces a default, such as the session.
 */
const wake = (more: object = {}) => ({
  data: {
    data: {
      dataString: JSON.stringify({
        type: 'meal_logged',
        sessionId: SESSION,
        jobId: JOB,
        deliveryToken: TOKEN,
        ...more,
      }),
    },
  },
  error: null,
});

/**
 * The name holds stray spaces and a line break, and the protein needs rounding: the detailed text
 * is expected to show single spaces and 32.5. A remaining 0 must still be told, not dropped as if
 * it were missing.
 */
const SAVED = {
  version: 2,
  title: 'x',
  body: 'x',
  mealId: MEAL,
  result: {
    kind: 'success',
    meal: { id: MEAL, name: ' שניצל \n עם  אורז ', proteinG: 32.46 },
    remaining: { proteinG: 0, calories: 700 },
    standing: 'watch',
  },
};

/**
 * Makes a new Response for each request, since a body can be read only once and some tests wake
 * the task twice.
 */
const answerWith = (body: unknown, status = 200) =>
  connectNetwork(async () => new Response(JSON.stringify(body), { status }));

interface FakeNotifications {
  scheduled: Map<string, { title: string; body: string }>;
  shown: Map<string, unknown>;
  tap: (id: string, button: string) => void;
}
const phone = () => (globalThis as unknown as { appNotifications: FakeNotifications }).appNotifications;
const scheduled = async () => [...phone().scheduled.values()].map(({ title, body }) => `${title}: ${body}`);

beforeEach(async () => {
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
  await signIn(SESSION);
});
afterEach(async () => {
  await transitionMealNotificationSession(null);
});

test('a meal that was read in the background is told, in detail only where the trainee wants it', async () => {
  answerWith(SAVED);
  expect(await mealNotificationTask(wake())).toBe(WAKE_RESULT.NewData);
  expect(await scheduled()).toEqual(['הארוחה נשמרה: אפשר לפתוח ולראות את הפרטים.']);
  await setMealNotificationDetailForSession(SESSION, true);
  // The same session and job give the same notification id, so the second wake replaces the first
  // text and one entry is left.
  await mealNotificationTask(wake());
  expect(await scheduled()).toEqual([
    'הארוחה ביומן: תיעוד שניצל עם אורז נשמר · 32.5 גרם חלבון.\nנשארו 0 גרם חלבון להיום · קרוב לקצב',
  ]);
});

// The columns are what differs in the push, the service's answer, its status, the wake result and
// the texts then scheduled. The first two rows end before a request is sent. A 404 is an ordinary
// end without news, while a 500 throws and counts as failed.
test.each<[string, object, unknown, number, number, string[]]>([
  ['of another session', { sessionId: OTHER }, SAVED, 200, WAKE_RESULT.NoData, []],
  ['with a broken id', { jobId: '3-3' }, SAVED, 200, WAKE_RESULT.NoData, []],
  ['that the service no longer knows', {}, {}, 404, WAKE_RESULT.NoData, []],
  ['that the service stumbles over', {}, {}, 500, WAKE_RESULT.Failed, []],
  [
    'that was no meal',
    {},
    { ...SAVED, result: { kind: 'retry', inputKind: 'photo', failureKind: 'no_food' } },
    200,
    WAKE_RESULT.NewData,
    ['לא מצאתי ארוחה: לחיצה תפתח את המצלמה לניסיון נוסף.'],
  ],
  [
    'in words that the app doesn’t know yet',
    {},
    { version: 3 },
    200,
    WAKE_RESULT.NewData,
    ['עדכון לגבי הארוחה: אפשר לפתוח את האפליקציה ולבדוק את מצב התיעוד.'],
  ],
])('a push %s', async (_, more, answer, status, result, shown) => {
  answerWith(answer, status);
  expect(await mealNotificationTask(wake(more))).toBe(result);
  expect(await scheduled()).toEqual(shown);
});

test('nothing of one session reaches the next', async () => {
  answerWith(SAVED);
  await mealNotificationTask(wake());
  await setMealNotificationDetailForSession(SESSION, true);
  // A minute ahead keeps the reminder waiting during the test; with the meal it makes the two
  // scheduled entries counted below.
  const at = new Date(Date.now() + 60_000);
  await notifications.schedule({ id: 'tea', title: 'תה', body: '', data: { type: 'meal_reminder' } }, at);
  await notifications.present({
    id: 'lunch',
    title: 'מה אכלת?',
    body: '',
    data: { type: 'coaching', category: 'meal_unknown' },
  });
  // Leaves a press that nobody has followed: it must outlast a restart of the same session, but
  // not reach the next one.
  phone().tap('lunch', 'skip');
  // The same session after a restart of the app.
  await transitionMealNotificationSession(SESSION);
  expect(await scheduled()).toHaveLength(2);
  expect([notifications.lastResponse()?.id, phone().shown.size]).toEqual(['lunch', 1]);

  // Not awaited on purpose, so that the old session's secret is asked for while the change is
  // still under way.
  const moving = signIn(OTHER);
  expect(await mealNotificationSecretForSession(SESSION)).toBeNull();
  await moving;
  expect(await scheduled()).toEqual([]);
  expect([notifications.lastResponse(), phone().shown.size]).toEqual([null, 0]);
  expect(await mealNotificationDetailForSession(OTHER)).toBe(false);
});

test('a press is new once, also after a restart', async () => {
  const press = () => consumeMealNotificationResponseForSession(SESSION, 'meal:1');
  expect([await press(), await press()]).toEqual([true, false]);
  // Refused because this session isn't the current one, not because the id is already known.
  expect(await consumeMealNotificationResponseForSession(OTHER, 'meal:1')).toBe(false);
});
