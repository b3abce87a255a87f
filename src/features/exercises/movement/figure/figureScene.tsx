import { useFrame, useThree } from '@react-three/fiber';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { PerspectiveCamera } from 'three';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { FigureLights } from './lights';
import type { Figure } from './loadFigure';
import { cameraAt, directionAt, type Orbit, type Subject, upAt } from './orbit';
import type { OrbitMotion } from './orbitMotion';
import type { Room } from './room';

/** The first frames stutter while the device prepares the drawing. The figure shows itself once so many ran smoothly. */
const STEADY_FRAMES = 6;
const STEADY_FRAME_SECONDS = 0.05;
const PROGRESS_INTERVAL_SECONDS = 0.08;

export interface Playback {
  playing: boolean;
  /** The place in the movement, from 0 to 1. It counts while the figure stands still. */
  progress: number;
  onProgress: (progress: number) => void;
}

interface FigureSceneProps extends Playback {
  figure: Figure;
  room: Room | null;
  subject: Subject;
  fieldOfView: number;
  orbit: OrbitMotion;
  onDrawn: () => void;
}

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

  useFrame(({ camera }, seconds) => {
    orbit.step(seconds, glides);
    const at = orbit.at();
    look(camera as PerspectiveCamera, at, subject, fieldOfView);
    room?.openTowards(directionAt(at));
    if (steadyFrames.current === STEADY_FRAMES) return play(seconds);
    steadyFrames.current = seconds <= STEADY_FRAME_SECONDS ? steadyFrames.current + 1 : 0;
    if (steadyFrames.current === STEADY_FRAMES) onDrawn();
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
  camera.up.set(...upAt(at));
  camera.lookAt(...subject.target);
}

/** Answers what moves the figure on by the time of a frame. */
function usePlayback({ movement }: Figure, { playing, progress, onProgress }: Playback) {
  const place = useRef(progress);
  const sinceReport = useRef(0);
  useEffect(() => {
    if (!playing) place.current = progress;
  }, [playing, progress]);

  return (seconds: number) => {
    if (!movement) return;
    if (playing) {
      place.current = (place.current + seconds / movement.seconds) % 1;
      sinceReport.current += seconds;
    }
    if (sinceReport.current > PROGRESS_INTERVAL_SECONDS) {
      sinceReport.current = 0;
      onProgress(place.current);
    }
    movement.pose(place.current);
  };
}
