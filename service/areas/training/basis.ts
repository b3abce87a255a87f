import { leanWeightOf } from '../../coaching/nutritionTargets';
import type { Body } from '../../coaching/prescription';
import { programRequest } from '../../coaching/programRequest';
import type { Trainee } from '../../trainee';
import type { Plan, ProgramBasis } from './records';

// What a programme is built from, by the trainee's present answers.

export const bodyOf = ({ answers: { b03 }, account }: Trainee): Body => ({
  weightKg: b03 ? leanWeightOf(b03) : 70,
  sex: account.sex ?? 'f',
});

export const storedBasis = ({ answers, gym, training: { split, demand } }: Trainee): ProgramBasis => ({
  answers,
  places: gym,
  split,
  demand,
});

export const requestOf = (basis: ProgramBasis) => programRequest(basis.answers, basis);

/** Since the programme was built, an injury may have healed or be new, and other weights may be there. */
export const requestNow = (trainee: Trainee, { request }: Plan) => requestOf(storedBasis(trainee)) ?? request;
