import type { Router } from '@orpc/server';
import type { contract } from '@/contracts/api';
import { account, appStatus, bootstrap, dev, firstExperience } from './areas/account';
import { activity } from './areas/activity';
import { auth } from './areas/auth';
import { chat } from './areas/chat/chat';
import { dailyMotivation } from './areas/dailyMotivation';
import { exercisePalette, exerciseSuggestions } from './areas/exercises/exercises';
import { gym } from './areas/gym';
import { health } from './areas/health/health';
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
import { today } from './areas/today';
import { watch, widgets } from './areas/tokens';
import { training } from './areas/training/training';
import { water } from './areas/water/water';
import { workoutWarmup } from './areas/workoutSession/warmup';
import { workoutSession } from './areas/workoutSession/workoutSession';
import type { Context } from './procedures';

/** What this service carries out: every procedure of the trainee's contract. */
export const router = {
  trainee: {
    account,
    activity,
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
    health,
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
    watch,
    water,
    widgets,
    workoutSession,
    workoutWarmup,
  },
} satisfies Router<Pick<typeof contract, 'trainee'>, Context>;
