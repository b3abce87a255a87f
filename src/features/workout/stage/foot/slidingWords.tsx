import { type ComponentType, memo, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { pushAt, slideAt, type WordChange } from '../model/slide';
import type { PagerMotion } from '../pager/pagerMotion';

/** What a button says on each page of a row. */
interface WordStrip {
  words: readonly string[];
  motion: PagerMotion;
}

interface SlidingWordsProps {
  word: string;
  /** Tells which of two pages comes later. */
  place: number;
  /** The row that is moved decides; the first one before the others. */
  strips: readonly [WordStrip, WordStrip];
  /** Draws one. */
  Word: ComponentType<{ word: string }>;
}

/** The word of a button. It goes along with the pages that it belongs to; one that they share stays where it is. */
export function SlidingWords({ word, place, strips, Word }: SlidingWordsProps) {
  const still = useReducedMotionPref();
  const [change, setChange] = useState<WordChange & { place: number }>({
    from: word,
    to: word,
    side: -1,
    place,
  });
  if (change.to !== word)
    setChange({ from: change.to, to: word, side: place < change.place ? 1 : -1, place });

  const progress = useSharedValue(1);
  const isChanging = change.from !== change.to;
  const [first, second] = strips;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change moves once, however the pages stand later.
  useLayoutEffect(() => {
    // The finger has shown the way already.
    const isLed = first.motion.led.get() || second.motion.led.get();
    const isPushed = isChanging && !still && !isLed;
    progress.set(isPushed ? 0 : 1);
    if (isPushed) progress.set(withSpring(1, SNAP_SPRING));
  }, [change]);

  // All stay mounted: no text is measured while a finger moves.
  const all = new Set([change.from, change.to, ...first.words, ...second.words]);
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
      {[...all].map((one) => (
        <SlidingWord key={one} word={one} change={change} progress={progress} strips={strips} Word={Word} />
      ))}
    </View>
  );
}

interface SlidingWordProps extends Omit<SlidingWordsProps, 'place'> {
  change: WordChange;
  progress: SharedValue<number>;
}

const SlidingWord = memo(function SlidingWord({ word, change, progress, strips, Word }: SlidingWordProps) {
  const [first, second] = strips.map(({ words, motion }) => ({
    worn: words.map((other) => other === word),
    position: motion.position,
    led: motion.led,
  }));
  const place = useAnimatedStyle(() => {
    const leading = first?.led.get() ? first : second?.led.get() ? second : null;
    const slide = leading
      ? slideAt(leading.worn, leading.position.get())
      : pushAt(change, word, progress.get());
    return { transform: [{ translateX: `${slide * 100}%` }], opacity: Math.abs(slide) < 1 ? 1 : 0 };
  });
  return (
    <AnimatedView className="absolute inset-0 items-center justify-center" style={place}>
      <Word word={word} />
    </AnimatedView>
  );
});
