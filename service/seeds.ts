import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { clock } from './clock';
import type { Trainee } from './trainees';

const AVAILABLE = { available: true, reason: null };

const newAccount = (phone: string): TraineeBootstrap => ({
  displayName: null,
  kycStep: 'consent',
  consent: { ackAge: false, ackBoundary: false, whatsappOptIn: false },
  avatar: null,
  goal: null,
  createdAt: clock.now().toISOString(),
  kycAnsweredAt: null,
  timezone: 'Asia/Jerusalem',
  dayStartHour: 4,
  units: 'metric',
  verifiedPhone: phone,
  sex: null,
  addressGender: null,
  nutritionTargets: null,
  capabilities: { nutrition: AVAILABLE, training: AVAILABLE, progress: AVAILABLE, reminders: AVAILABLE },
  firstExperience: null,
  checkins: null,
  measurementTracking: null,
  safetyHeld: false,
  featureFlags: {},
});

/** What a trainee starts with. The number behind a test phone's "+" tells who it is. */
export function seedTrainee(phone: string): Trainee {
  return { phone, account: newAccount(phone), sessions: [] };
}
