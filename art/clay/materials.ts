/*
 * Makes the renderer's materials from colours written as '#rrggbb'.
 */
import type { Material, Rgb } from './render';

/** The linear light of a colour written the usual way. */
export function rgb(hex: string): Rgb {
  // '80' is 128 / 255 = 0.502, which to the power of 2.2 gives about 0.22.
  const channel = (at: number) => (Number.parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2;
  return [channel(1), channel(3), channel(5)];
}

export const cloth = (hex: string): Material => ({ color: rgb(hex) });
export const glossy = (hex: string, gloss = 0.25): Material => ({ color: rgb(hex), gloss });
export const skin = (hex: string): Material => ({ color: rgb(hex), gloss: 0.035, glow: [0.22, 0.05, 0.02] });
