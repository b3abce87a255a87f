/*
 * Shows a heading either as words drawn one by one or as plain text that fades in. A hidden plain
 * copy holds the room and gives the width while the drawn words load on top of it. If they don't
 * report ready in time, or nothing may move, the plain text takes their place for good.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { drawing } from '@/platform/drawing';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Text } from '@/ui/kit/text/text';
import { WAIT_SWAP_IN_MS } from './timeline';
import type { WaitWordsProps } from './waitWords';

/** Words that can't be drawn by then are simply shown. */
const PATIENCE_MS = 300;

const WaitWords = drawing<WaitWordsProps>(() => import('./waitWords'));

interface ProgramWaitHeadingProps {
  text: string;
  playing: boolean;
  still: boolean;
}

/** The heading of a wait: its words come into focus one after another. Give it the text as its key as well. */
export function ProgramWaitHeading({ text, playing, still }: ProgramWaitHeadingProps) {
  // The drawn words are mounted only once layout has given a width above 0, since they break their
  // lines by it.
  const [width, setWidth] = useState(0);
  const [isReady, setReady] = useState(false);
  const [isLate, setLate] = useState(false);
  // Falling back unmounts the drawn words, so a font that arrives later can't swap the heading
  // again. Being ready first clears the timer, and lateness never comes.
  const isPlain = still || (isLate && !isReady);
  useEffect(() => {
    // Patience counts from when the heading is played, so time spent getting ready beforehand
    // costs nothing.
    if (!playing || isReady) return;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [playing, isReady]);

  const words = <Text className="text-center font-sans-bold text-2xl">{text}</Text>;
  return (
    <View
      className="w-full max-w-state-copy items-center"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {isPlain ? (
        <AnimatedView entering={FadeIn.duration(WAIT_SWAP_IN_MS)}>{words}</AnimatedView>
      ) : (
        <>
          <View className="opacity-0">{words}</View>
          {width > 0 && (
            <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
              <WaitWords text={text} width={width} playing={playing} onReady={() => setReady(true)} />
            </View>
          )}
        </>
      )}
    </View>
  );
}
