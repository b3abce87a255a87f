/*
 * Keeps the rest timer above a tab's bar and tells the tab how much room to leave for it. The hook
 * measures that room for the screen's content, while `RestDock` places the bar itself and wires
 * its buttons to the shared timer. The two are separate, so a screen needs both to agree on when a
 * rest is on.
 */
import { use } from 'react';
import { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { restPresses, useIsResting, useRestCountdown } from '@/session/shell/restTimer';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useTabBarClearance, useTabBarFoot } from './clearance';
import { REST_BAR_BLOCK } from './pillMetrics';
import { useOwnsRestSurface } from './restSurfaceOwner';
import { ResumeSessionContext } from './resumeSession';
import { SessionRestBar } from './sessionRestBar';
import { useStableBottomInset } from './stableInsets';

const FADE_MS = 220;

/** The room at the bottom of a tab, and whether a `RestDock` stands there now. */
export function useTabScreenDock(): { resting: boolean; bottomInset: number } {
  const clearance = useTabBarClearance();
  const resting = useOwnsRestSurface('tab-dock', useIsResting());
  // Without the extra block the last content would end up behind the bar.
  return { resting, bottomInset: clearance + (resting ? REST_BAR_BLOCK : 0) };
}

/** The rest timer above the tab bar. */
export function RestDock() {
  const countdown = useRestCountdown();
  const resumeSession = use(ResumeSessionContext);
  const bottom = useTabBarFoot() + useStableBottomInset();
  // `RestDock` itself stays mounted, so only the animated view goes and its exit can play.
  if (!countdown) return null;
  return (
    <AnimatedView
      entering={FadeInDown.duration(FADE_MS)}
      exiting={FadeOutDown.duration(FADE_MS)}
      className="absolute inset-x-3"
      style={{ bottom }}
    >
      <SessionRestBar
        {...countdown}
        variant={resumeSession ? 'session' : 'orphan'}
        onOpenSession={resumeSession ?? undefined}
        onAdd={restPresses.add}
        onToggle={restPresses.toggle}
        onSkip={restPresses.skip}
        onStartSet={restPresses.startSet}
      />
    </AnimatedView>
  );
}
