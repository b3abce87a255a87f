/*
 * Sends the trainee's answers, and a sentence if there is one, to the service and puts the new
 * reading into the flow. The flow is shared state that may change while the request is out, so the
 * review is checked by identity before sending and by revision id afterwards. Every way out gives
 * a RevisionOutcome, and the failures that the trainee should know of are also told in a toast.
 */
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import type { SessionTools } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { EMPTY_MEAL_CORRECTIONS } from '../amounts/corrections';
import { landedDraftId, type ReviewPhase } from '../flow/flowPhases';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  mealPhotoRevised,
  mealPhotoReviseFailed,
  mealPhotoRevising,
} from '../flow/mealPhotoFlow';
import { landCommitted } from './landCommitted';
import { answersTo } from './reportOf';

export type RevisionOutcome =
  | { status: 'applied'; sentenceRead: boolean }
  /** Nothing was sent, or nobody waits for the answer any more. */
  | { status: 'skipped' }
  | { status: 'expired' }
  | { status: 'failed' };

const SKIPPED: RevisionOutcome = { status: 'skipped' };

const say = (key: 'expired' | 'answerUnapplied' | 'sentenceUnread' | 'reviseFailed') =>
  showToast(t(`app:nutrition.photo.${key}`), { tone: 'failure' });

/** Has the service read the draft again, with the trainee's answers and a sentence of theirs. */
export async function reviseDraft(
  tools: SessionTools,
  review: ReviewPhase,
  sentence?: string,
): Promise<RevisionOutcome> {
  // A review that the flow has replaced since is stale, so none of its answers may be sent.
  if (getMealPhotoFlow() !== review) return SKIPPED;
  const { reading, corrections = EMPTY_MEAL_CORRECTIONS } = review;
  const answers = answersTo(review, corrections.answers);
  if (answers.length === 0 && !sentence) return SKIPPED;
  const revisionId = mealPhotoRevising();
  if (revisionId === null) return SKIPPED;

  // The flow may have been closed, or another revision begun, during the request; the id tells
  // this one from a later one.
  const isAwaited = () => {
    const flow = getMealPhotoFlow();
    return flow.phase === 'review' && flow.revising && flow.revisionId === revisionId;
  };
  try {
    const { draftId } = reading;
    const revision = await tools.api.nutrition.reviseMealPhotoDraft({
      draftId,
      answers,
      ...(sentence && { sentence }),
    });
    // Comes before the check below: a meal that the service has committed has to land even if
    // nobody waits for the revision.
    if (revision.status === 'revised') {
      landCommitted(tools, draftId, revision.committed, (flow) => landedDraftId(flow) === draftId);
    }
    if (!isAwaited()) return SKIPPED;
    if (revision.status === 'expired') {
      say('expired');
      closeMealPhotoFlow();
      return { status: 'expired' };
    }
    // A question that comes back after its answer was sent means that the answer didn't settle it.
    const sentIds = answers.map(({ questionId }) => questionId);
    const isUnheard = revision.questions.some(({ id }) => sentIds.includes(id));
    // Only an explicit false counts as unread; a revision that doesn't mention the sentence counts
    // as read.
    const sentenceRead = revision.sentenceRead !== false;
    if (isUnheard) say('answerUnapplied');
    else if (!sentenceRead) say('sentenceUnread');
    mealPhotoRevised(revision, corrections, sentIds);
    return { status: 'applied', sentenceRead };
  } catch (error) {
    if (!isAwaited() || !heedFailure('meal-photo', 'reviseMealPhotoDraft', error)) return SKIPPED;
    say('reviseFailed');
    // The very object is handed over, not a copy, since hasAnswersToSend compares answers by
    // identity.
    mealPhotoReviseFailed(corrections.answers);
    return { status: 'failed' };
  }
}
