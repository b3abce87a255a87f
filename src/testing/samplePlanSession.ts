import type { PlanSession } from '@/domain/program/planSession';

/** A session of a programme for tests. */
export const samplePlanSession = (title: string): PlanSession => ({
  title,
  shapeName: null,
  focus: null,
  completion: { state: 'not_started', lastCompletedAt: null, timesThisWeek: 0, attemptSessionId: null },
  exercises: [],
});
