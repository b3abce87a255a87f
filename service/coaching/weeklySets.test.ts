/*
 * Checks that weeklySets credits sets that are done to groups by their primary and secondary
 * muscles.
 */
import { weeklySets } from './weeklySets';

test('a walk is no set for the legs, though it uses them; a row is half a set for the arms', () => {
  const request = {
    sessionsPerWeek: 3,
    sessionMinutes: 45,
    outOfReach: [],
    barKg: 20,
    level: 'beginner' as const,
    emphasis: 'balanced' as const,
    injury: { regions: [], avoid: [] },
    gentle: false,
    easedIn: false,
    split: null,
    demand: 0,
  };
  // The walk has no primary muscle, so its secondary ones give the legs nothing. The row gives the
  // back 3 and the arms 3 * 0.5 = 1.5.
  const done = [
    { primaryMuscles: [], secondaryMuscles: ['quadriceps', 'calves'], sets: 1 },
    { primaryMuscles: ['middle back'], secondaryMuscles: ['biceps'], sets: 3 },
  ];
  const { groups } = weeklySets('2026-03-01', [], done, request);
  expect(groups.filter((group) => group.done > 0).map((group) => [group.group, group.done])).toEqual([
    ['back', 3],
    ['front_arm', 1.5],
  ]);
});
