/*
 * Checks the words that StageNews gives when one moment of a workout turns into another. Each case
 * draws a moment, redraws the same component with the next one and compares the text, because the
 * news is the difference between the two.
 */
import { render, screen, waitFor } from '@testing-library/react-native';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { LiveRest } from '@/session/shell/rest';
import { sampleTrack } from '@/testing/sampleTrack';
import { type StageMoment, StageNews } from './stageNews';

const at = (place: Partial<FocusCursor>): FocusCursor => ({
  station: 0,
  lane: 'working',
  round: 0,
  member: 0,
  phase: 'set',
  ...place,
});
const moment = (changes: Partial<StageMoment>): StageMoment => ({
  track: sampleTrack({}, {}),
  cursor: at({}),
  rest: null,
  handoff: null,
  warmup: null,
  ...changes,
});
const context = { exerciseName: 'a', setOrdinal: 2, setTotal: 3, sessionStartedAt: null };
const resting: LiveRest = { phase: 'running', restId: 'r', target: 90, context, endsAt: 0 };
/**
 * Shares its restId with `resting`, so going from one to the other is the end of the same rest.
 */
const over: LiveRest = { phase: 'done', restId: 'r', target: 90, context, endedAt: 0 };
const pair = (done: number) => sampleTrack({ paired: true, done }, {});

test.each<[string, Partial<StageMoment>, Partial<StageMoment>, string]>([
  ['a half of a round', { track: pair(0) }, { track: pair(1), cursor: at({ member: 1 }) }, 'a, נרשם, b'],
  [
    'the last set of an exercise',
    { track: sampleTrack({ done: 2 }, {}), cursor: at({ round: 2 }) },
    { track: sampleTrack({ done: 3 }, {}), rest: resting, handoff: { next: { name: 'b' } } },
    'סט 3 נרשם, מנוחה 90 שניות, הבא בתור: b',
  ],
  ['a rest that is over', { rest: resting }, { rest: over }, 'המנוחה נגמרה, סט 1 מתוך 3'],
  ['another exercise', {}, { cursor: at({ station: 1 }) }, 'b, סט 1 מתוך 3'],
])('who listens hears of %s', async (_, before, after, told) => {
  const { rerender } = await render(<StageNews {...moment(before)} />);
  // Has to be a redraw: a fresh mount would take the new moment for its own past and have nothing
  // to tell.
  await rerender(<StageNews {...moment(after)} />);
  // Takes out the right-to-left mark and the directional isolates, which can't be seen but count
  // in a comparison of strings.
  const text = () => `${screen.getByText(/./).props.children}`.replace(/[\u200f\u2066-\u2069]/g, '');
  // The text changes only after the component's settling time of 150 ms, so the check waits for
  // it.
  await waitFor(() => expect(text()).toBe(told));
});
