/*
 * Draws the coach's message as a speech bubble with a tail and, if there is one, a link below the
 * words. On the first showing of a message a small pill with typing dots stands in for the bubble,
 * then grows to the size of the words, which are laid out unseen from the start so that this size
 * is known. Three shared values drive the growth, the dots and the words. Once the growth is over,
 * a plain background that follows the layout takes the place of the animated one.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { useChatColors } from '@/ui/chat/useChatColors';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { NO_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { usePressDip } from '@/ui/kit/press/usePressDip';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useScheme } from '@/ui/kit/theme/useColors';
import { TypingDots } from './typingDots';

/** The way on from what the coach says. */
export interface QuoteLink {
  label: string;
  onPress: () => void;
}

const BUBBLE_RADIUS = 22;
/**
 * The path below is drawn in these units, and they also make the view box and the offsets of the
 * tail, so a new size needs a new path.
 */
const TAIL = { width: 9, height: 14 };
/** Its point is on the left, where the coach stands. */
const TAIL_PATH = 'M9 0V14L0 8Q6 6 9 0Z';
/** From the bubble's top; a bubble of one line has it higher up. */
const TAIL_TOP = 26;
/**
 * The radius is half the height, which makes the ends fully round.
 */
const PILL = { width: 58, height: 36, borderRadius: 18 };

/**
 * Counted from the moment the app has landed. The bubble opens at 1700 ms and is done at 2200,
 * when `GROW` has run its 500.
 */
const TYPING_MS = 1700;
const GROW = { duration: 500, easing: Easing.bezier(0.2, 0.8, 0.2, 1) };
const DOTS_FADE = { duration: 200 };
/**
 * The words wait 200 ms, until the dots have faded, and then take 300, so they are fully there
 * just as the growth ends.
 */
const TEXT_DELAY_MS = 200;
const TEXT_FADE = { duration: 300 };

/** What the coach has been seen writing since the app was started stands there at once from then on. */
const played = new Set<string>();

interface QuoteBubbleProps {
  message: string;
  link: QuoteLink | null;
  onPress: () => void;
}

