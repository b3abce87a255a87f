import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { createKeptWrites } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { workoutTold } from '@/session/sending/workoutTold';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { heldTraining, shownInTrainings } from '../heldTrainings';

/** A changed programme takes seconds to build. */
const DEADLINE_MS = 20_000;

interface ReviewAnswer {
  /** The proposal's. */
  id: string;
  decision: 'accept' | 'reject';
  /** The programme that it is to change. */
  planId: string | undefined;
}

const keptAnswers = keptList<ReviewAnswer>('reviewAnswers', { id: '', decision: '' });

/** Answers what the service proposes for the programme. */
export const reviewAnswers = sessionObject((tools) => {
  const { api, queryClient } = tools;

  /**
   * A proposal that was accepted is stale from then on, also for the same answer once more: browsers send a broken
   * request again by themselves. Then there is another programme.
   */
  async function isHeeded({ decision, planId }: ReviewAnswer, tries: number): Promise<boolean> {
    if (decision === 'reject') return tries > 1;
    const { program } = await sendAgain((signal) => api.training.current({}, { signal }));
    return program?.id !== planId;
  }

  const write = createKeptWrites(tools, {
    record: keptAnswers,
    eventOf: () => 'programme',
    places: [
      shownInTrainings((training, { id }: ReviewAnswer) =>
        training.reviewProposal?.id === id ? { ...training, reviewProposal: null } : training,
      ),
    ],
    async send(answer, isLeft) {
      await workoutTold(api);
      let tries = isLeft ? 1 : 0;
      const { status } = await sendAgain(
        (signal) => {
          tries += 1;
          const { id: proposalId, decision } = answer;
          return api.training.respondToReview({ proposalId, decision }, { signal });
        },
        { deadline: DEADLINE_MS },
      );
      if (status === 'stale' && !(await isHeeded(answer, tries)))
        showToast(t('training:programReview.unchanged'), { tone: 'notice' });
    },
    failed: () => t('training:programReview.failed'),
  });

  return (id: string, decision: ReviewAnswer['decision']) =>
    write({ id, decision, planId: heldTraining(queryClient)?.program?.id });
});
