/*
 * Shows the running workout and decides when to leave it. The session in the address gives a flow,
 * its view gives the track, and the inner run adds a cursor and hands all of it to the stage. That
 * run mounts only once the track has stations and the cursor memory is ready. Whether the screen
 * waits and whether the set lies bare travel back up through callbacks to the shell, which sets
 * the waiting cover and the pull-down by them. Once the workout is over, the router goes to the
 * workout's page.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { goToSummary, workoutHref } from '@/domain/program/workoutLinks';
import { type SessionScreenContext, useSessionContext } from '@/domain/workout/flow/useSessionContext';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import { useSetInHand } from '@/domain/workout/flow/useSetInHand';
import { isStageBare } from '@/domain/workout/focus/cursor';
import {
  recallFocusCursor,
  useFocusCursorReady,
  useRememberFocusCursor,
} from '@/domain/workout/focus/cursorMemory';
import { usePublishedPlace } from '@/domain/workout/focus/openPlace';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { useFocusCursor } from '@/domain/workout/focus/useFocusCursor';
import { useFocusTrack } from '@/domain/workout/focus/useFocusTrack';
import { openWarmupOf } from '@/domain/workout/view/openWarmup';
import { DrawnFirst } from '@/platform/sharedState';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { DrawerGrabber, PullDownToDismiss } from '@/ui/chrome/pullDownToDismiss';
import { useLeaveWhenSeen } from '@/ui/chrome/useLeaveWhenSeen';
import { usePressOnce } from '@/ui/chrome/usePressOnce';
import { useAmbientStill } from '@/ui/kit/ambient';
import { HeadedPages } from '@/ui/kit/headedPages';
import { FocusWaiting } from './cover/focusWaiting';
import { landCover } from './cover/sessionCover';
import { focusLeaveReason, noticedLeave } from './screen/leave';
import { FocusStage } from './stage/focusStage';

/** The running workout, over the whole screen. A press on a set draws nothing of what stands around it anew. */
export function FocusScreen({ onStanding }: Pick<RunningWorkoutProps, 'onStanding'>) {
  const router = useRouter();
  const [waiting, setWaiting] = useState(false);
  // True from the start, so the screen can be pulled down before a stage has reported anything.
  const [bare, setBare] = useState(true);
  useAmbientStill(true);
  const leave = () => leaveRoute(router, '/training');
  return (
    <DrawnFirst value>
      <PullDownToDismiss enabled={bare} onDismiss={leave}>
        <FocusWaiting waiting={waiting} onLeave={leave}>
          <View className="flex-1 bg-session-bg">
            <RunningWorkout onWaitingChange={setWaiting} onBareChange={setBare} onStanding={onStanding} />
            <DrawerGrabber />
          </View>
        </FocusWaiting>
      </PullDownToDismiss>
    </DrawnFirst>
  );
}

interface RunningWorkoutProps {
  /** Hears whether there is nothing to show yet. */
  onWaitingChange: (waiting: boolean) => void;
  /** Hears whether nothing lies over the set. */
  onBareChange: (bare: boolean) => void;
  /** Hears whether the workout can be seen. */
  onStanding?: (stands: boolean) => void;
}

