import type { ExerciseModelCamera } from '@/contracts/exercises/media';

// The camera turns around the figure as around the middle of a ball. y is up, angles are in radians.

export type Vector = readonly [x: number, y: number, z: number];

export interface Orbit {
  /** Around the upright axis; 0 looks from where the figure faces. It may wind past a whole turn. */
  azimuth: number;
  /** From straight above (0) to straight below (π). */
  polar: number;
  distance: number;
}

/** What the camera looks at, and how large that is. */
export interface Subject {
  target: Vector;
  span: number;
  /** It stands in a room, not in the open. */
  inRoom: boolean;
}

/** Stands a model of that extent on the ground, in the middle, and tells what to look at. */
export function placementFor({ min, max }: { min: Vector; max: Vector }, scale: number) {
  const middle = (axis: 0 | 1 | 2) => ((min[axis] + max[axis]) / 2) * scale;
  const extents = min.map((low, axis) => ((max[axis] ?? low) - low) * scale);
  const position: Vector = [-middle(0), -min[1] * scale, -middle(2)];
  const target: Vector = [0, middle(1) - min[1] * scale, 0];
  return { position, target, span: Math.max(...extents, 0.1) };
}

interface OrbitBounds {
  minPolar: number;
  /** Beyond it the camera springs home once it is let go. */
  softPolar: number;
  maxPolar: number;
  minDistance: number;
  maxDistance: number;
}

/** A room is looked into from outside and above, over the walls that are cut away. */
const ROOM_VIEW = {
  homeDirection: [9, 8, 12],
  fitPaddingFactor: 1.2,
  /** From here the whole room can be seen. */
  overviewDistance: 24,
  cameraHeight: 8.25,
  minCameraDistance: 12,
  near: 0.05,
  farMargin: 60,
} as const;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

/** The way from the target to the eye. */
export const directionAt = ({ azimuth, polar }: Omit<Orbit, 'distance'>): Vector => [
  Math.sin(polar) * Math.sin(azimuth),
  Math.cos(polar),
  Math.sin(polar) * Math.cos(azimuth),
];

/** What is up for the camera, also when it looks straight down. */
export const upAt = ({ azimuth, polar }: Omit<Orbit, 'distance'>): Vector => [
  -Math.cos(polar) * Math.sin(azimuth),
  Math.sin(polar),
  -Math.cos(polar) * Math.cos(azimuth),
];

/** Where the camera stands at first: the subject fills the narrower side of the view, with some air around it. */
export function homeOrbit(
  { home }: Pick<ExerciseModelCamera, 'home'>,
  { span, inRoom }: Omit<Subject, 'target'>,
  aspect: number,
): Orbit {
  const [x, y, z] = inRoom ? ROOM_VIEW.homeDirection : home.direction;
  const upright = radians(home.fieldOfViewDegrees);
  const across = 2 * Math.atan(Math.tan(upright / 2) * Math.max(aspect, 0.01));
  const air = home.fitPadding * (inRoom ? ROOM_VIEW.fitPaddingFactor : 1);
  return {
    azimuth: Math.atan2(x, z),
    polar: Math.acos(clamp(y / (Math.hypot(x, y, z) || 1), -1, 1)),
    distance: (span / (2 * Math.tan(Math.min(upright, across) / 2))) * air,
  };
}

/** How far the camera may go. The poles themselves have no direction, and home is always within reach. */
export function orbitBounds(
  { polar, zoom }: Pick<ExerciseModelCamera, 'polar' | 'zoom'>,
  { span, inRoom }: Omit<Subject, 'target'>,
  homeDistance: number,
): OrbitBounds {
  return {
    minPolar: Math.max(radians(polar.minDegrees), 0.00001),
    softPolar: radians(polar.softLimitDegrees),
    maxPolar: Math.min(radians(polar.hardLimitDegrees), Math.PI - 0.001),
    minDistance: span * zoom.minDistanceSpanFactor,
    maxDistance: Math.max(
      span * zoom.maxDistanceSpanFactor,
      inRoom ? ROOM_VIEW.overviewDistance : 0,
      homeDistance,
    ),
  };
}

/**
 * The eye and the lens of an orbit. In a room the eye is pushed back over the walls; the lens then narrows by as much,
 * so that the figure keeps its size.
 */
export function cameraAt(orbit: Orbit, { target, span, inRoom }: Subject, fieldOfViewDegrees: number) {
  const direction = directionAt(orbit);
  const reach = inRoom
    ? Math.max(
        orbit.distance,
        ROOM_VIEW.minCameraDistance,
        (ROOM_VIEW.cameraHeight - target[1]) / Math.max(direction[1], 0.01),
      )
    : orbit.distance;
  const halfView = Math.atan((Math.tan(radians(fieldOfViewDegrees) / 2) * orbit.distance) / reach);
  return {
    eye: target.map((middle, axis) => middle + (direction[axis] ?? 0) * reach) as unknown as Vector,
    fieldOfViewDegrees: (halfView * 360) / Math.PI,
    near: inRoom ? ROOM_VIEW.near : span / 1000,
    far: inRoom ? reach + ROOM_VIEW.farMargin : span * 100,
  };
}

/** The way home, from 0 to 1: a little past it and back. */
export const springProgress = (seconds: number) =>
  1 - Math.exp(-7.5 * seconds) * (Math.cos(9 * seconds) + (7.5 / 9) * Math.sin(9 * seconds));

/** The same direction as `to`, by the turn that lies nearest. */
export const nearestTurn = (from: number, to: number) =>
  from + Math.atan2(Math.sin(to - from), Math.cos(to - from));

/** A step that closes the same share of the way in the same time, whatever the frame rate. */
export const approach = (current: number, target: number, rate: number, seconds: number) =>
  current + (target - current) * (1 - Math.exp(-rate * Math.max(seconds, 0)));
