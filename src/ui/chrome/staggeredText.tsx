import { useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import {
  commitDelayMs,
  DEFAULT_STAGGER_DEBOUNCE_MS,
  DEFAULT_STAGGER_DURATION_MS,
  DEFAULT_STAGGER_STEP_MS,
  diffLetters,
  rowOrder,
  type Slot,
  splitLetters,
  splitWords,
  staggerLifetimeMs,
  TRAVEL_RATIO,
} from './staggeredLetters';

interface LetterLook {
  fontSize: number;
  lineHeight: number;
  color: string;
  /** Bold unless given. */
  fontFamily?: string;
  maxFontSizeMultiplier?: number;
}

interface LetterMotion {
  /** 1: letters come from above and sink away. -1: they rise. */
  direction: 1 | -1;
  durationMs: number;
  staggerMs: number;
  /** In points. */
  travel: number;
}

interface StaggeredTextProps extends LetterLook, Pick<LetterMotion, 'direction'>, Partial<LetterMotion> {
  text: string;
  direction: 1 | -1;
  debounceMs?: number;
  alignment?: keyof typeof ALIGNMENT;
  unit?: 'letter' | 'word';
  accessibilityLabel?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

const ALIGNMENT = { start: 'justify-start', center: 'justify-center', end: 'justify-end' };

/** A line that changes in place: only the letters that differ leave and enter, one after the other. */
export function StaggeredText({
  text,
  direction,
  durationMs = DEFAULT_STAGGER_DURATION_MS,
  staggerMs = DEFAULT_STAGGER_STEP_MS,
  debounceMs = DEFAULT_STAGGER_DEBOUNCE_MS,
  fontSize,
  travel,
  alignment = 'start',
  unit = 'letter',
  accessibilityLabel,
  testID,
  style,
  ...look
}: StaggeredTextProps) {
  // The system scales the letters; their box and their way have to keep up.
  const textScale = Math.min(useFontScale(), look.maxFontSizeMultiplier ?? Number.POSITIVE_INFINITY);
  const committed = useCommitted(text, debounceMs);
  const way = travel ?? fontSize * textScale * TRAVEL_RATIO;
  const motion = { direction, durationMs, staggerMs, travel: way };
  const letters = useLetters(committed, unit === 'word' ? splitWords : splitLetters, motion);
  const row = { alignment, look: { ...look, fontSize }, motion };
  return (
    <View
      {...READ_AS_ONE}
      aria-label={accessibilityLabel ?? committed}
      testID={testID}
      style={[{ height: look.lineHeight * textScale }, style]}
    >
      {letters.leaving.length > 0 && (
        <LetterRow key={letters.change} {...row} slots={letters.before} moving={letters.leaving} leaves />
      )}
      <LetterRow {...row} slots={letters.slots} moving={letters.entering} />
    </View>
  );
}

/** The text as it is shown: of changes in quick succession only the last. */
function useCommitted(text: string, debounceMs: number): string {
  const [committed, setCommitted] = useState(text);
  const committedAt = useRef(0);
  useEffect(() => {
    if (text === committed) return;
    const commit = () => {
      committedAt.current = Date.now();
      setCommitted(text);
    };
    const timer = setTimeout(commit, commitDelayMs(Date.now() - committedAt.current, debounceMs));
    return () => clearTimeout(timer);
  }, [text, committed, debounceMs]);
  return committed;
}

interface Letters {
  text: string;
  seed: number;
  slots: Slot[];
  /** Those of `slots` that the last change brought. */
  entering: Slot[];
  /** The row as it stood before the last change. */
  before: Slot[];
  /** Those of `before` that are gone. */
  leaving: Slot[];
  change: number;
}

function useLetters(
  text: string,
  split: (text: string) => string[],
  { durationMs, staggerMs }: LetterMotion,
): Letters {
  const [letters, setLetters] = useState<Letters>(() => ({
    ...diffLetters([], text, 0, split),
    text,
    entering: [],
    before: [],
    leaving: [],
    change: 0,
  }));
  if (letters.text !== text) {
    const before = letters.slots;
    const { slots, seed } = diffLetters(before, text, letters.seed, split);
    const without = (some: Slot[], others: Slot[]) => some.filter((slot) => !others.includes(slot));
    setLetters({
      text,
      seed,
      slots,
      entering: without(slots, before),
      before,
      leaving: without(before, slots),
      change: letters.change + 1,
    });
  }

  const { leaving } = letters;
  useEffect(() => {
    if (leaving.length === 0) return;
    const drop = () => setLetters((now) => ({ ...now, before: [], leaving: [] }));
    const timer = setTimeout(drop, staggerLifetimeMs(leaving.length, durationMs, staggerMs));
    return () => clearTimeout(timer);
  }, [leaving, durationMs, staggerMs]);

  return letters;
}

interface LetterRowProps {
  slots: Slot[];
  /** Those that move now, the first one first. */
  moving: Slot[];
  /** The row of the old text, of which only the letters that go still show. */
  leaves?: boolean;
  alignment: keyof typeof ALIGNMENT;
  look: LetterLook;
  motion: LetterMotion;
}

const LetterRow = ({ slots, moving, leaves = false, alignment, look, motion }: LetterRowProps) => (
  <View
    {...DECORATIVE}
    className={cn('pointer-events-none absolute inset-0 flex-row items-center', ALIGNMENT[alignment])}
  >
    {rowOrder(slots).map((slot) => (
      <Letter
        key={slot.key}
        char={slot.char}
        turn={moving.indexOf(slot)}
        leaves={leaves}
        look={look}
        motion={motion}
      />
    ))}
  </View>
);

interface LetterProps extends Pick<LetterRowProps, 'look' | 'motion'> {
  char: string;
  /** Its place among the moving letters; -1 for one that stays. */
  turn: number;
  leaves: boolean;
}

const MOVE = Easing.out(Easing.cubic);

function Letter({ char, turn, leaves, look, motion }: LetterProps) {
  // A letter moves once, as it comes or as it goes; later changes find it in its place.
  const [{ from, to, away, delay, duration }] = useState(() => {
    const { direction, durationMs, staggerMs, travel } = motion;
    const moves = turn >= 0;
    return {
      // What stays is seen in the new row: in the old one it only keeps its place.
      from: moves === leaves ? 1 : 0,
      to: leaves ? 0 : 1,
      away: leaves ? travel * direction : -travel * direction,
      delay: turn * staggerMs,
      duration: durationMs,
    };
  });
  const progress = useSharedValue(from);
  useEffect(() => {
    if (from !== to) progress.set(withDelay(delay, withTiming(to, { duration, easing: MOVE })));
  }, [progress, from, to, delay, duration]);
  const place = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: away * (1 - progress.get()) }],
  }));
  const { maxFontSizeMultiplier, ...style } = look;
  return (
    <AnimatedView style={place}>
      <Text className="font-sans-bold" style={style} maxFontSizeMultiplier={maxFontSizeMultiplier}>
        {char}
      </Text>
    </AnimatedView>
  );
}
