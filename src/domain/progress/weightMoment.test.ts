import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { shiftLocalDate } from '@/session/days/dates';
import { sampleJourney, sampleProgress } from '@/testing/sampleJourney';
import { type WeightChange, weightChangeOf, weightMomentOf } from './weightMoment';
import { weightMomentLine } from './weightMomentLine';

const BEFORE = { localDate: '2026-02-01', deviceDate: '2026-02-01', value: 70 };

const changeTo = (valueKg: number, days: number, goal: TraineeBootstrap['goal'] = 'fat_loss') =>
  weightChangeOf(BEFORE, { localDate: shiftLocalDate(BEFORE.localDate, days), valueKg }, goal);

test('only a weight that has really moved earns a moment', () => {
  expect(weightChangeOf(null, { localDate: '2026-02-01', valueKg: 70 }, null)).toBeNull();
  expect(changeTo(70.4, 3)).toBeNull();
  expect(changeTo(70.5, 3)).toMatchObject({ kg: 0.5, direction: 'up', tone: 'counter', span: 'close' });
  expect(changeTo(69, 4, 'gain')).toMatchObject({ kg: 1, direction: 'down', tone: 'counter', span: 'near' });
  expect(changeTo(69, 11)).toMatchObject({ tone: 'progress', span: 'far' });
  expect(changeTo(75, 10, 'maintain')).toMatchObject({ tone: 'steady', span: 'near' });
});

test.each([
  [6, null],
  [7, { logged: 7, over: 2 }],
])('%d logged days of 14 tell %j of the food', (logged, intake) => {
  const today = shiftLocalDate(BEFORE.localDate, 14);
  const days = Array.from({ length: 15 }, (_, day) => ({
    localDate: shiftLocalDate(BEFORE.localDate, day),
    // The day of the earlier weigh-in doesn't count.
    kcal: day <= logged ? (day < 3 ? 2500 : 1900) : null,
  }));
  const moment = weightMomentOf(
    {
      bootstrap: undefined,
      journey: undefined,
      progress: sampleProgress({ intake: { days, kcalTarget: 2100 } }),
      seeds: { weight: BEFORE, sites: {} },
    },
    { localDate: today, valueKg: 72 },
  );
  expect(moment?.intake).toEqual(intake);
});

test('the workouts since then stand beside those that were planned', () => {
  const now = new Date().toISOString().slice(0, 10);
  const since = shiftLocalDate(now, -24);
  const days = [-24, -20, -3].map((day) => ({
    localDate: shiftLocalDate(now, day),
    sessions: 1,
    volumeKg: 900,
  }));
  const facts = { bootstrap: undefined, journey: sampleJourney({ days }), progress: sampleProgress() };
  const weight = { localDate: since, deviceDate: since, value: 70 };
  const weighIn = { localDate: now, valueKg: 72 };
  expect(weightMomentOf({ ...facts, seeds: { weight, sites: {} } }, weighIn)?.training).toEqual({
    done: 2,
    planned: 10,
  });
});

test.each<[Partial<WeightChange>, RegExp]>([
  [{ tone: 'progress', fromKg: 69.2, toKg: 68.4 }, /השינוי הזה מתאים ליעד/],
  [{ span: 'close', training: { done: 4, planned: 10 } }, /המים בגוף/],
  [{}, /עבר זמן/],
  [{ training: { done: 4, planned: 10 } }, /^4 אימונים מתוך 10/],
  [{ training: { done: 0, planned: null } }, /לא רשמת אימונים/],
  [{ training: { done: 10, planned: 10 }, intake: { logged: 18, over: 0 } }, /לפי התוכנית/],
  [{ training: { done: 4, planned: 10 }, intake: { logged: 18, over: 6 } }, /4 אימונים מתוך 10\. ב־6 ימים/],
])('to %j the coach says %s', (facts, words) => {
  const change: WeightChange = {
    direction: 'up',
    fromKg: 70,
    toKg: 71,
    kg: 1,
    gapDays: 24,
    span: 'far',
    tone: 'counter',
    ...facts,
  };
  expect(weightMomentLine(change, 'Feminine').notes[0]).toMatch(words);
});
