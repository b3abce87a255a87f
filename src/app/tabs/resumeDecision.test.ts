/*
 * Two tables cover the decision at launch: the first sorts links into those that name a screen and
 * those that don't, the second turns the state of a launch into a place to go, null or `wait`.
 */
import { samplePlanSession } from '@/testing/samplePlanSession';
import { sampleWorkout } from '@/testing/sampleWorkout';
import { launchIntentFromUrl, resumeLiveWorkout } from './resumeDecision';

test.each([
  [null, 'default'],
  ['', 'default'],
  ['umo://', 'default'],
  ['umo:///', 'default'],
  ['umo://chat', 'explicit'],
  ['umo:///today?sheet=date', 'explicit'],
  ['https://site.test', 'default'],
  ['https://site.test/#top', 'default'],
  ['https://site.test/today', 'explicit'],
  ['http://localhost:4100/', 'default'],
  ['exp://192.168.1.7:8081/--/', 'default'],
  ['exp://192.168.1.7:8081/--/chat', 'explicit'],
])('the link %s is a launch of the kind "%s"', (url, intent) => {
  expect(launchIntentFromUrl(url)).toBe(intent);
});

/**
 * The title and the index both point to the second session below, hence the `1` in the expected
 * link.
 */
const session = sampleWorkout({ planSessionTitle: 'רגליים', planSessionIndex: 1 });
const sessions = ['גב', 'רגליים'].map(samplePlanSession);
const intent = 'default';

// The gaps show the order of the checks: an explicit link wins before the workout is known, and no
// workout wins before the programme is. An empty programme still leads somewhere, unlike null.
test.each<[string, Parameters<typeof resumeLiveWorkout>[0], ReturnType<typeof resumeLiveWorkout>]>([
  ['waits for the link', { intent: 'pending', session, sessions }, 'wait'],
  ['waits for the workout', { intent, session: undefined, sessions }, 'wait'],
  ['waits for the programme', { intent, session, sessions: undefined }, 'wait'],
  ['stays where a link leads', { intent: 'explicit', session: undefined, sessions }, null],
  ['stays without a workout', { intent, session: null, sessions: undefined }, null],
  ['stays without a programme', { intent, session, sessions: null }, null],
  ['opens the workout', { intent, session, sessions }, { pathname: '/session', params: { session: '1' } }],
  ['opens the day of a workout outside the programme', { intent, session, sessions: [] }, '/workout'],
])('a launch %s', (_, launch, decision) => {
  expect(resumeLiveWorkout(launch)).toEqual(decision);
});
