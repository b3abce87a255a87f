/*
 * Builds the cards that Today shows for a workout, for what follows a rest day and for walking,
 * all drawn by DayCard. Each card turns its data into an eyebrow, a title, a detail, a picture and
 * one spoken sentence, then gives DayCard a press handler that pushes a route. The workout card
 * takes its picture from artOf and its destination from pageOf, and can't be pressed when pageOf
 * returns null. The rest and walking cards decide for themselves whether there is anything to
 * show, and render nothing otherwise.
 */
import { type Href, useRouter } from 'expo-router';
import type { TraineeSex } from '@/contracts/account/profile';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import { buildTodayRestDayView, isSkippedToday } from '@/domain/program/week/restDay';
import { recapHref, sessionHref, workoutHref } from '@/domain/program/workoutLinks';
import { buildWorkoutPlan, dominantMuscleFamily } from '@/domain/program/workoutPlan';
import type { TodayWorkoutRow } from '@/domain/today/todayWorkouts';
import type { HealthDay } from '@/domain/walks/useHealthDay';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useScheme } from '@/ui/kit/theme/useColors';
import { pickWorkoutArt } from '@/ui/scene/workoutArt';
import { DayCard } from './dayCard';

/** The same picture as on the workout's own page. */
function artOf(
  { sessionIndex, title, health, id }: TodayWorkoutRow,
  program: WorkoutProgram | null,
  sex: TraineeSex | null | undefined,
) {
  // A row without a session index reads sessions[-1], which is undefined, so it takes the same
  // fallback as a missing program.
  const session = program?.sessions[sessionIndex ?? -1];
  // The fallback has no plan to take a muscle family from, so it passes null and lets the row's id
  // (health) or title stand in for the session title.
  return session
    ? pickWorkoutArt(dominantMuscleFamily(buildWorkoutPlan(session)), session.title, sex)
    : pickWorkoutArt(null, health ? id : title, sex);
}

function pageOf({ state, sessionIndex, id, health }: TodayWorkoutRow): Href | null {
  // Health is tested before state, so a health row never reaches the program links. Without an
  // openId the result is null.
  if (health) return health.openId && { pathname: '/activity/[id]', params: { id: health.openId } };
  if (state === 'planned') return workoutHref(sessionIndex);
  // A state other than planned or in_progress ends here, at the recap, which is found by the row's
  // id and not by its session index.
  return state === 'in_progress' ? sessionHref(sessionIndex) : recapHref(id);
}

interface TodayWorkoutCardProps {
  workout: TodayWorkoutRow;
  program: WorkoutProgram | null;
}

export function TodayWorkoutCard({ workout, program }: TodayWorkoutCardProps) {
  const router = useRouter();
  const { title, detail, health } = workout;
  // Undefined until the bootstrap data is there; the picture is then chosen without it and may
  // change on a later render.
  const sex = useBootstrap().data?.sex;
  const page = pageOf(workout);
  const eyebrow = t('today:landscape.workoutToday');
  return (
    <DayCard
      testID={health ? 'today-health-extra' : `today-workout-${workout.state}`}
      eyebrow={eyebrow}
      title={title}
      detail={detail}
      art={artOf(workout, program, sex)}
      spoken={`${eyebrow}, ${title}, ${detail}`}
      onPress={page ? () => router.push(page) : undefined}
    />
  );
}

/** On a day of rest: what comes after it. */
export function RestDayCard({ training }: { training: Training | undefined }) {
  const router = useRouter();
  const isDark = useScheme() === 'dark';
  const next = buildTodayRestDayView(training)?.nextWorkout;
  // Has to stay below the hooks, since React needs them called in the same order on each render.
  if (!training || !next) return null;
  const eyebrow = t(isSkippedToday(training) ? 'today:restDay.nextAfterSkip' : 'today:restDay.next');
  return (
    <DayCard
      testID="today-rest-day"
      eyebrow={eyebrow}
      title={next.title}
      detail={next.detail}
      art={{ image: isDark ? 'rest-day-hero-dark.webp' : 'rest-day-hero.webp', label: '' }}
      spoken={`${eyebrow} ${next.title}, ${next.detail}`}
      onPress={() => router.push('/training')}
    />
  );
}

/** How much the trainee has walked today. */
export function TodayWalkedCard({ walk, walkMinutes }: Pick<HealthDay, 'walk' | 'walkMinutes'>) {
  const router = useRouter();
  const isDark = useScheme() === 'dark';
  if (walkMinutes <= 0) return null;
  const eyebrow = t('today:landscape.walkedToday');
  // The words get the formatted minutes, while count stays a plain number for choosing singular or
  // plural.
  const detail = t('today:landscape.walkedDetail', {
    minutes: formatNumber(walkMinutes),
    count: walkMinutes,
  });
  // Minutes can be above zero without a single walk to open; the press then leads to the activity
  // history.
  return (
    <DayCard
      testID="today-walked-card"
      eyebrow={eyebrow}
      title={t('app:walk.title')}
      detail={detail}
      art={{
        image: isDark ? 'walk-scene/dark-thumb.webp' : 'walk-scene/light-thumb.webp',
        label: t('today:landscape.walkedArtAlt'),
      }}
      spoken={`${eyebrow}, ${detail}`}
      onPress={() =>
        router.push(walk ? { pathname: '/activity/[id]', params: { id: walk.id } } : '/activity-history')
      }
    />
  );
}