/** It leaves by itself when there is nothing more to show. */
function RunningWorkout({ onWaitingChange, onBareChange, onStanding }: RunningWorkoutProps) {
  const router = useRouter();
  const { session, start } = useLocalSearchParams<{ session?: string; start?: string }>();
  const context = useSessionContext(session, start);
  const { flow, settled, sessionIndex } = context;

  // Carried out once: the address of the screen stays good for coming back.
  useEffect(() => {
    // Waits for the context to settle, because `start` is also what that context is built from.
    // Once the parameter is gone the condition is false, so the effect does not repeat itself.
    if (settled && start !== undefined) router.setParams({ start: undefined });
  }, [settled, start, router]);

  const track = useFocusTrack(flow.view);
  const [opened, setOpened] = useState(false);
  // Set during render and never set back. A track that empties later therefore counts as a workout
  // that ended, not as one still loading.
  if (!opened && track.length > 0) setOpened(true);
  // An ending workout neither waits nor leaves by itself, as the way to its summary is already
  // under way.
  const isEnding = flow.stage === 'summary' || flow.finishing;
  useLeavingByItself(context, { opened, isEmpty: track.length === 0, isEnding });

  const waiting = !opened && !isEnding;
  // A layout effect, so the shell learns of the change before the screen is painted and no frame
  // shows the old state.
  useLayoutEffect(() => onWaitingChange(waiting), [waiting, onWaitingChange]);

  // The run reads the remembered cursor once, on its first render, so it must not mount before
  // that memory is ready.
  const isRunning = useFocusCursorReady() && track.length > 0;
  useCoverLanding(isRunning);
  useEffect(() => onStanding?.(isRunning), [isRunning, onStanding]);
  return (
    isRunning && (
      <HeadedPages page="workout">
        <FocusRun flow={flow} sessionIndex={sessionIndex} track={track} onBareChange={onBareChange} />
      </HeadedPages>
    )
  );
}

interface Shown {
  opened: boolean;
  isEmpty: boolean;
  isEnding: boolean;
}

function useLeavingByItself(
  { flow, live, provisional, settled, sessionIndex }: SessionScreenContext,
  { opened, isEmpty, isEnding }: Shown,
): void {
  const router = useRouter();
  const { planSuperseded } = flow;
  // A context that is unsettled or provisional, a start still pending and a workout that is ending
  // all hold the leaving back. Without them an empty track during loading would already count as
  // over.
  const isOver =
    settled && !provisional && !isEnding && !flow.startPending && (flow.stage === 'plan' || isEmpty);
  const reason = focusLeaveReason({
    opened,
    live: live !== null,
    detached: flow.stage === 'plan' && flow.closable,
  });
  // The condition may come true while another screen lies over this one; the leaving then waits
  // until this one is seen again.
  useLeaveWhenSeen(isOver, () => {
    const left = noticedLeave(reason) ?? undefined;
    router.dismissTo(workoutHref(sessionIndex, { superseded: planSuperseded, left }));
  });
}

/** Whoever opened the workout from its card waits behind the cover until then. */
function useCoverLanding(isRunning: boolean): void {
  useEffect(() => {
    if (isRunning) landCover();
  }, [isRunning]);
  // The effect returns `landCover` as its cleanup, so the cover also lands when the screen
  // unmounts without the workout ever having run.
  useEffect(() => landCover, []);
}

interface FocusRunProps extends Pick<RunningWorkoutProps, 'onBareChange'> {
  flow: SessionFlow;
  sessionIndex: number;
  track: FocusTrack;
}

/**
 * The cursor lives down here, so a dispatch redraws this part, and the shell hears of it only when
 * `bare` changes.
 */
function FocusRun({ flow, sessionIndex, track, onBareChange }: FocusRunProps) {
  const router = useRouter();
  const sessionId = flow.view?.sessionId ?? null;
  // The initializer runs once per mount: the mark is where the cursor begins, and later renders do
  // not recall it again.
  const [mark] = useState(() => recallFocusCursor(sessionId));
  const { cursor, dispatch } = useFocusCursor(track, mark);
  useRememberFocusCursor(sessionId, track, cursor);
  usePublishedPlace({ track, cursor, dispatch });
  useSetInHand(track, cursor, flow.logging, openWarmupOf(flow) !== null);

  // A second call in the same moment must not put a second summary on the stack.
  const goToFinish = usePressOnce(() => goToSummary(router, sessionIndex));
  const bare = isStageBare(cursor.phase);
  useEffect(() => onBareChange(bare), [bare, onBareChange]);
  return <FocusStage cursor={cursor} dispatch={dispatch} flow={flow} goToFinish={goToFinish} track={track} />;
}
