/*
 * Checks the recap of a finished workout from the text of a few sets up to the whole view. Small
 * helpers build sample workouts and strip the direction marks, so that the expected texts can be
 * written plainly. The cases cover grouping by muscle, exercises swapped halfway, the service's
 * own figures, cardio and the effort rating.
 */
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { type BeforeSwaps, buildSessionRecapView, recapSetSummary } from './recapView';

/** Without the marks that keep numbers in order. */
const plain = (text: string | null | undefined) => text?.replace(/[\u2066\u2069]/g, '') ?? null;

/**
 * A set without the third number gets a null duration, which makes it one of repetitions. With it
 * the set is timed and its reps are left out of the text.
 */
type Sets = [reps: number, loadKg: number | null, durationSeconds?: number][];
const setsOf = (sets: Sets) =>
  sets.map(([reps, loadKg, durationSeconds = null], at) =>
    sampleSet({ id: `set-${at}`, reps, loadKg, durationSeconds }),
  );

// Equal values are told once and different ones as a range. Two sets of 120 seconds read as two
// minutes, but 120 and 180 stay in seconds. A load of null reads as 0, and a mix of counted and
// timed sets names both before the load.
test.each<[Sets, string | null]>([
  [[], null],
  [
    [
      [10, 20],
      [10, 20],
      [8, 20],
    ],
    '8-10 חזרות · 20 ק״ג',
  ],
  [
    [
      [10, 20],
      [10, 22.5],
    ],
    '10 חזרות · 20-22.5 ק״ג',
  ],
  [[[1, null]], 'חזרה אחת · 0 ק״ג'],
  [
    [
      [1, null, 120],
      [1, null, 120],
    ],
    'שתי דקות · 0 ק״ג',
  ],
  [
    [
      [1, null, 120],
      [1, null, 180],
    ],
    '120-180 שניות · 0 ק״ג',
  ],
  [
    [
      [12, 10],
      [1, 10, 45],
    ],
    '12 חזרות · 45 שניות · 10 ק״ג',
  ],
])('the sets %j read "%s"', (sets, summary) => {
  expect(plain(recapSetSummary(setsOf(sets)))).toBe(summary);
});

/**
 * The programme is null here, so no title is looked up in one. Passing undefined for the zone
 * keeps the default.
 */
const viewOf = (
  changes: Parameters<typeof sampleWorkout>[0],
  zone = 'Asia/Jerusalem',
  beforeSwaps?: BeforeSwaps,
) => buildSessionRecapView(sampleWorkout(changes), zone, null, beforeSwaps);

// "Chest" and "CHEST" fall into one group, and an exercise without a muscle goes to the group for
// others.
test('exercises stand by muscle, and say why they were not done', () => {
  const slot = (id: string, muscleGroup: string | null, changes = {}) =>
    sampleSlot({ id, performedName: id, muscleGroup, ...changes });
  const warmup = [sampleSet({ setKind: 'warmup' })];
  const { groups, isEmpty } = viewOf({
    exercises: [
      slot('press', 'Chest', {
        sets: setsOf([
          [10, 20],
          [9, 20],
        ]),
      }),
      slot('row', 'back', { sets: warmup, skippedAt: '2026-03-01T16:20:00.000Z' }),
      slot('fly', 'CHEST', { sets: setsOf([[12, 8]]) }),
      slot('carry', null, { outcome: 'not_attempted_due_to_session_end' }),
    ],
  });
  expect(groups.map(({ title, exercises }) => [title, exercises.map(({ id }) => id)])).toEqual([
    ['חזה', ['press', 'fly']],
    ['גב', ['row']],
    ['עוד תרגילים', ['carry']],
  ]);
  // Flattened group by group, so the third exercise of the workout comes second here. The warm-up
  // counts as no set: its exercise shows 0 sets and the word for skipping.
  const rows = groups.flatMap(({ exercises }) => exercises);
  expect(rows.map(({ sets, figure, absent }) => [sets.length, plain(figure), absent])).toEqual([
    // A single set is told by the summary.
    [2, 'שני סטים', false],
    [0, 'סט אחד', false],
    [0, 'דילוג', true],
    [0, 'לא הספקת', true],
  ]);
  expect(plain(rows[0]?.sets[1]?.label)).toBe('סט 2, 9 חזרות, 20 ק״ג');
  expect(isEmpty).toBe(false);
  // A workout with nothing but a warm-up has a row and still counts as empty.
  expect(viewOf({ exercises: [slot('row', 'back', { sets: warmup })] }).isEmpty).toBe(true);
});

