import { View } from 'react-native';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { owedWorkout } from '@/domain/today/todayWorkouts';
import { useLeftOpenWorkout } from '@/domain/workout/leftOpen/useLeftOpenWorkout';
import { WithoutProgram } from '@/features/program/state/withoutProgram';
import { useToday } from '@/session/days/useToday';
import { Skeleton } from '@/ui/kit/skeleton';
import { TodayOfferCarousel } from '../offers/offerCarousel';
import { useHiddenOffers } from '../offers/useHiddenOffers';
import type { TodayPage } from '../useTodayPage';
import { LeftOpenWorkoutRow } from './leftOpenRow';
import { TodayMealSuggestions } from './mealSuggestions';
import { RestDayCard, TodayWalkedCard, TodayWorkoutCard } from './todayCards';

/**
 * What else the day holds. It comes all at once: what came later would push away what somebody is about to press. But
 * nothing waits long for an answer that hangs: without it, only what it tells is absent.
 */
export function RestOfDay({ page }: { page: TodayPage }) {
  const { program, bootstrap, training, day, timeZone, held, healthDay } = page;
  const { movement } = useToday();
  const leftOpen = useLeftOpenWorkout(timeZone);
  const { ready } = useHiddenOffers(movement);
  const isAwaited = page.trainingPending || !leftOpen.isKnown;
  if ((isAwaited && !page.late) || !ready) {
    return <Skeleton glint className="h-28 rounded-card" />;
  }
  // The workout that waits stands at the top of the page already, unless nobody is to be urged.
  const owed = owedWorkout(day.workouts);
  const onTop = held && owed?.state === 'planned' ? undefined : owed;
  return (
    <>
      {!page.trainingPending && !rendersProgram(program.state) && !held && (
        <View className="-mx-5 -mb-8">
          <WithoutProgram page={program} />
        </View>
      )}
      <LeftOpenWorkoutRow leftOpen={leftOpen} history={training?.trainingHistory} />
      <TodayOfferCarousel checkins={bootstrap?.checkins} training={training} calendarDate={movement} />
      {day.workouts
        .filter((workout) => workout !== onTop)
        .map((workout) => (
          <TodayWorkoutCard key={workout.id} workout={workout} program={training?.program ?? null} />
        ))}
      <RestDayCard training={training} />
      <TodayWalkedCard walk={healthDay.walk} walkMinutes={healthDay.walkMinutes} />
      <TodayMealSuggestions held={held} kcalLeft={page.kcalLeft} />
    </>
  );
}
