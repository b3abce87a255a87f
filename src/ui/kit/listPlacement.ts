export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Insets {
  top: number;
  bottom: number;
}

const GAP = 4;
/** The least distance from the edges of the screen. */
const MARGIN = 8;
const MIN_WIDTH = 128;
/** With this much room under the trigger, a list never opens above it. */
const ENOUGH_HEIGHT = 240;

/** Puts a list at its trigger: as wide, under it, and above it only where there is more room. */
export function placeList(trigger: Frame, ground: Frame, insets: Insets, fromRight: boolean) {
  const width = Math.max(trigger.width, MIN_WIDTH);
  const start = trigger.x - ground.x;
  const wanted = fromRight ? start + trigger.width - width : start;
  const left = Math.max(MARGIN, Math.min(wanted, ground.width - MARGIN - width));

  const triggerTop = trigger.y - ground.y;
  const top = triggerTop + trigger.height + GAP;
  const roomBelow = ground.height - insets.bottom - MARGIN - top;
  const roomAbove = triggerTop - GAP - MARGIN - insets.top;
  return roomBelow >= Math.min(ENOUGH_HEIGHT, roomAbove)
    ? { left, width, top, maxHeight: roomBelow }
    : { left, width, bottom: ground.height - triggerTop + GAP, maxHeight: roomAbove };
}

/** The ground that closes a list when it is touched: all of it, but for what stays in reach. */
export function groundAround(hole: Frame | undefined, ground: Frame | null) {
  if (!hole || !ground) return [{ top: 0, bottom: 0, left: 0, right: 0 }];
  const [top, left] = [hole.y - ground.y, hole.x - ground.x];
  const [bottom, right] = [top + hole.height, left + hole.width];
  return [
    { top: 0, left: 0, right: 0, height: top },
    { top: bottom, left: 0, right: 0, bottom: 0 },
    { top, left: 0, width: left, height: hole.height },
    { top, left: right, right: 0, height: hole.height },
  ];
}
