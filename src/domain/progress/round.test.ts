import {
  adjustRoundSite,
  commitRoundSite,
  goToRoundSite,
  roundSiteStatus,
  roundWrites,
  skipRoundSite,
  startMeasurementRound,
} from './round';

test('a round sends what was measured, and not what was skipped', () => {
  let round = adjustRoundSite(startMeasurementRound(), 'waist', 0.5, 80.25);
  round = commitRoundSite(round, 'waist', 80.25);
  round = skipRoundSite(round, 'hip');
  round = adjustRoundSite(round, 'chest', 300, 95);
  round = goToRoundSite(round, 5);
  expect(roundWrites(round)).toEqual([
    { site: 'waist', valueCm: 80.8 },
    { site: 'chest', valueCm: 250 },
  ]);
  expect((['waist', 'hip', 'arm', 'neck'] as const).map((site) => roundSiteStatus(round, site))).toEqual([
    'done',
    'skipped',
    'pending',
    'current',
  ]);

  round = commitRoundSite(goToRoundSite(round, 1), 'hip', 95);
  expect(roundSiteStatus(round, 'hip')).toBe('done');
  round = skipRoundSite(goToRoundSite(round, 0), 'waist');
  expect(roundWrites(round).map(({ site }) => site)).toEqual(['hip', 'chest']);
});

test.each([-1, 6, 1.5])('there is no site number %d', (index) => {
  const round = startMeasurementRound();
  expect(goToRoundSite(round, index)).toBe(round);
});
