/*
 * Reads counts and goal from a trainee's health records without changing them.
 */
import { stepsTargetForActivity } from '@/contracts/health/steps';
import type { Trainee } from '../../trainee';

export const stepsOf = ({ health }: Trainee, localDate: string) => health.steps[localDate] ?? null;

export const stepsGoalOf = ({ health, answers }: Trainee): number | null =>
  health.stepsGoal ?? stepsTargetForActivity(answers.b03?.activityLevel);

/**
 * One day counted by the phone is enough; counts that the trainee told don't matter here.
 */
export const countsFromPhone = ({ health }: Trainee): boolean =>
  Object.values(health.steps).some(({ source }) => source === 'device');
