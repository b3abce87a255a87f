/*
 * Checks the functions that turn the route, the state of the health store and the session into
 * lines for the development tools. The lines are folded into an object from label to value, with
 * the tone in brackets, so that a case can name just the lines it is about. Nothing is rendered:
 * each function gets plain data, and the current time is passed in where it matters.
 */
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { SessionState } from '@/session/controller';
import type { DevFact } from './fact';
import { debugHealthFacts } from './healthFacts';
import { describeDevRoute } from './routeFacts';
import { debugSessionFacts } from './sessionFacts';

const told = (facts: DevFact[]) =>
  Object.fromEntries(facts.map(({ label, value, tone }) => [label, tone ? `${value} (${tone})` : value]));

// Empty strings, empty lists and undefined values drop out of the query, names are sorted, and a
// list is joined by commas. A last segment in brackets leads to that group's index file.
test.each([
  [{ open: 'weight', empty: '', list: [] }, ['(tabs)', 'progress'], '?open=weight', '(tabs)/progress'],
  [{ b: ['1', '2'], a: 'x' }, ['(tabs)'], '?a=x&b=1,2', '(tabs)/index'],
  [{ gone: undefined }, [], '', 'index'],
])('the address with %j at %j', (params, segments, query, file) => {
  expect(describeDevRoute({ pathname: '/progress', params, segments })).toMatchObject({
    path: `/progress${query}`,
    file: `src/routes/${file}.tsx`,
  });
});

test('the health store tells what stands between the phone and the service', () => {
  const off = {
    available: false,
    enabled: false,
    stepsGrantMissing: false,
    unpromptedPermissions: true,
    syncing: false,
    lastSyncCommitted: null,
    statusLine: '',
    deviceSteps: null,
    window: null,
  };
  // Compared as a whole: with the connection off there must be no line about rights, although
  // unpromptedPermissions is true.
  expect(told(debugHealthFacts(off))).toEqual({
    'מאגר הבריאות בטלפון': 'אין (warn)',
    חיבור: 'כבוי (muted)',
    'צעדים היום': 'אין נתון (muted)',
    'שליחה אחרונה': 'עוד לא הייתה (ok)',
  });
  const on = {
    ...off,
    available: true,
    enabled: true,
    lastSyncCommitted: false,
    window: {
      startsAt: new Date('2026-03-03T02:00:00Z'),
      endsAt: new Date('2026-03-03T10:05:00Z'),
      timeZone: 'Asia/Jerusalem',
    },
  };
  // The same missing step count is now a warning, because the store is there and connected.
  // Jerusalem is two hours ahead of UTC in March, so 02:00Z to 10:05Z reads 04:00-12:05.
  expect(told(debugHealthFacts(on))).toMatchObject({
    'גישה לצעדים': 'ביקשנו (ok)',
    'שאר ההרשאות': 'עוד לא ביקשנו (muted)',
    'צעדים היום': 'אין נתון (warn)',
    'נספרים בשעות': '04:00-12:05',
    'שליחה אחרונה': 'נדחתה (warn)',
  });
});

const NOON = Date.parse('2026-03-03T10:00:00Z');
const signedIn = (expiresAt: number | null): SessionState => ({
  status: 'authenticated',
  accessToken: null,
  expiresAt,
});

// A token that ends exactly at NOON is over, and one that ends a millisecond later is valid,
// though both read 12:00. A name made of blanks counts as no name.
test.each<[SessionState, Partial<TraineeBootstrap> | undefined, boolean, Record<string, string>]>([
  [{ status: 'anonymous' }, undefined, false, { שם: '-', 'חיבור פעיל': 'אין (muted)' }],
  [
    signedIn(null),
    undefined,
    true,
    { אסימון: 'בלי תפוגה ידועה (muted)', 'השלב אצל השרת': 'הקריאה נכשלה (muted)' },
  ],
  [
    signedIn(NOON),
    { displayName: ' ', kycStep: 'b02' },
    false,
    { 'האסימון פג בשעה': '12:00 (warn)', שם: 'עוד אין שם', 'השלב אצל השרת': 'b02' },
  ],
  [
    signedIn(NOON + 1),
    { displayName: 'נועה', kycStep: 'complete' },
    false,
    { 'האסימון תקף עד': '12:00 (ok)', שם: 'נועה', 'השלב אצל השרת': 'complete (ok)' },
  ],
])('the session %j with %j', (state, account, bootstrapError, facts) => {
  const bootstrap = account as TraineeBootstrap | undefined;
  expect(told(debugSessionFacts({ state, bootstrap, bootstrapError, now: NOON }))).toMatchObject(facts);
});
