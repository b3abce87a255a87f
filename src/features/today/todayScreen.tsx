import { useIsFocused, useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { todayMessageHref } from '@/domain/chat/todayMessage';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { buildLandscapeDay } from '@/domain/today/landscapeDay';
import { trainingTodayMessage } from '@/domain/today/message/trainingMessage';
import { useTodayMessage } from '@/domain/today/message/useTodayMessage';
import { owedWorkout } from '@/domain/today/todayWorkouts';
import { trainingNow } from '@/domain/today/trainingNow';
import { useWater } from '@/domain/today/water/useWater';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { useDeviceSteps } from '@/domain/walks/useDeviceSteps';
import { useHealthDay } from '@/domain/walks/useHealthDay';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useProgramPage } from '@/features/program/state/useProgramPage';
import { WithoutProgram } from '@/features/program/state/withoutProgram';
import { deviceTimeZone } from '@/platform/device';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import { useFontScale } from '@/ui/kit/text/textScale';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { LeftOpenWorkoutRow } from './cards/leftOpenRow';
import { DINNER_FLOW_ROUTE, TodayMealSuggestions } from './cards/mealSuggestions';
import { RestDayCard, TodayWalkedCard, TodayWorkoutCard } from './cards/todayCards';
import { TodayFocusCard } from './focus/focusCard';
import { TodayHero, useNightOutside } from './hero/todayHero';
import { TodayOfferCarousel } from './offers/offerCarousel';
import { useTodayTrainingLink } from './start/useTrainingLink';
import { STACKED_FONT_SCALE } from './water/waterEntrySheet';
import { TodayWaterSheet } from './water/waterSheet';

/** The page that opens the day. */
export function TodayScreen() {
  const router = useRouter();
  const page = useProgramPage();
  const { state, bootstrap } = page;
  const running = useActiveWorkoutSession().data?.session;
  const live = Boolean(running);
  const training = trainingNow(page.training, running);
  const timeZone = bootstrap?.timezone ?? (deviceTimeZone() || 'UTC');
  const held = bootstrap?.safetyHeld === true;
  const { movement } = useToday();
  const nutrition = useNutritionDay();
  const water = useWater();
  const steps = useDeviceSteps();
  const health = useAppleHealth();
  const { walk, walkMinutes, extras } = useHealthDay();
  const focused = useIsFocused();
  const night = useNightOutside(timeZone);
  const compact = useFontScale() > STACKED_FONT_SCALE;
  const [drinks, setDrinks] = useState(false);
  const onNight = useTraineeColor('brand-gradient-foreground');
  const onDay = useTraineeColor('artwork-foreground');

  const day = buildLandscapeDay({
    nutrition: nutrition.data,
    training,
    deviceSteps: steps,
    healthExtras: extras,
    timeZone,
  });
  // The one that waits stands at the top of the page already.
  const owed = owedWorkout(day.workouts);
  const otherWorkouts = day.workouts.filter((workout) => workout !== owed);
  const extraWorkouts = day.workouts.filter(({ extra }) => extra);
  const trainingPending = state.kind === 'loading';
  const message = useTodayMessage({
    timeZone,
    focused,
    held,
    nutrition: nutrition.data,
    trainingMessage: trainingTodayMessage(training?.todayTraining, live, {
      all: extraWorkouts.length,
      health: extraWorkouts.filter(({ health: isHealth }) => isHealth).length,
    }),
    trainingPending,
  });
  const trainingLink = useTodayTrainingLink(training, live);
  const dinnerLink = {
    label: t('app:dinnerFlow.quoteAnswer'),
    onPress: () => router.push(DINNER_FLOW_ROUTE),
  };
  const links = { training: trainingLink.link, nutrition: dinnerLink, day: null, failure: null };
  const talk = (said?: string) => router.push(said ? todayMessageHref(said) : '/chat');

  return (
    <TabScreen
      tab="today"
      brand
      ambient="today"
      bleedTop
      overDark={night}
      overLight={!night}
      refreshTint={night ? onNight : onDay}
      onRefresh={() => Promise.all([page.refresh(), nutrition.refetch(), water.refetch()])}
    >
      <TodayHero
        timeZone={timeZone}
        displayName={bootstrap?.displayName}
        night={night}
        compact={compact}
        message={message}
        link={message && links[message.about]}
        onTalk={talk}
      />
      <View className="gap-4 px-4 pb-8">
        <TodayFocusCard
          sources={{
            day,
            water,
            onOpenWater: () => setDrinks(true),
            stepsSyncing: steps.syncing,
            trainingPending,
            trainingKnown: training !== undefined && training.availability !== 'unavailable',
            nutritionPending: nutrition.isPending,
            timeZone,
            failed: state.kind === 'offline',
          }}
          health={health}
          sex={bootstrap?.sex}
          compact={compact}
        />
        {!trainingPending && (
          <>
            {!rendersProgram(state) && <WithoutProgram page={page} />}
            <LeftOpenWorkoutRow timeZone={timeZone} history={training?.trainingHistory} />
            <TodayOfferCarousel checkins={bootstrap?.checkins} training={training} calendarDate={movement} />
            {otherWorkouts.map((workout) => (
              <TodayWorkoutCard key={workout.id} workout={workout} program={training?.program ?? null} />
            ))}
            <RestDayCard training={training} />
            <TodayWalkedCard walk={walk} walkMinutes={walkMinutes} />
            <TodayMealSuggestions held={held} />
          </>
        )}
      </View>
      <TodayWaterSheet open={drinks} onClose={() => setDrinks(false)} water={water} />
      {trainingLink.sheet}
    </TabScreen>
  );
}
