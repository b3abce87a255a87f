/*
 * Lists what the trainee did today, workouts and a walk together, by the time each began. Workouts
 * come from the day's training and are matched by id with the history, which adds times, minutes
 * and amounts; the walk comes from the health data.
 */
import type { Training } from '@/contracts/training/records';
import { attemptAmount } from '@/domain/program/trainingAttempts';
import type { WorkoutWeekView } from '@/domain/program/week/weekView';
import { buildTodayWorkouts } from '@/domain/today/todayWorkouts';
import type { HealthDay } from '@/domain/walks/useHealthDay';
import { formatTraineeTime } from '@/session/days/dates';
import { t } from '@/session/i18n/t';

/** Something that the trainee did today. */
export interface LobbyLogEntry {
  id: string;
  kind: 'workout' | 'extra' | 'walk';
  title: string;
  time: string | null;
  minutes: number | null;
  detail: string | null;
  /** Its recap can be opened. */
  recapSessionId?: string;
  /** When it began, in milliseconds; what has no time comes last. */
  at: number;
}

interface LogSources {
  view: WorkoutWeekView;
  training: Training;
  health: HealthDay;
  timeZone: string;
}

export function lobbyLog({ view, training, health, timeZone }: LogSources): LobbyLogEntry[] {
  // The log is about today, so another week has none.
  if (!view.isCurrentWeek) return [];

  const timesOf = (startedAt: string | undefined) => ({
    time: startedAt ? formatTraineeTime(startedAt, timeZone) : null,
    at: startedAt ? Date.parse(startedAt) : Number.MAX_SAFE_INTEGER,
  });
  // Workouts that are neither completed nor partly completed stay out.
  const workouts = buildTodayWorkouts(training)
    .filter(({ state }) => state === 'completed' || state === 'completed_partial')
    .map(({ id, title, extra }): LobbyLogEntry => {
      // An attempt missing from the history is still listed, with null for its time, minutes and
      // detail.
      const entry = training.trainingHistory?.entries.find((one) => one.id === id);
      return {
        id,
        kind: extra ? 'extra' : 'workout',
        title,
        minutes: entry?.durationMinutes ?? null,
        detail: entry ? attemptAmount(entry) : null,
        recapSessionId: id,
        ...timesOf(entry?.startedAt),
      };
    });

  // A walk of 0 minutes is left out.
  const { walk, walkMinutes } = health;
  const walks =
    walk && walkMinutes > 0
      ? [
          {
            id: `walk-${walk.id}`,
            kind: 'walk' as const,
            title: t('app:walk.title'),
            minutes: walkMinutes,
            detail: null,
            ...timesOf(walk.startedAt),
          },
        ]
      : [];
  // Entries without a time tie at the same `at`, and the stable sort keeps workouts before the
  // walk.
  return [...workouts, ...walks].sort((a, b) => a.at - b.at);
}
