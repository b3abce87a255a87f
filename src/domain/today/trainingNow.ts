import type { Training, TrainingToday } from '@/contracts/training/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { sessionTitle } from '@/domain/program/planSession';
import type { RunningWorkout } from '@/domain/workout/cache/liveWorkout';
import { deviceToday } from '@/session/days/dates';

const NOT_BEGUN: readonly TrainingToday['state'][] = ['planned', 'rest', 'unplanned'];

/**
 * The day's training with the workout that has just begun, which the phone knows of before the service tells. It goes by
 * the name that the programme's own pages give it.
 */
export function trainingNow(
  training: Training | undefined,
  live: RunningWorkout | null | undefined,
  timeZone: string,
): Training | undefined {
  const told = training?.todayTraining;
  if (!training || !told) return training;
  const sessions = training.program?.sessions ?? [];
  const hasBegun =
    NOT_BEGUN.includes(told.state) &&
    live &&
    deviceToday(timeZone, new Date(live.startedAt)) === training.localDate;
  const today: TrainingToday = hasBegun
    ? {
        state: 'in_progress',
        sessionIndex: liveSessionIndex(sessions, live),
        sessionId: live.id,
        title: live.planSessionTitle,
      }
    : told;
  const session = sessions[today.sessionIndex ?? -1];
  return { ...training, todayTraining: session ? { ...today, title: sessionTitle(session) } : today };
}
