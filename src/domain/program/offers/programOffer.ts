/*
 * Decides which offer about the programme is shown: a stale plan goes before a coach signal, and
 * that before a review proposal. The hook gathers the other two offers and lets the proposal
 * through only if it wins.
 */
import type { ProgramReviewProposal } from '@/contracts/training/records';
import { type StalePlanOffer, useStalePlanOffer } from './useStalePlanOffer';
import { type CoachSignalOffer, useWorkoutOffers } from './useWorkoutOffers';

interface Offers {
  stalePlan: StalePlanOffer;
  coachSignal: CoachSignalOffer | null;
  proposal: ProgramReviewProposal | null;
}

/** The one offer that is made: several at once would only confuse. */
export function programOffer({ stalePlan, coachSignal, proposal }: Offers) {
  if (stalePlan.kind !== 'hidden') return 'stale_plan';
  if (coachSignal) return 'coach_signal';
  return proposal ? 'review_proposal' : null;
}

/** The proposal, when nothing goes before it. */
export function useProgramReviewOffer(
  proposal: ProgramReviewProposal | null,
  planId: string | undefined,
): ProgramReviewProposal | null {
  // Without a proposal the result is null whatever the others say, so they needn't be active.
  const enabled = proposal !== null;
  const stalePlan = useStalePlanOffer({ enabled, planId });
  const { signal: coachSignal } = useWorkoutOffers({ enabled });
  return programOffer({ stalePlan, coachSignal, proposal }) === 'review_proposal' ? proposal : null;
}
