/*
 * Draws two radial gradients per area in an oversized box that moves along a flat ellipse, under
 * an optional veil. A change of area stacks a new layer on the old ones: the last fades in, the
 * others fade out and are then dropped together. The orbit angle comes from the shared ambient
 * state, so old and new layers move in step, while each layer keeps its own fade progress. A
 * separate opacity on the whole wash hides it while the screen is covered.
 */
import { useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { type AmbientArea, useAmbient } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { SCREEN_CONTENT_MAX_WIDTH } from '@/ui/kit/contentWidth';
import { DECORATIVE } from '@/ui/kit/decorative';
import { toTransparent, withAlpha } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import {
  AMBIENT_COVER_FADE_IN_MS,
  AMBIENT_COVER_FADE_OUT_MS,
  AMBIENT_CROSSFADE_MS,
  AMBIENT_HEIGHT,
  AMBIENT_PALETTES,
  CLOUDS,
  type CloudShape,
  CROSSFADE_DROP_MARGIN_MS,
  crossfadeOpacity,
  inflatedCloud,
  ORBIT_RADIUS_RATIO,
  ORBIT_SQUASH,
  OVERHANG_TOP,
  OVERHANG_X,
  orbitOffset,
  VEIL_OPACITY,
} from './ambientModel';

const PLACE = {
  position: 'absolute',
  top: -OVERHANG_TOP,
  left: -OVERHANG_X,
  right: -OVERHANG_X,
  height: AMBIENT_HEIGHT,
} as const;

interface AmbientWashProps {
  /** Without it, the area of the tab in focus. */
  area?: AmbientArea;
  veil?: boolean;
  /** Whether it fades out while something covers the screen. */
  coverable?: boolean;
}

/** The soft colours of an area at the top of a screen, drifting slowly. */
export function AmbientWash({ area, veil = true, coverable = true }: AmbientWashProps) {
  const ambient = useAmbient();
  const layers = useAreaLayers(area ?? ambient.area);
  const presence = useCoverFade(coverable && ambient.covered);
  return (
    <AnimatedView {...DECORATIVE} className="pointer-events-none" style={[PLACE, presence]}>
      {veil && <Veil />}
      {layers.map((layer) => (
        <CloudLayer key={layer.id} {...layer} visible={layer === layers.at(-1)} angle={ambient.angle} />
      ))}
    </AnimatedView>
  );
}

interface Layer {
  id: number;
  area: AmbientArea;
  /** Whether it fades in when it mounts. */
  appear: boolean;
}

/** The last layer is the one to see; those before it fade out. */
function useAreaLayers(area: AmbientArea): Layer[] {
  const [layers, setLayers] = useState<Layer[]>([{ id: 0, area, appear: false }]);
  const current = layers.at(-1);
  // Set during render, so React renders again with the new layer before anything of the outdated
  // list is shown. The new last layer then has the wanted area, which ends the repetition. The
  // growing id gives an area that comes back quickly a fresh layer with its own fade.
  if (current && current.area !== area) setLayers([...layers, { id: current.id + 1, area, appear: true }]);

  // Each change of the list restarts the wait, so after quick switches all leaving layers stay
  // until 520 + 80 = 600 ms after the last one. A single layer needs no timer.
  useEffect(() => {
    if (layers.length === 1) return;
    const drop = () => setLayers(layers.slice(-1));
    const timer = setTimeout(drop, AMBIENT_CROSSFADE_MS + CROSSFADE_DROP_MARGIN_MS);
    return () => clearTimeout(timer);
  }, [layers]);

  return layers;
}

/** Fades change no place, so they also run while the system asks for less motion. */
const fade = (duration: number, easing: (t: number) => number) => ({
  duration,
  easing,
  reduceMotion: ReduceMotion.Never,
});
const COVER_OUT = fade(AMBIENT_COVER_FADE_OUT_MS, Easing.out(Easing.quad));
const COVER_IN = fade(AMBIENT_COVER_FADE_IN_MS, Easing.out(Easing.quad));
const CROSSFADE = fade(AMBIENT_CROSSFADE_MS, Easing.inOut(Easing.sin));

function useCoverFade(covered: boolean) {
  // Starts at its target, so a wash that mounts under a cover is hidden at once instead of fading
  // out.
  const presence = useSharedValue(covered ? 0 : 1);
  useEffect(() => {
    presence.set(covered ? withTiming(0, COVER_OUT) : withTiming(1, COVER_IN));
  }, [presence, covered]);
  return useAnimatedStyle(() => ({ opacity: presence.get() }));
}

function Veil() {
  const color = useSemanticColor('card-warm');
  const backgroundImage = `linear-gradient(${withAlpha(color, VEIL_OPACITY)}, ${toTransparent(color)})`;
  return <View className="absolute inset-0" style={{ backgroundImage }} />;
}

const percent = (share: number) => `${share * 100}%`;

/**
 * The shares become CSS percentages: radii and centre are taken of the box, and the fade stop of
 * the ellipse's radius. The colour is strongest at the centre.
 */
function cloudGradient({ cx, cy, rx, ry, fade, opacity }: CloudShape, color: string): string {
  const ellipse = `ellipse ${percent(rx)} ${percent(ry)} at ${percent(cx)} ${percent(cy)}`;
  return `radial-gradient(${ellipse}, ${withAlpha(color, opacity)}, ${toTransparent(color)} ${percent(fade)})`;
}

interface CloudLayerProps extends Layer {
  visible: boolean;
  angle: SharedValue<number>;
}

function CloudLayer({ area, appear, visible, angle }: CloudLayerProps) {
  const { width: window } = useWindowDimensions();
  // A content width of 390 gives a wash of 390 + 160 = 550 and an orbit radius of 99. Without a
  // maximum the window alone decides.
  const width = Math.min(window, SCREEN_CONTENT_MAX_WIDTH ?? window) + 2 * OVERHANG_X;
  const radius = width * ORBIT_RADIUS_RATIO;
  const progress = useSharedValue(appear ? 0 : 1);

  // The first layer is already at 1 and stays there; later ones rise from 0. A layer that is
  // replaced halfway through its entrance turns back from the value it has reached.
  useEffect(() => {
    progress.set(withTiming(visible ? 1 : 0, CROSSFADE));
  }, [progress, visible]);

  // Halfway, the entering layer has opacity 0.5 and the leaving one about 0.65.
  const presence = useAnimatedStyle(() => ({ opacity: crossfadeOpacity(progress.get(), !visible) }));
  const orbit = useAnimatedStyle(() => {
    const { x, y } = orbitOffset(angle.get(), radius);
    return { transform: [{ translateX: x }, { translateY: y }] };
  });

  // One index picks both shape and colour, so the order of the palette must match that of the
  // clouds. The first cloud is painted over the second.
  const cloud = (index: 0 | 1) =>
    cloudGradient(
      inflatedCloud(CLOUDS[index], { width, height: AMBIENT_HEIGHT }, radius),
      AMBIENT_PALETTES[area][index],
    );
  // The margins equal the orbit's largest shift, the radius sideways and a quarter of it up and
  // down, so the moving box still covers the whole wash. The clouds are converted with the same
  // radius; changing one without the other would displace them.
  const box = {
    position: 'absolute',
    left: -radius,
    right: -radius,
    top: -radius * ORBIT_SQUASH,
    bottom: -radius * ORBIT_SQUASH,
    backgroundImage: `${cloud(0)}, ${cloud(1)}`,
    // A box that ends within a pixel would show the top of the next one there.
    backgroundRepeat: 'no-repeat',
  } as const;
  return (
    <AnimatedView className="absolute inset-0" style={presence}>
      <AnimatedView style={[box, orbit]} />
    </AnimatedView>
  );
}
