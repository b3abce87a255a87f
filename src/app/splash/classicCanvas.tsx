/*
 * Draws the classic splash in one canvas: a gradient ground, the atmosphere, then two shapes that
 * change from outline to outline. On each tick `elapsed` goes through `splashFrame`, and both
 * shapes and the common pulse are read from that one result, so they can't fall out of step. Paths
 * and their mean points are prepared once, when the module loads; a shape's state only names two
 * of them and how far to blend.
 */
import {
  Canvas,
  Group,
  interpolateColors,
  LinearGradient,
  Path,
  Rect,
  Skia,
  select,
} from '@shopify/react-native-skia';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';
import { SplashAtmosphere } from './atmosphere';
import { toPath } from './coinLayers';
import { clamp01 } from './easing';
import { MARK_CENTRE, MARK_W } from './markBox';
import { type Outline, SPLASH_A, SPLASH_B } from './splashStages';
import { type ShapeState, splashBloom, splashFrame } from './splashTimeline';
import { SPLASH_T } from './splashWindows';

type SplashCanvasProps = {
  /** Seconds since the splash's first frame. */
  elapsed: SharedValue<number>;
  ground: string;
  groundEnd: string;
  groundWarm: string;
  glow: string;
  mark: string;
  vignette: string;
};

const MARK_SHARE = 0.365;
const BLOOM_FROM = '#000000';
const DRIFT_FROM = SPLASH_T.toMark[0];
const DRIFT_OVER = 0.8;

/** The mean of an outline's points. */
function centroid(outline: Outline): { x: number; y: number } {
  const mean = { x: 0, y: 0 };
  outline.forEach((value, i) => {
    // Outlines are flat lists of x, y, x, y, so half the length is the number of points. [0, 0, 4,
    // 2] gives x = 0/2 + 4/2 = 2 and y = 1.
    mean[i % 2 ? 'y' : 'x'] += value / (outline.length / 2);
  });
  return mean;
}

const stage = (outline: Outline) => ({ path: toPath(outline), mean: centroid(outline) });
type Stage = ReturnType<typeof stage>;

const STAGES_A = SPLASH_A.map(stage);
const STAGES_B = SPLASH_B.map(stage);
const NOTHING = Skia.Path.Make();
const STAR_CENTRE = centroid(SPLASH_A[0]);
/**
 * The way from the middle of the star to the middle of the mark, in the outlines' own units.
 */
const CENTRE_SHIFT = { dx: MARK_CENTRE.x - STAR_CENTRE.x, dy: MARK_CENTRE.y - STAR_CENTRE.y };

/**
 * Squash widens as much as it flattens: 0.1 gives factors of 1.1 and 0.9, so the area stays nearly
 * the same (0.99).
 */
const shapeMatrix = ({ dx, dy, rotate, scale, squash }: ShapeState) => {
  'worklet';
  return [
    { translateX: dx },
    { translateY: dy },
    { rotate },
    { scaleX: scale * (1 + squash) },
    { scaleY: scale * (1 - squash) },
  ];
};

/** One of the two shapes, moved and turned about the middle of its points. */
function Shape({ state, stages, color }: { state: SharedValue<ShapeState>; stages: Stage[]; color: string }) {
  const shape = useDerivedValue(() => {
    const { from, to, t, opacity } = state.get();
    const [start, end] = [stages[from], stages[to]];
    // A state may name a stage that its list doesn't have; the shape is then invisible for that
    // frame.
    if (!start || !end) return { path: NOTHING, transform: [], opacity: 0 };
    // The pivot moves with the blend, from the start's mean at 0 to the end's at 1, so the turning
    // point doesn't jump between stages.
    const x = start.mean.x + (end.mean.x - start.mean.x) * t;
    const y = start.mean.y + (end.mean.y - start.mean.y) * t;
    // `interpolate` gives the weight `t` to the path it is called on, so calling it on the end
    // runs from start to end. It yields null for paths that don't match point for point, and then
    // the end is drawn whole.
    return {
      path: from === to ? end.path : (end.path.interpolate(start.path, t) ?? end.path),
      transform: [
        { translateX: x },
        { translateY: y },
        ...shapeMatrix(state.get()),
        { translateX: -x },
        { translateY: -y },
      ],
      opacity,
    };
  });
  return (
    <Group transform={select(shape, 'transform')} opacity={select(shape, 'opacity')}>
      <Path path={select(shape, 'path')} color={color} />
    </Group>
  );
}

/** The classic splash: a star that jumps up, flexes, and snaps over into the mark. */
export default function SplashCanvas(props: SplashCanvasProps) {
  const { elapsed, ground, groundEnd, groundWarm, glow, mark, vignette } = props;
  const { width, height } = useWindowDimensions();
  // Window points for each unit of the mark: in a window 400 wide the mark comes out 0.365 * 400 =
  // 146 points wide at scale 1.
  const unit = (MARK_SHARE * width) / MARK_W;

  const frame = useDerivedValue(() => splashFrame(elapsed.get(), CENTRE_SHIFT));
  const a = useDerivedValue(() => frame.get().a);
  const b = useDerivedValue(() => frame.get().b);
  const pulse = useDerivedValue(() => {
    const { scale, squash } = frame.get();
    // Read from the last entry up: the mark's middle goes to the origin, is scaled there, and
    // lands in the middle of the window.
    return [
      { translateX: width / 2 },
      { translateY: height / 2 },
      { scaleX: unit * scale * (1 + squash) },
      { scaleY: unit * scale * (1 - squash) },
      { translateX: -MARK_CENTRE.x },
      { translateY: -MARK_CENTRE.y },
    ];
  });
  // A ground that is already black has nothing to rise from, so it counts as fully up. The strings
  // are compared as they are: `#000` would not match.
  const bloom = useDerivedValue(() => (ground === BLOOM_FROM ? 1 : splashBloom(elapsed.get())));
  const colors = useDerivedValue(() => {
    // 0 until DRIFT_FROM, 0.5 after another 0.4 s, and 1 from 0.8 s on.
    const drift = clamp01((elapsed.get() - DRIFT_FROM) / DRIFT_OVER);
    const top = interpolateColors(drift, [0, 1], [ground, groundWarm]);
    // Only the top colour warms; both ends of the gradient come up from black together.
    return [top, groundEnd].map((color) => interpolateColors(bloom.get(), [0, 1], [BLOOM_FROM, color]));
  });

  return (
    <Canvas style={StyleSheet.absoluteFill} colorSpace="srgb">
      <Rect width={width} height={height}>
        <LinearGradient start={{ x: 0, y: 0 }} end={{ x: 0, y: height }} colors={colors} />
      </Rect>
      <SplashAtmosphere
        elapsed={elapsed}
        bloom={bloom}
        width={width}
        height={height}
        glow={glow}
        spark={mark}
        vignette={vignette}
      />
      <Group transform={pulse}>
        <Shape state={a} stages={STAGES_A} color={mark} />
        <Shape state={b} stages={STAGES_B} color={mark} />
      </Group>
    </Canvas>
  );
}
