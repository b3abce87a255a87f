/*
 * Checks which lines buildProgramSteps draws from a rationale, in which order, and when it gives
 * none. The labels are compared in Hebrew, so the tests also depend on the translations.
 */
import type { ProgramRationale } from '@/contracts/training/rationale';
import { buildProgramSteps } from './rationaleSteps';

/**
 * A rationale without any reasons, to which a test adds the one part it is about.
 */
const bare: ProgramRationale = { template: null, targets: [], constraints: [], sessions: [] };
const considered = (consideredCount: number | null) => [{ exercises: [{ consideredCount, shapedBy: [] }] }];

test('a programme is explained by what the service tells of it', () => {
  // The count of 0 matters: it still earns the exercises line, since only null means that nothing
  // was told.
  const steps = buildProgramSteps({
    template: { reason: 'goal_match' },
    constraints: [
      { reason: 'equipment_missing', evidence: null },
      { reason: 'protected_region', evidence: { kind: 'body_region', token: 'knee' } },
    ],
    sessions: considered(0),
    targets: [{ metric: 'weekly_sets', value: 40 }],
  });
  expect(steps.map(({ key }) => key)).toEqual(['profile', 'template', 'constraints', 'exercises', 'targets']);
  expect(steps[2]?.label).toBe('הפציעות והמגבלות שלך');
});

test('limits of equipment alone are told as such', () => {
  const steps = buildProgramSteps({
    ...bare,
    constraints: [{ reason: 'equipment_missing', evidence: null }],
  });
  // Index 1, because the profile line comes first.
  expect(steps[1]?.label).toBe('הציוד והניסיון שלך');
});

test('without reasons nothing is revealed', () => {
  expect(buildProgramSteps(null)).toEqual([]);
  expect(buildProgramSteps({ ...bare, sessions: considered(null) })).toEqual([]);
});
