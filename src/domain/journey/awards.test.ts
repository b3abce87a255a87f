/*
 * Checks how awards are ordered, numbered, worded and struck as coins, and how records are
 * captioned, by comparing finished results for sample data. One shared list serves both ordering
 * tests, so changing its entries or their order changes what both expect.
 */
import type { JourneyAward } from '@/contracts/journey/journey';
import { sampleAward, sampleJourney } from '@/testing/sampleJourney';
import { awardOrdinal, inRailOrder } from './awardOrder';
import { awardName, awardRemainingPhrase } from './awardWords';
import { medallionAward } from './medallions';
import { podiumLegs } from './podiumLegs';

/**
 * pct decides the order, while the words come from target minus current, here the whole threshold.
 */
const toCome = (key: string, pct: number, threshold: number): JourneyAward =>
  sampleAward({ key, threshold, earnedAt: null, progress: { current: 0, target: threshold, pct } });
const TODAY = '2026-05-12';
const AWARDS = [
  sampleAward({ key: 'b', earnedAt: '2026-03-01' }),
  toCome('far', 40, 50),
  sampleAward({ key: 'a', earnedAt: '2026-03-01' }),
  toCome('near', 40, 10),
  sampleAward({ key: 'new', earnedAt: '2026-05-10' }),
];

test('the newest award comes first, and the closest one first of those to come', () => {
  // b and a share a date and keep their places from the list; near and far share 40 percent, so
  // the lower threshold goes first.
  expect(inRailOrder(AWARDS).map(({ key }) => key)).toEqual(['new', 'b', 'a', 'near', 'far']);
});

test('awards are counted in the order in which they were earned', () => {
  // Here the key settles the shared date: a is 1 and b is 2.
  expect(AWARDS.map((award) => awardOrdinal(AWARDS, award))).toEqual([2, null, 1, null, 3]);
});

test.each<[JourneyAward['unit'], number, string]>([
  ['weeks', 2, 'עוד שבועיים'],
  ['days', 2, 'עוד יומיים'],
  ['kg', 2, 'עוד 2 ק״ג'],
  ['kg', 1.4, 'עוד 1.4 ק״ג'],
  ['sessions', 1, 'עוד אימון אחד'],
  ['rounds', 3, 'עוד 3 סבבים'],
  ['sessions', -1, 'עוד 0 אימונים'],
])('of %s there remain %s', (unit, remaining, phrase) => {
  // A remainder of -1 makes current 11 of 10, which must be told as 0.
  const progress = { current: 10 - remaining, target: 10, pct: 50 };
  expect(awardRemainingPhrase(progress, unit, 'next')).toBe(phrase);
});

test('an award that is still to come is of stone, and one that only a newer app knows keeps its key', () => {
  expect(medallionAward(toCome('near', 40, 10), TODAY)).toMatchObject({
    family: 'stone',
    back: { top: 'עוד', main: '10 אימונים', sub: 'לא הוענקה' },
  });
  expect(medallionAward(sampleAward(), TODAY).back).toEqual({ top: 'הוענקה', main: '20 בפברואר', sub: '' });
  expect(awardName('workouts-500')).toBe('workouts-500');
});

test('records say when they were set', () => {
  const { records } = sampleJourney();
  const captionsOn = (today: string) =>
    podiumLegs(
      {
        ...records,
        busiestMonth: null,
        longestStreak: { weeks: 10, startDate: '2026-03-01', endDate: '2026-05-09' },
      },
      today,
    ).map(({ caption }) => caption);
  // A null busiestMonth leaves two legs; the years appear once today falls in another year.
  expect(captionsOn(TODAY)).toEqual(['מרץ עד מאי', 'סקוואט, פברואר']);
  expect(captionsOn('2027-01-01')).toEqual(['מרץ 2026 עד מאי 2026', 'סקוואט, פברואר 2026']);
});
