import { settlesAt } from '@/ui/chrome/drawerGeometry';

export interface Size {
  width: number;
  height: number;
}

/** In points of the window; `x` from its physical left edge. */
export interface Frame extends Size {
  x: number;
  y: number;
}

/** What of the picture was hidden in its place, in that place's points, and how round the top of the rest was. */
export interface Mask {
  left: number;
  right: number;
  top: number;
  bottom: number;
  topRadius: number;
}

const COMMIT_SHARE = 0.15;
const RUBBER_REACH = 0.35;
const RUBBER_BAND = 0.55;

/** The picture at rest: as wide as the window, in its middle. */
export function restingFrame({ width, height }: Size, aspectRatio: number): Frame {
  const own = width / aspectRatio;
  return { x: 0, y: (height - own) / 2, width, height: own };
}

/** How far a picture follows a finger: ever more stiffly, and never past its reach. */
export function rubberBand(pulled: number, windowHeight: number): number {
  'worklet';
  const reach = RUBBER_REACH * windowHeight;
  return Math.sign(pulled) * (1 - 1 / ((Math.abs(pulled) * RUBBER_BAND) / reach + 1)) * reach;
}

/** Let go here at this speed, the picture leaves, up or down. */
export function leaves(pulled: number, velocity: number, windowHeight: number): boolean {
  'worklet';
  return Math.abs(settlesAt(pulled, velocity)) >= COMMIT_SHARE * windowHeight;
}

const FAINTEST = 0.25;

/** How much of what surrounds a picture is left while the picture is pulled. */
export function presence(travel: number, faintestAt: number): number {
  'worklet';
  return 1 - (1 - FAINTEST) * Math.min(1, Math.abs(travel) / faintestAt);
}

/** The window through which the picture shows on its way: `away` is 1 at its place and 0 when it fills the screen. */
export function clipAt(mask: Mask, startScale: number, pictureTop: number, away: number) {
  'worklet';
  const inset = (hidden: number) => (hidden / startScale) * away;
  return {
    left: inset(mask.left),
    right: inset(mask.right),
    top: inset(mask.top) + pictureTop * away,
    bottom: inset(mask.bottom) + pictureTop * away,
    radius: inset(mask.topRadius),
  };
}

interface Zoom {
  scale: number;
  /** How far the picture's middle lies from the window's. */
  x: number;
  y: number;
}

export const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };
export const MAX_ZOOM = 3;
/** From this scale on, a finger moves the picture instead of pulling it away. */
export const ZOOMED = 1.01;

/** A zoomed picture fills the window as far as it can. */
export function heldInView({ scale, x, y }: Zoom, picture: Size, window: Size): Zoom {
  'worklet';
  const within = (offset: number, own: number, room: number) => {
    const most = Math.max(0, (own * scale - room) / 2);
    return Math.max(-most, Math.min(most, offset));
  };
  return {
    scale,
    x: within(x, picture.width, window.width),
    y: within(y, picture.height, window.height),
  };
}

/** Another scale, at which the point under the fingers, counted from the window's middle, stays under them. */
export function zoomedAt({ scale, x, y }: Zoom, to: number, at: { x: number; y: number }): Zoom {
  'worklet';
  const next = Math.max(1, Math.min(MAX_ZOOM, to));
  const share = next / scale;
  return { scale: next, x: at.x - (at.x - x) * share, y: at.y - (at.y - y) * share };
}
