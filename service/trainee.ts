import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeHandoffReceipt, TraineeHandoffStatus } from '@/contracts/intake/handoff';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { Meal } from '@/contracts/nutrition/ledger';
import { COACHING_NOTIFICATION_DEFAULTS } from '@/contracts/settings/limits';
import type { Reminder } from '@/contracts/settings/reminders';
import type { ProgramSplit } from '@/contracts/training/generation';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { clock } from './clock';
import type { BuiltProgram } from './coaching/buildProgram';
import type { ProgramRequest } from './coaching/programRequest';

/** Everything the service holds of one trainee. Each area keeps its records in a field of its own. */
export type Trainee = {
  phone: string;
  sessions: Session[];
  /** What the service tells of the account, without what it works out from the answers. */
  account: Omit<TraineeBootstrap, 'goal' | 'nutritionTargets'>;
  answers: TraineeKycAnswers;
  handoff: {
    receipt: TraineeHandoffReceipt | null;
    /** How the next deliveries go; once it is empty they succeed. */
    script: TraineeHandoffStatus[];
  };
  training: {
    /** The trainee's wishes beyond the answers. */
    split: ProgramSplit | null;
    demand: number;
    plan: Plan | null;
    /** What the trainee was last asked about, to be built when they agree. */
    proposal: { fingerprint: string; basis: ProgramBasis } | null;
  };
  /** The workout that runs now, with the key of the command that started it. */
  liveWorkout: { startedBy: string; session: WorkoutSessionView } | null;
  /** Oldest first. */
  workouts: FinishedWorkout[];
  weighIns: { localDate: string; valueKg: number }[];
  meals: { localDate: string; meal: Meal }[];
  reminders: { enabled: boolean; list: Reminder[] } | null;
  coachingNotifications: Record<keyof typeof COACHING_NOTIFICATION_DEFAULTS, boolean>;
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

export type ProgramBasis = { answers: TraineeKycAnswers; split: ProgramSplit | null; demand: number };

/** A programme and what it was built for. */
export type Plan = BuiltProgram & { request: ProgramRequest; builtOn: string };

export type FinishedWorkout = {
  id: string;
  localDate: string;
  /** Of the programme. */
  sessionIndex: number;
  title: string;
  startedAt: string;
  finalizedAt: string;
  minutes: number;
  sets: number;
  volumeKg: number;
};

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
    checkins: null,
    measurementTracking: null,
    safetyHeld: false,
    featureFlags: {},
  },
  answers: {},
  handoff: { receipt: null, script: [] },
  training: { split: null, demand: 0, plan: null, proposal: null },
  liveWorkout: null,
  workouts: [],
  weighIns: [],
  meals: [],
  reminders: null,
  coachingNotifications: { ...COACHING_NOTIFICATION_DEFAULTS },
  pushToken: null,
});
