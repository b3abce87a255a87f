/*
 * Runs a huge word across the painting in an endless loop, layered between the picture and a
 * cut-out of its figure. The first of two equal copies of the text reports its width, and that
 * width starts the animation: the band moves left by one copy and begins again, with the second
 * copy now where the first one was.
 */
import { useEffect, useState } from 'react';
import { Text as PlatformText, StyleSheet, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useMotionRests } from '@/ui/kit/motion';
import { useSceneMotion } from '@/ui/scene/sceneMotion';
import type { PaintingFrame } from '@/ui/scene/scenePainting';

/**
 * The time for one copy's width, so longer words run faster: a copy of 1400 moves 20 a second.
 */
const LOOP = { duration: 70_000, easing: Easing.linear };
const HEIGHT = 115;
/** Wider than any word. */
const MEASURING_ROOM = 20_000;

interface SceneTypeBandProps {
  word: string;
  /** The figure that stands in front of it. */
  cut: ImageId;
  top: number;
  /**
   * The painting's own frame, so that the cut-out lies exactly over the painted figure.
   */
  frame: PaintingFrame;
}

/** A huge word that runs slowly behind the figure of a painting. */
export function SceneTypeBand({ word, cut, top, frame }: SceneTypeBandProps) {
  const { pictureIn, out } = useSceneMotion();
  const still = useMotionRests();
  // 0 means not measured yet. WorkoutScene keys the band by its word, so a new word is measured
  // afresh.
  const [width, setWidth] = useState(0);
  const shift = useSharedValue(0);
  useEffect(() => {
    if (width === 0 || still) return;
    // Each lap has to start from 0; from a place halfway, the jump back would show.
    shift.set(0);
    // -1 repeats without end, and without reversing.
    shift.set(withRepeat(withTiming(-width, LOOP), -1));
    return () => cancelAnimation(shift);
  }, [width, still, shift]);
  const run = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));

  // Ends with the separator, so that the copies join evenly: "REST  ·  REST  ·  ".
  const text = `${word}  ·  `.repeat(2);
  return (
    <AnimatedView
      {...DECORATIVE}
      entering={pictureIn}
      exiting={out}
      className="pointer-events-none absolute inset-0 overflow-hidden"
      style={LTR_LAYOUT_STYLE}
    >
      <AnimatedView style={[styles.band, { top }, run]}>
        {/* Once more behind itself, so that the word runs on without a gap. */}
        {[0, 1].map((copy) => (
          <PlatformText
            key={copy}
            allowFontScaling={false}
            numberOfLines={1}
            style={styles.word}
            onLayout={
              copy === 0 ? ({ nativeEvent }) => setWidth(Math.ceil(nativeEvent.layout.width)) : undefined
            }
          >
            {text}
          </PlatformText>
        ))}
      </AnimatedView>
      <View style={[styles.figure, frame]}>
        <BlurImage cutout source={cut} contentPosition="top" className="size-full" />
      </View>
    </AnimatedView>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: 0,
    width: MEASURING_ROOM,
    height: HEIGHT,
    flexDirection: 'row',
  },
  word: {
    fontFamily: 'Unbounded_800ExtraBold',
    fontSize: 92,
    lineHeight: HEIGHT,
    color: 'rgba(255, 255, 255, 0.12)',
    writingDirection: 'ltr',
  },
  figure: { position: 'absolute', left: 0, right: 0 },
});
