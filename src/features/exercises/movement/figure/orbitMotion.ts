import type { ExerciseModelCamera } from '@/contracts/exercises/media';
import {
  approach,
  clamp,
  homeOrbit,
  nearestTurn,
  type Orbit,
  orbitBounds,
  type Subject,
  springProgress,
} from './orbit';

const FOLLOW_RATE = 18;
const RADIANS_PER_POINT = 0.008;
const RETURN_SECONDS = 1.15;
/** A camera that stands on the limit isn't beyond it, and one that is as near as this has arrived. */
const TOLERANCE = 0.001;

type Way = { from: Orbit; azimuth: number; seconds: number };
export type OrbitMotion = ReturnType<typeof createOrbitMotion>;

/** The camera under the fingers: it follows them, and springs home when it is let go too low. */
export function createOrbitMotion(policy: ExerciseModelCamera, subject: Subject) {
  const homeFor = (aspect: number) => {
    const home = homeOrbit(policy, subject, aspect);
    return { home, bounds: orbitBounds(policy, subject, home.distance) };
  };
  let { home, bounds } = homeFor(1);
  /** Where the camera is drawn, where the fingers want it, and where they found it. */
  let at = home;
  let want = home;
  let start = home;
  let touched = false;
  let holding = 0;
  let returning: Way | null = null;

  function reset(): void {
    at = home;
    want = home;
    returning = null;
  }

  function hold(): void {
    touched = true;
    holding += 1;
    returning = null;
    want = at;
  }

  function follow(seconds: number): void {
    const ease = (part: keyof Orbit) => approach(at[part], want[part], FOLLOW_RATE, seconds);
    at = { azimuth: ease('azimuth'), polar: ease('polar'), distance: ease('distance') };
  }

  const hasArrived = () =>
    (['azimuth', 'polar', 'distance'] as const).every((part) => Math.abs(want[part] - at[part]) < TOLERANCE);

  function comeHome(way: Way, seconds: number): void {
    way.seconds += seconds;
    if (way.seconds >= RETURN_SECONDS) {
      reset();
      return;
    }
    const share = springProgress(way.seconds);
    const between = (from: number, to: number) => from + (to - from) * share;
    at = {
      azimuth: between(way.from.azimuth, way.azimuth),
      polar: clamp(between(way.from.polar, home.polar), bounds.minPolar, bounds.maxPolar),
      distance: between(way.from.distance, home.distance),
    };
    want = at;
  }

  return {
    at: (): Orbit => at,
    reset,
    /** A view of another shape has another home. Who has turned the figure keeps their own view of it. */
    fit(aspect: number): void {
      ({ home, bounds } = homeFor(aspect));
      if (!touched) reset();
    },
    /** A finger goes down: the camera stops where it is. */
    holdToTurn(): void {
      hold();
      start = { ...start, azimuth: at.azimuth, polar: at.polar };
    },
    holdToZoom(): void {
      hold();
      start = { ...start, distance: at.distance };
    },
    release(): void {
      holding = Math.max(0, holding - 1);
    },
    /** By the finger's way since it went down, in points. */
    turn(x: number, y: number): void {
      const polar = clamp(start.polar - y * RADIANS_PER_POINT, bounds.minPolar, bounds.maxPolar);
      want = { ...want, azimuth: start.azimuth - x * RADIANS_PER_POINT, polar };
    },
    /** By how far two fingers have spread since they went down. */
    zoom(scale: number): void {
      const distance = start.distance / Math.max(scale, 0.01);
      want = { ...want, distance: clamp(distance, bounds.minDistance, bounds.maxDistance) };
    },
    /** Moves the camera on by the time of one frame; false once it rests. Without `glides` it jumps home. */
    step(seconds: number, glides: boolean): boolean {
      if (!returning && holding === 0 && want.polar > bounds.softPolar + TOLERANCE) {
        const azimuth = nearestTurn(at.azimuth, home.azimuth);
        returning = { from: at, azimuth, seconds: glides ? 0 : RETURN_SECONDS };
      }
      if (returning) comeHome(returning, seconds);
      else follow(seconds);
      return holding > 0 || returning !== null || !hasArrived();
    },
  };
}
