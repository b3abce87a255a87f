import type { WorkoutSetKind } from '@/contracts/exercises/prescription';

/** Where a slot counts the rows that the trainee added to its plan, and those that they left out, by kind. */
export const ROW_FIELDS = {
  working: { added: 'addedSets', skipped: 'skippedSets' },
  warmup: { added: 'addedWarmupSets', skipped: 'skippedWarmupSets' },
  ramp_up: { added: 'addedRampUpSets', skipped: 'skippedRampUpSets' },
} as const satisfies Record<WorkoutSetKind, { added: string; skipped: string }>;

export const isPrepKind = (kind: WorkoutSetKind): boolean => kind !== 'working';
