/*
 * Turns a workout of the health store into a finished row of today's list. The row's detail text
 * comes from the same record, and its wording depends on whether this app recorded the workout and
 * whether its energy is known.
 */
import { activityModeFromHealth } from '@/domain/walks/activityModeFromHealth';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import { t } from '@/session/i18n/t';
import type { TodayWorkoutRow } from '../todayWorkouts';

/** How long a workout of the health store took, and what it burned. */
export function unplannedSessionDetail({
  minutes,
  energyKcal,
  recordedByUmo,
}: Pick<HealthWorkoutRow, 'minutes' | 'energyKcal' | 'recordedByUmo'>): string {
  const time = t('app:workout.minutesValue', { amount: minutes, count: minutes });
  // Only null counts as unknown energy; a workout that burned 0 kcal still gets the text with
  // energy.
  if (energyKcal === null) {
    return recordedByUmo ? time : t('today:restDay.unplannedSessionDetail', { minutes, count: minutes });
  }
  const energy = t('common:values.kcalSpoken', { amount: energyKcal, count: energyKcal });
  // Here `minutes` is the finished time text, while the text without energy above takes the bare
  // number.
  return t(
    recordedByUmo ? 'today:restDay.ownSessionDetailEnergy' : 'today:restDay.unplannedSessionDetailEnergy',
    { minutes: time, energy },
  );
}

export const healthExtraRow = (row: HealthWorkoutRow): TodayWorkoutRow => ({
  id: `health-${row.id}`,
  title: t('today:workouts.extra'),
  detail: unplannedSessionDetail(row),
  state: 'completed',
  sessionIndex: null,
  extra: true,
  health: {
    openId: activityModeFromHealth(row.activityType) ? row.id : null,
    recordedByUmo: row.recordedByUmo === true,
  },
});
