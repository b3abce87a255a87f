import { randomUUID } from 'node:crypto';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { awardsOf } from '../areas/awards';
import { completeIntake } from '../areas/intake/intakeSteps';
import { activateProgram } from '../areas/training/programs';
import { drink } from '../areas/water/water';
import { clock } from '../clock';
import { calendarTodayOf, todayOf, weekdayOf } from '../days';
import { newTrainee, type Trainee } from '../trainee';
import { addMeasurements, addSteps, missWeighIns } from './body';
import { addHalfYear, addHistory, missWeek, takeBreak } from './history';
import { addMealsOfToday } from './meals';
import { addReminders } from './reminders';
import { addLongTalk, addTalks } from './talks';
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

/** Three days of the week, every second one, the first of them so many days from today. */
const daysFromToday = ({ account }: Trainee, days: number): TraineeKycAnswers => {
  const today = WEEKDAYS.indexOf(weekdayOf(calendarTodayOf({ account })));
  const preferredDays = WEEKDAYS.filter((_, day) => [0, 2, 4].includes((day - today - days + 14) % 7));
  return { t02: { sessionsPerWeek: 3, preferredDays } };
};

/** What somebody answered otherwise than most. */
const ANSWERED = {
  injured: { b05: { safety: 'injury', injury: { regions: ['knee'], avoid: [] } } },
  /** Told of an injury, but never what to look out for. */
  unexplainedInjury: { b05: { safety: 'injury' } },
  /** Trains three times a week, on no days of their own. */
  noPreferredDays: { t02: { sessionsPerWeek: 3, preferredDays: [] } },
  /** Answers that the app offers no more. */
  retiredAnswers: {
    b03: { ...ANSWERS.b03, activityLevel: 'extra' },
    n01: { ...ANSWERS.n01, mealsPerDay: 10 },
  },
  /** Has a session in the programme today, whatever day it is. */
  trainsToday: (trainee: Trainee) => daysFromToday(trainee, 0),
  /** Has none. */
  restsToday: (trainee: Trainee) => daysFromToday(trainee, 1),
} satisfies Record<string, TraineeKycAnswers | ((trainee: Trainee) => TraineeKycAnswers)>;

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
  /** The same, for 25 weeks. */
  trainedLong: addHalfYear,
  /** Of the last seven days none was trained. */
  missedWeek: missWeek,
  /** Hasn't trained for more than two weeks. */
  onBreak: takeBreak,
  mealsToday: addMealsOfToday,
  /** Two cups of water today. */
  waterToday(trainee) {
    drink(trainee, randomUUID(), 250);
    drink(trainee, randomUUID(), 250);
  },
  /** Goes on the scales too rarely. */
  weighInDue: missWeighIns,
  /** Takes the tape every two weeks. */
  measured: addMeasurements,
  /** The phone counts steps. */
  steps: addSteps,
  /** Has talked with the coach on two days. */
  talked: addTalks,
  /** Has one conversation of 500 messages. */
  talkedLong: addLongTalk,
  /** Has a reminder of most kinds. */
  reminders: addReminders,
  /** Wants one message in the morning in the place of single reminders. */
  morningBrief({ coachingNotifications }) {
    coachingNotifications.morning_brief = true;
  },
  /** Has told of a pregnancy: nobody is to lose weight now. */
  pregnant(trainee) {
    const now = clock.now();
    const expiresAt = new Date(now.getTime() + 150 * 24 * 60 * 60 * 1000).toISOString();
    trainee.pregnancyCap = { setAt: now.toISOString(), expiresAt };
  },
  /** The service learns how long dinner may take, and has seen the same on three evenings. */
  learnsDinnerTime(trainee) {
    trainee.account.featureFlags = { ...trainee.account.featureFlags, dinner_time_learning: true };
    const today = todayOf(trainee);
    trainee.dinner.evenings = [3, 2, 1].map((days) => ({
      localDate: shiftDayKey(today, -days),
      minutes: 20,
    }));
  },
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
  /** Was never asked for the body, so that no targets follow, of food or of steps. */
  untoldBody({ answers }) {
    delete answers.b03;
  },
  /** Was never asked when to train. */
  untoldWeek({ answers }) {
    delete answers.t02;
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
  | 'noProgram'
  /** Awards wait to be celebrated. */
  | 'awardsUnseen';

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
  trainee.answers = Object.assign(
    {},
    ANSWERS,
    ...told.map(([, answers]) => (typeof answers === 'function' ? answers(trainee) : answers)),
  );
  completeIntake(trainee);
  if (!pieces.includes('noProgram')) activateProgram(trainee);
  for (const [piece, happen] of Object.entries(EVENTS)) {
    if (pieces.includes(piece as SeedPiece)) happen(trainee);
  }
  if (pieces.includes('awardsUnseen')) return trainee;
  trainee.seenAwards = awardsOf(trainee).flatMap(({ key, unseen }) => (unseen ? [key] : []));
  return trainee;
}
