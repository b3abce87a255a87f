import type { Training } from '@/contracts/training/records';
import type { TodayAttempt } from '@/domain/program/week/todayAttempt';
import type { WorkoutWeekView } from '@/domain/program/week/weekView';
import type { HealthDay } from '@/domain/walks/useHealthDay';
import { formatTraineeTime } from '@/session/days/dates';
import { fmt } from '@/session/format';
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
  training: Pick<Training, 'trainingHistory'>;
  health: HealthDay;
  timeZone: string;
}

export function lobbyLog({ view, training, health, timeZone }: LogSources): LobbyLogEntry[] {
  if (!view.isCurrentWeek) return [];

  const timesOf = (startedAt: string | undefined) => ({
    time: startedAt ? formatTraineeTime(startedAt, timeZone) : null,
    at: startedAt ? Date.parse(startedAt) : Number.MAX_SAFE_INTEGER,
  });
  const attempt = (kind: 'workout' | 'extra', done: TodayAttempt): LobbyLogEntry => {
    const id = done.attemptSessionId;
    const entry = training.trainingHistory?.entries.find((one) => one.id === id);
    const count = entry?.workingSetCount;
    const countKey =
      entry?.kind === 'cardio' ? 'training:session.cardioSegmentsCount' : 'training:session.setsCount';
    return {
      id,
      kind,
      title: done.title,
      minutes: done.durationMinutes,
      detail: count === undefined ? null : t(countKey, { done: fmt(count), count }),
      recapSessionId: id,
      ...timesOf(entry?.startedAt),
    };
  };

  const { doneToday, extrasToday } = view;
  const { walk, walkMinutes } = health;
  return [
    ...(doneToday ? [attempt('workout', doneToday)] : []),
    ...extrasToday.map((extra) => attempt('extra', extra)),
    ...(walk && walkMinutes > 0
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
      : []),
  ].sort((a, b) => a.at - b.at);
}
