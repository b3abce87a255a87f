/*
 * Checks how threadRows dates, spaces and tails the messages of a conversation, and what
 * chatDayLabel calls a day, all seen from one fixed today.
 */
import { sampleMessage } from '@/testing/sampleChat';
import { chatDayLabel, threadRows } from './threadRows';

/**
 * An empty day stays an empty createdAt, and the case of two days expects such a message to fall
 * on TODAY.
 */
const said = (direction: 'in' | 'out', day: string) =>
  sampleMessage({ direction, createdAt: day && `${day}T10:00:00.000Z` });
const TODAY = '2026-03-04';

test.each([
  ['of one day has no dates', ['2026-03-01', '2026-03-01'], null, [null, null], false],
  ['that goes on today is dated', ['2026-03-03', '2026-03-03'], 'out', ['2026-03-03', null], true],
  ['of two days is dated', ['2026-03-03', ''], null, ['2026-03-03', TODAY], false],
] as const)('a conversation %s', (_, days, next, expected, opensToday) => {
  const laidOut = threadRows(
    days.map((day) => said('out', day)),
    TODAY,
    next,
  );
  expect(laidOut.rows.map(({ day }) => day)).toEqual(expected);
  expect(laidOut.opensToday).toBe(opensToday);
});

test('the last of a few lines by one speaker has the tail, and stands apart from the other’s', () => {
  const lines = [said('out', TODAY), said('out', TODAY), said('in', TODAY)];
  const look = (next: 'in' | null) => threadRows(lines, TODAY, next).rows.map(({ tail, gap }) => [tail, gap]);
  expect(look(null)).toEqual([
    [false, 0],
    [true, 2],
    [true, 8],
  ]);
  // An answer by the same speaker is to follow, so the last line gives up its tail but keeps its
  // gap.
  expect(look('in').at(-1)).toEqual([false, 8]);
});

test.each([
  [TODAY, 'היום'],
  ['2026-03-03', 'אתמול'],
  ['2026-02-26', 'יום חמישי'],
  ['2026-02-25', '25 בפברואר'],
  ['2026-03-05', '5 במרץ'],
  ['2025-12-31', '31 בדצמבר 2025'],
])('%s is called "%s"', (day, label) => {
  // A weekday's name reaches six days back, to 26 February, and the seventh gets a date. So does a
  // day ahead, and another year is added to the date.
  expect(chatDayLabel(day, TODAY)).toBe(label);
});