test('what was lifted before a swap is told of the exercise that it was lifted on', () => {
  // The minute goes into an ISO time as it is, so it needs two digits.
  const loggedAt = (minute: number) => `2026-03-01T16:${minute}:00.000Z`;
  const set = (id: string, minute: number) =>
    sampleSet({ id, reps: 8, loadKg: 60, loggedAt: loggedAt(minute) });
  // The swap comes at minute 20: sets of minutes 10 and 15 belong to the planned exercise, that of
  // minute 30 to the performed one.
  const swapped = { plannedName: 'סקוואט', performedName: 'לאנג׳', swappedAt: loggedAt(20) };
  const viewWith = (sets: ReturnType<typeof set>[], setsOfDay?: BeforeSwaps['setsOfDay']) =>
    viewOf({ exercises: [sampleSlot({ ...swapped, sets })] }, undefined, { setsOfDay });
  const rowsOf = (...told: Parameters<typeof viewWith>) =>
    viewWith(...told).groups.flatMap(({ exercises }) =>
      exercises.map(({ name, figure }) => `${name}: ${plain(figure)}`),
    );
  expect(rowsOf([set('a', 10), set('b', 15), set('c', 30)])).toEqual(['סקוואט: שני סטים', 'לאנג׳: סט אחד']);
  // With no set after the swap, the exercise that was swapped in gets no row of its own.
  expect(rowsOf([set('a', 10)])).toEqual(['סקוואט: סט אחד']);
  expect(rowsOf([set('c', 30)])).toEqual(['לאנג׳: סט אחד']);
  // Between two swaps only the day's list knows.
  const { loggedAt: completedAt, ...done } = set('b', 15);
  // The day's entry has the id and time of set b but names a third exercise. That name wins over
  // the planned one, so three rows come out, in the order they were lifted.
  const told = [{ ...done, completedAt, exerciseName: 'לחיצת רגליים' }];
  expect(rowsOf([set('a', 10), set('b', 15), set('c', 30)], told)).toEqual([
    'סקוואט: סט אחד',
    'לחיצת רגליים: סט אחד',
    'לאנג׳: סט אחד',
  ]);
});

// The slot's muscle is that of the exercise swapped in. The one before it gets its muscle from the
// list of known exercises, by name, and without that list it lands among the others.
test('what was lifted before a swap stands by its own muscle', () => {
  const sets = ['16:10', '16:30'].map((time) =>
    sampleSet({ id: time, loggedAt: `2026-03-01T${time}:00.000Z` }),
  );
  const swappedAt = '2026-03-01T16:20:00.000Z';
  const slot = {
    plannedName: 'לחיצת חזה',
    performedName: 'פלאנק',
    muscleGroup: 'abdominals',
    swappedAt,
    sets,
  };
  const titlesWith = (beforeSwaps?: BeforeSwaps) =>
    viewOf({ exercises: [sampleSlot(slot)] }, undefined, beforeSwaps).groups.map(({ title }) => title);
  expect(titlesWith({ exercises: [{ nameHe: 'לחיצת חזה', muscles: ['chest'] }] })).toEqual(['חזה', 'בטן']);
  expect(titlesWith()).toEqual(['עוד תרגילים', 'בטן']);
});

// The counts come from the session's own fields, whatever its exercises hold. 4200 seconds become
// an hour with 10 minutes as the detail, and 1987.6 kg is rounded to 1,988.
test('the figures are those that the service counted', () => {
  const { meta, stats } = viewOf({
    startedAt: '2026-03-01T22:30:00.000Z',
    completedExercises: 4,
    workingSetCount: 12,
    workingVolumeKg: 1987.6,
    durationSeconds: 4200,
  });
  // In Jerusalem the next day has begun.
  expect(plain(meta)).toBe('יום שני, 2 במרץ · 4 תרגילים · 12 סטים');
  expect(stats.map(({ value, detail }) => [value, plain(detail)])).toEqual([
    ['שעה', '10 דקות'],
    ['1,988', null],
  ]);
  // Without a duration the time is left out, and only the volume stays.
  expect(viewOf({ durationSeconds: null }).stats).toHaveLength(1);
});

// 900 seconds of 1200 and none of 600 make 15 of 30 minutes. The added exercise has no target time
// and adds no minutes, but it counts as a part: 2 of 3. Its set is untimed, so its row tells sets.
test('cardio is told in minutes, and what was lifted after it in sets', () => {
  const { stats, meta, groups } = viewOf({
    kind: 'cardio',
    exercises: [
      sampleSlot({ id: 'run', targetSets: 1, targetHoldSeconds: 1200, sets: setsOf([[1, null, 900]]) }),
      sampleSlot({ id: 'row', targetSets: 1, targetHoldSeconds: 600 }),
      sampleSlot({ id: 'press', userAdded: true, sets: setsOf([[10, 20]]) }),
    ],
  });
  expect(plain(meta)).toContain('15 מתוך 30 דקות · 2 מתוך 3 חלקים');
  expect(stats.at(-1)?.value).toBe('15');
  expect(groups.flatMap(({ exercises }) => exercises.map(({ figure }) => plain(figure)))).toEqual([
    '15 דקות',
    'לא הספקת',
    'סט אחד',
  ]);
});

// A rating without a source counts as the trainee's own; only "default" hides it.
test('a rating that the service filled in is none', () => {
  const effortOf = (effortRatingSource?: 'user' | 'default') =>
    viewOf({ effortRating: 3, effortRatingSource }).effort;
  expect([effortOf('default'), effortOf('user'), effortOf()]).toEqual([null, 3, 3]);
});
