import { invalidate } from '@react-three/fiber';
import {
  useExclusiveGestures,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import type { OrbitMotion } from './orbitMotion';

/** The most that a finger travels during a tap, in points. */
const TAP_TRAVEL = 6;

/** A resting figure is drawn again from now on. */
const waking = (move: () => void) => () => {
  move();
  invalidate();
};

/** One finger turns the figure, two bring it closer; a tap stops it or lets it go on, a double tap brings it home. */
export function useOrbitGesture(orbit: OrbitMotion, onTogglePlaying: () => void) {
  const pan = usePanGesture({
    runOnJS: true,
    // As soon as it is no tap: the sheet beneath waits a little longer before it follows the finger.
    minDistance: TAP_TRAVEL,
    onBegin: waking(orbit.holdToTurn),
    onUpdate: ({ translationX, translationY }) => orbit.turn(translationX, translationY),
    onFinalize: orbit.release,
  });
  const pinch = usePinchGesture({
    runOnJS: true,
    onBegin: waking(orbit.holdToZoom),
    onUpdate: ({ scale }) => orbit.zoom(scale),
    onFinalize: orbit.release,
  });
  const doubleTap = useTapGesture({
    runOnJS: true,
    numberOfTaps: 2,
    maxDistance: TAP_TRAVEL,
    onActivate: waking(orbit.reset),
  });
  const tap = useTapGesture({ runOnJS: true, maxDistance: TAP_TRAVEL, onActivate: onTogglePlaying });
  return useSimultaneousGestures(pan, pinch, useExclusiveGestures(doubleTap, tap));
}
