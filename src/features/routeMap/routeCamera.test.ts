/*
 * Tests the course that is read from recent points, and then the camera that uses such a course.
 * The camera is driven by hand: go stands for a step of the walker, rests for the map's report
 * that it has stopped moving, and the ease mock records the moves the camera asks for.
 */
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { createRouteCamera } from './routeCamera';
import { bearingBetween, bearingGap, walkingCourse } from './walkingCourse';

/**
 * One metre as degrees of latitude, so that at(15) lies 15 metres north of latitude 32.
 */
const M = 1 / 111_194.9;
const at = (north: number, seconds?: number, accuracy = 5): RoutePoint => ({
  latitude: 32 + north * M,
  longitude: 34.8,
  ...(seconds !== undefined && { at: seconds * 1000, accuracy }),
});

// Each null row spoils one thing about a northward walk: its direction, its number of steps, its
// pace (21 metres in 50 seconds) or the accuracy of its last point.
test.each<[string, RoutePoint[], number | null]>([
  ['straight on', [at(0, 0), at(15, 10), at(30, 20)], 0],
  ['back again', [at(0, 0), at(40, 10), at(30, 20)], null],
  ['one long step', [at(0, 0), at(25, 10)], null],
  ['too slowly', [at(0, 0), at(12, 25), at(21, 50)], null],
  ['a bad last fix', [at(0, 0), at(15, 10), at(30, 20, 25)], null],
])('somebody who goes %s heads to %s', (_, points, course) => expect(walkingCourse(points)).toBe(course));

test('bearings go around', () => {
  // The short way across north, 10 and 10 degrees, and not the 340 the other way.
  expect(bearingGap(350, 10)).toBe(20);
  expect(bearingBetween({ latitude: 0, longitude: 1 }, { latitude: 0, longitude: 2 })).toBeCloseTo(90);
});

describe('a map that follows somebody', () => {
  // The camera uses both setTimeout and Date.now, and the fake timers move the two together.
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  function follow() {
    const ease = jest.fn();
    const camera = createRouteCamera({ point: at(0), course: null, ease });
    const go = (north: number, course: number | null = null) =>
      camera.follow({ point: at(north), course, ease });
    const rests = (north: number, { zoom = 15, bearing = 0 } = {}) =>
      camera.moved({ center: [34.8, at(north).latitude], zoom, bearing });
    // The first rest is taken as the baseline. Before it the camera won't turn to any course.
    rests(0);
    const latitude = () => camera.view.get().camera?.center[1];
    return { camera, ease, go, rests, latitude };
  }

  test('turns to a course that holds, and not to a single reading', () => {
    const { ease, go } = follow();
    go(10, 90);
    expect(ease).not.toHaveBeenCalled();
    // 95 is within 20 degrees of the 90 before it, so the second reading confirms the turn.
    go(20, 95);
    expect(ease).toHaveBeenCalledWith(expect.objectContaining({ bearing: 95 }), 1400);
    // Ends the quiet time after the turn, but not the 5000 between turns. The two readings of 180
    // agree with each other and still come too early.
    jest.advanceTimersByTime(2000);
    go(30, 180);
    go(40, 180);
    expect(ease).toHaveBeenCalledTimes(1);
  });

  test('leaves the map to a finger, and comes back after it', () => {
    const { camera, ease, go, rests, latitude } = follow();
    camera.touchStart();
    go(50);
    rests(-200);
    camera.touchEnd();
    // The finger is gone but the wait of 8000 has begun, so this step is remembered and not yet
    // shown.
    go(60);
    expect(latitude()).toBe(at(0).latitude);
    expect(camera.view.get().isOffCentre).toBe(true);
    jest.advanceTimersByTime(8000);
    expect(latitude()).toBe(at(60).latitude);
    expect(ease).toHaveBeenCalledWith(expect.objectContaining({ zoom: 15 }), 300);
    rests(60);
    expect(camera.view.get().isOffCentre).toBe(false);
  });

  test('stays as it was turned by hand until it is asked back', () => {
    const { camera, ease, go, rests } = follow();
    // Turned by 40 degrees, where more than 5 counts as done by hand, and zoomed 2 levels in.
    rests(0, { bearing: 40, zoom: 17 });
    go(10, 180);
    go(20, 180);
    expect(ease).not.toHaveBeenCalled();
    expect(camera.view.get()).toMatchObject({ isOffCentre: true, camera: { zoom: 17, bearing: 40 } });
    camera.recenter();
    // Asking for it needs no second reading: the last course, 180, is taken at once and the zoom
    // returns to 15.
    expect(ease).toHaveBeenCalledWith(expect.objectContaining({ zoom: 15, bearing: 180 }), 300);
    rests(20, { bearing: 180 });
    expect(camera.view.get().isOffCentre).toBe(false);
  });
});
