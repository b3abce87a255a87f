import { sampleLedger, sampleMeal } from '@/contracts/nutrition/sampleMeals';
import { buildNutritionDayView } from './dayView';
import { dayMealRows, pendingCorrectionCount } from './mealRows';

const CLOCK = { timezone: 'Asia/Jerusalem', dayStartHour: 4 };
const NOW = Date.parse('2026-03-01T20:00:00Z');
const LUNCH = sampleMeal({ id: 'lunch', name: 'צהריים', occurredAt: '2026-03-01T10:30:00.000Z' });
const BREAKFAST = sampleMeal({ id: 'breakfast', name: 'בוקר', occurredAt: '2026-03-01T06:00:00.000Z' });
const VIEW = buildNutritionDayView(sampleLedger({ meals: [LUNCH, BREAKFAST] }), CLOCK, '2026-03-01');

const draft = (draftId: string, changes = {}) => ({
  draftId,
  name: null,
  readFrom: 'text' as const,
  createdAt: '2026-03-01T08:00:00.000Z',
  expiresAt: '2026-03-02T08:00:00.000Z',
  ...changes,
});

const rowsWith = (...drafts: ReturnType<typeof draft>[]) =>
  dayMealRows(VIEW, {
    drafts,
    commits: new Map([['logged', 'lunch']]),
    now: NOW,
    ...CLOCK,
  });

test('a draft that waits stands among the meals at its hour, and counts for nothing yet', () => {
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

test.each([
  ['is past its time', draft('old', { expiresAt: '2026-03-01T19:59:59.999Z' })],
  ['is a meal already', draft('logged')],
  ['belongs to the day before, which ends at four', draft('late', { createdAt: '2026-03-01T00:30:00.000Z' })],
])('a draft that %s is left out', (_, left) => {
  expect(rowsWith(left)).toHaveLength(2);
});

test('a meal whose correction waits opens the correction, and its numbers may still change', () => {
  const correction = draft('correction', { replacementMealId: 'lunch' });
  expect(rowsWith(correction)).toEqual([
    expect.not.objectContaining({ draftId: expect.anything() }),
    expect.objectContaining({ id: 'lunch', draftId: 'correction', statusLabel: 'תיקון מחכה', calories: 248 }),
  ]);
  const count = (now: number) =>
    pendingCorrectionCount(VIEW, { drafts: [correction], commits: new Map(), now });
  expect([count(NOW), count(NOW + 86_400_000)]).toEqual([1, 0]);
});
