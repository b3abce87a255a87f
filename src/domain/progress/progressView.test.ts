import { shiftLocalDate } from '@/session/days/dates';
import { sampleProgress } from '@/testing/sampleJourney';
import { buildMeasurementsCard, buildWeightCard } from './bodyCards';
import { buildGlanceTiles, glanceTileSpoken, isEarlyJourney } from './glanceTiles';
import { buildRecordHero, buildRecordsCard } from './records';
import { buildStepsHero, type StepsRange, stepsReadout } from './stepsHero';
import { buildTonnageCard, comparisonsFor } from './tonnage';

/** A Tuesday. */
const TODAY = '2026-03-03';
const plain = (text: string | null | undefined) => text?.replaceAll('\u200e', '');

/** 30 days up to today: 7,000 steps on each, but for those told. */
const stepsOf = (told: Record<number, number | null>, targetPerDay: number | null = 8000) => ({
  connected: true,
  targetPerDay,
  days: Array.from({ length: 30 }, (_, place) => {
    const daysAgo = 29 - place;
    return {
      localDate: shiftLocalDate(TODAY, -daysAgo),
      steps: daysAgo in told ? (told[daysAgo] ?? null) : 7000,
    };
  }),
});

describe('steps', () => {
  test.each<[StepsRange, string, string]>([
    ['day', '9,000', 'יעד: 8,000'],
    ['week', '16,000', '7,000 ביום, לפי יום אחד'],
    ['month', '191,000', '7,000 ביום, לפי 3 שבועות'],
  ])('the %s reads %s', (range, value, chipLabel) => {
    // Yesterday the phone lay at home.
    expect(buildStepsHero(stepsOf({ 0: 9000, 1: null }), range, TODAY)).toMatchObject({ value, chipLabel });
  });

  test('a day that nobody counted is no day of 0 steps', () => {
    const before = Object.fromEntries(Array.from({ length: 20 }, (_, place) => [10 + place, null]));
    expect(buildStepsHero(stepsOf(before), 'month', TODAY)?.chipLabel).toBe('7,000 ביום, לפי שבוע אחד');
  });

  test('the bars of a week run from Sunday, and days to come are empty', () => {
    const view = buildStepsHero(stepsOf({ 0: 9000, 1: null }), 'day', TODAY);
    expect(view?.periods.map(({ label, value, met }) => [label, value, met]).slice(0, 4)).toEqual([
      ['1', 7000, false],
      ['2', null, false],
      ['3', 9000, true],
      ['4', null, false],
    ]);
    if (!view) return;
    expect(stepsReadout(view, 0)).toMatchObject({ value: '7,000', unit: 'צעדים ב־1 במרץ' });
    expect(stepsReadout(view, 1).amount).toBeNull();
    expect(stepsReadout(view, 2)).toBe(view);
  });

  test('a count that is days old tells its day', () => {
    expect(buildStepsHero(stepsOf({ 0: 9000 }), 'day', '2026-03-06')?.unit).toBe('צעדים ב־3 במרץ');
  });

  test('without a single count there is nothing to read', () => {
    const days = stepsOf({}).days.map(({ localDate }) => ({ localDate, steps: null }));
    expect(buildStepsHero({ days, targetPerDay: 8000, connected: false }, 'day', TODAY)).toBeNull();
  });
});

const record = (exerciseId: string, daysAgo: number, run = 2) => ({
  exerciseId,
  name: exerciseId,
  nameEn: exerciseId,
  localDate: shiftLocalDate(TODAY, -daysAgo),
  loadKg: 82.5,
  reps: 5,
  previousLoadKg: 80,
  run: Array.from({ length: run }, () => ({ localDate: TODAY, loadKg: 80, reps: 5 })),
});

test.each([
  ['a week ago', record('squat', 7), true],
  ['eight days ago', record('squat', 8), false],
  ['without a way to it', record('squat', 1, 1), false],
])('a record %s is news or not', (_, latest, isNews) => {
  expect(buildRecordHero([latest], TODAY) !== null).toBe(isNews);
});

test('the hero leaves the card, and not the list of all records', () => {
  const card = buildRecordsCard([record('squat', 1), record('press', 31)], TODAY, true);
  expect([card.rows, card.all].map((rows) => rows.map(({ id }) => id))).toEqual([
    ['press'],
    ['squat', 'press'],
  ]);
  expect(card.monthLabel).toBe('אחד בחודש האחרון');
  expect(plain(card.all[0]?.deltaLabel)).toBe('+2.5');
});

