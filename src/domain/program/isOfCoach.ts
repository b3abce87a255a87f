import type { WorkoutProgram } from '@/contracts/training/records';

/** Whether the service made it; the others were brought along, built or edited by the trainee. */
export const isOfCoach = ({ source }: Pick<WorkoutProgram, 'source'>): boolean =>
  source === 'onboarding' || source === 'coach';
