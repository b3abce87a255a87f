/** A repeatable stream of numbers from 0 to 1, so that every run draws the same picture. */
export function randomFrom(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = state;
    mixed = Math.imul(mixed ^ (mixed >>> 15), mixed | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

/** Smooth noise over a plane, from -1 to 1, one bump a unit. */
export function planeNoiseFrom(seed: number): (x: number, z: number) => number {
  const random = randomFrom(seed);
  const values = Float64Array.from({ length: 4096 }, () => random() * 2 - 1);
  const valueAt = (x: number, z: number) => values[((x * 37) ^ (z * 1013)) & 4095] ?? 0;
  const ease = (part: number) => part * part * (3 - 2 * part);
  return (x, z) => {
    const column = Math.floor(x);
    const row = Math.floor(z);
    const across = ease(x - column);
    const down = ease(z - row);
    const near = valueAt(column, row) * (1 - across) + valueAt(column + 1, row) * across;
    const far = valueAt(column, row + 1) * (1 - across) + valueAt(column + 1, row + 1) * across;
    return near * (1 - down) + far * down;
  };
}

/** An entry of a list that starts again at its end. */
export const cycled = <T>(list: readonly [T, ...T[]], index: number): T =>
  list[Math.abs(Math.round(index)) % list.length] ?? list[0];
