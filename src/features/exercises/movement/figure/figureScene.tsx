/*
 * Runs the figure's frames: each steps the orbit, aims the camera, opens the room towards it and,
 * once the figure is shown, moves it on. The canvas draws on demand, so each frame decides whether
 * to ask for another. `place` is shared with whoever scrubs, and a change to it wakes a resting
 * scene.
 */
import { useFrame, useThree } from '@react-three/fiber';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { PerspectiveCamera } from 'three';
import type { SharedState } from '@/platform/sharedState';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { FigureLights } from './lights';
import type { Figure } from './loadFigure';
import { cameraAt, directionAt, type Orbit, type Subject, upAt } from './orbit';
import type { OrbitMotion } from './orbitMotion';
import type { Room } from './room';

/** The first frames stutter while the device prepares the drawing. The figure shows itself once so many ran smoothly. */
const STEADY_FRAMES = 6;
/**
 * One frame longer than 50 ms sets the count back to 0.
 */
const STEADY_FRAME_SECONDS = 0.05;
/**
 * Tells `place` about 12 times a second at most, to spare those who listen.
 */
const TELL_INTERVAL_SECONDS = 0.08;

export interface Playback {
  playing: boolean;
  /** The place in the movement, from 0 to 1. The figure moves it on, and goes where somebody else sets it. */
  place: SharedState<number>;
}

interface FigureSceneProps extends Playback {
  figure: Figure;
  room: Room | null;
  subject: Subject;
  fieldOfView: number;
  orbit: OrbitMotion;
  onDrawn: () => void;
}

/** Draws only while something moves; what sets a resting figure in motion asks for the next frame. */
export function FigureScene({
  figure,
  room,
  subject,
  fieldOfView,
  orbit,
  onDrawn,
  ...playback
}: FigureSceneProps) {
  const aspect = useThree(({ size }) => size.width / size.height);
  useLayoutEffect(() => orbit.fit(aspect), [orbit, aspect]);
  const glides = !useReducedMotionPref();
  const steadyFrames = useRef(0);
  const play = usePlayback(figure, playback);

  const { playing, place } = playback;
  const invalidate = useThree((three) => three.invalidate);
  useEffect(() => place.subscribe(invalidate), [place, invalidate]);
  useEffect(() => {
    if (playing) invalidate();
  }, [playing, invalidate]);

  const rested = useRef(false);
  useFrame(({ camera }, sinceLast) => {
    // After a rest, `sinceLast` spans the whole pause and would make the figure jump, so that
    // frame counts as 0 seconds.
    const seconds = rested.current ? 0 : sinceLast;
    const turns = orbit.step(seconds, glides);
    const at = orbit.at();
    look(camera as PerspectiveCamera, at, subject, fieldOfView);
    room?.openTowards(directionAt(at));
    // Read before the count goes up: the sixth smooth frame calls `onDrawn`, and the movement
    // begins with the next.
    const isShown = steadyFrames.current === STEADY_FRAMES;
    if (isShown) play(seconds);
    else {
      steadyFrames.current = seconds <= STEADY_FRAME_SECONDS ? steadyFrames.current + 1 : 0;
      if (steadyFrames.current === STEADY_FRAMES) onDrawn();
    }
    // A figure without a movement can rest even while `playing` is true.
    rested.current = isShown && !turns && !(playing && figure.movement);
    if (!rested.current) invalidate();
  });
  return (
    <>
      <FigureLights keyLight={figure.keyLight} inRoom={room !== null} />
      <primitive object={figure.model} />
      {room && <primitive object={room.shell} />}
      {room && <primitive object={room.floor} />}
    </>
  );
}

function look(camera: PerspectiveCamera, at: Orbit, subject: Subject, fieldOfView: number): void {
  const { eye, fieldOfViewDegrees, near, far } = cameraAt(at, subject, fieldOfView);
  Object.assign(camera, { fov: fieldOfViewDegrees, near, far });
  camera.updateProjectionMatrix();
  camera.position.set(...eye);
  // Has to come before `lookAt`, which reads it.
  camera.up.set(...upAt(at));
  camera.lookAt(...subject.target);
}

/** Answers what moves the figure on by the time of a frame. */
function usePlayback({ movement }: Figure, { playing, place }: Playback) {
  const at = useRef(0);
  // What `place` held after the last frame. A different value now means that somebody else has set
  // it.
  const told = useRef(0);
  const sinceTold = useRef(0);

  return (seconds: number) => {
    if (!movement) return;
    const isScrubbed = place.get() !== told.current;
    if (isScrubbed) at.current = place.get();
    else if (playing) at.current = (at.current + seconds / movement.seconds) % 1;
    movement.pose(at.current);

    sinceTold.current += seconds;
    if (playing && sinceTold.current > TELL_INTERVAL_SECONDS) {
      sinceTold.current = 0;
      place.set(at.current);
    }
    // Read after the figure's own `set`, or the next frame would take that for a scrub.
    told.current = place.get();
  };
}
