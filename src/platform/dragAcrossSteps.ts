/** What a drag does on its way, on the animations' own thread: each is a worklet. */
export interface DragAcrossSteps {
  /** A finger is down, and may yet press or scroll. */
  onBegin: () => void;
  onActivate: () => void;
  /** In points, from where the drag became one. */
  onUpdate: (drag: { translationX: number }) => void;
  /** The speed in points a second. */
  onDeactivate: (drag: { translationX: number; velocityX: number }) => void;
}

/** A finger that has gone so far to the side drags; one that has gone so far up or down never will. */
export const DRAG_SLOP = 12;
