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
<rect width="${width}" height="${height}" fill="url(#air)"/>${
    disc
      ? `<circle cx="${x}" cy="${y}" r="${size * 7}" fill="url(#halo)"/><circle cx="${x}" cy="${y}" r="${size}" fill="${hour.glow}" fill-opacity="${hour.night ? 0.95 : 0.9}"/>`
      : ''
  }`;
}

/** A low cloud with a flat foot. */
export function cloud(centre: Vec, wide: number, seed: number): Solid {
  const random = randomFrom(seed);
  const shapes = Array.from({ length: 9 }, (_, index): Shape => {
    const part = index / 8 - 0.5;
    const size = wide * (0.06 + 0.12 * Math.cos(part * 2.9) * (0.55 + random() * 0.75));
    const place: Vec = [
      centre[0] + part * wide,
      centre[1] + size * 0.5,
      centre[2] + (random() - 0.5) * wide * 0.1,
    ];
    return ball(place, size);
  });
  const foot = egg({ ...WORLD, origin: centre }, [wide * 0.56, wide * 0.045, wide * 0.1]);
  return { softness: wide * 0.03, material: { color: [0.9, 0.86, 0.84] }, shapes: [...shapes, foot] };
}
