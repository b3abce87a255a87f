/*
 * Checks how `dayMealRows` sets waiting drafts among the meals of a day, and how
 * `pendingCorrectionCount` counts the meals that a correction waits for. Most tests share one view
 * of two meals, built by the real `buildNutritionDayView`, and a fixed moment, so the results
 * don't hang on when they run. `draft` makes a pending meal with changes, and `rowsWith` runs it
 * against that day, where the draft 'logged' has already become the meal 'lunch'.
 */
import type { PendingMeal } from '@/contracts/nutrition/readingProcedures';
import { sampleLedger, sampleMeal } from '@/testing/sampleMeals';
import { buildNutritionDayView } from './dayView';
import { dayMealRows, pendingCorrectionCount } from './mealRows';

const CLOCK = { timezone: 'Asia/Jerusalem', dayStartHour: 4 };
/**
 * This is 22:00 in Jerusalem, still 1 March there, and lies before the default `expiresAt` of a
 * draft.
 */
const NOW = Date.parse('2026-03-01T20:00:00Z');
const LUNCH = sampleMeal({ id: 'lunch', name: 'צהריים', occurredAt: '2026-03-01T10:30:00.000Z' });
const BREAKFAST = sampleMeal({ id: 'breakfast', name: 'בוקר', occurredAt: '2026-03-01T06:00:00.000Z' });
/**
 * Lunch is handed in before breakfast, so the order that the tests expect has to come from
 * sorting.
 */
const VIEW = buildNutritionDayView(sampleLedger({ meals: [LUNCH, BREAKFAST] }), CLOCK, '2026-03-01');

const draft = (draftId: string, changes: Partial<PendingMeal> = {}): PendingMeal => ({
  draftId,
  name: null,
  readFrom: 'text',
  createdAt: '2026-03-01T08:00:00.000Z',
  expiresAt: '2026-03-02T08:00:00.000Z',
  ...changes,
});

const rowsWith = (...drafts: PendingMeal[]) =>
  dayMealRows(VIEW, {
    drafts,
    commits: new Map([['logged', 'lunch']]),
    now: NOW,
    ...CLOCK,
  });

test('a draft that waits stands among the meals at its hour, and counts for nothing yet', () => {
  // The draft was made at 08:00 UTC, between breakfast at 06:00 and lunch at 10:30. Jerusalem is
  // two hours ahead in March, hence '10:00' below.
  const rows = rowsWith(draft('waiting', { name: 'טוסט' }));
  expect(rows.map(({ name }) => name)).toEqual(['בוקר', 'טוסט', 'צהריים']);
  expect(rows[1]).toMatchObject({
    id: 'waiting',
    draftId: 'waiting',
    time: '10:00',
    detail: 'עוד לא נספרה ביום',
  });
  expect(rows[1]).not.toHaveProperty('calories');
});

// The first draft ended one millisecond before `NOW`, and a draft lives only while its end is
// still ahead. The second has its id among the keys of `commits`.
test.each([
  ['is past its time', draft('old', { expiresAt: '2026-03-01T19:59:59.999Z' })],
  ['is a meal already', draft('logged')],
])('a draft that %s is left out', (_, left) => {
  expect(rowsWith(left)).toHaveLength(2);
});

test('what still waits of the day before, which ends at four, stands in today as well', () => {
  // 00:30 UTC is 02:30 in Jerusalem, before the day starts at four, so the draft belongs to 28
  // February. It gets no `time`, since an hour alone would read as one of today, and its date goes
  // into `detail`.
  const late = draft('late', { name: 'מרק', createdAt: '2026-03-01T00:30:00.000Z' });
  expect(rowsWith(late)[0]).toEqual({
    id: 'late',
    draftId: 'late',
    name: 'מרק',
    statusLabel: 'מחכה לבדיקה',
    detail: '28 בפברואר · עוד לא נספרה ביום',
  });
});

test('a draft that was told for a past day stands in that day', () => {
  const ledger = sampleLedger({ meals: [], localDate: '2026-02-27', isToday: false });
  const past = buildNutritionDayView(ledger, CLOCK, '2026-03-01');
  const [waiting, ofToday] = [draft('waiting'), draft('today', { createdAt: '2026-03-01T12:00:00.000Z' })];
  // This meal was handed in 900 ms before `waiting` was made, well within the two minutes allowed,
  // so that draft takes its day. `ofToday` was made four hours later, finds no match and keeps 1
  // March, which isn't the day shown.
  const told = [
    { status: 'needs_review', localDate: '2026-02-27', submittedAt: Date.parse(waiting.createdAt) - 900 },
  ] as const;
  const rows = dayMealRows(past, {
    drafts: [waiting, ofToday],
    told,
    commits: new Map(),
    now: NOW,
    ...CLOCK,
  });
  expect(rows.map(({ id }) => id)).toEqual(['waiting']);
});

test('a meal whose correction waits opens the correction, and its numbers may still change', () => {
  const correction = draft('correction', { replacementMealId: 'lunch' });
  // The meal may have been changed since, and have got another id.
  for (const replacementMealId of ['lunch', 'logged']) {
    // Breakfast comes first and has no draft. Lunch keeps its calories, as the correction adds
    // only its status and draft id to the row, and no row of its own.
    expect(rowsWith({ ...correction, replacementMealId })).toEqual([
      expect.not.objectContaining({ draftId: expect.anything() }),
      expect.objectContaining({
        id: 'lunch',
        draftId: 'correction',
        statusLabel: 'תיקון מחכה',
        calories: 248,
      }),
    ]);
  }
  // The draft ends at 08:00 on 2 March, so a day after `NOW` it no longer counts.
  const count = (now: number) =>
    pendingCorrectionCount(VIEW, { drafts: [correction], commits: new Map(), now });
  expect([count(NOW), count(NOW + 86_400_000)]).toEqual([1, 0]);
});
