import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { isTestPoolAlias, parsePhoneAlias } from '@/contracts/shared/phoneNumbers';
import { addHistory } from './history';
import { completeIntake } from './intakeSteps';
import { activateProgram } from './programs';
import { newTrainee, type Trainee } from './trainee';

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

/**
 * What a trainee starts with. The number behind a test phone's "+" tells who it is: from 20 on somebody who stopped in
 * the middle of the interview, from 30 on somebody who has trained for three weeks, from 40 on with an injury that
 * was never explained, and from 45 on with answers that the app offers no more. All others are new.
 */
export function seedTrainee(phone: string): Trainee {
  const trainee = newTrainee(phone);
  const alias = parsePhoneAlias(phone);
  const number = alias && isTestPoolAlias(alias) ? Number(alias.suffix) : 0;
  if (number >= 20) {
    Object.assign(trainee.account, {
      displayName: 'נועה',
      sex: 'f',
      addressGender: 'feminine',
      kycStep: 'b03',
    });
    trainee.account.consent = { ackAge: true, ackBoundary: true, whatsappOptIn: false };
    trainee.answers = { b01: ANSWERS.b01 };
  }
  if (number >= 30) {
    trainee.answers = answersOf(number);
    completeIntake(trainee);
    activateProgram(trainee);
    addHistory(trainee);
  }
  return trainee;
}

function answersOf(number: number): TraineeKycAnswers {
  if (number >= 45) {
    return {
      ...ANSWERS,
      b03: { ...ANSWERS.b03, activityLevel: 'extra' },
      n01: { ...ANSWERS.n01, mealsPerDay: 10 },
    };
  }
  return number >= 40 ? { ...ANSWERS, b05: { safety: 'injury' } } : ANSWERS;
}
