import type { HealthWorkoutsInput } from '@/contracts/health/health';

/** What the phone's health store has told, and the trainee. */
export type HealthRecords = {
  /** By the trainee's days. */
  steps: Record<string, { steps: number; source: 'user' | 'device' }>;
  /** The trainee's own; without it, the goal follows from the answers. */
  stepsGoal: number | null;
  workouts: Record<string, HealthWorkoutsInput['workouts']>;
};

export const newHealth = (): HealthRecords => ({ steps: {}, stepsGoal: null, workouts: {} });
