import {
  BlurMask,
  type Color,
  Group,
  interpolateColors,
  LinearGradient,
  Path,
  Skia,
  type SkPath,
  type SkPoint,
  select,
} from '@shopify/react-native-skia';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';
import type { CoinFrame, StarState } from './coinTimeline';
import { clamp01 } from './easing';
import { MARK_CENTRE, MARK_W, SPLASH_MARK_BOX } from './markBox';
import { type Outline, SPLASH_A } from './splashStages';

export const LAYERS = 12;
const FACE = LAYERS - 1;

/** Towards the light: from the left, above and in front. */
const LIGHT = (() => {
  const [x, y, z] = [-0.35, -0.45, 0.82];
  const length = Math.hypot(x, y, z);
  return { x: x / length, y: y / length, z: z / length };
})();
const FACE_SHADE = 0.3;

/** The shine and the sheen fall ten degrees below the horizontal. */
const SHINE_DIR = { x: Math.sin((100 * Math.PI) / 180), y: -Math.cos((100 * Math.PI) / 180) };
const SHINE_HALF = 0.36;
const SHEEN_HALF = 0.6;
const SHEEN_OFFSET = Math.PI / 10;
const SHEEN_TRAVEL = 1.3;
const SHEEN_STRENGTH = 0.32;
const SHEEN_FOCUS = 6;

const STAR_DRIFT = { x: 0.12, y: 0.09 };
const STAR = (() => {
  const xs = SPLASH_A[0].filter((_, i) => i % 2 === 0);
  const ys = SPLASH_A[0].filter((_, i) => i % 2 === 1);
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  return { cx: (left + right) / 2, cy: (top + bottom) / 2, fit: Math.max(right - left, bottom - top) };
})();

/** One path with a closed contour for each outline. */
export function toPath(...outlines: Outline[]): SkPath {
  const path = Skia.PathBuilder.Make();
  for (const outline of outlines) {
    const points: SkPoint[] = [];
    outline.forEach((x, i) => {
      if (i % 2 === 0) points.push({ x, y: outline[i + 1] ?? 0 });
    });
    path.addPoly(points, true);
  }
  return path.build();
}

export const transparent = (color: string) => `${color.slice(0, 7)}00`;

/** Puts the middle of the mark on the origin, `unit` points to each of its own. */
export const markAtOrigin = (unit: number) => {
  'worklet';
  return [{ scale: unit }, { translateX: -MARK_CENTRE.x }, { translateY: -MARK_CENTRE.y }];
};

const layerAt = (slot: number, angle: number) => {
  'worklet';
  return Math.cos(angle) >= 0 ? slot : LAYERS - 1 - slot;
};

type CoinLayerProps = {
  /** Its place in the drawing order, 0 first. Which slice of the coin that is depends on the side it shows. */
  slot: number;
  frame: SharedValue<CoinFrame>;
  mark: SkPath;
  markW: number;
  perspective: number;
  unit: number;
  color: string;
  /** The rim: plain, turned to the light, turned away from it. */
  edge: string;
  edgeLit: Color;
  edgeDark: Color;
  shine: string;
};

/** A slice of the coin. Twelve of them, drawn from the farthest to the nearest, read as one solid. */
export function CoinLayer({ slot, frame, mark, markW, perspective, unit, shine, ...colors }: CoinLayerProps) {
  const { color, edge, edgeLit, edgeDark } = colors;

  const transform = useDerivedValue(() => {
    const { angle, tilt } = frame.get();
    const depth = ((-8 + 1.5 * layerAt(slot, angle)) / 150) * markW;
    return [
      { perspective },
      { rotateY: angle },
      { rotateX: tilt },
      { translateZ: depth },
      ...markAtOrigin(unit),
    ];
  });

  const fill = useDerivedValue(() => {
    const { angle, tilt, depth } = frame.get();
    const isFace = layerAt(slot, angle) === FACE;
    if (depth <= 0) return interpolateColors(isFace ? 0 : 1, [0, 1], [color, edge]);
    if (!isFace) return interpolateColors(5 * Math.sin(angle), [-1, 0, 1], [edgeDark, edge, edgeLit]);
    const facing =
      Math.sin(angle) * Math.cos(tilt) * LIGHT.x -
      Math.sin(tilt) * LIGHT.y +
      Math.cos(angle) * Math.cos(tilt) * LIGHT.z;
    const away = clamp01((1 - facing / LIGHT.z) / 0.5);
    return interpolateColors(away * FACE_SHADE, [0, 1], [color, edge]);
  });

  return (
    <Group transform={transform}>
      <Path path={mark} color={fill} />
      {slot === FACE && <FaceLight frame={frame} mark={mark} shine={shine} />}
    </Group>
  );
}

