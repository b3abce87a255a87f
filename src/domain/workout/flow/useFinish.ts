/*
 * Ends the running workout, holds the stage and summary for its last screen and sends the rating.
 * The summary is first worked out on the phone, then replaced by one built from the service's
 * answer. A rating given in between waits in a ref until the finished workout's id is known; later
 * ones go out at once. finish has to be called before rate, because it clears a rating that waits.
 */
import { useRef, useState } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { EffortRatingSource, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { loggedDurationSeconds } from '@/contracts/workoutSession/trainedTime';
import { useIsShown } from '@/platform/useIsShown';
import { type LocalDate, localDateInTimezone } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { dispatchRest } from '@/session/shell/restTimer';
import { useLiveWorkout } from '../cache/liveWorkout';
import { buildSessionScreenView, type SessionScreenView } from '../view/screenView';
import { endWorkout } from './endWorkout';
import { logRunUnderWay } from './logRun';
import { buildSessionSummaryView, cardioTally, type SessionSummaryView } from './summaryView';

interface Ending {
  session: WorkoutSessionView | null;
  /** Null when the workout can't be finished from here. */
  view: SessionScreenView | null;
  plan: WorkoutProgram | null;
  timezone: string;
}

interface Rating {
  effortRating: number | null;
  effortRatingSource: EffortRatingSource;
}

/**
 * The summary is there from 'finishing' on, the id only with 'finished'. After a failure both are
 * null again.
 */
interface Finish {
  stage: 'open' | 'finishing' | 'finished' | 'failed';
  summary: SessionSummaryView | null;
  sessionId: string | null;
}

const OPEN: Finish = { stage: 'open', summary: null, sessionId: null };

/** As the service counted it. */
const finalSummary = (finished: WorkoutSessionView, plan: WorkoutProgram | null, finishedOn: LocalDate) => ({
  ...buildSessionSummaryView(buildSessionScreenView(finished, plan), {
    finishedOn,
    elapsedSeconds: finished.durationSeconds ?? null,
    volumeKg: finished.workingVolumeKg,
    cardio: cardioTally(finished),
  }),
  setCount: finished.workingSetCount,
  complete: finished.status === 'completed',
});

/** Ends the running workout and rates it. The summary shows at once, and again as the service counted it. */
export function useFinish({ session, view, plan, timezone }: Ending) {
  const workout = useLiveWorkout();
  const { writes } = workout;
  const isShown = useIsShown();
  const [state, setState] = useState(OPEN);
  /** Given while the workout is still being finished: it can't be rated before. */
  const pendingRating = useRef<Rating | null>(null);
  /** The press that rates may come before the screen has drawn that the workout is finished. */
  const finishedId = useRef<string | null>(null);

  async function finish(effortRating: number | null): Promise<void> {
    // A second press while the first is under way does nothing. After 'failed' it may be tried
    // again.
    if (!session || !view || state.stage === 'finishing') return;
    // A rating left from a failed attempt must not go out with this one.
    pendingRating.current = null;
    // Comes before the session is read, so that a run still on the clock is part of the figures.
    logRunUnderWay(workout);
    // The session from the props is that of the last drawing and may lack the set just logged. The
    // view is as old, which is why setCount is replaced below.
    const last = workout.shown.get()?.session ?? session;
    const finishedOn = localDateInTimezone(timezone);
    const summary = {
      ...buildSessionSummaryView(view, {
        finishedOn,
        elapsedSeconds: loggedDurationSeconds(last),
        volumeKg: last.workingVolumeKg,
        cardio: cardioTally(last),
      }),
      setCount: last.workingSetCount,
    };
    setState({ stage: 'finishing', summary, sessionId: null });
    try {
      const finished = await endWorkout(workout, { sessionId: session.id, effortRating });
      const sessionId = finished.id;
      // Nothing can come between this and the check of the waiting rating below, so a rating is
      // either sent there or by rate, not by both.
      finishedId.current = sessionId;
      setState({ stage: 'finished', sessionId, summary: finalSummary(finished, plan, finishedOn) });
      // Only after success: when finishing fails, the workout goes on and so does its rest.
      dispatchRest({ type: 'END_REST' });
      if (pendingRating.current) send(sessionId, pendingRating.current);
    } catch (error) {
      // When the screen is no longer shown, heedFailure isn't asked and the state stays as it is.
      if (isShown() && heedFailure('workout-session', 'finish', error))
        setState({ ...OPEN, stage: 'failed' });
    }
  }

  const send = (sessionId: string, rating: Rating) =>
    // The trainee has long left the summary.
    writes.rate({ sessionId, ...rating }).catch((error: unknown) =>
      tellFailure('workout-session', 'rate', error, t('training:session.rateFailed'), {
        label: t('common:actions.retry'),
        // Sends the same rating for the same workout; should that fail too, the retry is offered
        // again.
        run: () => void send(sessionId, rating),
      }),
    );

  // null from the trainee is sent like a number; only null by default is dropped. While the
  // workout is being finished, a later rating replaces the one that waits.
  function rate(effortRating: number | null, effortRatingSource: EffortRatingSource = 'user'): void {
    // Nobody said anything.
    if (effortRating === null && effortRatingSource === 'default') return;
    const rating = { effortRating, effortRatingSource };
    if (finishedId.current) send(finishedId.current, rating);
    else pendingRating.current = rating;
  }

  return { ...state, finish, rate };
}
