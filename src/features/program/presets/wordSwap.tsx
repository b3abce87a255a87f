import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  DEFAULT_STAGGER_DEBOUNCE_MS,
  DEFAULT_STAGGER_DURATION_MS,
  staggerDirection,
  staggerLifetimeMs,
} from '@/ui/chrome/staggeredLetters';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/** Until the word that leaves is surely gone. */
const OUTGOING_MS = DEFAULT_STAGGER_DEBOUNCE_MS + staggerLifetimeMs(3) + DEFAULT_STAGGER_DURATION_MS;

interface WordSwapProps {
  text: string;
  /** Words of higher steps come from the other side than those of lower ones. */
  step: number;
  color: string;
  fontSize: number;
  lineHeight: number;
  alignment?: 'start' | 'center' | 'end';
}

/** A short value that changes in its place, which is always wide enough for the one that leaves. */
export function WordSwap({ text, step, alignment = 'center', ...look }: WordSwapProps) {
  const still = useReducedMotionPref();
  const textScale = useFontScale();
  const { fontSize, lineHeight } = look;
  const [shown, setShown] = useState({ text, step, outgoing: '', direction: 1 as 1 | -1 });
  if (shown.text !== text) {
    setShown({ text, step, outgoing: shown.text, direction: staggerDirection(shown.step, step) });
  }
  useEffect(() => {
    if (!shown.outgoing) return;
    const timer = setTimeout(() => setShown((now) => ({ ...now, outgoing: '' })), OUTGOING_MS);
    return () => clearTimeout(timer);
  }, [shown.outgoing]);

  if (still) {
    return (
      <Text className="font-sans-bold" style={look}>
        {text}
      </Text>
    );
  }
  return (
    <View className="overflow-hidden" style={{ height: lineHeight * textScale }}>
      <View {...DECORATIVE} className="opacity-0">
        {[text, shown.outgoing].map((word, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: there are always these two.
          <Text key={place} numberOfLines={1} className="font-sans-bold" style={{ fontSize, lineHeight }}>
            {word}
          </Text>
        ))}
      </View>
      <StaggeredText
        {...look}
        text={text}
        direction={shown.direction}
        alignment={alignment}
        unit="word"
        style={{ position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 }}
      />
    </View>
  );
}
