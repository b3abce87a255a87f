/*
 * Checks what the watch reads and sends: the day it shows, built around the widget's snapshot, and
 * the input that logs a set. A complete valid day serves as the base, and each refusal changes a
 * single part of it.
 */
import { watchSessionLogSetInputSchema, watchTodaySchema } from './watch';
import type { WidgetSnapshot } from './widgets';

const snapshot: WidgetSnapshot = {
  v: 1,
  generatedAt: '2026-03-01T06:30:00.000Z',
  day: '2026-03-01',
  nutrition: { kcal: { eaten: 1200, target: 2000 }, protein: { eaten: 80, target: 130 } },
  steps: { count: 4000, goal: null },
  week: {
    done: 1,
    planned: 3,
    days: ['done', 'rest', 'planned', 'rest', 'planned', 'rest', 'rest'],
    today: 2,
  },
  next: { kind: 'workout', title: 'רגליים', exercises: 5, minutes: 45, at: null },
};

/**
 * The changes reach only the snapshot inside the day; the plan, the live session and the water
 * stay the same.
 */
const todayWith = (changes: object) => ({
  v: 1,
  snapshot: { ...snapshot, ...changes },
  plan: null,
  activeSession: {
    sessionId: 'live',
    startedAt: '2026-03-01T06:00:00.000Z',
    status: 'in_progress',
    warmup: null,
    exercises: [
      {
        sessionExerciseId: 'slot',
        slotIndex: 1,
        name: 'סקוואט',
        card: null,
        targetSets: 3,
        targetReps: 8,
        targetKg: 60,
        restSeconds: 120,
        sets: [],
        addedWarmupSets: 1,
        loggedPrepSets: [{ setId: 'set', weightKg: null, reps: 10, setKind: 'warmup' }],
      },
    ],
  },
  tomorrow: null,
  name: null,
  line: null,
  water: { totalMl: 500, targetMl: null },
});

test('the watch reads its whole day', () => {
  const today = todayWith({});
  expect(watchTodaySchema.parse(today)).toEqual(today);
});

test.each([
  ['of another version', { v: 2 }],
  ['with a short date', { day: '2026-3-1' }],
  ['with a short time', { next: { ...snapshot.next, at: '7:30' } }],
  ['with a week of six days', { week: { ...snapshot.week, days: snapshot.week?.days.slice(1) } }],
])('a day %s is refused', (_, changes) => {
  // Exactly one issue means that the changed field alone is at fault and the rest of the day still
  // parses.
  expect(watchTodaySchema.safeParse(todayWith(changes)).error?.issues).toHaveLength(1);
});

test('the watch always tells the load of a set, and names its kind only before the working sets', () => {
  const set = {
    commandKey: 'watch-01',
    sessionId: '5e550000-0000-4000-8000-000000000001',
    sessionExerciseId: '51070000-0000-4000-8000-000000000001',
    reps: 8,
  };
  // The base set has no weightKg, so each case must bring it.
  const accepts = (changes: object) =>
    watchSessionLogSetInputSchema.safeParse({ ...set, ...changes }).success;

  // A null load is an answer and passes with "ramp_up". The kind "working" is refused with the
  // same load, and leaving the load out is refused as well.
  expect(accepts({ weightKg: null, setKind: 'ramp_up' })).toBe(true);
  expect(accepts({ weightKg: null, setKind: 'working' })).toBe(false);
  expect(accepts({})).toBe(false);
});