type Light = { start: SkPoint; end: SkPoint; opacity: number };

/** A band of light across the face, `half` marks to each side of its centre `at`. */
const band = (at: number, half: number, opacity: number): Light => {
  'worklet';
  const x = SPLASH_MARK_BOX[0] + at * MARK_W;
  const [dx, dy] = [SHINE_DIR.x * half * MARK_W, SHINE_DIR.y * half * MARK_W];
  return { start: { x: x - dx, y: MARK_CENTRE.y - dy }, end: { x: x + dx, y: MARK_CENTRE.y + dy }, opacity };
};

function LightBand({ light, mark, shine }: { light: SharedValue<Light>; mark: SkPath; shine: string }) {
  const clear = transparent(shine);
  return (
    <Path path={mark} opacity={select(light, 'opacity')}>
      <LinearGradient
        start={select(light, 'start')}
        end={select(light, 'end')}
        colors={[clear, shine, clear]}
      />
    </Path>
  );
}

/** What plays over the face: a sheen that follows the turn, and the shine that crosses it once. */
function FaceLight({ frame, mark, shine }: Pick<CoinLayerProps, 'frame' | 'mark' | 'shine'>) {
  const sheen = useDerivedValue(() => {
    const { angle } = frame.get();
    const turn = angle + SHEEN_OFFSET;
    const strength = SHEEN_STRENGTH * Math.max(0, Math.cos(turn)) ** SHEEN_FOCUS;
    return band(0.5 - SHEEN_TRAVEL * Math.sin(turn), SHEEN_HALF, Math.cos(angle) >= 0 ? strength : 0);
  });
  const sweep = useDerivedValue(() => {
    const { angle, shine: across, shineOpacity } = frame.get();
    return band(2 * across - 0.5, SHINE_HALF, Math.cos(angle) >= 0 ? shineOpacity : 0);
  });
  return (
    <>
      <LightBand light={sheen} mark={mark} shine={shine} />
      <LightBand light={sweep} mark={mark} shine={shine} />
    </>
  );
}

type CoinShadowProps = {
  frame: SharedValue<CoinFrame>;
  mark: SkPath;
  markW: number;
  unit: number;
  color: string;
  /** Its opacity below a solid coin. */
  strength: number;
};

/** The soft shadow, below and to the right; it narrows as the coin turns its edge. */
export function CoinShadow({ frame, mark, markW, unit, color, strength }: CoinShadowProps) {
  const opacity = useDerivedValue(() => strength * frame.get().depth);
  const transform = useDerivedValue(() => {
    const { angle, leanX, leanY } = frame.get();
    return [
      { translateX: markW * (0.06 + 0.2 * leanX) },
      { translateY: markW * (0.12 + 0.14 * leanY) },
      { scaleX: Math.max(0.08, Math.abs(Math.cos(angle))) },
      ...markAtOrigin(unit),
    ];
  });
  return (
    <Group transform={transform} opacity={opacity}>
      <Path path={mark} color={color}>
        <BlurMask blur={(markW * 0.09) / unit} style="normal" />
      </Path>
    </Group>
  );
}

export const bigStar = (frame: CoinFrame): StarState => {
  'worklet';
  return frame.big;
};
export const smallStar = (frame: CoinFrame): StarState => {
  'worklet';
  return frame.small;
};

type CoinStarProps = {
  pick: typeof bigStar;
  frame: SharedValue<CoinFrame>;
  path: SkPath;
  x: number;
  y: number;
  /** The length of its larger side. */
  size: number;
  markW: number;
  color: string;
};

export function CoinStar({ pick, frame, path, x, y, size, markW, color }: CoinStarProps) {
  const transform = useDerivedValue(() => {
    const { leanX, leanY } = frame.get();
    const { scale, rotate } = pick(frame.get());
    return [
      { translateX: x + leanX * STAR_DRIFT.x * markW },
      { translateY: y + leanY * STAR_DRIFT.y * markW },
      { rotate },
      { scale: (scale * size) / STAR.fit },
      { translateX: -STAR.cx },
      { translateY: -STAR.cy },
    ];
  });
  return (
    <Group transform={transform}>
      <Path path={path} color={color} />
    </Group>
  );
}
