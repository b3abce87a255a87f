import { type ReactNode, use } from 'react';
import { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useTabBarClearance, useTabBarFoot } from './clearance';
import { REST_BAR_BLOCK } from './pillMetrics';
import { useOwnsRestSurface } from './restSurfaceOwner';
import { ResumeSessionContext, useLiveRest, useRestCountdown, useRestTimer } from './restTimer';
import { SessionRestBar } from './sessionRestBar';
import { useStableBottomInset } from './stableInsets';
import { PASS_TOUCHES } from './touches';

/** What stands above the tab bar while a rest runs, and the room that a tab's content leaves at its bottom. */
export function useTabScreenDock(): { dock: ReactNode; bottomInset: number } {
  const clearance = useTabBarClearance();
  const shows = useOwnsRestSurface('tab-dock', useLiveRest() !== null);
  return shows
    ? { dock: <RestDock />, bottomInset: clearance + REST_BAR_BLOCK }
    : { dock: null, bottomInset: clearance };
}

const FADE_MS = 220;

function RestDock() {
  const countdown = useRestCountdown();
  const { dispatch } = useRestTimer();
  const resumeSession = use(ResumeSessionContext);
  const paddingBottom = useTabBarFoot() + useStableBottomInset();
  if (!countdown) return null;
  return (
    <AnimatedView
      entering={FadeInDown.duration(FADE_MS)}
      exiting={FadeOutDown.duration(FADE_MS)}
      className="px-3 pt-4"
      style={[PASS_TOUCHES, { paddingBottom }]}
    >
      <SessionRestBar
        {...countdown}
        variant={resumeSession ? 'session' : 'orphan'}
        onOpenSession={resumeSession ?? undefined}
        onAdd={(sec) => dispatch({ type: 'ADD_REST', sec, at: Date.now() })}
        onToggle={() => dispatch({ type: 'PAUSE_RESUME_REST', at: Date.now() })}
        onSkip={() => dispatch({ type: 'END_REST' })}
        onStartSet={() => dispatch({ type: 'CLEAR_REST' })}
      />
    </AnimatedView>
  );
}
