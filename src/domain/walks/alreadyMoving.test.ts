/*
 * Checks when somebody already on the way is offered a recording, and when that offer is no longer
 * open. Made-up motion that ends at a fixed moment goes through `alreadyMoving`, mostly in pairs
 * just within and just beyond a limit. The last test uses the real walk flow, as its changes close
 * offers too.
 */
import { alreadyMoving, answerAlreadyMoving, isAlreadyMovingOpen } from './alreadyMoving';
import { clearWalkFlow, endWalk, startWalk } from './walkFlow';

const NOW = Date.parse('2026-03-01T10:00:00Z');
type Leg = ['walk' | 'run' | 'cycle' | 'rest' | 'unsure', seconds: number];

/** What somebody did one after another until now. */
function moved(...legs: Leg[]) {
  // Starts as far back as all legs together last, so that the last one ends exactly at `NOW`.
  let start = NOW - legs.reduce((sum, [, seconds]) => sum + seconds, 0) * 1000;
  return legs.map(([kind, seconds]) => {
    // An unsure stretch does say walking, so its confidence of 0 is all that rules it out.
    const stretch = {
      startMs: start,
      confidence: kind === 'unsure' ? 0 : 2,
      walking: kind === 'walk' || kind === 'unsure',
      running: kind === 'run',
      cycling: kind === 'cycle',
    };
    start += seconds * 1000;
    return stretch;
  });
}

// Seconds count from the found start until now, stops included: 300 running and 59 standing give
// 359, and 300 + 89 + 200 give 589. A rest of 91 seconds parts the outings, leaving 200. The 60
// seconds of steps are too short a bout to begin the ride's outing.
test.each<[string, Leg[], [mode: string, seconds: number] | null]>([
  [
    'three minutes on foot',
    [
      ['rest', 900],
      ['walk', 180],
    ],
    ['walk', 180],
  ],
  [
    'less than that',
    [
      ['rest', 900],
      ['walk', 179],
    ],
    null,
  ],
  [
    'too long ago to tell',
    [
      ['rest', 60],
      ['walk', 86 * 60],
    ],
    null,
  ],
  ['longer than the phone remembers', [['run', 7200]], null],
  [
    'a light on the way',
    [
      ['rest', 900],
      ['run', 300],
      ['rest', 59],
    ],
    ['run', 359],
  ],
  [
    'arrived',
    [
      ['rest', 900],
      ['run', 300],
      ['rest', 61],
    ],
    null,
  ],
  [
    'a short rest',
    [
      ['rest', 900],
      ['walk', 300],
      ['rest', 89],
      ['walk', 200],
    ],
    ['walk', 589],
  ],
  [
    'two outings',
    [
      ['rest', 900],
      ['walk', 300],
      ['rest', 91],
      ['walk', 200],
    ],
    ['walk', 200],
  ],
  [
    'steps before the ride',
    [
      ['rest', 900],
      ['walk', 60],
      ['rest', 40],
      ['cycle', 600],
    ],
    ['cycle', 600],
  ],
  [
    'nothing sure',
    [
      ['rest', 900],
      ['unsure', 600],
    ],
    null,
  ],
])('%s', (_, legs, found) => {
  const offer = alreadyMoving(moved(...legs), NOW);
  expect(offer && [offer.mode, (NOW - offer.since.getTime()) / 1000]).toEqual(found);
});

test('nobody is asked twice, nor about a way that the app has followed', async () => {
  const since = (minutes: number) => ({
    since: new Date(Date.now() - minutes * 60_000),
    mode: 'walk' as const,
  });
  // Twenty and a half minutes ago is 30 seconds off the answered start, so it counts as the same
  // outing; ten minutes ago is another.
  answerAlreadyMoving(since(20));
  expect([isAlreadyMovingOpen(since(20.5)), isAlreadyMovingOpen(since(10))]).toEqual([false, true]);
  // Each change of the flow moves the recorded time up to now. What began ten minutes ago is
  // thereby closed, and a start one minute ahead stays open.
  startWalk(null);
  endWalk();
  expect([isAlreadyMovingOpen(since(10)), isAlreadyMovingOpen(since(-1))]).toEqual([false, true]);
  await clearWalkFlow();
});
