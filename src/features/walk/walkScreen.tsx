/*
 * Takes one activity from the choice of a mode through the countdown and the live board to its
 * completion, all on one screen. A walk owned by the watch goes to its mirror; otherwise the
 * phone's own flow shows once the restore is done. There the stage follows from the run itself: no
 * start time means ready, a closed run without an outcome is finishing, and an outcome means over.
 * The countdown overlaps these stages and hides the swap from choice to board. Where location is
 * denied, a plainer layout without the map board goes through the same stages.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { isRestored } from '@/domain/walks/walkFlow';
import { walkOnTheWay } from '@/domain/walks/walkOnTheWay';
import { useLiveWalk } from '@/domain/watch/liveWalk';
import { useHere } from '@/features/routeMap/useHere';
import { useSharedState } from '@/platform/sharedState';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSessionObject } from '@/session/sessionObject';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { DrawerGrabber, PullDownToDismiss } from '@/ui/chrome/pullDownToDismiss';
import { ScreenStatusBar } from '@/ui/chrome/screenStatusBar';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { useAmbientStill } from '@/ui/kit/ambient';
import { HeadedPages } from '@/ui/kit/headedPages';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Sealed } from '@/ui/kit/sealed';
import { ActivityCompletion } from './activityCompletion';
import { ActivityCountdown } from './countdown/activityCountdown';
import { ActivityLiveArrival } from './countdown/activityLiveArrival';
import { ActivityLiveScreen } from './live/activityLiveScreen';
import { useWalkPauseControl } from './live/useWalkPauseControl';
import { WalkLiveControls } from './live/walkLiveControls';
import { ActivityNoLocation } from './ready/activityNoLocation';
import { LiveHeader } from './ready/liveHeader';
import { ActivityModeBackdrop } from './ready/modeBackdrop';
import { ReadyHeader } from './ready/readyHeader';
import { useActivityWheel } from './ready/useActivityWheel';
import { WalkFooter } from './ready/walkFooter';
import { useAlreadyMovingOffer } from './useAlreadyMovingOffer';
import { useHealthQuestion } from './useHealthQuestion';
import { useRecovery } from './useRecovery';
import { useSettingOut } from './useSettingOut';
import { useStartWalk } from './useStartWalk';
import { useRequestedActivityMode, useWalkAutostart, useWalkEndRequest } from './useWalkParams';
import { useWalkRun } from './useWalkRun';
import { useWayBack } from './useWayBack';
import { WalkEndSheet } from './walkEndSheet';
import { WatchWalkMirrorScreen } from './watchWalkMirrorScreen';

const HEADER_GAP = 21;

/** A walk, a run or a ride: from choosing it to the whole way. Closing the screen ends nothing. */
export function WalkScreen() {
  useSessionObject(walkOnTheWay);
  useAmbientStill(true);
  const watched = useLiveWalk();
  const isKnown = useSharedState(isRestored);
  // This comes before the restore check, so a walk of the watch shows without waiting for it. A
  // finished one shows too, until the mirror sets liveWalk to null.
  if (watched?.owner === 'watch') return <WatchWalkMirrorScreen walk={watched} />;
  // Who set out before the app was closed isn't asked what to begin.
  return isKnown ? <KnownWalk /> : <View className="flex-1 bg-background" />;
}

/**
 * Mounted only after the restore, so its hooks see a walk already under way from their first
 * render and don't take it for a fresh choice.
 */
