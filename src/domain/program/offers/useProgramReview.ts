import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useLocalSearchParams, usePathname, useRouter } from 'expo-router';
import type { ProgramReviewProposal, Training } from '@/contracts/training/records';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { endReads, writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import { workoutTold } from '@/session/sending/workoutTold';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';

/** A changed programme takes seconds to build. */
const DEADLINE_MS = 20_000;

type Decision = 'accept' | 'reject';

export interface ProgramReviewActions {
  open: boolean;
  openSheet: () => void;
  close: () => void;
  respond: (decision: Decision) => void;
}

/** A proposal's sheet is open while the address names it, so that links lead to it as well. */
export function useProgramReview(proposal: ProgramReviewProposal | null): ProgramReviewActions {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const router = useRouter();
  const path = usePathname();
  const { review } = useLocalSearchParams<{ review?: string }>();
  const close = () => router.setParams({ review: undefined });

  /**
   * A proposal that was accepted is stale from then on, also for the same answer once more: browsers send a broken
   * request again by themselves. Then there is another programme.
   */
  async function respond(proposalId: string, decision: Decision) {
    await workoutTold(api);
    // A workout that has ended by this has the programme read anew, still with the proposal.
    endReads(queryClient, [queryKeys.trainingRoot]);
    const trainings = queryClient.getQueriesData<Training>({ queryKey: queryKeys.training() });
    const before = trainings.map(([, training]) => training?.program?.id);
    let sent = 0;
    const answer = await sendAgain(
      (signal) => {
        sent += 1;
        return api.training.respondToReview({ proposalId, decision }, { signal });
      },
      { deadline: DEADLINE_MS },
    );
    if (answer.status !== 'stale') return answer;
    if (decision === 'reject') return sent > 1 ? { status: 'rejected' as const } : answer;
    const { program } = await sendAgain((signal) => api.training.current({}, { signal }));
    return before.includes(program?.id) ? answer : { status: 'applied' as const };
  }

  const { mutate } = useMutation({
    mutationFn: ({ id, decision }: { id: string; decision: Decision }) =>
      writeOptimistically(queryClient, {
        event: 'programme',
        paint: () =>
          queryClient.setQueriesData<Training>(
            { queryKey: queryKeys.training() },
            (training) => training && { ...training, reviewProposal: null },
          ),
        send: () => respond(id, decision),
      }),
    onSuccess: ({ status }) => {
      if (status === 'stale') showToast(t('training:programReview.unchanged'), { tone: 'notice' });
    },
    onError: (error) => tellFailure('training', 'respondToReview', error, t('training:programReview.failed')),
  });

  return {
    open: proposal !== null && review === proposal.id,
    openSheet: () => proposal && router.setParams({ review: proposal.id }),
    close,
    respond(decision) {
      if (!proposal) return;
      close();
      mutate({ id: proposal.id, decision });
      if (decision === 'accept' && path !== '/program') router.push('/program');
    },
  };
}
