/*
 * Checks which tiles are left under each condition, which tab each tile belongs to, and how the
 * walk card changes once a clock is passed in.
 */
import { t } from '@/session/i18n/t';
import { quickCards, quickTiles } from './quickActions';

/**
 * The order matters as well: `toEqual` compares the ids one by one, so these lists follow the
 * order of the tiles.
 */
const MEALS = ['meal', 'my-meals', 'discover'];
/**
 * Each case overrides at most one flag, so a missing tile points to its cause.
 */
const ORDINARY = { resting: false, working: false, held: false };

test.each([
  ['on an ordinary day', {}, [...MEALS, 'workout']],
  ['on a day of rest', { resting: true }, MEALS],
  ['while one runs', { working: true }, MEALS],
  ['during a safety hold', { held: true }, ['my-meals', 'discover', 'workout']],
])('what can be done now is offered: %s', (_, day, ids) => {
  expect(quickTiles({ ...ORDINARY, ...day }).map(({ id }) => id)).toEqual(ids);
});

test('each tab has its own actions', () => {
  const related = (path: string) =>
    quickTiles(ORDINARY)
      .filter(({ tabs }) => tabs.includes(path))
      .map(({ id }) => id);
  expect(related('/nutrition')).toEqual(MEALS);
  expect(related('/training')).toEqual(['workout']);
  expect(related('/today')).toEqual([]);
});

test('a run under way is offered as a way back to it', () => {
  const clock = { startedAt: '2026-03-01T16:00:00.000Z', stoppedAt: null };
  // Taking the first element also pins the walk card to the front.
  const [idle] = quickCards(null, 'run');
  const [running] = quickCards(clock, 'run');
  expect(idle?.clock).toBeUndefined();
  expect(running).toMatchObject({ clock, href: '/walk', title: t('app:activity.live.run.back') });
  expect(running?.subtitle).toBeUndefined();
});
