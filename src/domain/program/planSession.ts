import type { WorkoutProgram, WorkoutSession } from '@/contracts/training/records';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';

export type PlanSession = WorkoutProgram['sessions'][number];

export const isWorking = ({ prescribed }: PlanSession['exercises'][number]): boolean =>
  !prescribed || prescribed.setKind === 'working';

export const sessionTitle = ({ shapeName, focus, title }: PlanSession): string => shapeName ?? focus ?? title;

/** "6 תרגילים · 60 דקות" */
export function sessionSize({ exercises, estimatedMinutes }: PlanSession): string {
  const amount = exercises.filter(isWorking).length;
  const size =
    amount === 1 ? t('common:exerciseCount.one') : t('common:exerciseCount.many', { amount: fmt(amount) });
  return estimatedMinutes ? `${size} · ${t('training:minutes', { amount: fmt(estimatedMinutes) })}` : size;
}

export const isDone = ({ completion }: PlanSession): boolean =>
  completion.state === 'completed' || completion.state === 'completed_partial';

/** What the trainee does next by the programme: today's session, or the first that this week still waits for. */
export function nextSession({ program, todayTraining }: WorkoutSession): PlanSession | undefined {
  const today = todayTraining?.state === 'planned' ? todayTraining.sessionIndex : null;
  return program?.sessions[today ?? program.sessions.findIndex((session) => !isDone(session))];
}
