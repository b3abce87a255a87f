/*
 * Turns the state of today's training into a link with a press handler, and owns the sheet that
 * asks before a start. A single action decides the label, where a press leads and whether the
 * sheet may open. Resuming, finishing the rest and the recap go on at once, while a start waits
 * for the sheet's confirmation before it navigates.
 */
import { useRouter } from 'expo-router';
import { type ReactNode, useState } from 'react';
import type { Training } from '@/contracts/training/records';
import { startSessionCard } from '@/domain/program/week/startSessionCard';
import { recapHref, sessionHref } from '@/domain/program/workoutLinks';
import { trainingQuoteAction } from '@/domain/today/message/trainingAction';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useResumePartial } from '@/domain/workout/leftOpen/useLeftOpenWorkout';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import type { QuoteLink } from '../hero/quoteBubble';
import { StartWorkoutSheet } from './startWorkoutSheet';

interface TrainingLink {
  /**
   * Null when today's training offers no action.
   */
  link: QuoteLink | null;
  /** Asks before a workout begins; the page draws it. */
  sheet: ReactNode;
}

/** The workout whose rest can still be done. */
function restOf(today: Training['todayTraining'], live: boolean): string | undefined {
  const action = trainingQuoteAction(today, live);
  return action?.kind === 'finishRest' ? action.sessionId : undefined;
}

/** The way on from what the coach says of today's training. */
export function useTodayTrainingLink(training: Training | undefined, live: boolean): TrainingLink {
  const router = useRouter();
  const today = training?.todayTraining;
  // Being a hook, this runs on each render, so it gets the session ahead of a press, or undefined
  // when the action is not finishRest.
  const { resume } = useResumePartial(restOf(today, live));
  const [asks, setAsks] = useState(false);
  const action = trainingQuoteAction(today, live);

  const press = () => {
    switch (action?.kind) {
      case 'start':
        return setAsks(true);
      case 'resume':
        return router.push(sessionHref(action.index));
      case 'finishRest':
        return resume(action.index);
      case 'recap':
        return router.push(recapHref(action.sessionId));
    }
  };
  // Worked out anew on each render, so the sheet closes if the action stops being a start while it
  // is asking.
  const starts = action?.kind === 'start' ? action : null;
  const begin = () => {
    setAsks(false);
    // A confirmation that comes after the start is gone closes the sheet without a toast or a
    // navigation.
    if (!starts) return;
    showToast(SESSION_COPY.startedToast);
    router.push(sessionHref(starts.index, { start: true }));
  };
  return {
    link: action && { label: t(`today:trainingLink.${action.kind}`), onPress: press },
    sheet: (
      <StartWorkoutSheet
        open={asks && starts !== null}
        sessionTitle={today?.title ?? null}
        session={training && starts ? startSessionCard(training, starts.index) : null}
        onConfirm={begin}
        onCancel={() => setAsks(false)}
      />
    ),
  };
}
