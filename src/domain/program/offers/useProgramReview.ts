/*
 * Links a proposal's sheet to the `review` parameter of the address and passes the trainee's
 * answer on to `reviewAnswers`. Whether the sheet is open isn't stored elsewhere, so an address
 * that names another proposal opens nothing.
 */
import { useLocalSearchParams, usePathname, useRouter } from 'expo-router';
import type { ProgramReviewProposal } from '@/contracts/training/records';
import { useSessionObject } from '@/session/sessionObject';
import { reviewAnswers } from './reviewAnswers';

export interface ProgramReviewActions {
  open: boolean;
  openSheet: () => void;
  close: () => void;
  respond: (decision: 'accept' | 'reject') => void;
}

/** A proposal's sheet is open while the address names it, so that links lead to it as well. */
export function useProgramReview(proposal: ProgramReviewProposal | null): ProgramReviewActions {
  const answer = useSessionObject(reviewAnswers);
  const router = useRouter();
  const path = usePathname();
  const { review } = useLocalSearchParams<{ review?: string }>();
  const close = () => router.setParams({ review: undefined });
  return {
    open: proposal !== null && review === proposal.id,
    openSheet: () => proposal && router.setParams({ review: proposal.id }),
    close,
    respond(decision) {
      if (!proposal) return;
      // Closed before moving on, so that the screen left behind no longer names the proposal.
      close();
      answer(proposal.id, decision);
      // An accepted proposal changes the programme, so the trainee is taken there unless they are
      // there already.
      if (decision === 'accept' && path !== '/program') router.push('/program');
    },
  };
}
