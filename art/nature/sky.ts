import type { Solid } from '../clay/field';
import { ball, egg, type Shape } from '../clay/shapes';
import { type Vec, WORLD } from '../clay/vector';
import type { Hour } from '../palette';
import { randomFrom } from '../random';

/** A sky with a soft disc of light; `horizon` is the height where it is brightest, as a share. */
export function sky(
  width: number,
  height: number,
  hour: Hour,
  horizon = 0.6,
  disc: readonly [number, number, number] | null = null,
): string {
  const [top, middle, low] = hour.sky;
  const light = disc
    ? `<radialGradient id="halo"><stop stop-color="${hour.glow}" stop-opacity="${hour.night ? 0.32 : 0.85}"/><stop offset="0.35" stop-color="${hour.glow}" stop-opacity="${hour.night ? 0.1 : 0.32}"/><stop offset="1" stop-color="${hour.glow}" stop-opacity="0"/></radialGradient>`
    : '';
  const [x, y, size] = disc ?? [0, 0, 0];
  return `<defs><linearGradient id="air" x2="0" y2="1"><stop offset="0.08" stop-color="${top}"/><stop offset="${horizon * 0.62}" stop-color="${middle}"/><stop offset="${horizon}" stop-color="${low}"/></linearGradient>${light}</defs>
<rect width="${width}" height="${height}" fill="url(#air)"/>${hour.night ? stars(width, height * horizon) : ''}${
    disc
      ? `<circle cx="${x}" cy="${y}" r="${size * 7}" fill="url(#halo)"/><circle cx="${x}" cy="${y}" r="${size}" fill="${hour.night ? hour.glow : '#fffdf2'}"/>`
      : ''
  }`;
}

/** Stars that grow fewer and fainter towards the horizon. */
function stars(width: number, horizon: number): string {
  const random = randomFrom(3);
  return Array.from({ length: 90 }, () => {
    const low = random() ** 1.4;
    const bright = random() ** 3;
    const size = (width / 400) * (0.45 + 0.75 * bright);
    return `<circle cx="${random() * width}" cy="${low * horizon * 0.8}" r="${size}" fill="#e8f0f6" fill-opacity="${(0.25 + 0.65 * bright) * (1 - low)}"/>`;
  }).join('');
}

/** The puffs of a cloud: how far from its middle and how large, as shares of its width. */
const PUFFS = [
  [-0.4, 0.07],
  [-0.25, 0.11],
  [-0.05, 0.17],
  [0.16, 0.13],
  [0.31, 0.09],
  [0.43, 0.055],
] as const;

/** A low cloud with a flat foot. */
export function cloud([x, y, z]: Vec, wide: number, seed: number): Solid {
  const random = randomFrom(seed);
  const side = random() < 0.5 ? -1 : 1;
  const puffs = PUFFS.map(([aside, size]): Shape => {
    const radius = wide * size * (0.85 + 0.3 * random());
    return ball([x + side * aside * wide, y + radius * 0.6, z + (random() - 0.5) * wide * 0.08], radius);
  });
  const foot = egg({ ...WORLD, origin: [x, y + wide * 0.02, z] }, [wide * 0.46, wide * 0.05, wide * 0.12]);
  return {
    softness: wide * 0.035,
    material: { color: [0.9, 0.86, 0.84] },
    shapes: [...puffs, foot],
  };
}
