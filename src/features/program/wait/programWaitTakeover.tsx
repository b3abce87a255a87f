import { createContext, memo, type ReactNode, use, useEffect, useLayoutEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Sealed } from '@/ui/kit/sealed';
import { WAIT_FADE_MS, WAIT_PLAY_AT_MS, WAIT_SLIDE_EASE, WAIT_SLIDE_MS } from './timeline';
import { programWaitKind, useProgramWaitHold } from './useProgramWaitHold';
import { ProgramWaitScreen, type WaitReveal } from './waitScreen';

/** What the trainee waits for, so that opening a workout can be called by its name. */
export type WaitSurface = 'program' | 'workout';

export function programWaitHeading(kind: 'loading' | 'building', surface?: WaitSurface): string {
  if (kind === 'building') return t('training:program.loading.buildingPlan');
  return surface === 'workout'
    ? t('training:program.loading.openingWorkout')
    : t('training:program.loadingLabel');
}

const ProgramWaitCovered = createContext(false);

/** Whether a wait lies over the page around the caller, which then needs none of its own. */
export const useProgramWaitCovered = (): boolean => use(ProgramWaitCovered);

/** One frame more than the slide, so that the sheet is gone from sight before it is taken away. */
const SLIDE_EXIT_MS = WAIT_SLIDE_MS + 34;

interface ProgramWaitTakeoverProps {
  /** The page's: while it is "loading" or "building" the wait covers the page. */
  state: { kind: string };
  surface?: WaitSurface;
  children: ReactNode;
  /** A sheet over the page; otherwise the wait stands in the page's place. */
  fullscreen?: boolean;
  /** The sheet comes in from below; otherwise it is there from the start. */
  arrives?: boolean;
  /** For a sheet: stays up with this when the wait is over, as long as it is given. */
  reveal?: WaitReveal;
  onTakeoverChange?: (takeover: boolean) => void;
}

export function ProgramWaitTakeover({
  state: { kind },
  surface,
  children,
  fullscreen = true,
  arrives = true,
  reveal,
  onTakeoverChange,
}: ProgramWaitTakeoverProps) {
  const still = useReducedMotionPref();
  const waitKind = programWaitKind(kind);
  const exitMs = fullscreen ? SLIDE_EXIT_MS : WAIT_FADE_MS;
  const { takeover, waiting } = useProgramWaitHold(waitKind, still ? 0 : exitMs);

  // The words stay while the wait leaves.
  const [lastKind, setLastKind] = useState<'loading' | 'building'>(kind === 'building' ? kind : 'loading');
  if ((kind === 'loading' || kind === 'building') && kind !== lastKind) setLastKind(kind);

  useLayoutEffect(() => onTakeoverChange?.(takeover), [onTakeoverChange, takeover]);

  const screen = { heading: programWaitHeading(lastKind, surface), testID: `program-state-${lastKind}` };
  if (!fullscreen) return takeover ? <ProgramWaitScreen {...screen} waiting={waiting} /> : children;

  const isRevealing = reveal !== undefined && waitKind === 'answer';
  return (
    <View className="flex-1 bg-background">
      <Sealed when={takeover} className="flex-1">
        <ProgramWaitCovered value={takeover}>
          <Held when={takeover && waitKind === 'waiting'}>{children}</Held>
        </ProgramWaitCovered>
      </Sealed>
      {(takeover || isRevealing) && (
        <WaitSheet arrives={arrives} leaving={!waiting && !isRevealing}>
          {(moving) => (
            <ProgramWaitScreen
              {...screen}
              {...moving}
              fullscreen
              waiting
              reveal={isRevealing && !waiting ? reveal : undefined}
            />
          )}
        </WaitSheet>
      )}
    </View>
  );
}

/** Keeps what it showed last, so that the page doesn't turn into its own loading state under the sheet. */
const Held = memo(
  ({ children }: { when: boolean; children: ReactNode }) => children,
  (_, next) => next.when,
);

interface WaitSheetProps {
  arrives: boolean;
  leaving: boolean;
  children: (moving: { rising: boolean; playing: boolean }) => ReactNode;
}

/** Comes up over the page and leaves upwards. What it holds begins to move on the way. */
function WaitSheet({ arrives, leaving, children }: WaitSheetProps) {
  const { height } = useWindowDimensions();
  const offset = useSharedValue(arrives ? height : 0);
  const [rising, setRising] = useState(false);
  const [playing, setPlaying] = useState(false);

  useEffect(() => {
    if (!rising) return;
    offset.set(withTiming(leaving ? -height : 0, { duration: WAIT_SLIDE_MS, easing: WAIT_SLIDE_EASE }));
  }, [rising, leaving, height, offset]);
  useEffect(() => {
    if (!rising) return;
    const timer = setTimeout(() => setPlaying(true), WAIT_PLAY_AT_MS);
    return () => clearTimeout(timer);
  }, [rising]);

  const place = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return (
    <AnimatedView
      aria-modal={!leaving}
      className="absolute inset-0 z-50"
      style={[{ pointerEvents: leaving ? 'none' : 'auto' }, place]}
      onLayout={() => requestAnimationFrame(() => setRising(true))}
    >
      {children({ rising, playing })}
    </AnimatedView>
  );
}
