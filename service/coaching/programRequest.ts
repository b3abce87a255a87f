import type { DumbbellLadder } from '@/contracts/exercises/gym';
import type { GoalCombination } from '@/contracts/intake/goals';
import type { TraineeInjuryAnswers, TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { TraineeTrainingLevel } from '@/contracts/intake/limits';
import type { ProgramSplit } from '@/contracts/training/generation';
import { goalOf } from './goalOf';
import { barWeight, outOfReach, type ToldPlaces, toldDumbbells } from './missingEquipment';

/** What a programme is built for: the trainee's answers in the coach's terms. */
export type ProgramRequest = {
  sessionsPerWeek: number;
  sessionMinutes: number;
  /** The exercises that the trainee lacks the equipment for, by their keys. */
  outOfReach: string[];
  barKg: number;
  /** Any may be there where the trainee hasn't told. */
  dumbbells?: DumbbellLadder;
  level: TraineeTrainingLevel;
  emphasis: GoalCombination['trainingEmphasis'];
  injury: TraineeInjuryAnswers;
  /** No heavy barbells: the trainee asked for it, or hasn't said what to look out for. */
  gentle: boolean;
  /** New to training or back after a break, so the sets end earlier. */
  easedIn: boolean;
  /** The split that the trainee asked for. */
  split: ProgramSplit | null;
  /** From -2 to 2. */
  demand: number;
};

/** Null while answers that a programme needs are missing. */
export function programRequest(
  answers: TraineeKycAnswers,
  { split, demand, places = {} }: Pick<ProgramRequest, 'split' | 'demand'> & { places?: ToldPlaces },
): ProgramRequest | null {
  const { b05, t01, t02 } = answers;
  const goal = goalOf(answers);
  if (!goal || !t01 || !t02) return null;
  const injury = b05?.injury ?? { regions: [], avoid: [] };
  const isUnexplained = b05?.safety === 'injury' && !injury.regions.length && !injury.avoid.length;
  return {
    sessionsPerWeek: t02.sessionsPerWeek,
    sessionMinutes: Number(t01.sessionLength),
    outOfReach: outOfReach(t01.equipment, places),
    barKg: barWeight(t01.equipment, places),
    dumbbells: toldDumbbells(t01.equipment, places),
    level: t01.trainingLevel,
    emphasis: goal.trainingEmphasis,
    injury,
    gentle: b05?.safety === 'medical' || isUnexplained || injury.avoid.includes('avoid_heavy_lifting'),
    easedIn: t01.trainingBackground !== 'regular',
    split,
    demand,
  };
}
