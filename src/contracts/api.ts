/*
 * Gathers the contracts of the separate areas into one tree, which service and app can share as
 * the description of every call between them. A contract's place in the tree is its address:
 * saving a profile is `trainee.profile.save`. The trainee's calls sit together under one key,
 * while those of the operators lie directly at the root. Inputs, outputs and errors are declared
 * in the imported contracts; here they only get their names.
 */
import { traineeAccountContract } from './account/account';
import { traineeActivityContract } from './account/activity';
import { traineeBootstrapContract } from './account/bootstrap';
import { traineeFirstExperienceContract } from './account/firstExperience';
import { traineeProfileContract } from './account/profile';
import { traineeAppStatusContract } from './auth/appStatus';
import { traineeAuthContract } from './auth/auth';
import { traineeChatContract } from './chat/chat';
import { traineeWatchContract } from './devices/watch';
import { traineeWidgetsContract } from './devices/widgets';
import { traineeExercisePaletteContract } from './exercises/exercisePalette';
import { traineeExerciseSuggestionsContract } from './exercises/exerciseSuggestions';
import { traineeGymContract } from './exercises/gym';
import { traineeHealthContract, traineeHealthWorkoutsContract } from './health/health';
import { traineeConsentContract } from './intake/consent';
import { traineeDevContract } from './intake/dev';
import { traineeHandoffContract } from './intake/handoff';
import { traineeKycContract } from './intake/kyc';
import { traineeJourneyContract } from './journey/journey';
import { traineeProgressContract } from './journey/progress';
import { traineeMealDiscoveryContract } from './nutrition/mealDiscovery';
import { traineeNutritionContract } from './nutrition/nutrition';
import { devCockpitContract } from './operator/devCockpit';
import { inspectContract } from './operator/inspect';
import { turnContract } from './operator/turn';
import { traineeCoachingNotificationsContract } from './settings/coachingNotifications';
import { traineeNotificationsContract } from './settings/notifications';
import { traineeRemindersContract, traineeSettingsContract } from './settings/reminders';
import { traineeDailyMotivationContract } from './today/dailyMotivation';
import { traineeTodayContract } from './today/today';
import { traineeWaterContract } from './today/water';
import { traineePlanEditContract } from './training/planEdit';
import { traineeProgramImportContract } from './training/programImport';
import { traineeTrainingContract } from './training/training';
import { traineeWorkoutSessionContract } from './workoutSession/workoutSession';
import { traineeWorkoutWarmupContract } from './workoutSession/workoutWarmup';

/**
 * The keys, not the names of the imported constants, are what a caller uses, so renaming one
 * breaks callers that still use the old key. Most entries are groups of calls, but `bootstrap` is
 * a call itself and has nothing beneath it. `health` merges two contracts into one group; should
 * both define the same key, the one from the workouts would win, because it is spread last.
 */
export const traineeApiContract = {
  account: traineeAccountContract,
  activity: traineeActivityContract,
  appStatus: traineeAppStatusContract,
  auth: traineeAuthContract,
  bootstrap: traineeBootstrapContract,
  chat: traineeChatContract,
  health: { ...traineeHealthContract, ...traineeHealthWorkoutsContract },
  consent: traineeConsentContract,
  dev: traineeDevContract,
  firstExperience: traineeFirstExperienceContract,
  gym: traineeGymContract,
  handoff: traineeHandoffContract,
  journey: traineeJourneyContract,
  kyc: traineeKycContract,
  mealDiscovery: traineeMealDiscoveryContract,
  profile: traineeProfileContract,
  nutrition: traineeNutritionContract,
  notifications: traineeNotificationsContract,
  coachingNotifications: traineeCoachingNotificationsContract,
  programImport: traineeProgramImportContract,
  planEdit: traineePlanEditContract,
  exercisePalette: traineeExercisePaletteContract,
  exerciseSuggestions: traineeExerciseSuggestionsContract,
  training: traineeTrainingContract,
  workoutSession: traineeWorkoutSessionContract,
  workoutWarmup: traineeWorkoutWarmupContract,
  progress: traineeProgressContract,
  today: traineeTodayContract,
  water: traineeWaterContract,
  dailyMotivation: traineeDailyMotivationContract,
  settings: traineeSettingsContract,
  reminders: traineeRemindersContract,
  widgets: traineeWidgetsContract,
  watch: traineeWatchContract,
};

/** For the people who run the service; the app calls none of it. */
export const operatorContract = {
  turn: turnContract,
  devCockpit: devCockpitContract,
  inspect: inspectContract,
};

/**
 * The operator groups are spread, so `turn` is reached as `contract.turn` and not through an
 * `operator` key. `trainee` comes last and would replace an operator group of the same name, so
 * that name has to stay free.
 */
export const contract = { ...operatorContract, trainee: traineeApiContract };
