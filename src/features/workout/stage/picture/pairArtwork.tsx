/*
 * Shows two exercises side by side in one card, the one at hand wide and the other narrow. The
 * owner holds which half is at hand; a press on the narrow pane asks for the change through
 * `onLight`, and the new `member` then sends the shared value `lit` towards its index. Both panes
 * derive their width and veil from `lit`, so they grow and shrink together without renders in
 * between. Roles, labels and badges switch at once with `isLit`, ahead of the animation.
 */
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { memo, useEffect, useState } from 'react';
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import { hasMovementDoor } from '@/domain/exercises/movementGuide';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import type { FocusMember } from '@/domain/workout/focus/station';
import { useCardImage } from '@/features/exercises/cards/useCardImage';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { CardBadge, CardFrame, CardShade, ON_CARD_TEXT } from './cardFrame';
import { EmptyArt, EmptyMark } from './emptyArt';

/**
 * Both the gap in the row's style and what is taken off its width: the two must agree, or the
 * panes would not fill the row exactly.
 */
const GAP = 3;
/** How wide the other half is beside the one at hand. */
const NARROW = 0.42;

interface PairArtworkProps {
  /**
   * The panes' widths are worked out for exactly two.
   */
  members: readonly FocusMember[];
  /** The half at hand. */
  member: number;
  onLight: (index: number) => void;
  onHowTo: () => void;
}

/** The two exercises of a superset side by side. A touch on the narrow one brings it forward. */
export const PairArtwork = memo(function PairArtwork({
  members,
  member,
  onLight,
  onHowTo,
}: PairArtworkProps) {
  const still = useReducedMotionPref();
  const [width, setWidth] = useState(0);
  // Begins at the half at hand, so the first drawing shows no movement.
  const lit = useSharedValue(member);
  useEffect(() => {
    // A spring starts from wherever `lit` is, so a second touch midway turns the panes round
    // without a jump.
    lit.set(still ? member : withSpring(member, SNAP_SPRING));
  }, [member, still, lit]);
  // Before the first layout the width is 0, and the gap would make this negative.
  const room = Math.max(0, width - GAP);
  return (
    <CardFrame>
      <View
        testID="focus-pair-artwork"
        className="flex-1 flex-row"
        style={{ gap: GAP }}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {members.map((half, index) => (
          <PairPane
            key={half.exerciseId}
            half={half}
            index={index}
            isLit={index === member}
            lit={lit}
            room={room}
            onPress={index === member ? onHowTo : () => onLight(index)}
          />
        ))}
      </View>
    </CardFrame>
  );
});

interface PairPaneProps {
  half: FocusMember;
  index: number;
  isLit: boolean;
  /** The half at hand, on its way from one to the other. */
  lit: SharedValue<number>;
  /** What both panes share. */
  room: number;
  onPress: () => void;
}

function PairPane({ half, index, isLit, lit, room, onPress }: PairPaneProps) {
  const picture = useCardImage(half.guide.media);
  // The wide pane's share: for a room of 350 it is 350 / 1.42 = 246.5, which leaves 103.5 for the
  // other, 0.42 of it. The picture keeps this width in both panes, so it is cropped rather than
  // rescaled as its pane narrows.
  const wide = room / (1 + NARROW);
  const box = useAnimatedStyle(() => {
    // 1 for the pane at hand, 0 for the other. The cap on the distance keeps a pane from getting
    // narrower than its resting width when the spring overshoots.
    const own = 1 - Math.min(Math.abs(lit.get() - index), 1);
    // Goes from `room - wide` at 0 to `wide` at 1. Halfway both panes have 103.5 + 143 * 0.5 =
    // 175, so together they still fill the room of 350.
    return { width: room - wide + (2 * wide - room) * own };
  });
  // The counterpart of `own`: clear over the pane at hand, full over the other.
  const veil = useAnimatedStyle(() => ({ opacity: Math.min(Math.abs(lit.get() - index), 1) }));
  // The narrow pane doesn't open its guide, even if it has one: a press there brings it forward
  // first.
  const opens = isLit && hasMovementDoor(half.guide);
  // False just for the pane at hand without a guide, which is then an image and takes no presses.
  const isDoor = opens || !isLit;
  return (
    <AnimatedView className="items-center overflow-hidden" style={box}>
      <View className="h-full" style={{ width: wide }}>
        {picture ? <BlurImage source={picture} className="absolute inset-0" /> : <EmptyArt />}
      </View>
      {!picture && <EmptyMark />}
      <Pressable
        {...(isDoor && choiceState(isLit))}
        testID="focus-pair-pane"
        role={isDoor ? 'button' : 'img'}
        aria-label={half.name}
        accessibilityHint={opens ? MOVEMENT_COPY.openMovement : isLit ? undefined : FOCUS_PAIR_COPY.showHalf}
        disabled={!isDoor}
        className="absolute inset-0 active:opacity-90"
        onPress={onPress}
      >
        <AnimatedView className="absolute inset-0 bg-session-bg/50" style={veil} />
        <CardShade height={56} strength={0.76} />
        <View
          className={cn(
            'absolute start-2 top-2 size-6 items-center justify-center rounded-full',
            isLit ? 'bg-session-brand' : 'bg-session-fg/92',
          )}
        >
          <Text
            maxFontSizeMultiplier={1}
            className={cn('font-sans-bold text-xs', isLit ? 'text-session-on-brand' : 'text-session-bg')}
          >
            {FOCUS_PAIR_COPY.letters[index]}
          </Text>
        </View>
        <Text
          {...ON_CARD_TEXT}
          className={cn(
            'absolute start-3 bottom-3 font-sans-bold text-xs',
            opens ? 'end-14' : 'end-3',
            isLit ? 'text-session-fg' : 'text-session-fg/70',
          )}
        >
          {half.name}
        </Text>
        {opens && (
          <CardBadge round testID="focus-pair-howto" className="end-2.5 bottom-2.5">
            <Icon as={PlayIcon} preset="compact" weight="fill" className="text-session-fg" />
          </CardBadge>
        )}
      </Pressable>
    </AnimatedView>
  );
}
