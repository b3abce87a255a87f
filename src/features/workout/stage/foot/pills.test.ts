/*
 * Checks the words and presses of the two buttons for each state of a page, on one sample track.
 * Each case changes only what sets it apart from an open working set, and both buttons are
 * compared as short strings.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { pillsOf } from './pills';

/**
 * Six exercises make four stations, as each paired one joins the one after it.
 */
const track = sampleTrack(
  { prep: [1, 0], done: 1 },
  { sets: 1 },
  { paired: true, done: 1 },
  {},
  { paired: true, skipped: true },
  { sets: 1 },
);
const [squat, pushUp, pair, half] = track;
if (!squat || !pushUp || !pair || !half) throw new Error('no track');
const running = { phase: 'running' } as const;
const done = { phase: 'done' } as const;

// Each expected text is a word and its press, where `null` stands for a button that does nothing.
// At round 2 both are null, because round 1 is still open before it.
test.each([
  ['an open set', {}, 'לרשום סט log', 'לדלג skip'],
  ['a logged set', { round: 0 }, 'לשמור תיקון log', 'ביטול leave'],
  ['a set that others come before', { round: 2 }, 'לרשום סט null', 'לדלג null'],
  ['a preparing set', { lane: 'prep' as const, round: 0 }, 'לרשום סט log', 'לדלג null'],
  ['the only set of an exercise', { station: pushUp, round: 0 }, 'לרשום סט log', 'לדלג null'],
  ['a round with one half done', { station: pair, round: 0 }, 'לרשום סבב log', 'לדלג null'],
  ['the only set of the half that remains', { station: half, round: 0 }, 'לרשום סבב log', 'לדלג null'],
  ['a rest', { rest: running }, 'להתחיל סט skipRest', '+30 addRest'],
  ['a rest that is over', { rest: done }, 'להתחיל סט startSet', '+30 null'],
  ['the end of an exercise', { handoff: { hasNext: true } }, 'לתרגיל הבא goOn', 'הוספת סט addSet'],
  [
    'the end of an exercise with a rest',
    { handoff: { hasNext: true }, rest: running },
    'לתרגיל הבא goOn',
    '+30 addRest',
  ],
  ['the end of the workout', { handoff: { hasNext: false } }, 'סיום האימון goOn', 'הוספת סט addSet'],
])('under %s', (_, page, primary, second) => {
  // By default the second working set is at hand, the first being done.
  const pills = pillsOf({
    station: squat,
    lane: 'working',
    round: 1,
    member: 0,
    rest: null,
    handoff: null,
    skipHint: '',
    ...page,
  });
  const told = [pills.primary, pills.second].map(
    ({ word, press }) => `${word.replace(/[\u2066\u2069]/g, '')} ${press}`,
  );
  expect(told).toEqual([primary, second]);
});
