import type { ProgramGenerationOutcome, ProgramSplit } from '@/contracts/training/generation';
import { buildProgram } from '../../coaching/buildProgram';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { liveWorkout } from '../workoutSession/workouts';
import { bodyOf, requestOf, storedBasis } from './basis';
import { freshnessOf } from './planFreshness';
import { activateProgram, fitOf, previewWeek, sessionTime } from './programs';
import type { ProgramBasis } from './records';

const { training: procedures } = signedIn;

const recalculateProgram = procedures.recalculateProgram.handler(({ context: { trainee }, errors }) => {
  if (liveWorkout(trainee)) throw errors.REBUILD_BLOCKED_BY_SESSION();
  return activateProgram(trainee);
});

type Wishes = {
  splitPreference?: ProgramSplit;
  trainingDemand?: number;
  sessionsPerWeek?: number;
  preferredDays?: NonNullable<ProgramBasis['answers']['t02']>['preferredDays'];
  trainingAnswers?: ProgramBasis['answers']['t01'];
};

/** The stored answers and wishes with those of one call in their place. */
function basisOf(trainee: Trainee, wishes: Wishes): ProgramBasis {
  const { answers, places, split, demand } = storedBasis(trainee);
  const { t01, t02 } = answers;
  const sessionsPerWeek = wishes.sessionsPerWeek ?? t02?.sessionsPerWeek;
  const preferredDays = wishes.preferredDays ?? t02?.preferredDays ?? [];
  return {
    answers: {
      ...answers,
      t01: wishes.trainingAnswers ?? t01,
      t02: sessionsPerWeek ? { sessionsPerWeek, preferredDays } : undefined,
    },
    places,
    split: wishes.splitPreference ?? split,
    demand: wishes.trainingDemand ?? demand,
  };
}

/** Builds the programme, or asks first when its sessions would take more time than the trainee has. */
function buildOrPropose(trainee: Trainee, basis: ProgramBasis, accepted?: string): ProgramGenerationOutcome {
  const request = requestOf(basis);
  const built = request && buildProgram(request, bodyOf(trainee));
  const time = built && sessionTime(request, built);
  if (!time || time.requestFingerprint === accepted || time.sessionMinutes === time.requestedMinutes) {
    return activateProgram(trainee, basis);
  }
  trainee.training.proposal = { fingerprint: time.requestFingerprint, basis };
  return { status: 'proposed', sourcePlanId: trainee.training.plan?.program.id ?? null, ...time };
}

const ensureProgram = procedures.ensureProgram.handler(({ context: { trainee } }) =>
  trainee.training.plan ? { status: 'active' as const } : buildOrPropose(trainee, storedBasis(trainee)),
);

const rebuildProgram = procedures.rebuildProgram.handler(({ input, context: { trainee }, errors }) => {
  if (liveWorkout(trainee)) throw errors.REBUILD_BLOCKED_BY_SESSION();
  const { proposal } = trainee.training;
  const accepted = input.acceptedRequestFingerprint;
  if (accepted && accepted === proposal?.fingerprint) return activateProgram(trainee, proposal.basis);
  return buildOrPropose(trainee, basisOf(trainee, input), accepted);
});

const SPLITS: ProgramSplit[] = ['full_body_2_4', 'upper_lower_4', 'push_pull_legs_3_6', 'abc_rotation_3_6'];

const previewProgram = procedures.previewProgram.handler(({ input, context: { trainee } }) => {
  const body = bodyOf(trainee);
  const basis = basisOf(trainee, input);
  const request = requestOf(basis);
  const presets = SPLITS.map((split) => ({
    split,
    fit: request ? fitOf(split, request, body) : ('unavailable' as const),
  }));
  const fits = presets.some(({ split, fit }) => split === input.splitPreference && fit === 'fits');
  return {
    sessionsPerWeek: basis.answers.t02?.sessionsPerWeek ?? 3,
    currentSplit: trainee.training.plan?.split ?? null,
    storedDemand: trainee.training.demand,
    presets,
    week: request && fits ? previewWeek(request, body) : null,
  };
});

const planFreshness = procedures.planFreshness.handler(({ context }) => freshnessOf(context.trainee));

export const generation = {
  ensureProgram,
  rebuildProgram,
  recalculateProgram,
  previewProgram,
  planFreshness,
};
