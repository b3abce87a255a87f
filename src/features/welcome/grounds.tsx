/*
 * Paints the backdrop in two stacks: tinted discs that follow the page position, and over them the
 * landscape pictures of the first station. A picture's animated style joins its rise on arrival,
 * the lean of the scene and its exit as the first slide is left. Position and lean come from the
 * preface context, so all of this must stand inside its provider.
 */
import { useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { NightStars } from '@/ui/chrome/nightStars';
import { type DiscPaint, SoftDisc } from '@/ui/chrome/softDisc';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { useBrandColor, useScheme, useSemanticColor } from '@/ui/kit/theme/useColors';
import { OUT_OF_SIGHT, parallaxX, parallaxY, riseLeft, useArrival, usePrefaceMotion } from './motionContext';
import { firstSlideExit, sinkDrop, sinkOpacity, stationValue } from './sceneMath';
import type { PerStation } from './stations';

/** What lies behind the scene: a wash of colour and, at the first station, the landscape. */
export const PrefaceGrounds = (scene: LandscapeProps) => (
  <View className="pointer-events-none absolute inset-0">
    <View className="absolute inset-0 overflow-hidden bg-card-warm dark:bg-background">
      {DISCS.map((disc) => (
        <DriftingDisc key={disc.id} disc={disc} />
      ))}
    </View>
    {LANDSCAPE.map((layer) => (
      <LandscapeLayer key={layer.id} layer={layer} {...scene} />
    ))}
  </View>
);

interface LandscapeProps {
  /** Of the scene, in points. */
  height: number;
  /**
   * Matters only to the sky in the dark scheme, the one layer that draws stars.
   */
  starsRun: boolean;
}

interface Layer {
  id: 'sky' | 'ridge' | 'hills' | 'ground';
  /** The nearer a layer, the more it shifts, the deeper it sinks and the later it comes up. */
  parallax: number;
  sink: number;
  delayMs: number;
  /**
   * The keys `light` and `dark` must match the scheme's names, because the layer is indexed with
   * the scheme.
   */
  light: LayerPicture;
  dark: LayerPicture;
}

interface LayerPicture {
  image: ImageId;
  /** Height by width. */
  aspect: number;
}

/**
 * Listed from back to front, as later layers are drawn over earlier ones. The delays grow by 90 ms
 * a layer, so the sky comes up first and the ground last. The sky has no sink: it leaves by fading
 * in place.
 */
const LANDSCAPE: Layer[] = [
  {
    id: 'sky',
    parallax: 0.12,
    sink: 0,
    delayMs: 0,
    light: { image: 'onboarding-preface/sky-day.webp', aspect: 1.3122 },
    dark: { image: 'onboarding-preface/sky-night.webp', aspect: 1.3326 },
  },
  {
    id: 'ridge',
    parallax: 0.3,
    sink: 90,
    delayMs: 90,
    light: { image: 'onboarding-preface/ridge-day.webp', aspect: 1.75 },
    dark: { image: 'onboarding-preface/ridge-night.webp', aspect: 0.7067 },
  },
  {
    id: 'hills',
    parallax: 0.55,
    sink: 190,
    delayMs: 180,
    light: { image: 'onboarding-preface/hills-day.webp', aspect: 0.769 },
    dark: { image: 'onboarding-preface/hills-night.webp', aspect: 0.8874 },
  },
  {
    id: 'ground',
    parallax: 0.84,
    sink: 300,
    delayMs: 270,
    light: { image: 'onboarding-preface/ground-day.webp', aspect: 0.9325 },
    dark: { image: 'onboarding-preface/ground-night.webp', aspect: 0.966 },
  },
];

/** The pictures reach past the window, so that no shift uncovers an edge. */
const OVERHANG_SHARE = 0.09;
/**
 * Both overhangs must exceed the largest shift. At full lean the ground moves 17 × 0.84 ≈ 14.3
 * points sideways and 7.5 × 0.84 = 6.3 upwards, while a window 320 wide has 28.8 points to spare
 * on each side and 12 below. A higher parallax rate needs this checked again.
 */
const OVERHANG_BOTTOM = 12;

const STAR_FALL = { from: { x: 0.84, y: 0.06 }, to: { x: 0.42, y: 0.42 } };

function LandscapeLayer({ layer, height, starsRun }: LandscapeProps & { layer: Layer }) {
  const { progress, leanX, leanY } = usePrefaceMotion();
  const { width } = useWindowDimensions();
  const scheme = useScheme();
  // Each layer waits for its own picture, so a slow one does not hold back the others.
  const { arrival, onLoadEnd } = useArrival(layer.delayMs);
  const { parallax, sink } = layer;
  const isSky = layer.id === 'sky';
  // Image and aspect are taken together because the two schemes' pictures differ in shape. In a
  // window 390 wide the box is 460 wide, which makes the ridge about 805 tall by day and 325 by
  // night.
  const { image, aspect } = layer[scheme];

  const place = useAnimatedStyle(() => {
    const exit = firstSlideExit(progress.get());
    // Without this return the lean would go on producing new transforms for a layer that has
    // already left.
    if (exit === 1) return OUT_OF_SIGHT;
    const risen = arrival.get();
    // Arrival and exit are multiplied, so leaving before the rise is over causes no jump: a sky
    // that is half risen with an exit of 0.4 has opacity 0.5 × 0.6 = 0.3, and still stands 13
    // points low.
    return {
      opacity: risen * (isSky ? 1 - exit : sinkOpacity(exit)),
      transform: [
        { translateX: parallaxX(leanX.get(), parallax) },
        { translateY: parallaxY(leanY.get(), parallax) + sinkDrop(exit, sink) + riseLeft(risen) },
      ],
    };
  });
  // The pictures grow with the width. Where that is more than the height they sink, to keep the horizon in sight.
  const sunk = 0.85 * Math.max(0, width - height);
  // Left and right fix the width and the ratio gives the height, so the picture hangs from its
  // bottom edge. `aspectRatio` is width by height, hence the inverse. With a width of 1000 and a
  // scene height of 600, `sunk` is 340 and the bottom lies at −352.
  const box = {
    left: -OVERHANG_SHARE * width,
    right: -OVERHANG_SHARE * width,
    bottom: -OVERHANG_BOTTOM - sunk,
    aspectRatio: 1 / aspect,
  };
  // The stars share the sky's movement and fade, but stand outside the overhanging box, so they
  // are placed against the screen and not the picture.
  return (
    <AnimatedView className="absolute inset-0" style={place}>
      <View className="absolute" style={box}>
        <ExpoImage source={IMAGE_CATALOG[image].source} className="size-full" onLoadEnd={onLoadEnd} />
      </View>
      {isSky && scheme === 'dark' && <NightStars running={starsRun} fall={STAR_FALL} />}
    </AnimatedView>
  );
}

interface Disc {
  id: string;
  box: { top?: number; bottom?: number; left?: number; right?: number };
  width: number;
  height: number;
  tone: 'brand' | 'warning';
  paint: DiscPaint;
  light: readonly [number, number];
  dark: readonly [number, number];
  x: PerStation;
  y: PerStation;
}

/**
 * The offsets are 0 at the first two stations and differ in size and direction after that, so the
 * discs drift apart instead of moving as one sheet.
 */
const DISCS: Disc[] = [
  {
    id: 'sage',
    box: { bottom: -260, left: -120 },
    width: 560,
    height: 460,
    tone: 'brand',
    paint: { kind: 'linear', angle: 160 },
    light: [0.07, 0.14],
    dark: [0.05, 0.1],
    x: [0, 0, -8, -14],
    y: [0, 0, -6, -10],
  },
  {
    id: 'mist',
    box: { top: 40, right: -210 },
    width: 320,
    height: 320,
    tone: 'brand',
    paint: { kind: 'linear', angle: 200 },
    light: [0.1, 0.04],
    dark: [0.07, 0.03],
    x: [0, 0, -6, -10],
    y: [0, 0, 10, 16],
  },
  {
    id: 'warm',
    box: { top: -240, left: -180 },
    width: 420,
    height: 420,
    tone: 'warning',
    paint: { kind: 'radial' },
    light: [0.14, 0.06],
    dark: [0.05, 0.02],
    x: [0, 0, 10, 18],
    y: [0, 0, 8, 14],
  },
];

function DriftingDisc({ disc }: { disc: Disc }) {
  const { progress } = usePrefaceMotion();
  // Both colours are read whatever the tone, since hooks may not be called conditionally; the tone
  // chooses between them below.
  const brand = useBrandColor('umo-green');
  const warning = useSemanticColor('warning');
  const opacities = disc[useScheme()];
  const { x, y } = disc;
  const drift = useAnimatedStyle(() => ({
    transform: [
      { translateX: stationValue(progress.get(), x) },
      { translateY: stationValue(progress.get(), y) },
    ],
  }));
  return (
    <AnimatedView className="absolute" style={[disc.box, drift]}>
      <SoftDisc
        width={disc.width}
        height={disc.height}
        color={disc.tone === 'brand' ? brand : warning}
        paint={disc.paint}
        opacities={opacities}
      />
    </AnimatedView>
  );
}
