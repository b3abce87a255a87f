import { randomUUID } from 'node:crypto';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { awardsOf } from '../areas/awards';
import { completeIntake } from '../areas/intake/intakeSteps';
import { activateProgram } from '../areas/training/programs';
import { clock } from '../clock';
import { newTrainee, type Trainee } from '../trainee';
import { addHistory, missWeek, takeBreak } from './history';
import { addMealsOfToday } from './meals';
import { takeVariedProgram } from './variedProgram';
import { leaveWorkoutOpen, runWorkout } from './workouts';

const proposeReview = ({ training }: Trainee) => {
  training.review = {
    id: randomUUID(),
    kind: 'deload',
    mode: 'confirmation_required',
    status: 'pending',
    reason: 'שלושה שבועות רצופים בלי הפסקה',
    createdAt: clock.now().toISOString(),
  };
};

const ANSWERS = {
  b01: { goals: { fat_loss: true, strength: false, fitness: true, energy: false } },
  b03: { weightKg: 72, heightCm: 168, age: 34, activityLevel: 'moderate' },
  b04: { targetWeightKg: 67, pace: 'standard' },
  b05: { safety: 'none' },
  t01: {
    equipment: ['gym'],
    trainingLevel: 'intermediate',
    trainingBackground: 'regular',
    sessionLength: '60',
  },
  t02: { sessionsPerWeek: 3, preferredDays: ['sun', 'tue', 'thu'] },
  n01: { mealsPerDay: 3, removedFoods: [], customFoods: [], exclusions: ['kosher'], customExclusions: [] },
} satisfies TraineeKycAnswers;

/** What somebody answered otherwise than most. */
const ANSWERED = {
  injured: { b05: { safety: 'injury', injury: { regions: ['knee'], avoid: [] } } },
  /** Told of an injury, but never what to look out for. */
  unexplainedInjury: { b05: { safety: 'injury' } },
  /** Answers that the app offers no more. */
  retiredAnswers: {
    b03: { ...ANSWERS.b03, activityLevel: 'extra' },
    n01: { ...ANSWERS.n01, mealsPerDay: 10 },
  },
} satisfies Record<string, TraineeKycAnswers>;

/** What happened since, in this order. */
const EVENTS = {
  /** Wants to train so hard that the usual time doesn't suffice. */
  demanding({ training }) {
    training.demand = 2;
  },
  /** A programme with everything that its lines can be; its first session is always today's. */
  variedProgram: takeVariedProgram,
  /** Three weeks in which the trainee kept to the programme. */
  trained: addHistory,
  /** Of the last seven days none was trained. */
  missedWeek: missWeek,
  /** Hasn't trained for more than two weeks. */
  onBreak: takeBreak,
  mealsToday: addMealsOfToday,
  /** The coach proposes a lighter week. */
  reviewDue: proposeReview,
  /** Yesterday's workout was never finished. */
  leftOpenWorkout: leaveWorkoutOpen,
  /** A workout runs, with its first exercise done. */
  runningWorkout: runWorkout,
  /** Has hurt a knee since the programme was built. */
  injuredSince({ answers }) {
    answers.b05 = ANSWERED.injured.b05;
  },
  /** Sees exercises as figures that move. */
  movingFigures({ account }) {
    account.featureFlags = { ...account.featureFlags, exercise_3d_preview: true };
  },
  /** Something must be cleared up before the coach goes on. */
  safetyHold({ account }) {
    account.safetyHeld = true;
  },
  /** Has less time than the programme was built for. */
  answersChanged({ answers }) {
    if (answers.t01) answers.t01 = { ...answers.t01, sessionLength: '30' };
  },
} satisfies Record<string, (trainee: Trainee) => void>;

/**
 * The pieces of a trainee's story. They add up: `['injured', 'trained']` is somebody who has trained for three weeks
 * with an injury. Without any, the trainee is new; with any but `intakeOpen`, the interview is over.
 */
export type SeedPiece =
  | keyof typeof ANSWERED
  | keyof typeof EVENTS
  /** Stopped in the middle of the interview. */
  | 'intakeOpen'
  /** Has answered everything and has a programme. */
  | 'joined'
  /** The first programme was never built. */
  | 'noProgram';

export function seededTrainee(phone: string, pieces: readonly SeedPiece[]): Trainee {
  const trainee = newTrainee(phone);
  if (pieces.length === 0) return trainee;
  Object.assign(trainee.account, {
    displayName: 'נועה',
    sex: 'f',
    addressGender: 'feminine',
    kycStep: 'b03',
  });
  trainee.account.consent = { ackAge: true, ackBoundary: true, whatsappOptIn: false };
  trainee.answers = { b01: ANSWERS.b01 };
  if (pieces.includes('intakeOpen')) return trainee;

  const told = Object.entries(ANSWERED).filter(([piece]) => pieces.includes(piece as SeedPiece));
  trainee.answers = Object.assign({}, ANSWERS, ...told.map(([, answers]) => answers));
  completeIntake(trainee);
  if (!pieces.includes('noProgram')) activateProgram(trainee);
  for (const [piece, happen] of Object.entries(EVENTS)) {
    if (pieces.includes(piece as SeedPiece)) happen(trainee);
  }
  trainee.seenAwards = awardsOf(trainee).flatMap(({ key, unseen }) => (unseen ? [key] : []));
  return trainee;
}
