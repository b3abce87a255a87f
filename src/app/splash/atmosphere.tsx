/*
 * Draws the moving layer between the splash ground and its mark: two glows blended by screen, the
 * sparks, and a shade at the rim. The tables give places and sizes as shares of the window, and
 * each part derives its motion from `elapsed` alone, so the same time gives the same picture.
 * `bloom` scales the opacity of glows and sparks but not of the shade.
 */
import {
  BlurMask,
  Circle,
  Group,
  Path,
  RadialGradient,
  Rect,
  Skia,
  type SkPath,
} from '@shopify/react-native-skia';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';
import { toPath, transparent } from './coinLayers';
import { SPLASH_A } from './splashStages';

/** Two pools of light, placed and sized as shares of the window; rates in radians per second. */
const GLOW_ANCHORS = [
  { fx: 0.13, fy: 0.11, px: 0, py: 1.7, ax: 0.08, ay: 0.06, cy: 0.46, r: 0.86, a: 1 },
  { fx: 0.19, fy: 0.09, px: 2.2, py: 4.1, ax: 0.11, ay: 0.07, cy: 0.48, r: 0.58, a: 0.65 },
];

/** Sparks, the crosses as stars that turn and the rest as dots. */
const SPARKS = [
  { x: 0.24, y: 0.34, s: 0.033, rate: 0.55, phase: 0.4, cross: true },
  { x: 0.77, y: 0.34, s: 0.014, rate: 0.75, phase: 2.1, cross: true },
  { x: 0.69, y: 0.62, s: 0.019, rate: 0.45, phase: 3.6, cross: true },
  { x: 0.21, y: 0.59, s: 0.011, rate: 0.65, phase: 5, cross: true },
  { x: 0.85, y: 0.49, s: 0.005, rate: 0.9, phase: 1.2, cross: false },
  { x: 0.15, y: 0.46, s: 0.004, rate: 0.8, phase: 3, cross: false },
  { x: 0.64, y: 0.28, s: 0.004, rate: 1, phase: 4.4, cross: false },
  { x: 0.36, y: 0.72, s: 0.005, rate: 0.7, phase: 0.9, cross: false },
];

/**
 * How far a spark wanders each way, as shares of width and height: 8.8 and 24 points in a window
 * of 400 by 800.
 */
const FLOAT_X = 0.022;
const FLOAT_Y = 0.03;
/**
 * In seconds: at 0.3 s a spark has 0.3 / 0.75 = 0.4 of its strength.
 */
const SPARK_FADE_IN = 0.75;

type Air = {
  elapsed: SharedValue<number>;
  /** How far the ground has come up, 0 to 1. */
  bloom: SharedValue<number>;
  width: number;
  height: number;
};

/** Shape A's star in a box of 1 by 1 around the origin. */
function unitStar(): SkPath {
  const star = toPath(SPLASH_A[0]);
  const { x, y, width, height } = star.getBounds();
  // The translation acts first and brings the star's middle to the origin; only then is it scaled.
  // Width and height scale separately, so a box that isn't square is stretched to fill the unit
  // square.
  const box = Skia.Matrix()
    .scale(1 / width, 1 / height)
    .translate(-x - width / 2, -y - height / 2);
  return Skia.PathBuilder.Make().addPath(star, box).build();
}

const UNIT_STAR = unitStar();

function GlowPool({ anchor, color, ...air }: Air & { anchor: (typeof GLOW_ANCHORS)[number]; color: string }) {
  const { elapsed, bloom, width, height } = air;
  const { fx, fy, px, py, ax, ay, cy, a } = anchor;
  const centre = { x: width / 2, y: cy * height };
  // A share of the longer side: 0.86 of 800 is 688 points, so the larger pool reaches past the
  // sides of a narrow window.
  const r = anchor.r * Math.max(width, height);
  // A slow sway on two unrelated rates. For the first pool, `fx` 0.13 makes one swing in about 48
  // s (2π / 0.13), 0.08 of the width to each side.
  const drift = useDerivedValue(() => [
    { translateX: ax * width * Math.sin(elapsed.get() * fx + px) },
    { translateY: ay * height * Math.sin(elapsed.get() * fy + py) },
  ]);
  const opacity = useDerivedValue(() => a * bloom.get());
  return (
    <Group transform={drift} opacity={opacity}>
      <Circle c={centre} r={r}>
        <RadialGradient c={centre} r={r} colors={[color, transparent(color)]} />
      </Circle>
    </Group>
  );
}

function Spark({ spark, color, ...air }: Air & { spark: (typeof SPARKS)[number]; color: string }) {
  const { elapsed, bloom, width, height } = air;
  const { x, y, s, rate, phase, cross } = spark;
  // Runs from 0 to 1, which keeps the opacity below between 0.45 and 0.87 once the fade-in and the
  // bloom are complete.
  const twinkle = useDerivedValue(() => 0.5 + 0.5 * Math.sin(elapsed.get() * rate * 1.7 + phase));
  const opacity = useDerivedValue(
    () => (0.45 + 0.42 * twinkle.get()) * Math.min(1, elapsed.get() / SPARK_FADE_IN) * bloom.get(),
  );
  const transform = useDerivedValue(() => {
    const t = elapsed.get() * rate;
    // The last entry acts first: the shape is sized and turned about its own middle, then moved to
    // its place.
    return [
      { translateX: (x + Math.sin(t * 0.41 + phase) * FLOAT_X) * width },
      { translateY: (y + Math.cos(t * 0.29 + phase * 1.7) * FLOAT_Y) * height },
      { rotate: cross ? t * 0.22 + phase : 0 },
      { scale: (0.85 + 0.3 * twinkle.get()) * s * width },
    ];
  });
  // `s` measures differently for the two kinds: the whole side of a star, whose path is 1 wide,
  // but the radius of a dot.
  return (
    <Group transform={transform} opacity={opacity}>
      {cross ? <Path path={UNIT_STAR} color={color} /> : <Circle r={1} color={color} />}
    </Group>
  );
}

type SplashAtmosphereProps = Air & { glow: string; spark: string; vignette: string };

/** The air between the ground and the mark: drifting light, sparks, and a breath of shade at the rim. */
export function SplashAtmosphere({ glow, spark: sparkColor, vignette, ...air }: SplashAtmosphereProps) {
  // React keys the pools by `r` and the sparks by `x`, so these values must differ within each
  // table.
  const { elapsed, width, height } = air;
  // Swings between 0.04 and 0.09, once in about 7.9 s (2π / 0.8).
  const shade = useDerivedValue(() => 0.04 + 0.05 * (0.5 + 0.5 * Math.sin(0.8 * elapsed.get())));
  return (
    <>
      <Group blendMode="screen">
        {GLOW_ANCHORS.map((anchor) => (
          <GlowPool key={anchor.r} anchor={anchor} color={glow} {...air} />
        ))}
      </Group>
      {SPARKS.map((spark) => (
        <Spark key={spark.x} spark={spark} color={sparkColor} {...air} />
      ))}
      <Group opacity={shade}>
        <Rect width={width} height={height}>
          <RadialGradient
            c={{ x: width / 2, y: height / 2 }}
            r={0.62 * Math.max(width, height)}
            colors={['transparent', vignette]}
            positions={[0.45, 1]}
          />
          <BlurMask blur={12} style="normal" />
        </Rect>
      </Group>
    </>
  );
}
