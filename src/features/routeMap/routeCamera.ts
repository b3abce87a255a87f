import { metresBetween, type RoutePoint } from '@/domain/walks/routeGeometry';
import type { MapCamera } from '@/platform/mapProps';
import { createSharedState } from '@/platform/sharedState';
import { bearingGap } from './walkingCourse';

const FOLLOW_ZOOM = 15;
export const EASE_MS = 300;
const TURN_MS = 1400;
const AFTER_TURN_MS = 2000;
const AFTER_RECENTER_MS = 600;
const AFTER_TOUCH_MS = 8000;

/** The map turns for a course that is so far off its own… */
const TURN_FROM = 30;
/** …that two readings agree on so well… */
const STEADY_WITHIN = 20;
/** …and not more often than that. */
const TURN_EVERY_MS = 5000;

/** Turned farther by hand, the map stays as the trainee holds it. */
const TURNED_BY_HAND = 5;
const ZOOMED_BY_HAND = 0.5;
const AWAY_M = 5;

const isAway = (point: RoutePoint, [longitude, latitude]: MapCamera['center']): boolean =>
  metresBetween(point, { latitude, longitude }) > AWAY_M;

type EaseTo = (camera: MapCamera, durationMs: number) => void;

interface RouteCameraView {
  /** Null until somebody is known to be anywhere. */
  camera: MapCamera | null;
  isOffCentre: boolean;
}

interface Followed {
  point: RoutePoint | null;
  course: number | null;
  ease: EaseTo;
}

/**
 * Keeps a map on somebody who walks, and turns it to where they are heading. A finger takes the map over; a while after
 * it is lifted, or when asked to, the map follows again.
 */
export function createRouteCamera(begun: Followed) {
  let followed = begun;
  const { point: first } = begun;
  const view = createSharedState<RouteCameraView>({
    camera: first && { center: [first.longitude, first.latitude], zoom: FOLLOW_ZOOM },
    isOffCentre: false,
  });
  const show = (news: Partial<RouteCameraView>) => view.set({ ...view.get(), ...news });

  let zoom = FOLLOW_ZOOM;
  let bearing = 0;
  let turnsWithCourse = true;
  let lastTurnAt = Number.NEGATIVE_INFINITY;
  /** A new course, until a second reading agrees. */
  let candidate: number | null = null;
  let isTouched = false;
  /** The next rest of the map is the app's doing. */
  let movesItself = false;
  let hasMoved = false;
  let waiting: { timer: ReturnType<typeof setTimeout>; isAnimation: boolean } | null = null;

  function stopWaiting() {
    clearTimeout(waiting?.timer);
    waiting = null;
  }
  function followAfter(ms: number, isAnimation: boolean) {
    const goOn = () => {
      waiting = null;
      follow();
      // Somebody who stands still is where they were, but the map isn't.
      if (!isAnimation && followed.point) followed.ease(cameraOn(followed.point), EASE_MS);
    };
    waiting = { timer: setTimeout(goOn, ms), isAnimation };
  }

  function turns(isForced: boolean): boolean {
    const { course } = followed;
    if (!turnsWithCourse || course === null || !hasMoved) return false;
    if (!isForced) {
      if (bearingGap(course, bearing) < TURN_FROM) {
        candidate = null;
        return false;
      }
      const isSteady = candidate !== null && bearingGap(candidate, course) < STEADY_WITHIN;
      candidate = course;
      if (!isSteady || Date.now() - lastTurnAt < TURN_EVERY_MS) return false;
    }
    candidate = null;
    lastTurnAt = Date.now();
    bearing = course;
    return true;
  }

  const cameraOn = ({ longitude, latitude }: RoutePoint): MapCamera => ({
    center: [longitude, latitude],
    zoom,
    bearing,
  });

  function moveTo(point: RoutePoint, durationMs: number, quietMs: number) {
    movesItself = true;
    followed.ease(cameraOn(point), durationMs);
    followAfter(quietMs, true);
  }

  function follow() {
    const { point } = followed;
    if (!point) return;
    if (turns(false)) moveTo(point, TURN_MS, AFTER_TURN_MS);
    else show({ camera: cameraOn(point) });
  }

  return {
    view,
    follow(next: Followed) {
      const { point } = followed;
      followed = next;
      const isSame = point?.latitude === next.point?.latitude && point?.longitude === next.point?.longitude;
      if (!isSame && !isTouched && !waiting) follow();
    },
    touchStart() {
      isTouched = true;
      if (waiting?.isAnimation) movesItself = true;
      stopWaiting();
    },
    touchEnd() {
      isTouched = false;
      stopWaiting();
      followAfter(AFTER_TOUCH_MS, false);
    },
    recenter() {
      stopWaiting();
      isTouched = false;
      turnsWithCourse = true;
      candidate = null;
      zoom = FOLLOW_ZOOM;
      if (!turns(true)) bearing = 0;
      if (followed.point) moveTo(followed.point, EASE_MS, AFTER_RECENTER_MS);
    },
    /** The map has come to rest, moved by the app or by a finger. */
    moved(seen: Required<MapCamera>) {
      const isOurs = !hasMoved || movesItself || (waiting?.isAnimation ?? false);
      const isBaseline = !hasMoved || movesItself;
      hasMoved = true;
      movesItself = false;
      zoom = seen.zoom;
      if (!isOurs && bearingGap(seen.bearing, bearing) > TURNED_BY_HAND) turnsWithCourse = false;
      bearing = seen.bearing;
      const isZoomed = !isBaseline && Math.abs(seen.zoom - FOLLOW_ZOOM) > ZOOMED_BY_HAND;
      const { point } = followed;
      show({
        isOffCentre: isZoomed || !turnsWithCourse || (point !== null && isAway(point, seen.center)),
      });
    },
    stop: stopWaiting,
  };
}
