/*
 * Pins down which rows an exercise shows and what each starts with. Most cases go through rowsOf,
 * which fills in a plain slot with three planned working sets and nothing logged, so a case names
 * only what differs. Tables cover the row keys and the order in which proposals win; the single
 * tests cover body weight, drafts, timed sets and swaps between kinds of exercise.
 */
import { sampleSet } from '@/testing/sampleWorkout';
import { buildRows, type RowTarget } from './buildRows';
import { EMPTY_LOCAL_STATE, type SessionLocalState } from './localState';
import { isLoggable, reopenedRowKey, repsForLog } from './sessionRow';

const range = (min: number, max: number): RowTarget => ({
  repRange: { min, max },
  holdSeconds: null,
  loadKg: 50,
});
const hold: RowTarget = { repRange: null, holdSeconds: 45, loadKg: null };
/**
 * Ids and set indexes count up from 1 (s1, s2), and a change may override them.
 */
const sets = (...changes: Parameters<typeof sampleSet>[0][]) =>
  changes.map((change, at) => sampleSet({ id: `s${at + 1}`, setIndex: at + 1, ...change }));

const rowsOf = (input: Partial<Parameters<typeof buildRows>[0]>) =>
  buildRows({
    exerciseId: 'slot',
    kind: 'working',
    sets: [],
    plannedCount: 3,
    prescribed: range(8, 12),
    local: EMPTY_LOCAL_STATE,
    ...input,
  });

const local = (changes: Partial<SessionLocalState>) => ({ ...EMPTY_LOCAL_STATE, ...changes });
const extra = { kind: 'working', seed: { reps: 5, loadKg: 20 } } as const;

// Open rows are planned plus added minus skipped minus logged, never below 0. Two added and one
// left out on the phone give 3 + 2 - 1 = 4, as the skipped warmup belongs to another kind. The
// service's counts give 3 + 0 - 1 = 2: its 0 is an answer, so the phone's extra row isn't counted.
test.each([
  ['planned', {}, ['open:slot:working:1', 'open:slot:working:2', 'open:slot:working:3']],
  ['done and left', { sets: sets({}, {}) }, ['set:s1', 'set:s2', 'open:slot:working:3']],
  ['done beyond the plan', { sets: sets({}, {}, {}, {}) }, ['set:s1', 'set:s2', 'set:s3', 'set:s4']],
  [
    'known by the key of its log, whose answer changes the id',
    { plannedCount: 1, sets: sets({ commandKey: 'key' }) },
    ['set:key'],
  ],
  [
    'added and left out on the phone',
    { local: local({ extraRows: { slot: [extra, extra] }, skippedRows: { slot: ['working', 'warmup'] } }) },
    ['open:slot:working:1', 'open:slot:working:2', 'open:slot:working:3', 'open:slot:working:4'],
  ],
  [
    'counted by the service, which wins',
    { server: { addedSets: 0, skippedSets: 1 }, local: local({ extraRows: { slot: [extra] } }) },
    ['open:slot:working:1', 'open:slot:working:2'],
  ],
])('rows are %s', (_, input, keys) => {
  expect(rowsOf(input).map(({ key }) => key)).toEqual(keys);
});

// With one of two sets gone, the other is row 1 and the open row is number 2. So the key is
// open:slot:working:2, even though the first row is the one taken back.
test('a set that is taken back leaves an open row, whose key is known before', () => {
  const before = rowsOf({ sets: sets({}, {}) });
  const after = rowsOf({ sets: sets({}) });
  const [row] = before;
  expect(row && reopenedRowKey(before, row, 'slot')).toBe(after[1]?.key);
});

const prior = { ordinal: 1, reps: 10, durationSeconds: null, loadKg: 55 };
const swappedAt = '2026-03-01T17:00:00.000Z';

