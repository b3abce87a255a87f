/*
 * Shows one reason as a pill that springs into its slot, drifts there and reports where it stands.
 * Two shared values make up its opacity: `appear` for the entrance, and `veil` for whether this
 * bubble or another one is open. The entrance also drives travel and scale, to which the drift is
 * added unless motion is reduced.
 */
import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withDelay, withSpring, withTiming } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { useBreath } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import type { WhyBubble } from './whyBubbles';
import type { Point } from './whyDetailCard';
import type { WHY_SLOTS } from './whySlots';

const APPEAR = { dampingRatio: 1, duration: 270 };
const FIRST_AFTER_MS = 200;
const STAGGER_MS = 110;
const TRAVEL = 26;
/**
 * Opacity by state: the open bubble vanishes, and the ones set back stay faintly visible.
 */
const VEILS = { idle: 1, open: 0, receded: 0.28 };

interface WhyBubblePillProps {
  bubble: WhyBubble;
  slot: (typeof WHY_SLOTS)[number];
  index: number;
  state: keyof typeof VEILS;
  /** Told where its centre stands in the map. */
  onPlaced: (centre: Point) => void;
  onPress: () => void;
}

/** Comes out of the coach into its place, and drifts there a little. */
export function WhyBubblePill({ bubble, slot, index, state, onPlaced, onPress }: WhyBubblePillProps) {
  const { label } = bubble;
  const { top, place, away } = slot;
  const still = useReducedMotionPref();
  const appear = useSharedValue(still ? 1 : 0);
  const veil = useSharedValue(1);
  // The number grows with the index so that the pills don't drift in step.
  const breath = useBreath(state !== 'open', 5200 + 430 * index);
  useEffect(() => {
    // The pills come one after another: index 0 after 200 ms, index 3 after 200 + 330 = 530 ms.
    appear.set(still ? 1 : withDelay(FIRST_AFTER_MS + STAGGER_MS * index, withSpring(1, APPEAR)));
  }, [appear, index, still]);
  useEffect(() => veil.set(withTiming(VEILS[state], { duration: 180 })), [veil, state]);

  const [leftwards, downwards] = away;
  const sway = index % 2 === 0 ? 4 : -4;
  const style = useAnimatedStyle(() => {
    // Runs from -1 at the start to 0 in place. For an `away` of [1, 1] the pill begins 26 to the
    // right and 26 above, at a scale of 0.86, and moves left and down into its slot.
    const behind = appear.get() - 1;
    const drift = breath.get() - 0.5;
    return {
      opacity: Math.min(appear.get(), 1) * veil.get(),
      transform: [
        { translateX: -leftwards * TRAVEL * behind + (still ? 0 : sway * drift) },
        { translateY: downwards * TRAVEL * behind + (still ? 0 : 7 * drift) },
        { scale: 1 + 0.14 * behind },
      ],
    };
  });
  // Layout ignores transforms, so the reported centre is the resting place even while the pill is
  // still moving. An open pill is invisible but still mounted, so it has to let touches through.
  return (
    <AnimatedView
      className={state === 'open' ? 'pointer-events-none absolute items-center' : 'absolute items-center'}
      style={[{ top }, place, style]}
      onLayout={({ nativeEvent: { layout } }) =>
        onPlaced({ x: layout.x + layout.width / 2, y: layout.y + layout.height / 2 })
      }
    >
      <Pressable
        role="button"
        aria-label={label}
        accessibilityHint={t('training:programWhy.bubbleHint')}
        className="active:opacity-60"
        onPress={() => {
          selectionTick();
          onPress();
        }}
      >
        <Panel radius={17} surfaceClassName="px-3 py-2">
          <Text className="text-caption">{label}</Text>
        </Panel>
      </Pressable>
    </AnimatedView>
  );
}
