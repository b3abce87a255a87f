/*
 * Pins how slot constraints, training days and target values read in Hebrew: which labels are
 * merged, which are dropped, and where one and many differ.
 */
import type { ProgramSlotConstraint } from '@/contracts/training/rationale';
import {
  constraintChipLabels,
  sessionsOnDaysLine,
  slotConstraintLabel,
  targetMetricLabel,
} from './programLabels';

const protects = (token: 'knee' | 'back'): ProgramSlotConstraint => ({
  reason: 'protected_region',
  evidence: { kind: 'body_region', token },
});
/**
 * Has the same reason as the two above, but evidence that names no region.
 */
const pattern: ProgramSlotConstraint = { reason: 'protected_region', evidence: { kind: 'contraindication' } };

test('each reason is told once, with all that it protects', () => {
  // The cast gets a reason past the type that the tables have no entry for.
  const newer = { reason: 'moon_phase', evidence: null } as unknown as ProgramSlotConstraint;
  const equipment: ProgramSlotConstraint = { reason: 'equipment_missing', evidence: null };
  // Five constraints make two labels: knee and back share one, the pattern adds no region to it,
  // and the unknown reason is left out.
  expect(constraintChipLabels([protects('knee'), protects('back'), equipment, pattern, newer])).toEqual([
    'שומרים על הברך והגב',
    'לפי הציוד שיש לך',
  ]);
  // With no region to name, the general label of the reason takes over.
  expect(constraintChipLabels([pattern])).toEqual([slotConstraintLabel(pattern)]);
});

test('the days of a week are listed as they are said', () => {
  expect(sessionsOnDaysLine(3, ['sun', 'tue', 'thu'])).toBe('3 אימונים בשבוע: ראשון, שלישי וחמישי');
  expect(sessionsOnDaysLine(1, ['sun'])).toBe('אימון אחד בשבוע: ראשון');
  expect(sessionsOnDaysLine(3, [])).toBe('3 אימונים בשבוע');
});

test.each([
  [1, 'אימון בשבוע'],
  [2, 'אימונים בשבוע'],
])('behind a %i stands "%s"', (value, label) => {
  expect(targetMetricLabel('sessions_per_week', value)).toBe(label);
});
