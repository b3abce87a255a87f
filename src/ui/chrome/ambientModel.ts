import type { AmbientArea } from '@/ui/kit/ambient';

/** The two cloud colours of each area. */
export const AMBIENT_PALETTES: Record<AmbientArea, readonly [first: string, second: string]> = {
  today: ['#9690f2', '#d171e6'],
  nutrition: ['#cc9234', '#f56f5d'],
  workouts: ['#3bbc4a', '#3bb5a1'],
  progress: ['#3aaece', '#679ff2'],
};

export interface Size {
  width: number;
  height: number;
}

/** Centre and radii as shares of a box; `fade` is the share of the radius at which nothing is left of the colour. */
export interface CloudShape {
  cx: number;
  cy: number;
  rx: number;
  ry: number;
  fade: number;
  opacity: number;
}

export const AMBIENT_HEIGHT = 390;
export const CLOUDS: readonly [first: CloudShape, second: CloudShape] = [
  { cx: 0.82, cy: 0, rx: 0.78, ry: 0.62, fade: 0.64, opacity: 0.46 },
  { cx: 0.1, cy: 0.1, rx: 0.72, ry: 0.56, fade: 0.66, opacity: 0.32 },
];
export const VEIL_OPACITY = 0.7;

/** How far the wash reaches beyond its parent. */
export const OVERHANG_X = 80;
export const OVERHANG_TOP = 60;

/** The clouds drift along an ellipse: its width as a share of the wash's, and its height as a share of its width. */
export const ORBIT_RADIUS_RATIO = 0.18;
export const ORBIT_SQUASH = 0.25;

export const AMBIENT_CROSSFADE_MS = 520;
/** A layer that has faded out is dropped a little later. */
export const CROSSFADE_DROP_MARGIN_MS = 80;
export const AMBIENT_COVER_FADE_OUT_MS = 220;
export const AMBIENT_COVER_FADE_IN_MS = 420;

/** The leaving area fades late, so that the two together never look thinner than one. */
export function crossfadeOpacity(progress: number, leaving: boolean): number {
  'worklet';
  return leaving ? progress / (1 - CLOUDS[0].opacity * (1 - progress)) : progress;
}

export function orbitOffset(angle: number, radius: number): { x: number; y: number } {
  'worklet';
  return { x: radius * Math.cos(angle), y: radius * ORBIT_SQUASH * Math.sin(angle) };
}

/** The same cloud as shares of a box that reaches `padX` further on each side, so that its edges stay out of sight. */
export function inflatedCloud(cloud: CloudShape, { width, height }: Size, padX: number): CloudShape {
  const padY = padX * ORBIT_SQUASH;
  const [fullWidth, fullHeight] = [width + 2 * padX, height + 2 * padY];
  return {
    ...cloud,
    cx: (cloud.cx * width + padX) / fullWidth,
    cy: (cloud.cy * height + padY) / fullHeight,
    rx: (cloud.rx * width) / fullWidth,
    ry: (cloud.ry * height) / fullHeight,
  };
}
