/*
 * Builds snapshots from sample ledgers and training and checks the week, the next workout, the
 * figures eaten and the key. Most of the cases concern the week, where plan, history and today's
 * state can disagree. Snapshots made with `snapshotOf` also pass the contract's schema, so a shape
 * that the contract refuses fails the test as well.
 */
import { widgetSnapshotSchema } from '@/contracts/devices/widgets';
import type { Training, TrainingHistoryEntry } from '@/contracts/training/records';
import { sampleLedger, sampleMeal } from '@/testing/sampleMeals';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { buildWidgetSnapshot, widgetSnapshotKey } from './widgetSnapshot';

const now = new Date('2026-03-03T10:00:00Z');
/**
 * Passing undefined picks the sample ledger, not a missing one; the case without sources has to
 * call the builder itself.
 */
const snapshotOf = (ledger = sampleLedger(), training = sampleTraining()) =>
  widgetSnapshotSchema.parse(buildWidgetSnapshot({ ledger, training, now }));

type State = ReturnType<typeof sampleProgramSession>['completion']['state'];
/**
 * The sessions of a week differ in nothing but their state.
 */
const session = (state: State) =>
  sampleProgramSession({
    estimatedMinutes: 50,
    completion: { state, lastCompletedAt: null, timesThisWeek: 0, attemptSessionId: null },
  });
/**
 * A finished attempt at the first session of the programme, unless `changes` says otherwise.
 */
const attempt = (localDate: string, changes: Partial<TrainingHistoryEntry> = {}): TrainingHistoryEntry => ({
  id: localDate,
  localDate,
  status: 'completed',
  sessionTitle: null,
  programSessionIndex: 0,
  finalizedAt: null,
  workingSetCount: 9,
  ...changes,
});

/** A Tuesday; the programme has its sessions on Sunday, Tuesday and Thursday. */
const week = (states: State[], changes: Partial<Training> = {}, ...entries: TrainingHistoryEntry[]) =>
  sampleTraining({
    localDate: '2026-03-03',
    program: sampleProgram({ sessions: states.map(session) }),
    preferredTrainingDays: ['sun', 'tue', 'thu'],
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries },
    todayTraining: { state: 'planned', sessionIndex: 1, sessionId: null, title: null },
    ...changes,
  });
/**
 * The index is that of the programme's session, null for a workout beside it.
 */
const today = (state: 'completed' | 'in_progress' | 'rest', sessionIndex: number | null = 1) => ({
  todayTraining: { state, sessionIndex, sessionId: 'now', title: null },
});

// The text has one sign for each day from Sunday: d for done, p for planned, - for rest. In the
// second case Sunday's session was done on Monday the 2nd, so Sunday is empty and Monday has the
// d. In the fourth there is no history, and Sunday's session counts for today. In the sixth Sunday
// was over with its session not started, so it isn't asked for.
test.each<[string, Training, string | undefined]>([
  ['has a missed day', week(['missed_unresolved', 'not_started', 'not_started']), 'p-p-p--'],
  [
    'has a session on the day on which it was done',
    week(['completed', 'not_started', 'not_started'], {}, attempt('2026-03-02')),
    '-dp-p--',
  ],
  [
    'doesn’t count a run beside the programme',
    week(
      ['missed_unresolved', 'skipped', 'not_started'],
      today('rest', null),
      attempt('2026-03-02', { fromPlan: false }),
    ),
    'p---p--',
  ],
  [
    'was trained today, as far as is known',
    week(['completed', 'not_started', 'not_started'], { ...today('completed', 0), trainingHistory: null }),
    '--d-p--',
  ],
  [
    'has a workout beside the programme under way',
    week(['completed', 'completed', 'not_started'], {
      ...today('in_progress', null),
      preferredTrainingDays: [],
    }),
    '--p----',
  ],
  [
    'had begun before the programme was there',
    week(['not_started', 'not_started', 'not_started']),
    '--p-p--',
  ],
  ['is skipped altogether', week(['skipped', 'skipped']), undefined],
])('a week that %s', (_, training, days) => {
  // With each session skipped there is no week at all, and the text is undefined.
  const shown = snapshotOf(undefined, training).week;
  expect(shown?.days.map((day) => (day === 'rest' ? '-' : day[0])).join('')).toBe(days);
  // Tuesday, counted from Sunday as 0.
  if (shown) expect(shown.today).toBe(2);
});

test('what comes next', () => {
  const next = (training: Training) => snapshotOf(undefined, training).next;
  expect(next(week(['not_started', 'not_started']))).toMatchObject({
    kind: 'workout',
    exercises: 1,
    minutes: 50,
  });
  // A finished training today settles it, although the week still has a session open.
  expect(next(week(['not_started'], today('completed'))).kind).toBe('dayDone');
  // Without an index it belongs to no session of the programme, so having done it doesn't make the
  // day "dayDone".
  const beside = attempt('2026-03-03', { programSessionIndex: null });
  expect(next(week(['not_started'], today('rest', null), beside)).kind).toBe('none');
});

test('whole figures, of what is sure to have been eaten', () => {
  const totals = { ...sampleLedger().totals, kcal: 300 };
  // The complete totals win where they have a figure: 412.5 becomes 413, and the 300 is not used.
  // Protein is null there and still comes out as 46.
  const completeTotals = { ...totals, kcal: 412.5, proteinG: null };
  const { nutrition } = snapshotOf(sampleLedger({ totals, completeTotals }));
  expect(nutrition).toMatchObject({ kcal: { eaten: 413, target: 2100 }, protein: { eaten: 46 } });
  // A meal of unknown protein makes the total of 0 uncertain, and the nutrition is left out rather
  // than shown as 0.
  const meals = [sampleMeal({ totals: { ...totals, proteinG: null } })];
  const withoutProtein = { ...totals, proteinG: 0 };
  expect(snapshotOf(sampleLedger({ meals, totals: withoutProtein })).nutrition).toBeNull();
  // Without targets only the nutrition is missing; the steps stay.
  expect(snapshotOf(sampleLedger({ targets: null }))).toMatchObject({
    nutrition: null,
    steps: { count: 6200 },
  });
  expect(buildWidgetSnapshot({ ledger: undefined, training: undefined, now })).toBeNull();
  // Differs from the second snapshot in its time alone.
  const later = { ...snapshotOf(), generatedAt: new Date().toISOString() };
  expect(widgetSnapshotKey(later)).toBe(widgetSnapshotKey(snapshotOf()));
});
