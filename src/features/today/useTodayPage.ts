/*
 * Gathers the day's program, food, steps, health data and running workout, and derives from them
 * what the Today page shows. Training first passes through useTrainingNow, and its result, not the
 * program's own copy, feeds the day, the message and the link. The message then picks which link
 * goes with it. The start sheet is handed on separately, so the page can draw it whatever the
 * message is about.
 */
import { useIsFocused, useRouter } from 'expo-router';
import { remainingOf } from '@/domain/meals/recipes/mealIdeas';
import { useBackgroundMeals } from '@/domain/meals/underWay/useBackgroundMeals';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { useHealthWorkoutsSync } from '@/domain/today/health/useHealthWorkoutsSync';
import { buildLandscapeDay } from '@/domain/today/landscapeDay';
import { trainingTodayMessage } from '@/domain/today/message/trainingMessage';
import { useTodayMessage } from '@/domain/today/message/useTodayMessage';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { useDeviceSteps } from '@/domain/walks/useDeviceSteps';
import { useHealthDay } from '@/domain/walks/useHealthDay';
import { useRunningWorkout } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useProgramPage } from '@/features/program/state/useProgramPage';
import { useHasWaited } from '@/platform/useHasWaited';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { useQuarterHour } from '@/session/days/useClock';
import { t } from '@/session/i18n/t';
import { DINNER_FLOW_ROUTE } from './cards/mealSuggestions';
import { useTodayTrainingLink } from './start/useTrainingLink';

/** The page goes on without an answer that hangs longer. */
const PATIENCE_MS = 3000;

/** All that the page tells of the day, drawn from the same facts, so that no two pieces of it disagree. */
export function useTodayPage() {
  const router = useRouter();
  const program = useProgramPage();
  const { state, bootstrap } = program;
  const running = useRunningWorkout();
  const nutrition = useNutritionDay();
  const steps = useDeviceSteps();
  const healthDay = useHealthDay();
  const focused = useIsFocused();
  // Told whether the page is in focus, since a tab can stay mounted while another one is in front.
  useBackgroundMeals(focused);
  const now = useQuarterHour();
  const late = useHasWaited(PATIENCE_MS);
  const training = useTrainingNow(program.training);

  const live = Boolean(running);
  // The phone's time zone stands in until the bootstrap data brings the trainee's own.
  const timeZone = bootstrap?.timezone ?? phoneTimeZone();
  // While the bootstrap data is missing this is false, so no hold is shown before it is known.
  const held = bootstrap?.safetyHeld === true;
  const day = buildLandscapeDay({
    nutrition: nutrition.data,
    training,
    deviceSteps: steps,
    healthExtras: healthDay.extras,
    timeZone,
    now,
  });
  // Only workouts marked extra are counted for the message. With three extras, two of them
  // carrying health, it gets all: 3 and health: 2.
  const extras = day.workouts.filter(({ extra }) => extra);
  const trainingPending = state.kind === 'loading';
  const trainingMessage = trainingTodayMessage(training?.todayTraining, live, {
    all: extras.length,
    health: extras.filter(({ health }) => health).length,
  });

  useHealthWorkoutsSync(healthDay.extras, training, timeZone);
  const message = useTodayMessage({
    timeZone,
    focused,
    held,
    nutrition: nutrition.data,
    trainingMessage,
    trainingPending,
  });
  const trainingLink = useTodayTrainingLink(training, live);
  // Keyed by what a message can be about, so a message about food never carries the training link.
  // Day and failure are listed with null because they lead nowhere.
  const links = {
    training: trainingLink.link,
    nutrition: {
      label: t('app:dinnerFlow.quoteAnswer'),
      onPress: () => router.push(DINNER_FLOW_ROUTE),
    },
    day: null,
    failure: null,
  };
  // A failed food request counts as failed only while there is no data, so figures loaded earlier
  // stay on the page when a reload goes wrong.
  return {
    program,
    bootstrap,
    training,
    trainingPending,
    late,
    nutritionPending: nutrition.isPending,
    nutritionFailed: nutrition.isError && !nutrition.data,
    refreshNutrition: nutrition.refetch,
    kcalLeft: remainingOf(nutrition.data).kcal,
    steps,
    healthDay,
    day,
    timeZone,
    held,
    message,
    link: message && links[message.about],
    startSheet: trainingLink.sheet,
  };
}

/**
 * Taken from the hook's return value, so components that receive the page follow its shape without
 * a second definition.
 */
export type TodayPage = ReturnType<typeof useTodayPage>;
