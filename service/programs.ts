/*
 * Turns interview answers into a training programme, either to keep or just to look at. A basis
 * (answers, split and demand) becomes a request, and buildProgram makes a week of it for the
 * trainee's body; both steps can come back empty. Only activateProgram writes to the trainee,
 * while fitOf and previewWeek build and discard, so they can be called for choices that nobody has
 * made yet.
 */
import { createHash } from 'node:crypto';
import type {
  ProgramGenerationOutcome,
  ProgramPresetFit,
  ProgramPreview,
  ProgramPreviewReadout,
  ProgramSplit,
} from '@/contracts/training/generation';
import { type BuiltProgram, buildProgram } from './coaching/buildProgram';
import { type Body, mainSetsOf, reserveOf } from './coaching/prescription';
import { type ProgramRequest, programRequest } from './coaching/programRequest';
import { sessionsOfSplit } from './coaching/splits';
import { todayOf } from './days';
import type { ProgramBasis, Trainee } from './trainee';

/**
 * Weight and sex may be unanswered; 70 kg and 'f' then stand in, so a programme can still be
 * built.
 */
export const bodyOf = ({ answers, account }: Trainee): Body => ({
  weightKg: answers.b03?.weightKg ?? 70,
  sex: account.sex ?? 'f',
});

export const storedBasis = ({ answers, training: { split, demand } }: Trainee): ProgramBasis => ({
  answers,
  split,
  demand,
});

/**
 * Can come back empty when the answers make no request; activateProgram then refuses.
 */
export const requestOf = (basis: ProgramBasis) => programRequest(basis.answers, basis);

/** Builds a programme in place of the trainee's last one; what it was built for is kept with it. */
export function activateProgram(
  trainee: Trainee,
  basis: ProgramBasis = storedBasis(trainee),
): ProgramGenerationOutcome {
  // Both refusals come before the first assignment, so a trainee whose build fails keeps the old
  // answers and plan.
  const request = requestOf(basis);
  if (!request) return { status: 'refused', reason: 'invalid_request', failedChecks: [] };
  const built = buildProgram(request, bodyOf(trainee));
  if (!built) return { status: 'refused', reason: 'validation_failed', failedChecks: ['safety_constraints'] };
  const { answers, split, demand } = basis;
  trainee.answers = answers;
  // The whole object is replaced: an open proposal is dropped, and a reference taken earlier still
  // shows the old training.
  trainee.training = {
    split,
    demand,
    plan: { ...built, request, builtOn: todayOf(trainee) },
    proposal: null,
  };
  return { status: 'active' };
}

const TOLERANCE_MINUTES = 3;

/** The time that a trainee gives a session, and the time that the session takes. */
export function sessionTime(request: ProgramRequest, { longestSessionMinutes }: BuiltProgram) {
  // With 60 minutes asked for, a longest session of 63 still passes and 60 is kept; 64 is too long
  // and is rounded up to 65.
  const needsMore = longestSessionMinutes > request.sessionMinutes + TOLERANCE_MINUTES;
  // The fingerprint hashes the request as JSON, so it changes with any value in it, and also with
  // the order of its keys.
  return {
    requestFingerprint: createHash('sha256').update(JSON.stringify(request)).digest('hex').slice(0, 32),
    requestedMinutes: request.sessionMinutes,
    demandBudgetMinutes: longestSessionMinutes,
    sessionMinutes: needsMore ? Math.ceil(longestSessionMinutes / 5) * 5 : request.sessionMinutes,
  };
}

/**
 * The first reason that applies is the answer, and the checks that need no build come first.
 */
export function fitOf(split: ProgramSplit, request: ProgramRequest, body: Body): ProgramPresetFit {
  if (!sessionsOfSplit(split, request.sessionsPerWeek)) return 'availability_mismatch';
  // A beginner with three sessions is turned away from every split but 'full_body_2_4'; with four
  // sessions this check lets them through.
  const trainsMusclesOnce = split !== 'full_body_2_4' && request.sessionsPerWeek <= 3;
  if (trainsMusclesOnce && request.level === 'beginner') return 'experience_mismatch';
  const built = buildProgram({ ...request, split }, body);
  if (!built) return 'unavailable';
  return built.reshaped ? 'equipment_insufficient' : 'fits';
}

/** The week that a request would give, beside the same week at the usual demand. */
export function previewWeek(request: ProgramRequest, body: Body): ProgramPreview['week'] {
  const usualRequest = { ...request, demand: 0 };
  const built = buildProgram(request, body);
  const usual = buildProgram(usualRequest, body);
  // The two are only useful side by side, so if either can't be built there is no preview.
  if (!built || !usual) return null;
  return {
    ...sessionTime(request, built),
    split: built.split,
    demand: request.demand,
    program: built.program,
    readout: readoutOf(request, built),
    baseReadout: readoutOf(usualRequest, usual),
  };
}

/**
 * Only the minutes come from the built week; reserve and main sets follow from the request alone.
 */
const readoutOf = (request: ProgramRequest, built: BuiltProgram): ProgramPreviewReadout => ({
  mostRir: reserveOf(request),
  heavyRir: null,
  primarySets: mainSetsOf(request),
  sessionMinutes: built.longestSessionMinutes,
  supersetsPerSession: 0,
});
