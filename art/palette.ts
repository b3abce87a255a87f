import { rgb } from './clay/materials';
import type { Light, Rgb } from './clay/render';
import { unit } from './clay/vector';

/** Light, air and sky of one time of day. */
export type Hour = {
  light: Light;
  air: Rgb;
  sky: readonly [top: string, middle: string, horizon: string];
  glow: string;
  night: boolean;
};

const FROM_THE_LEFT = unit([-0.6, 0.58, 0.5]);

/** Late afternoon: low warm sun, soft haze. */
export const DAY: Hour = {
  light: {
    key: FROM_THE_LEFT,
    keyColor: [1.22, 1, 0.74],
    above: [0.42, 0.42, 0.46],
    below: [0.28, 0.24, 0.18],
    rim: unit([-0.5, 0.5, -0.8]),
    rimColor: [0.4, 0.33, 0.2],
  },
  air: rgb('#ecdac6'),
  sky: ['#eedbce', '#f3e0cc', '#fcefd6'],
  glow: '#ffeab4',
  night: false,
};

/** A clear night with the moon where the sun stood. */
export const NIGHT: Hour = {
  light: {
    key: FROM_THE_LEFT,
    keyColor: [0.27, 0.39, 0.53],
    above: [0.045, 0.08, 0.14],
    below: [0.02, 0.035, 0.06],
    rim: unit([-0.5, 0.6, -0.7]),
    rimColor: [0.12, 0.2, 0.3],
  },
  air: rgb('#335873'),
  sky: ['#0e213b', '#1b3853', '#416480'],
  glow: '#cfe2ee',
  night: true,
};

/** A figure by night: the moon from the left, and warmth enough to see a face. */
export const MOONLIT: Light = {
  ...NIGHT.light,
  keyColor: [0.42, 0.5, 0.6],
  above: [0.13, 0.18, 0.27],
  below: [0.1, 0.1, 0.12],
  rimColor: [0.3, 0.42, 0.55],
};

/** The last light of the day: the face still warm, the rest in the blue of the evening. */
export const DUSK: Light = {
  ...MOONLIT,
  keyColor: [0.8, 0.67, 0.56],
  above: [0.2, 0.25, 0.35],
  below: [0.15, 0.14, 0.17],
};

/** Even studio light on a figure that stands for itself. */
export const STUDIO: Light = {
  key: unit([-0.55, 0.75, 0.7]),
  keyColor: [1, 0.93, 0.8],
  above: [0.42, 0.45, 0.5],
  below: [0.3, 0.25, 0.2],
  rim: unit([0.8, 0.4, -0.6]),
  rimColor: [0.3, 0.27, 0.21],
};

/** A dark gym: one warm lamp from the left, a green edge from behind. */
export const LAMPLIGHT: Light = {
  key: unit([-0.62, 0.7, 0.62]),
  keyColor: [0.98, 0.84, 0.68],
  above: [0.17, 0.18, 0.2],
  below: [0.12, 0.11, 0.1],
  rim: unit([0.85, 0.35, -0.5]),
  rimColor: [0.42, 0.72, 0.56],
};

export const COACH_GREEN = '#1a8a55';
export const COACH_GREEN_DEEP = '#14714a';
export const CREAM = '#f3efe4';
export const INK = '#3c4450';
export const SAND = '#e9dfcb';

export const PLANTS = {
  pine: { leaf: '#74904f', dark: '#3f6347', wood: '#8a6a4c' },
  olive: { leaf: '#98a884', dark: '#3f6347', wood: '#8a6a4c' },
  bushes: ['#7c9152', '#93a05c', '#a7a367', '#6f8a58'],
  grass: ['#9cae62', '#b9b873', '#87a056'],
  stones: ['#d3c6ab', '#c4b496', '#dfd4bd'],
  meadow: ['#8f9f62', '#a9b07a', '#c3bb85'],
} as const;
