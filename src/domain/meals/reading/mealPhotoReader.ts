import { onAppStateChange } from '@/platform/appState';
import { foodDayNow } from '@/session/days/foodDayNow';
import { errorCode } from '@/session/failures';
import { onReconnect } from '@/session/sending/onReconnect';
import { heedFailure } from '@/session/sending/tellFailure';
import { isTransportFailure, wasLost } from '@/session/sending/wasLost';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import type { MealPhotoFlow, ReadingPhase, ReviewPhase } from '../flow/flowPhases';
import {
  getMealPhotoFlow,
  letMealPhotoWait,
  mealPhotoFailed,
  mealPhotoRead,
  mealPhotoReviseFailed,
  retryMealPhotoRead,
  startMealPhotoRead,
  subscribeMealPhotoFlow,
} from '../flow/mealPhotoFlow';
import { analyzeMealPhoto } from './analyzeMealPhoto';
import { keptCapture } from './keptCapture';
import { discardMealPhoto } from './landCommitted';
import { hasAnswersToSend, nextStep } from './reviewRules';
import { type RevisionOutcome, reviseDraft } from './reviseDraft';
import { saveDraft } from './saveDraft';
import { READ_STALLED } from './stallCeiling';

/** After the last change of an answer. */
const ANSWER_SETTLE_MS = 1_200;
const RETRY_DELAY_MS = 1_500;

const answersOf = (flow: MealPhotoFlow) => (flow.phase === 'review' ? flow.corrections?.answers : undefined);

/**
 * Carries the meal of the photo flow to the service and back: reads its shots, sends answers, and saves it. It goes on
 * whatever the trainee looks at meanwhile, so that a meal takes one press.
 */
export const mealPhotoReader = sessionObject((tools: SessionTools) => {
  let before: MealPhotoFlow = { phase: 'idle' };
  let settling: ReturnType<typeof setTimeout> | undefined;
  const capture = keptCapture(tools.queryClient);
  /** A capture whose connection broke was read once more by itself. */
  let readAgain: string | null = null;
  /** The phone was put away while it was read, and may have stopped everything. */
  let wasAway = false;

  async function read(reading: ReadingPhase): Promise<void> {
    const { readId, page, note, captureKey } = reading;
    try {
      const answer = await analyzeMealPhoto(tools, reading);
      if (answer) mealPhotoRead(readId, answer);
    } catch (error) {
      if (!heedFailure('meal-photo', 'analyzeMealPhoto', error)) return;
      const broke = isTransportFailure(error);
      const unanswered = wasLost(error) || errorCode(error) === READ_STALLED;
      if ((broke && readAgain !== captureKey) || (unanswered && wasAway)) {
        readAgain = captureKey;
        wasAway = false;
        await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
        const flow = getMealPhotoFlow();
        if (flow.phase === 'reading' && flow.readId === readId) {
          startMealPhotoRead(flow.subjects, { page, note, captureKey });
        }
      } else mealPhotoFailed(readId, error, unanswered);
    }
  }

  const currentReview = (): ReviewPhase | null => {
    const flow = getMealPhotoFlow();
    // A pause after an answer may end in the next session.
    return flow.phase === 'review' && tools.isCurrent() ? flow : null;
  };

  async function revise(sentence?: string): Promise<RevisionOutcome> {
    const review = currentReview();
    if (!review || review.revising) return { status: 'skipped' };
    return reviseDraft(tools, review, sentence);
  }

  async function save(name?: string | null): Promise<string | null> {
    const review = currentReview();
    return review && saveDraft(tools, review, { name, capture: capture.key() });
  }

  async function sendAnswers(): Promise<void> {
    const review = currentReview();
    const sent = review && hasAnswersToSend(review) ? await revise() : null;
    // Nothing went out that could end the waiting for it.
    if ((!sent || sent.status === 'skipped') && currentReview()?.settling) mealPhotoReviseFailed();
  }

  function attend(review: ReviewPhase, previous: MealPhotoFlow): void {
    const isNew = previous.phase !== 'review' || previous.reading.draftId !== review.reading.draftId;
    if (isNew && (hasAnswersToSend(review) || review.settling)) return void sendAnswers();
    const ended = previous.phase === 'review' && previous.revising && !review.revising;
    if (review.revising) clearTimeout(settling);
    else if ((ended || answersOf(previous) !== answersOf(review)) && hasAnswersToSend(review)) {
      clearTimeout(settling);
      settling = setTimeout(sendAnswers, ANSWER_SETTLE_MS);
    }
    const step = nextStep(review);
    if (step === 'save') void save();
    else if (step === 'wait') letMealPhotoWait();
  }

  function follow(): void {
    const flow = getMealPhotoFlow();
    const previous = before;
    if (flow === previous) return;
    capture.follow(flow, previous);
    before = flow;
    if (flow.phase === 'reading') {
      if (previous.phase === 'reading' && previous.readId === flow.readId) return;
      wasAway = false;
      void read(flow);
    } else if (flow.phase === 'review') attend(flow, previous);
    else clearTimeout(settling);
  }

  /** A reading that was cut off goes on when the connection or the trainee is back. */
  function goOn(): void {
    const flow = getMealPhotoFlow();
    if (flow.phase !== 'failed' || !flow.unanswered) return;
    // Read here, a meal is always one of today.
    const isOfToday = capture.dayOf(flow.captureKey) === foodDayNow(tools.queryClient);
    if (isOfToday || !capture.sendLater()) retryMealPhotoRead();
  }

  tools.listen(subscribeMealPhotoFlow, follow);
  tools.listen(onReconnect, goOn);
  tools.listen(onAppStateChange, (state) => {
    if (state === 'active') goOn();
    else wasAway = true;
  });
  follow();
  return { revise, save, discard: () => discardMealPhoto(tools), sendLater: capture.sendLater };
});
