/*
 * Puts the training tab together: the plan, the running workout and the week on show become one
 * lobby state, which the week tab and the sheets share, so that a press in one shows in the other.
 * The current week's view is built on every render; another week is read by useShownWeek and
 * handed over beside it. Only picking a week and confirming a finish have their state here.
 */
import { type Href, useNavigation, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import type { Startable } from '@/domain/program/changes/useMissedActions';
import { liveSessionDisplayTitle, liveSessionIndex } from '@/domain/program/liveSession';
import { sessionsOnDaysLine } from '@/domain/program/programLabels';
import { useTraining } from '@/domain/program/useTraining';
import { sessionWeekdays } from '@/domain/program/week/sessionWeekdays';
import { useTrainingWeek } from '@/domain/program/week/useTrainingWeek';
import { useWeekNeighbours } from '@/domain/program/week/useWeekNeighbours';
import { buildWorkoutWeekView } from '@/domain/program/week/weekView';
import { recapHref, sessionHref, workoutHref } from '@/domain/program/workoutLinks';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useFinishHere } from '@/domain/workout/flow/useFinishHere';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSceneOf } from '@/domain/workout/live/liveScene';
import { FinishWorkoutSheet } from '@/features/finishWorkout/finishWorkoutSheet';
import { sessionTrack } from '@/features/finishWorkout/lineup';
import { ProgramReviewSlot } from '@/features/program/offers/programReview';
import { ProgramChangedNotice } from '@/features/program/safety/programChangedNotice';
import { TrainingSafetyNotices } from '@/features/program/safety/trainingSafetyNotices';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import type { TrainingWeekRecord } from '../model/lobbyView';
import { LobbySkeleton } from '../scene/lobbySkeleton';
import { workoutTypeOf } from '../scene/sceneArt';
import { WeekPickerSheet } from '../sheets/weekPickerSheet';
import { WorkoutLobbySheets } from './lobbySheets';
import { variantLinkToday } from './startVariant';
import { useStartVariantLink } from './useStartVariantLink';
import { useWorkoutLobby } from './useWorkoutLobby';
import { WorkoutWeekTab } from './weekTab';

interface TrainingLobbyProps {
  bootstrap: TraineeBootstrap;
  training: Training;
  program: WorkoutProgram;
}

