/*
 * Tests the two steps behind the day's main figure: pickTodayFocus chooses a key from shares of
 * the goals and the hour, and buildTodayFocusHero puts that key's figure into words. The moments
 * are fixed in UTC and picked with the zone UTC, so the device's own zone has no say.
 */
import { buildTodayFocusHero, type FigureState, type TodayFocusHeroInput } from './focusHero';
import { pickTodayFocus, type TodayFocusPickInput } from './pickFocus';

const at = (hour: number) => new Date(Date.UTC(2026, 2, 3, hour, 30));
const done = { water: 1, nutrition: 1, steps: 1 };

// The share due is (hour - 7) / 14, held between 0 and 1. At 14 it is 0.5: food lags by 0.4, and
// water by 0.1, which is under the threshold of 0.15. At 13 it is about 0.43, both lag by 0.23,
// and the stable sort keeps water first. At 9 it is about 0.14, so even a share of 0 isn't late
// yet and the fallback decides.
test.each<[string, number, Partial<TodayFocusPickInput>, string]>([
  ['a workout that waits', 9, { workouts: [{ state: 'planned' }], ...done }, 'training'],
  ['the widest gap', 14, { water: 0.4, nutrition: 0.1 }, 'nutrition'],
  ['of two that lag alike, water', 13, { water: 0.2, nutrition: 0.2 }, 'water'],
  ['in the morning, water', 9, { water: 0, nutrition: 0, steps: 0 }, 'water'],
  ['without a target for water, food', 9, { nutrition: 0 }, 'nutrition'],
  ['a day on which all is done', 22, done, 'done'],
  ['more than enough', 9, { water: 1.2 }, 'done'],
  ['no end before the training is known', 22, { ...done, workouts: null }, 'water'],
  ['nothing known at all', 22, {}, 'nutrition'],
])('what matters: %s', (_, hour, input, focus) => {
  // An empty list means that the training is known and nothing waits. Null would rule out 'done',
  // as one of the rows shows.
  const nothing = { workouts: [], water: null, nutrition: null, steps: null, timeZone: 'UTC' };
  expect(pickTodayFocus({ ...nothing, ...input }, at(hour))).toBe(focus);
});

const heroOf = (
  key: Parameters<typeof buildTodayFocusHero>[0],
  input: Partial<TodayFocusHeroInput>,
  state?: FigureState,
) =>
  buildTodayFocusHero(
    key,
    { water: null, calories: null, steps: null, met: [], workout: null, ...input },
    state,
  );

// A cup is 250 ml here, so 1900 ml are 7.6 cups. With 2000 of 2100 ml the reading is already 8/8,
// yet 100 ml are missing and one cup is still said to be left. Steps are short on screen and exact
// when spoken: 2.5K against 2,488.
test.each([
  [
    heroOf('water', { water: { totalMl: 1900, targetMl: 2000 } }),
    { value: '7.6/8', unit: 'כוסות', line: 'נשארה כוס אחת', ratio: 0.95 },
  ],
  [heroOf('water', { water: { totalMl: 2000, targetMl: 2100 } }), { value: '8/8', line: 'נשארה כוס אחת' }],
  [heroOf('water', { water: { totalMl: 2500, targetMl: 2000 } }), { line: 'הגעת ליעד', ratio: 1 }],
  [
    heroOf('water', { water: { totalMl: 250, targetMl: null } }),
    { value: '1', unit: 'כוס', line: undefined, ratio: null },
  ],
  [heroOf('water', {}, 'pending'), { value: null, ratio: null, spoken: 'מים, טוענים את הנתונים שלך' }],
  [
    heroOf('nutrition', { calories: { value: 1234, target: 2000, isPartial: false } }),
    { value: '1.2K/2.0K', line: 'נשארו 766 קלוריות' },
  ],
  [
    heroOf('nutrition', { calories: { value: 1234, target: 2000, isPartial: true } }),
    { value: '1.2K/2.0K', line: expect.stringMatching(/חסר נתון/) },
  ],
  [heroOf('nutrition', {}), { value: 'לא ידוע', spoken: 'תזונה, לא ידוע', action: { kind: 'meal' } }],
  [
    heroOf('nutrition', {}, 'failed'),
    { value: null, spoken: 'תזונה, הטעינה לא הצליחה', action: { kind: 'retry', label: 'לנסות שוב' } },
  ],
  [
    heroOf('steps', { steps: { count: 7512, goal: 10_000 } }),
    {
      value: '7.5K',
      unit: 'מתוך 10.0K',
      line: 'נשארו 2.5K צעדים',
      ratio: 0.7512,
      spoken: 'צעדים, 7,512 מתוך 10,000 צעדים, נשארו 2,488 צעדים',
    },
  ],
  [
    heroOf('training', { workout: { title: 'רגליים', detail: 'האימון באמצע', running: true } }),
    { value: 'רגליים', line: 'האימון באמצע', action: { kind: 'resume', label: 'להמשיך' } },
  ],
  [heroOf('training', {}), { value: null, ratio: null }],
  [heroOf('done', { met: ['water', 'training'] }), { line: 'הגעת ליעד: מים ואימון', ratio: 1 }],
])('the figure of the day %#', (hero, expected) => {
  // Compares only the fields that a row lists, so a row can leave out what it isn't about.
  expect(hero).toMatchObject(expected);
});
