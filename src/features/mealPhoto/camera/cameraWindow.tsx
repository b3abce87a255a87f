/*
 * Darkens the whole preview except for a centred window, and puts a hint below it. The measured
 * size of the preview feeds everything: it sets the window of each mode, the cut-out drawn by each
 * layer and the place of the hint. Both modes keep a layer mounted, so a change of mode crossfades
 * two finished drawings instead of reshaping one.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path, Rect } from 'react-native-svg';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { TEXT_ON_FEED } from '../feedChrome';
import { type MealCameraMode, mealFrameSize, type Size } from './frameShapes';

const RADIUS = 16;
/**
 * Shared by both layers, so that one fades out in step with the other fading in.
 */
const FADE = { duration: 200, easing: Easing.inOut(Easing.quad) };
/** Of the shutter row, which the hint stays clear of. */
const CONTROLS_HEIGHT = 88;
const HINT_HEIGHT = 20;

interface MealCameraWindowProps {
  mode: MealCameraMode;
  /** Nothing can be seen through it, so there is nothing to hint at. */
  blind?: boolean;
}

/** Dims what the camera sees outside of what will be read. */
export function MealCameraWindow({ mode, blind = false }: MealCameraWindowProps) {
  const screen = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const [size, setSize] = useState<Size>(screen);
  // Measured for the plate in barcode mode too, so the hint keeps its place when the mode changes.
  const plate = mealFrameSize(size, 'plate');
  const plateBottom = (size.height + plate.height) / 2;
  // The free height between window and shutter row, less the hint itself. On 400 by 800 with a
  // bottom inset of 34, the plate is 336 by 448 and ends at 624, which leaves 800 - 34 - 88 - 624
  // - 20 = 34, so the hint starts at 641. On a short screen this can go negative; the hint then
  // keeps 8 points from the window.
  const room = size.height - bottom - CONTROLS_HEIGHT - plateBottom - HINT_HEIGHT;
  const hint = t(
    mode === 'barcode' ? 'app:nutrition.capture.barcodeHint' : 'app:nutrition.capture.frameHint',
  );
  return (
    <View
      className="pointer-events-none absolute inset-0"
      onLayout={({ nativeEvent: { layout } }) => {
        // A layout without area is ignored: it would shrink the window to nothing, so the last
        // usable size stays.
        if (layout.width > 0 && layout.height > 0) setSize({ width: layout.width, height: layout.height });
      }}
    >
      <Layer size={size} mode="plate" shown={mode === 'plate'} />
      <Layer size={size} mode="barcode" shown={mode === 'barcode'} />
      {!blind && (
        <Text
          className="absolute inset-x-0 px-6 text-center text-media-chrome-foreground/85 text-sm"
          style={[TEXT_ON_FEED, { top: plateBottom + Math.max(8, room / 2) }]}
        >
          {hint}
        </Text>
      )}
    </View>
  );
}

function Layer({ size, mode, shown }: { size: Size; mode: MealCameraMode; shown: boolean }) {
  const still = useReducedMotionPref();
  // Starts at its final value, so the first mode is there at once, without a fade.
  const opacity = useSharedValue(shown ? 1 : 0);
  useEffect(() => {
    const target = shown ? 1 : 0;
    opacity.set(still ? target : withTiming(target, FADE));
  }, [opacity, shown, still]);
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  const frame = mealFrameSize(size, mode);
  const x = (size.width - frame.width) / 2;
  const y = (size.height - frame.height) / 2;
  // The path holds the full rectangle and the rounded window within it. Under the even-odd rule
  // the inner shape counts as outside, which leaves it clear.
  return (
    <AnimatedView style={[StyleSheet.absoluteFill, style]}>
      <Svg width={size.width} height={size.height}>
        <Path
          d={`M 0 0 H ${size.width} V ${size.height} H 0 Z ${roundedRect(x, y, frame)}`}
          fill="rgba(0, 0, 0, 0.55)"
          fillRule="evenodd"
        />
        <Rect
          {...frame}
          x={x}
          y={y}
          rx={RADIUS}
          fill="none"
          stroke="rgba(255, 255, 255, 0.8)"
          strokeWidth={2}
        />
      </Svg>
    </AnimatedView>
  );
}

/**
 * Runs clockwise from the end of the top left corner, which is why each arc has its sweep flag set
 * to 1. Sides shorter than two radii, 32, would make the straight runs double back.
 */
function roundedRect(x: number, y: number, { width, height }: Size): string {
  const [right, bottom] = [x + width, y + height];
  const bend = (toX: number, toY: number) => `A ${RADIUS} ${RADIUS} 0 0 1 ${toX} ${toY}`;
  return [
    `M ${x + RADIUS} ${y} H ${right - RADIUS} ${bend(right, y + RADIUS)}`,
    `V ${bottom - RADIUS} ${bend(right - RADIUS, bottom)}`,
    `H ${x + RADIUS} ${bend(x, bottom - RADIUS)}`,
    `V ${y + RADIUS} ${bend(x + RADIUS, y)} Z`,
  ].join(' ');
}