function KnownWalk() {
  const router = useRouter();
  const leave = () => leaveRoute(router, '/');
  const here = useHere();
  const sex = useBootstrap().data?.sex === 'f' ? 'f' : 'm';
  const [chosen, choose] = useRequestedActivityMode();
  const run = useWalkRun(here.denied);
  // The run's own mode wins; the chosen one counts only while the run has none.
  const mode = run.mode ?? chosen;
  const { closed } = run;
  const outcome = closed?.outcome ?? null;
  const isReady = run.startedAt === null;
  const isOver = outcome !== null;
  const finishing = closed !== null && !isOver;

  const health = useHealthQuestion(isReady && here.settled);
  const start = useStartWalk(health.ask);
  // Autostart and the offer below are given start itself, whereas the footer's button goes through
  // out, which puts the countdown around the same start.
  useWalkAutostart(start);
  const out = useSettingOut(() => start(chosen));
  const isSettingOut = out.isStarting || out.isCovering;
  // Held back while setting out, or a second start could come on top of the countdown's.
  useAlreadyMovingOffer(isReady && !isSettingOut, start);
  const wheel = useActivityWheel({ value: mode, disabled: isSettingOut, onSelect: choose });

  const end = useWalkEndRequest();
  // Serves both the sheet's confirm and the board's finish button where there is a pause control.
  const finish = () => {
    end.dismiss();
    void run.finish();
  };
  // Called in every mode because it is a hook. Without a control, the board's finish button asks
  // through the sheet first.
  const pause = useWalkPauseControl(mode === 'walk');
  // A closed run passes null in place of its start time, so recovery has no start to go by once
  // finishing has begun.
  const recovery = useRecovery(closed ? null : run.startedAt, () => {
    run.discard();
    leave();
  });

  const wayBack = useWayBack(!isReady && !isOver);
  // The board mounts once the countdown has covered the screen, even before the run has a start
  // time, and stays for as long as it has one.
  const hasBoard = !here.denied && (out.isCovered || !isReady);
  // Reported by the live screen and used as the lowest point where a pull-down may begin, so drags
  // on the board below the header aren't taken for a dismissal.
  const [boardTop, setBoardTop] = useState(0);
  // With a top inset of 47, the header begins at 47 + 21 = 68.
  const top = useStableTopInset() + HEADER_GAP;
  const underWay = { mode, finishing, recovery };
  // The completion reports its height and the live screen receives it. It passes through here
  // because the completion is handed to that screen as a ready element.
  const [completionHeight, setCompletionHeight] = useState(0);
  const completion = closed && outcome && (
    <ActivityCompletion walk={closed} outcome={outcome} onClose={leave} onHeight={setCompletionHeight} />
  );
  const landscape = <ActivityModeBackdrop mode={mode} sex={sex} visible wheel={wheel.wheel} />;
  const footer = { mode, overScene: !here.denied, starting: isSettingOut, onStart: out.press };
  // Used by both layouts. With the map it is drawn after the pan area, so its buttons lie above
  // the gesture. Without a health store there is no way into the history.
  const choice = (
    <>
      <View className="absolute inset-x-0" style={[PASS_TOUCHES, { top }]}>
        <ReadyHeader
          mode={mode}
          disabled={isSettingOut}
          onSelect={choose}
          onOpenHistory={health.hasStore ? () => router.push('/activity-history') : undefined}
        />
      </View>
      <WalkFooter {...footer} running={null} />
    </>
  );

  // Before the countdown the scene stands alone; once covered, scene and board are both mounted;
  // when the covering ends, only the board is left. The board is inert until the run has a start
  // time.
  const withMap = () => (
    <>
      {/* It stays until the countdown, which hides both, has uncovered the board. */}
      {(out.isCovering || !hasBoard) && (
        <>
          {landscape}
          <GestureDetector gesture={wheel.pan}>
            <View className="absolute inset-0" />
          </GestureDetector>
          {choice}
        </>
      )}
      {hasBoard && (
        <ActivityLiveArrival
          covering={out.isCovering}
          inert={isReady}
          waiting={out.isCovering && !out.isLeaving}
        >
          <ActivityLiveScreen
            {...underWay}
            clock={run.clock}
            route={run.route}
            covered={out.isCovering}
            completion={completion}
            completionHeight={completionHeight}
            onClose={leave}
            pause={pause}
            controls={pause?.paused && <WalkLiveControls />}
            // A walk that stands still already isn't ended by mistake.
            onFinish={pause ? finish : end.ask}
            onHeaderBottom={setBoardTop}
          />
        </ActivityLiveArrival>
      )}
    </>
  );

  /** Where the app may not know where the phone is. */
  const withoutMap = () => {
    // There is no board to hold the completion here, so the landscape stands behind it.
    if (isOver) {
      return (
        <>
          {landscape}
          {completion}
        </>
      );
    }
    // While the countdown covers the screen the clock is held back even if the run has started, so
    // the choice stays and the live layout doesn't come early.
    const clock = out.isCovering ? null : run.clock;
    return (
      <>
        <ActivityNoLocation isUnderWay={clock !== null} />
        {clock === null ? (
          choice
        ) : (
          <>
            <View className="absolute inset-x-0" style={{ top }}>
              <LiveHeader mode={mode} onClose={leave} />
            </View>
            <WalkFooter {...footer} running={{ ...underWay, clock, onFinish: end.ask }} />
          </>
        )}
      </>
    );
  };

  // The page stays 'ready' until the countdown has gone, even if the run began under it. The
  // countdown is drawn outside the sealed part, so the seal doesn't reach it. Once the walk is
  // over the limit on where a pull may begin is lifted.
  return (
    <PullDownToDismiss
      enabled={!isSettingOut && !finishing && !end.asking}
      dragStartMaxY={hasBoard && !isOver ? boardTop : undefined}
      shrinkTo={wayBack}
      onDismiss={leave}
    >
      <ScreenStatusBar />
      <View className="flex-1 bg-background">
        <Sealed when={out.isCovering} className="absolute inset-0">
          <HeadedPages page={isOver ? 'over' : isReady || out.isCovering ? 'ready' : 'live'}>
            {here.denied ? withoutMap() : withMap()}
          </HeadedPages>
          <DrawerGrabber />
        </Sealed>
        {out.isCovering && <ActivityCountdown {...out.countdown} />}
      </View>
      <WalkEndSheet
        mode={mode}
        open={end.asking}
        startedAt={run.startedAt}
        hasStore={health.hasStore}
        onClose={end.dismiss}
        onConfirm={finish}
      />
    </PullDownToDismiss>
  );
}
