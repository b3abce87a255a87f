/*
 * Turns a horizontal pan into a change of camera mode. A worklet judges the pan when it ends, then
 * hands the mode to the JS thread, where the tick and the callback run unless nothing would
 * change.
 */
import { usePanGesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { selectionTick } from '@/ui/kit/press/haptics';
import type { MealCameraMode } from './frameShapes';

const DISTANCE = 35;
const VELOCITY = 300;

/** Where a swipe leads, if it went far or fast enough: the plate lies to the left. */
function swipedMode(translation: number, velocity: number): MealCameraMode | null {
  'worklet';
  // Either measure is enough: 20 points at a speed of 500 counts, and so does a slow 40.
  if (Math.abs(translation) <= DISTANCE && Math.abs(velocity) <= VELOCITY) return null;
  return translation < 0 ? 'plate' : 'barcode';
}

export function useMealCameraSwipe({
  disabled,
  mode,
  onMode,
}: {
  disabled: boolean;
  mode: MealCameraMode;
  onMode: (mode: MealCameraMode) => void;
}) {
  const change = (next: MealCameraMode) => {
    if (disabled || next === mode) return;
    selectionTick();
    onMode(next);
  };
  return usePanGesture({
    enabled: !disabled,
    activeOffsetX: [-15, 15],
    failOffsetY: [-20, 20],
    onDeactivate: ({ translationX, velocityX }) => {
      'worklet';
      const next = swipedMode(translationX, velocityX);
      if (next) scheduleOnRN(change, next);
    },
  });
}
