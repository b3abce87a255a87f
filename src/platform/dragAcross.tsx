import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { DRAG_SLOP, type DragAcrossSteps } from './dragAcrossSteps';

// The compiler of worklets takes no spread where a gesture is made.
const sideways = (steps: DragAcrossSteps) => ({
  activeOffsetX: [-DRAG_SLOP, DRAG_SLOP] as [number, number],
  failOffsetY: [-DRAG_SLOP, DRAG_SLOP] as [number, number],
  ...steps,
});

export const useDragAcross = (steps: DragAcrossSteps) => usePanGesture(sideways(steps));

/** What is drawn inside can be dragged to the side. */
export const DragAcross = GestureDetector;
