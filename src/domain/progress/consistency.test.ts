import { shiftLocalDate } from '@/session/days/dates';
import { buildConsistencyWeeks, buildMonthLabels } from './consistency';

/** A Tuesday. */
const TODAY = '2026-03-03';
const trained = (daysAgo: number, volumeKg: number) => ({
  localDate: shiftLocalDate(TODAY, -daysAgo),
  sessions: 1,
  volumeKg,
});
const shadesOf = (weeks: ReturnType<typeof buildConsistencyWeeks>) =>
  weeks.flatMap(({ cells }) => cells.flatMap(({ shade }) => shade || []));

test('days are as dark as their training was heavy among the others', () => {
  const days = [trained(9, 0), trained(8, 1000), trained(7, 2000), trained(2, 3000)];
  expect(shadesOf(buildConsistencyWeeks(days, '2026-01-01'))).toEqual([1, 1, 2, 3]);
  expect(shadesOf(buildConsistencyWeeks([trained(0, 5)], '2026-01-01'))).toEqual([3]);
});

test('the weeks begin with the trainee, and reach back 22 at most', () => {
  const today = [{ localDate: TODAY, sessions: 0, volumeKg: 0 }];
  const [first, ...rest] = buildConsistencyWeeks(today, '2026-03-02');
  expect(first?.cells.map(({ outsideMembership }) => outsideMembership).slice(0, 3)).toEqual([
    true,
    false,
    false,
  ]);
  expect(rest).toEqual([]);
  const all = buildConsistencyWeeks(today, '2024-01-01');
  expect([all.length, all.at(-1)?.startDate]).toEqual([22, '2026-03-01']);
  expect(buildMonthLabels(all).slice(-3)).toEqual([
    { label: 'ינואר', weekSpan: 4 },
    { label: 'פבר׳', weekSpan: 4 },
    { label: 'מרץ', weekSpan: 1 },
  ]);
  expect(buildConsistencyWeeks([], '2026-03-02')).toEqual([]);
});