// The cases go roughly from the strongest source to the weakest. After one logged set the last
// time is searched for ordinal 2, which the single prior lacks, so the set before counts. With
// repsBySet the repetitions come from the row's own target, 8, and only the load of 60 from the
// set before. A swap starts the count again, so the prior with ordinal 1 fits. A planned range of
// 8 to 12 proposes its upper end.
test.each([
  [
    'as the service says',
    {
      server: {
        rowDefaults: [
          {
            kind: 'working',
            ordinal: 1,
            reps: 9,
            durationSeconds: null,
            loadKg: 52.5,
            source: 'lastTime',
            sourceDay: null,
          },
        ],
      },
      priorSets: [prior],
    },
    [9, 52.5, 'lastTime'],
  ],
  ['as it was added', { plannedCount: 0, local: local({ extraRows: { slot: [extra] } }) }, [5, 20, 'plan']],
  ['as the last time', { priorSets: [prior] }, [10, 55, 'lastTime']],
  ['as the set before', { sets: sets({ reps: 7, loadKg: 60 }), priorSets: [prior] }, [7, 60, 'previousSet']],
  [
    'with its own target',
    { sets: sets({ reps: 10, loadKg: 60 }), repsBySet: [10, 8, 6] },
    [8, 60, 'previousSet'],
  ],
  ['as planned', {}, [12, 50, 'plan']],
  [
    'as planned, when the last time was timed',
    { priorSets: [{ ...prior, durationSeconds: 30 }] },
    [12, 50, 'plan'],
  ],
  [
    'as long as planned, when it is a walk',
    {
      cardio: true,
      prescribed: { ...hold, holdSeconds: 1200 },
      sets: sets({ durationSeconds: 60 }),
      priorSets: [1, 2].map((ordinal) => ({ ...prior, ordinal, durationSeconds: 300 })),
    },
    [1200, null, 'plan'],
  ],
  [
    'as the last time of the exercise that the slot was swapped to',
    { sets: sets({ loadKg: 90 }), swappedAt, priorSets: [prior] },
    [10, 55, 'lastTime'],
  ],
  ['with nothing', { prescribed: null }, [null, null, 'none']],
  [
    'as it was typed',
    { local: local({ drafts: { 'open:slot:working:1': { reps: 3, loadKg: null } } }) },
    [3, null, 'none'],
  ],
] satisfies [string, Partial<Parameters<typeof buildRows>[0]>, unknown[]][])(
  'the next set starts %s',
  (_, input, values) => {
    // The first row without a set id is the next one to do; logged rows come before it.
    const next = rowsOf(input).find(({ setId }) => setId === null);
    expect([next?.reps, next?.loadKg, next?.source]).toEqual(values);
  },
);

// A 0 turns into null only if no load is prescribed and the equipment isn't known to take one. The
// second row shows the same, as it repeats the set before.
test('an exercise with the body alone has no weight, though the service keeps 0', () => {
  const prescribed = { ...range(8, 12), loadKg: null };
  const loads = (input: Partial<Parameters<typeof buildRows>[0]>) =>
    rowsOf({ sets: sets({ loadKg: 0 }), plannedCount: 2, ...input }).map(({ loadKg }) => loadKg);
  expect(loads({ prescribed, equipment: ['body only'] })).toEqual([null, null]);
  expect(loads({ equipment: ['barbell'] })).toEqual([0, 0]);
});

test('a typed correction shows over the saved set, which keeps its values', () => {
  const drafts = { 'set:s1': { reps: 9, loadKg: 70 } };
  expect(rowsOf({ sets: sets({ reps: 8, loadKg: 60 }), local: local({ drafts }) })[0]).toMatchObject({
    state: 'draft',
    reps: 9,
    loadKg: 70,
    committed: { reps: 8, loadKg: 60 },
  });
});

// The logged 50 seconds stand in for the repetitions, and the next row repeats them rather than
// the planned 45.
test('timed sets count in seconds', () => {
  const rows = rowsOf({ prescribed: hold, sets: sets({ reps: 1, durationSeconds: 50 }), plannedCount: 2 });
  expect(rows).toMatchObject([
    { hold: true, reps: 50, targetRepsCount: 45 },
    { hold: true, reps: 50, source: 'previousSet' },
  ]);
});

// A set from before the swap is judged by its own duration, not by the present exercise: the
// lifted one has none, while the 600 seconds count as a ride. The open row follows the exercise
// now in the slot.
test('what was lifted before a ride came in its place stays so, and the ride does once it goes', () => {
  const ride = { ...hold, holdSeconds: 600 };
  const lifted = rowsOf({
    cardio: true,
    prescribed: ride,
    sets: sets({ loadKg: 60 }),
    plannedCount: 2,
    swappedAt,
  });
  expect(lifted).toMatchObject([
    { hold: false, reps: 8, loadKg: 60 },
    { hold: true, reps: 600, cardio: true },
  ]);
  // The field is left out altogether rather than set to false.
  expect(lifted[0]).not.toHaveProperty('cardio');
  const ridden = rowsOf({
    sets: sets({ reps: 1, durationSeconds: 600, loadKg: 0 }),
    plannedCount: 2,
    swappedAt,
  });
  expect(ridden.map(({ cardio }) => cardio)).toEqual([true, undefined]);
});

// The 12 repetitions aren't carried over as 12 seconds: the set came before the swap, so the open
// row starts from the planned 45.
test('repetitions stay repetitions once a timed exercise takes the place of theirs', () => {
  const rows = rowsOf({ prescribed: hold, sets: sets({ reps: 12 }), plannedCount: 2, swappedAt });
  expect(rows).toMatchObject([
    { hold: false, reps: 12 },
    { hold: true, reps: 45 },
  ]);
});

// A warmup without a count logs its target of 10, while a working row without one, or with 0, logs
// nothing. isLoggable sees only the count, so it refuses the empty warmup, too.
test.each([
  ['working', null, null],
  ['working', 0, null],
  ['warmup', null, 10],
  ['ramp_up', 4, 4],
] as const)('a %s row of %s repetitions logs %s', (kind, reps, logged) => {
  expect(repsForLog({ kind, reps, targetRepsCount: 10 })).toBe(logged);
  expect(isLoggable({ reps })).toBe(reps === 4);
});
