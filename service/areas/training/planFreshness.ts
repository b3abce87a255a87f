import type { ProgramRebuildOffer } from '@/contracts/training/generation';
import { objectionTo } from '../../coaching/exerciseChoice';
import type { ProgramRequest } from '../../coaching/programRequest';
import type { Trainee } from '../../trainee';
import { CATALOGUE } from '../exercises/catalogue';
import { isHarm } from '../exercises/circumstances';
import { liveWorkout } from '../workoutSession/workouts';
import { requestOf, storedBasis } from './basis';
import type { Plan } from './records';

const areEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Whether the trainee's programme would come out the same today. */
export function freshnessOf(trainee: Trainee): ProgramRebuildOffer {
  const { plan } = trainee.training;
  const request = requestOf(storedBasis(trainee));
  if (!plan || !request) return { status: 'no_plan' };
  const isInjured = trainee.answers.b05?.safety === 'injury';
  const offer = {
    planId: plan.program.id,
    injuryConflict: isInjured ? injuryConflictOf(plan, request) : undefined,
  };
  if (areEqual(request, plan.request)) return { status: 'current', ...offer };
  return {
    status: 'outdated',
    ...offer,
    rebuild: liveWorkout(trainee) ? 'blocked_by_live_session' : 'available',
    injuryDetailsUnapplied: isInjured && !areEqual(request.injury, plan.request.injury) ? true : undefined,
  };
}

/** The exercises of the programme that the trainee's injuries speak against by now. */
function injuryConflictOf({ program, request: before }: Plan, request: ProgramRequest) {
  const { injury } = request;
  const prescribed = program.sessions.flatMap(({ exercises }) => exercises.map(({ name }) => name));
  const strained = CATALOGUE.filter(({ nameHe }) => prescribed.includes(nameHe)).flatMap((exercise) => {
    const reason = objectionTo(exercise, request)?.reason;
    return isHarm(reason) ? { ...exercise, reason } : [];
  });
  if (!strained.length) return undefined;
  const reasons = strained.map(({ reason }) => reason);
  return {
    regions: injury.regions.filter((region) => strained.some(({ strains }) => strains.includes(region))),
    avoidances: injury.avoid.filter(
      (one) =>
        (one === 'avoid_overhead' && reasons.includes('contraindicated_pattern')) ||
        (one === 'avoid_heavy_lifting' && reasons.includes('soften_compounds')),
    ),
    exerciseNames: strained.map(({ nameHe }) => nameHe),
    predatesInjuryDetails: !before.injury.regions.length && !before.injury.avoid.length,
  };
}