/** What the coach says, in a bubble that he is seen writing at first. A new message needs a new bubble. */
export function QuoteBubble({ message, link, onPress }: QuoteBubbleProps) {
  const { fill, ink, time } = useChatColors().assistant;
  const isDark = useScheme() === 'dark';
  const still = useReducedMotionPref();
  const landed = useAppLanded();
  const dip = usePressDip({ scale: 0.02 });
  const [size, setSize] = useState({ width: 0, height: 0 });
  // Wrapped text keeps the full width it was offered, which would leave a gap beside short lines.
  // The widest line becomes the limit instead: widths of 181.2 and 140.6 give 182, and one more so
  // that rounding doesn't break the line anew. With a link the limit is not applied.
  const [longestLine, setLongestLine] = useState<number>();
  // Decided once, at the mount. Someone who prefers reduced motion, or has had this message
  // before, gets the finished bubble.
  const [writes, setWrites] = useState(!still && !played.has(message));
  // These are starting values for the shared values. When `writes` turns false later, the
  // animations have already brought them to the same end.
  const opens = writes ? 0 : 1;
  const grow = useSharedValue(opens);
  const dots = useSharedValue(1 - opens);
  const words = useSharedValue(opens);

  const open = () => {
    grow.set(withTiming(1, GROW));
    dots.set(withTiming(0, DOTS_FADE));
    words.set(withDelay(TEXT_DELAY_MS, withTiming(1, TEXT_FADE)));
  };
  // An effect event reads the current message and state without making them dependencies, so the
  // timers start when `landed` changes and not on other renders.
  const write = useEffectEvent(() => {
    if (!writes) return;
    // Noted at the start and not at the end: who leaves while the dots are going finds the whole
    // message on return.
    played.add(message);
    const opening = setTimeout(open, TYPING_MS);
    const end = setTimeout(() => setWrites(false), TYPING_MS + GROW.duration);
    return () => {
      clearTimeout(opening);
      clearTimeout(end);
    };
  });
  // Behind the splash nobody would see it.
  useEffect(() => (landed ? write() : undefined), [landed]);

  // Near the top, but at least 12 above the bubble's foot and never less than 8 from its top. A
  // height of 44 gives 18; from 52 on it stays at 26.
  const tailTop = Math.min(TAIL_TOP, Math.max(8, size.height - TAIL.height - 12)) || TAIL_TOP;
  // Puts the middle of the pill level with the middle of the tail: a tail at 26 has its middle at
  // 33, so a pill of 36 begins at 15.
  const pillTop = tailTop + TAIL.height / 2 - PILL.height / 2;
  const { width, height } = size;
  const growing = useAnimatedStyle(() => {
    const share = grow.get();
    // Goes from the pill's measure to the bubble's: with a width of 240, half way is 58 + 182 ×
    // 0.5 = 149.
    const between = (from: number, to: number) => from + (to - from) * share;
    return {
      top: between(pillTop, 0),
      width: between(PILL.width, width),
      height: between(PILL.height, height),
      borderRadius: between(PILL.borderRadius, BUBBLE_RADIUS),
    };
  });
  const dotsFade = useAnimatedStyle(() => ({ opacity: dots.get() }));
  const wordsFade = useAnimatedStyle(() => ({ opacity: words.get() }));

  const look = {
    backgroundColor: fill,
    borderWidth: isDark ? 1 : 0,
    borderColor: withAlpha(ink, 0.12),
  };
  return (
    <AnimatedView
      {...PASSING_TOUCHES}
      className="max-w-full self-start"
      style={dip.style}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {writes ? (
        <AnimatedView className="absolute end-0 shadow-sm" style={[look, growing]}>
          <AnimatedView className="items-center justify-center self-end" style={[PILL, dotsFade]}>
            <TypingDots color={time} />
          </AnimatedView>
        </AnimatedView>
      ) : (
        <View className="absolute inset-0 shadow-sm" style={[look, { borderRadius: BUBBLE_RADIUS }]} />
      )}
      <View {...DECORATIVE} className="pointer-events-none absolute" style={[styles.tail, { top: tailTop }]}>
        <Svg {...TAIL} viewBox={`0 0 ${TAIL.width} ${TAIL.height}`}>
          <Path d={TAIL_PATH} fill={fill} />
        </Svg>
      </View>
      {/* Beside the link, not around it: each is a control of its own. */}
      <Pressable
        testID="today-quote-bubble"
        role="button"
        aria-label={message}
        className="absolute inset-0 rounded-3xl"
        onPressIn={() => dip.press(true)}
        onPressOut={() => dip.press(false)}
        onPress={onPress}
      />
      <AnimatedView {...PASSING_TOUCHES} className="py-3 ps-4 pe-3" style={wordsFade}>
        <View {...DECORATIVE} style={NO_TOUCHES}>
          <Text
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className="text-quote-bubble"
            style={{ color: ink, maxWidth: link ? undefined : longestLine }}
            onTextLayout={({ nativeEvent: { lines } }) =>
              setLongestLine(Math.ceil(Math.max(...lines.map((line) => line.width))) + 1)
            }
          >
            {message}
          </Text>
        </View>
        {link && <QuoteLinkRow link={link} />}
      </AnimatedView>
    </AnimatedView>
  );
}

/**
 * Has a press of its own, apart from the one of the bubble, and takes touches a little above and
 * below its row.
 */
function QuoteLinkRow({ link: { label, onPress } }: { link: QuoteLink }) {
  const { ink, link: color } = useChatColors().assistant;
  return (
    <View className="mt-2.5 border-t pt-2.5" style={{ borderColor: withAlpha(ink, 0.12) }}>
      <Pressable
        role="link"
        analyticsKind="row"
        testID="today-dinner-link"
        hitSlop={{ top: 8, bottom: 12 }}
        className="min-h-5 flex-row items-center justify-between gap-2 active:opacity-70"
        onPress={onPress}
      >
        <Text
          maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
          className="shrink font-sans-semibold text-row-subtitle"
          style={{ color }}
        >
          {label}
        </Text>
        <Icon as={CaretLeftIcon} size={14} weight="bold" color={color} />
      </Pressable>
    </View>
  );
}

/**
 * The offset is -8, so 8 of the tail's 9 columns stand out. Its point is drawn to the left, so
 * `end` has to be the left side, as it is in a right-to-left layout.
 */
const styles = StyleSheet.create({
  // One column of it lies under the bubble, so that no gap shows between the two.
  tail: { end: 1 - TAIL.width },
});
