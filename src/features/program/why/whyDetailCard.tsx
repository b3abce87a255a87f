/*
 * Shows a reason in full on a card that travels between its bubble and its own place. A single
 * progress value, 0 at the bubble and 1 in place, gives opacity, position and scale. Closing takes
 * two steps: a press only calls `onClose`, the parent then sets `closing`, and `onClosed` follows
 * once the card is back and may be removed.
 */
import { useEffect, useEffectEvent } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import type { WhyBubble } from './whyBubbles';

export interface Point {
  x: number;
  y: number;
}

const OPEN = { dampingRatio: 1, duration: 270 };
/**
 * Damped just under the critical value, 22 against 24, so progress can dip a little below 0 before
 * it settles.
 */
const CLOSE = { damping: 22, mass: 0.6, stiffness: 240 };
const START_SCALE = 0.9;

interface WhyDetailCardProps {
  bubble: WhyBubble;
  /**
   * An offset from the card's own resting place: at progress 0 the card is moved by exactly this
   * much.
   */
  from: Point;
  closing: boolean;
  onClose: () => void;
  onClosed: () => void;
}

/** Grows out of its bubble, and goes back into it. */
export function WhyDetailCard({ bubble, from, closing, onClose, onClosed }: WhyDetailCardProps) {
  const { label, detail } = bubble;
  const still = useReducedMotionPref();
  const progress = useSharedValue(still ? 1 : 0);
  const closed = useEffectEvent(onClosed);
  useEffect(() => {
    if (!closing) progress.set(still ? 1 : withSpring(1, OPEN));
    else if (still) closed();
    else {
      progress.set(
        withSpring(0, CLOSE, (finished) => {
          // If `closing` is taken back midway, the new spring cancels this one and `finished` is
          // false, so the card isn't reported as closed.
          if (finished) scheduleOnRN(closed);
        }),
      );
    }
  }, [closing, still, progress]);

  const style = useAnimatedStyle(() => {
    const back = 1 - progress.get();
    // Opacity is full from a progress of 0.625, and 0.8 halfway. The limits catch what lies beyond
    // 0 and 1, including the dip of the closing spring.
    return {
      opacity: Math.max(0, Math.min(1, 1.6 * progress.get())),
      transform: [
        { translateX: from.x * back },
        { translateY: from.y * back },
        { scale: 1 - (1 - START_SCALE) * back },
      ],
    };
  });
  return (
    <AnimatedView style={style} className={closing ? 'pointer-events-none' : undefined}>
      <Pressable
        role="button"
        aria-label={`${label}. ${detail}`}
        accessibilityHint={t('training:programWhy.detailClose')}
        testID="program-why-detail"
        onPress={onClose}
      >
        <Panel radius={22} surfaceClassName="gap-1 bg-card p-4">
          <Text className="font-sans-semibold">{label}</Text>
          <Text className="text-muted-foreground text-sm">{detail}</Text>
        </Panel>
      </Pressable>
    </AnimatedView>
  );
}
