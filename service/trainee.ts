import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { FoodPreference, TraineePregnancyCap } from '@/contracts/account/profile';
import type { GymLocation, TraineeGymCapability } from '@/contracts/exercises/gym';
import type { TraineeHandoffReceipt, TraineeHandoffStatus } from '@/contracts/intake/handoff';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { MarkMealUnknownInput } from '@/contracts/settings/coachingNotifications';
import { COACHING_NOTIFICATION_DEFAULTS } from '@/contracts/settings/limits';
import type { Reminder } from '@/contracts/settings/reminders';
import type { Measurement, WeighIn } from './areas/body/records';
import { newChat } from './areas/chat/records';
import { type HealthRecords, newHealth } from './areas/health/records';
import { type DinnerRecords, newDinner } from './areas/mealDiscovery/records';
import { type LoggedMeal, type NutritionRecords, newNutrition } from './areas/nutrition/records';
import type { ProgramImport } from './areas/programImport/records';
import { newTraining, type TrainingRecords } from './areas/training/records';
import type { WaterEntry } from './areas/water/records';
import type { Workout } from './areas/workoutSession/records';
import { clock } from './clock';

/** Everything the service holds of one trainee. Each area keeps its records in a field of its own. */
export type Trainee = {
  phone: string;
  sessions: Session[];
  /** What the service tells of the account, without what it works out from the answers. */
  account: Omit<TraineeBootstrap, 'goal' | 'nutritionTargets' | 'checkins'>;
  answers: TraineeKycAnswers;
  handoff: {
    receipt: TraineeHandoffReceipt | null;
    /** How the next deliveries go; once it is empty they succeed. */
    script: TraineeHandoffStatus[];
  };
  training: TrainingRecords;
  /** Programmes that the trainee brought or put together, the latest last. */
  imports: ProgramImport[];
  /** The places that the trainee has told of. */
  gym: Partial<Record<GymLocation, TraineeGymCapability>>;
  /** Oldest first; one at most is running. */
  workouts: Workout[];
  /** Thrown away. They stay known, so that a late repetition of their start doesn't begin another one. */
  discardedWorkouts: Workout[];
  /** The awards that were celebrated, by their keys. */
  seenAwards: string[];
  /** Oldest first. */
  weighIns: WeighIn[];
  measurements: Measurement[];
  health: HealthRecords;
  water: WaterEntry[];
  chat: ReturnType<typeof newChat>;
  meals: LoggedMeal[];
  nutrition: NutritionRecords;
  foodPreferences: FoodPreference[];
  /** From the day on which the trainee told of a pregnancy. */
  pregnancyCap: TraineePregnancyCap | null;
  dinner: DinnerRecords;
  /** The meals that recipes became, by the request that logged them. */
  eatenRecipes: Record<string, string>;
  reminders: { enabled: boolean; list: Reminder[] } | null;
  coachingNotifications: Record<keyof typeof COACHING_NOTIFICATION_DEFAULTS, boolean>;
  /** Meals that the trainee won't tell of, by their days. */
  unknownMeals: MarkMealUnknownInput[];
  /** How often the app has asked for the quote of a day. */
  quoteAsked: { localDate: string; times: number } | null;
  /** The place of a picture that is on its way. */
  avatarUpload: string | null;
  pushToken: string | null;
};

export type Session = {
  id: string;
  accessToken: string;
  expiresAt: Date;
  refreshToken: string;
  /** Good until the next refresh: the answer that carried the new token may have been lost. */
  previousRefreshToken: string | null;
};

/** Who calls, and with which sign-in. */
export type Caller = { trainee: Trainee; session: Session };

const AVAILABLE = { available: true, reason: null };

export const newTrainee = (phone: string): Trainee => ({
  phone,
  sessions: [],
  account: {
    displayName: null,
    kycStep: 'consent',
    consent: { ackAge: false, ackBoundary: false, whatsappOptIn: false },
    avatar: null,
    createdAt: clock.now().toISOString(),
    kycAnsweredAt: null,
    timezone: 'Asia/Jerusalem',
    dayStartHour: 4,
    units: 'metric',
    verifiedPhone: phone,
    sex: null,
    addressGender: null,
    capabilities: { nutrition: AVAILABLE, training: AVAILABLE, progress: AVAILABLE, reminders: AVAILABLE },
    firstExperience: null,
    measurementTracking: null,
    safetyHeld: false,
    featureFlags: {},
  },
  answers: {},
  handoff: { receipt: null, script: [] },
  training: newTraining(),
  imports: [],
  gym: {},
  workouts: [],
  discardedWorkouts: [],
  seenAwards: [],
  weighIns: [],
  measurements: [],
  health: newHealth(),
  water: [],
  chat: newChat(),
  meals: [],
  foodPreferences: [],
  pregnancyCap: null,
  dinner: newDinner(),
  eatenRecipes: {},
  nutrition: newNutrition(),
  reminders: null,
  coachingNotifications: { ...COACHING_NOTIFICATION_DEFAULTS },
  unknownMeals: [],
  quoteAsked: null,
  avatarUpload: null,
  pushToken: null,
});
