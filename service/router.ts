import { account, appStatus, bootstrap, dev, firstExperience } from './areas/account';
import { auth } from './areas/auth';
import { chat } from './areas/chat';
import { exercisePalette } from './areas/exercises';
import { handoff } from './areas/handoff';
import { consent, kyc } from './areas/intake';
import { nutrition } from './areas/nutrition';
import { profile } from './areas/profile';
import { journey, progress } from './areas/progress';
import { coachingNotifications, notifications, reminders, settings } from './areas/settings';
import { dailyMotivation, today, water } from './areas/today';
import { training } from './areas/training';
import { workoutSession } from './areas/workoutSession';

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
    firstExperience,
    handoff,
    journey,
    kyc,
    notifications,
    nutrition,
    profile,
    progress,
    reminders,
    settings,
    today,
    training,
    water,
    workoutSession,
  },
};
