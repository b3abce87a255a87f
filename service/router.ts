import { account, appStatus, bootstrap, dev, firstExperience } from './areas/account';
import { auth } from './areas/auth';
import { chat } from './areas/chat';
import { exercisePalette, exerciseSuggestions } from './areas/exercises/exercises';
import { gym } from './areas/gym';
import { handoff } from './areas/intake/handoff';
import { consent, kyc } from './areas/intake/intake';
import { journey } from './areas/journey';
import { mealDiscovery } from './areas/mealDiscovery/mealDiscovery';
import { nutrition } from './areas/nutrition/nutrition';
import { planEdit } from './areas/planEdit/planEdit';
import { profile } from './areas/profile';
import { programImport } from './areas/programImport/programImport';
import { progress } from './areas/progress';
import { coachingNotifications, notifications, reminders, settings } from './areas/settings';
import { dailyMotivation, today, water } from './areas/today';
import { training } from './areas/training/training';
import { workoutSession } from './areas/workoutSession/workoutSession';

/** The procedures that this service carries out; calls of others answer "NOT_FOUND". */
export const router = {
  trainee: {
    account,
    appStatus,
    auth,
    bootstrap,
    chat,
    coachingNotifications,
    consent,
    dailyMotivation,
    dev,
    exercisePalette,
    exerciseSuggestions,
    firstExperience,
    gym,
    handoff,
    journey,
    kyc,
    mealDiscovery,
    notifications,
    nutrition,
    planEdit,
    profile,
    programImport,
    progress,
    reminders,
    settings,
    today,
    training,
    water,
    workoutSession,
  },
};
