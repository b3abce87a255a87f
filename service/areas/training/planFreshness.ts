import type { ProgramRebuildOffer } from '@/contracts/training/generation';
import { objectionTo } from '../../coaching/exerciseChoice';
import type { ProgramRequest } from '../../coaching/programRequest';
import type { Trainee } from '../../trainee';
import { CATALOGUE } from '../exercises/catalogue';
import { liveWorkout } from '../workoutSession/workouts';
import { requestOf, storedBasis } from './programs';
import type { Plan } from './records';

const areEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Whether the trainee's programme would come out the same today. */
export function freshnessOf(trainee: Trainee): ProgramRebuildOffer {
  const { plan } = trainee.training;
  const request = requestOf(storedBasis(trainee));
  if (!plan || !request) return { status: 'no_plan' };
  const offer = { planId: plan.program.id, injuryConflict: injuryConflictOf(plan, request) };
  if (areEqual(request, plan.request)) return { status: 'current', ...offer };
  return {
    status: 'outdated',
    ...offer,
    rebuild: liveWorkout(trainee) ? 'blocked_by_live_session' : 'available',
    injuryDetailsUnapplied: areEqual(request.injury, plan.request.injury) ? undefined : true,
  };
}

/** The exercises of the programme that the trainee's injuries speak against by now. */
function injuryConflictOf({ program, request: before }: Plan, { injury, gentle }: ProgramRequest) {
  const prescribed = program.sessions.flatMap(({ exercises }) => exercises.map(({ name }) => name));
  const strained = CATALOGUE.filter(({ nameHe }) => prescribed.includes(nameHe)).flatMap((exercise) => {
    const objection = objectionTo(exercise, { ...before, injury, gentle });
    return objection ? { ...exercise, reason: objection.reason } : [];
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
