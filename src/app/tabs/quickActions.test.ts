import { t } from '@/session/i18n/t';
import { quickCards, quickTiles } from './quickActions';

const MEALS = ['meal', 'my-meals', 'discover'];

test.each([
  ['on an ordinary day', { resting: false, working: false }, [...MEALS, 'workout']],
  ['on a day of rest', { resting: true, working: false }, MEALS],
  ['while one runs', { resting: false, working: true }, MEALS],
])('a workout is offered when there is one to begin: %s', (_, day, ids) => {
  expect(quickTiles(day).map(({ id }) => id)).toEqual(ids);
});

test('each tab has its own actions', () => {
  const related = (path: string) =>
    quickTiles({ resting: false, working: false })
      .filter(({ tabs }) => tabs.includes(path))
      .map(({ id }) => id);
  expect(related('/nutrition')).toEqual(MEALS);
  expect(related('/training')).toEqual(['workout']);
  expect(related('/today')).toEqual([]);
});

test('a run under way is offered as a way back to it', () => {
  const clock = { startedAt: '2026-03-01T16:00:00.000Z', stoppedAt: null };
  const [idle] = quickCards(null, 'run');
  const [running] = quickCards(clock, 'run');
  expect(idle?.clock).toBeUndefined();
  expect(running).toMatchObject({ clock, href: '/walk', title: t('app:activity.live.run.back') });
  expect(running?.subtitle).toBeUndefined();
});