test.each([
  [40, 0, 'התחנה הבאה: 10 טון', 'עוד 10 טון', [10, 25, 50, 75]],
  [10_000, 10, 'התחנה הבאה: 25 טון', 'עוד 15 טון', [10, 25, 50, 75]],
  [24_960, 25, 'התחנה הבאה: 50 טון', 'עוד 25 טון', [25, 50, 75, 100]],
  [100_000, 100, 'התחנה הבאה: 150 טון', 'עוד 50 טון', [75, 100, 150, 250]],
  [300_000, 300, 'כל התחנות מאחוריך', null, [75, 100, 150, 250]],
])('%d kg are %d tonnes on the way to the next milestone', (kg, total, nextLabel, remainingLabel, medals) => {
  const view = buildTonnageCard(kg);
  expect(view).toMatchObject({ total, nextLabel, remainingLabel });
  expect(view?.milestones.map(({ tons }) => tons)).toEqual(medals);
});

test('only what can be counted is compared', () => {
  expect(buildTonnageCard(0)).toBeNull();
  expect(comparisonsFor(0.8)).toEqual([]);
  expect(comparisonsFor(3).map(({ id, count }) => id + count)).toEqual(['cars2', 'pianos6']);
  expect(comparisonsFor(11.7).at(-1)?.count).toBe('26');
});

const point = (value: number, daysAgo: number, name?: string) => ({
  value,
  localDate: shiftLocalDate(TODAY, -daysAgo),
  unit: 'kg',
  name,
});

test('the body is told by its latest values and their change', () => {
  const cardOf = (...weight: ReturnType<typeof point>[]) => buildWeightCard({ weight, rangeDays: 30 }, TODAY);
  const weight = cardOf(point(80.4, 20), point(80.39999999999998, 0));
  expect([weight?.value, plain(weight?.deltaLabel)]).toEqual(['80.4', '0']);
  expect(cardOf(point(82.36, 0))).toMatchObject({ deltaLabel: null, trend: [] });
  expect(cardOf(point(84, 90), point(82, 0))).toMatchObject({
    dates: { from: '3\u00a0בדצמ׳\u00a02025', to: '3\u00a0במרץ' },
    detail: 'שקילה אחרונה: 3 במרץ',
  });

  const measured = [
    point(84, 20, 'waist'),
    point(58, 9, 'thigh'),
    point(37, 1, 'neck'),
    point(83, 1, 'waist'),
  ];
  expect(
    buildMeasurementsCard({ measurements: measured }, TODAY)?.tiles.map(({ id, deltaLabel }) => [
      id,
      plain(deltaLabel),
    ]),
  ).toEqual([
    ['waist', '-1'],
    ['neck', undefined],
  ]);
});

test('the tiles tell the page in a breath', () => {
  const progress = sampleProgress({
    steps: stepsOf({ 0: 9500 }),
    weight: [point(80.04, 9), point(80, 2)],
    personalRecords: [],
  });
  const facts = {
    today: TODAY,
    toldKg: 72,
    freshRecord: false,
    healthPossible: true,
    stepsAccessAttempted: false,
  };
  expect(buildGlanceTiles({ ...facts, progress }).map(glanceTileSpoken)).toEqual([
    'צעדים היום, 9,500, הגעת ליעד',
    'משקל, 80 ק״ג, בלי שינוי, 1 במרץ',
    'שיא אחרון, עוד אין, יגיע בקרוב',
  ]);
  const [late] = buildGlanceTiles({ ...facts, progress, today: shiftLocalDate(TODAY, 3) });
  expect(late && glanceTileSpoken(late)).toBe('צעדים, 9,500, 3 במרץ');
  const uncounted = { ...progress, steps: { ...progress.steps, days: [] } };
  expect(buildGlanceTiles({ ...facts, progress: uncounted })[0]).toMatchObject({
    jump: 'steps',
    phrase: true,
  });
  expect(buildGlanceTiles({ ...facts, progress: uncounted, healthPossible: false })).toHaveLength(2);
  expect([progress, { ...progress, weight: [] }].map(isEarlyJourney)).toEqual([false, true]);
});