/** The tab of a trainee who has a programme. */
export function TrainingLobby({ bootstrap, training: planned, program }: TrainingLobbyProps) {
  const { timezone: timeZone, createdAt, sex, safetyHeld: isHeld } = bootstrap;
  const router = useRouter();
  const navigation = useNavigation();
  const training = useTrainingNow(planned);
  const active = useActiveWorkoutSession();
  // Null while the answer is still awaited as well as when no workout runs. Where the difference
  // matters, active.isPending is asked too.
  const session = active.data?.session ?? null;
  const mark = useFocusCursorMark(session?.id);
  const week = useTrainingWeek(timeZone, true, createdAt);
  const shown = useShownWeek(week);
  const neighbours = useWeekNeighbours(week, training, timeZone, true);
  const finishHere = useFinishHere();
  const [finishing, setFinishing] = useState(false);
  // Marks the whole wait for finishHere, so that the tab can show it. The direct finish and the
  // confirmed one both come through here.
  const finish = async (sessionId: string) => {
    setFinishing(true);
    await finishHere(sessionId);
    setFinishing(false);
  };
  const [asksToFinish, setAsksToFinish] = useState(false);
  const [picksWeek, setPicksWeek] = useState(false);

  // Without an index, the -1 below reads past the list and gives undefined, so the scene is made
  // without a planned session instead of with a wrong one. Index 2 gives the third session.
  const liveIndex = liveSessionIndex(program.sessions, session);
  const live = session && {
    title: liveSessionDisplayTitle(program, session),
    startedAt: session.startedAt,
    scene: liveSceneOf(session, program.sessions[liveIndex ?? -1], mark),
  };
  // The current week, even while another is on show; that one travels separately as shown.
  const view = buildWorkoutWeekView(training, week.todayLocalDate, session);
  // Thrown rather than returned early: the hooks below need a view, and React wants the same hooks
  // on every render.
  if (!view) throw new Error('[training] the lobby needs a programme');

  // The running workout decides before the next session does, so the look fits what is being done
  // now.
  const type = workoutTypeOf(live?.title ?? view.nextSession?.title);
  const { onCurrentWeek } = week;
  // Stays 'loading' while another week is on show or the running workout isn't known yet. After
  // that it is null when today is done or has no session, and otherwise today's index and title.
  const variantToday = variantLinkToday({ view, onCurrentWeek, activeKnown: !active.isPending });

  /** The service's word may come when the trainee has gone elsewhere. */
  const openFromHere = (href: Href) => {
    // Asked at the moment of the push, not of the press. Away from this screen the push is dropped
    // and not made up for later.
    if (navigation.isFocused()) router.push(href);
  };
  // Goes to the session with start set, while askStart opens the workout's page for the same index
  // and starts nothing by its link.
  const startNow = ({ index }: Startable) => openFromHere(sessionHref(index, { start: true }));
  const askStart = ({ index }: Startable) => openFromHere(workoutHref(index));
  const lobby = useWorkoutLobby({
    timeZone,
    isHeld,
    today: { training, view },
    shown,
    live,
    startNow,
    askStart,
  });
  // A busy of false can also mean that the running workout isn't known yet, but then today is
  // 'loading', so the two belong together. Since today also stays 'loading' on another week, the
  // hook is given clearWeek to get back to this one.
  useStartVariantLink({
    today: variantToday,
    busy: session !== null,
    showToday: week.clearWeek,
    startNow,
    askStart,
    cardioStarted: lobby.cardio.started,
    openCardio: lobby.cardio.show,
  });

  // Needs no check of the focus, as it follows a press directly and waits for nothing.
  const openRecap = (sessionId: string) => router.push(recapHref(sessionId));
  // True in the week just before the current one. The week after is then this week, whose view the
  // lobby already has, so it is used in place of the neighbour's.
  const returnsToThisWeek = week.nextWeekStart === week.currentWeekStart;
  // A workout runs by the service's word, and is about to come: nobody in the middle of one is offered a walk.
  const isUnderWay =
    training.todayTraining?.state === 'in_progress' ||
    program.sessions.some(({ completion }) => completion.state === 'in_progress');
  // Has to stay below all the hooks. Once the query settles the lobby appears, even if no session
  // came.
  if (isUnderWay && active.isPending) return <LobbySkeleton />;
  return (
    <>
      <WorkoutWeekTab
        lobby={lobby}
        week={week}
        before={neighbours.before}
        after={returnsToThisWeek ? lobby.view.thisWeek : neighbours.after}
        onLeanToWeek={(side) => neighbours.lean(side === 'previous')}
        type={type}
        sex={sex}
        program={{
          name: program.title ?? '',
          rhythm: rhythmOf(program.sessions.length, training.preferredTrainingDays),
        }}
        notices={<ProgramChangedNotice />}
        warnings={
          <>
            {isHeld && (
              <View className="-mx-5 -mb-4">
                <SafetyHoldNotice />
              </View>
            )}
            <TrainingSafetyNotices planId={program.id} />
          </>
        }
        reviewSlot={<ProgramReviewSlot proposal={training.reviewProposal ?? null} planId={program.id} />}
        onOpenProgram={() => router.push('/program')}
        onOpenWeekPicker={() => setPicksWeek(true)}
        onOpenRecap={openRecap}
        onResumeSession={() => router.push(sessionHref(liveIndex))}
        onFinishNow={() => session && finish(session.id)}
        onFinishSession={() => setAsksToFinish(true)}
        finishing={finishing}
      />
      <WorkoutLobbySheets lobby={lobby} onOpenRecap={openRecap} />
      <WeekPickerSheet
        open={picksWeek}
        anchor={week.shownWeekStart}
        today={week.todayLocalDate}
        history={training.trainingHistory}
        onApply={(date) => {
          setPicksWeek(false);
          week.pickWeek(date);
        }}
        onClose={() => setPicksWeek(false)}
      />
      <FinishWorkoutSheet
        open={asksToFinish && session !== null}
        sessionTitle={live?.title ?? null}
        track={session && sessionTrack(session, planned)}
        session={session}
        onConfirm={() => {
          // The sheet goes before the finish is sent, so the wait shows on the tab. The session is
          // checked again because the handler's type allows for none; without one nothing is sent.
          setAsksToFinish(false);
          if (session) finish(session.id);
        }}
        onCancel={() => setAsksToFinish(false)}
      />
    </>
  );
}

/** The days are named only if every session has one: the trainee may have chosen fewer since. */
function rhythmOf(sessionCount: number, preferredDays: readonly TraineeWeekday[]): string {
  // Three sessions of which one has no day leave two names for three, so an empty list is passed
  // and no days are named.
  const days = sessionWeekdays(sessionCount, preferredDays).filter((day) => day !== null);
  return sessionsOnDaysLine(sessionCount, days.length === sessionCount ? days : []);
}

/** Another week than the current one. Where it can't be read, the trainee comes back to this week. */
function useShownWeek({
  onCurrentWeek,
  shownWeekStart,
  todayLocalDate,
  clearWeek,
}: ReturnType<typeof useTrainingWeek>): TrainingWeekRecord | 'loading' | null {
  // Asked only for another week; the current one comes from the lobby's own training.
  const { data: training, isPlaceholderData, isError } = useTraining(shownWeekStart, !onCurrentWeek);
  // An effect event sees the newest clearWeek without being a dependency, so the effect runs when
  // the week gets lost and not whenever that function changes.
  const comeBack = useEffectEvent(() => {
    clearWeek();
    showToast(t('ui:queryState.errorTitle'), { tone: 'failure' });
  });
  // A week already read stays on show when a later reading fails. Only an error with nothing to
  // show sends the trainee back.
  const isLost = !onCurrentWeek && isError && !training;
  useEffect(() => {
    if (isLost) comeBack();
  }, [isLost]);
  if (onCurrentWeek) return null;
  // Placeholder data isn't the answer for the week asked for, so it counts as still loading.
  const view = training && !isPlaceholderData ? buildWorkoutWeekView(training, todayLocalDate) : null;
  // A lost week also reads as 'loading' until the effect has cleared it; null is kept for the
  // current week.
  return training && view ? { training, view } : 'loading';
}
