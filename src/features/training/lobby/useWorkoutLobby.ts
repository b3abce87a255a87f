/*
 * Joins the state and the deeds of the training tab: it builds the view from the week, the running
 * or left open workout and the day's health data, and turns each pressed action into a route, a
 * start, a sheet or a change to the week. The sheets for a day, the other sessions and cardio each
 * have their own state here, and the move sheet has its own in `useLobbyMove`. Where one sheet
 * leads to a further step, it is closed first and `handOver` runs the step later.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { type Startable, useMissedActions } from '@/domain/program/changes/useMissedActions';
import { sessionWeekdays } from '@/domain/program/week/sessionWeekdays';
import type { LobbyWeekDay, SessionRef } from '@/domain/program/week/weekDays';
import { recapHref, sessionHref } from '@/domain/program/workoutLinks';
import { useHealthDay } from '@/domain/walks/useHealthDay';
import { useLeftOpenChoice } from '@/domain/workout/leftOpen/useLeftOpenChoice';
import { useResumePartial } from '@/domain/workout/leftOpen/useLeftOpenWorkout';
import { showToast } from '@/session/shell/toasts';
import type { LobbyAction } from '../model/lobbyActions';
import {
  buildWorkoutLobbyView,
  type RunningWorkout,
  type TrainingWeekRecord,
  type WorkoutLobbyView,
} from '../model/lobbyView';
import { workoutSceneKind } from '../model/sceneKind';
import { useHandOver } from './useHandOver';
import { useLobbyMove } from './useLobbyMove';

interface LobbySources {
  timeZone: string;
  /** The account is on a safety hold. */
  isHeld: boolean;
  /** The current week. */
  today: TrainingWeekRecord;
  /** Another week that the trainee looks at. */
  shown: TrainingWeekRecord | 'loading' | null;
  live: RunningWorkout | null;
  startNow: (session: Startable) => void;
  /** Shows the session first. */
  askStart: (session: Startable) => void;
}

/** All that the training tab shows, and what its controls do. */
export function useWorkoutLobby(sources: LobbySources) {
  const { timeZone, isHeld, today, shown, live, startNow, askStart } = sources;
  const { training } = today;
  const router = useRouter();
  const handOver = useHandOver();
  const missed = useMissedActions(startNow);
  // Skipping from the move sheet ends in the same `onMoveOn` as skipping a session that has no
  // day.
  const move = useLobbyMove(today, missed.onMoveOn);
  const cutShort = useResumePartial(today.view.doneToday?.attemptSessionId);
  const leftOpen = useLeftOpenChoice(training.program, training.localDate, timeZone);
  const health = useHealthDay();
  const [day, setDay] = useState<LobbyWeekDay | null>(null);
  const [others, setOthers] = useState<readonly SessionRef[] | null>(null);
  const [choosesCardio, setChoosesCardio] = useState(false);

  const view: WorkoutLobbyView = buildWorkoutLobbyView({
    today,
    kind: workoutSceneKind(today.view, live !== null),
    shown,
    health,
    live,
    leftOpen: leftOpen.leftOpen,
    timeZone,
    shortHidden: missed.shortHidden,
    isHeld,
  });

  /** A session with a day of its own may rather move than be lost. */
  const skip = (session: SessionRef) => {
    // Without a programme the count is 0. The week's moves are not passed, so the day asked for
    // here comes from the preferred days alone.
    const count = training.program?.sessions.length ?? 0;
    if (sessionWeekdays(count, training.preferredTrainingDays)[session.index]) move.open(session, true);
    else missed.onMoveOn(session.index);
  };

  const press = (action: LobbyAction) => {
    switch (action.kind) {
      case 'walk':
        return router.push('/walk');
      case 'chat':
        return router.push('/chat');
      case 'recap':
        return router.push(recapHref(action.recapSessionId));
      case 'workout':
        // Comes before the check for the lead, since the rest of a session is often the lead
        // itself and must be resumed, not started anew.
        if (action.partial) return cutShort.resume(action.session.index);
        // With `full-1` as the lead, pressing it starts at once; a workout on a chip is shown
        // first, unless it is an `again` one.
        return action.again || action.key === view.lead?.key
          ? startNow(action.session)
          : askStart(action.session);
      case 'other':
        // A single other session needs no list to pick from, so it goes straight to `askStart`.
        return action.others.length > 1 ? setOthers(action.others) : askStart(action.session);
      case 'cardio':
        return setChoosesCardio(true);
      case 'short':
        return missed.onShort(action.session);
      case 'skip':
        return skip(action.session);
      case 'pullIn':
        return move.moveHere(action.session, action.toDay);
    }
  };

  return {
    view,
    press,
    /** It was pressed, and the service has yet to answer. */
    isBusy: (action: LobbyAction): boolean =>
      (action.kind === 'short' && action.session.index === missed.shortening) ||
      (action.kind === 'workout' && action.partial === true && cutShort.resuming),
    day,
    openDay: setDay,
    closeDay: () => setDay(null),
    move,
    moveFromDay({ session }: LobbyWeekDay) {
      // The day sheet must leave before the move sheet comes. The step is dropped if the tab has
      // lost focus by then, and a day without a session opens nothing.
      setDay(null);
      handOver(() => session && move.open(session, false));
    },
    cardio: {
      open: choosesCardio,
      show: () => setChoosesCardio(true),
      close: () => setChoosesCardio(false),
      notice: (text: string) => showToast(text, { tone: 'failure' }),
      started(planSessionIndex: number) {
        setChoosesCardio(false);
        // Waits for the cardio sheet to go, then opens the planned session that the cardio was
        // started for.
        handOver(() => router.push(sessionHref(planSessionIndex)));
      },
    },
    others,
    closeOthers: () => setOthers(null),
    pickOther(session: SessionRef) {
      setOthers(null);
      handOver(() => askStart(session));
    },
    leftOpen,
  };
}

/**
 * Taken from what the hook returns, so the tab's props follow each change made there.
 */
export type WorkoutLobby = ReturnType<typeof useWorkoutLobby>;
