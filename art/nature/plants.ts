/*
 * Models trees and bushes as solids from a foot point, a size and colours. Each crown is a group
 * of eggs or balls melted together by `softness` and roughened by `foliage`, and the trees add a
 * separate wooden solid for the trunk. Measures are shares of the plant's size, so a plant keeps
 * its proportions at any scale. Where a seed is taken, the order of the draws decides the form.
 */
import type { Relief, Solid } from '../clay/field';
import { cloth } from '../clay/materials';
import { ball, bend, egg, limb, type Shape, tube } from '../clay/shapes';
import { add, type Vec, WORLD } from '../clay/vector';
import { randomFrom } from '../random';

/** Leaves seen from afar: small lumps. */
export const foliage = (depth: number, grain = 1): Relief => ({
  depth,
  // A product of three sines stays between -1 and 1, so `depth` bounds the relief. Mixing the axes
  // inside the sines keeps the lumps from lining up in a plain lattice. Callers divide `grain` by
  // the size of the plant, so a tree twice as tall has lumps twice as wide, not twice as many.
  height: (x, y, z) =>
    Math.sin(x * 1.9 * grain + Math.sin(z * 1.3 * grain) * 2) *
    Math.sin(y * 1.7 * grain + z * 1.1 * grain) *
    Math.sin(z * 2.1 * grain + x * 0.7 * grain),
});

const oval = (centre: Vec, radii: Vec): Shape => egg({ ...WORLD, origin: centre }, radii);

export type Greens = { leaf: string; dark: string; wood: string };

export function cypress(foot: Vec, tall: number, { dark, wood }: Greens): Solid[] {
  // Also serves as the softness that melts the two ovals into one spindle. The lower spans 0.04 to
  // 0.76 of the height and the upper 0.34 to 1.02, so a tree of 40 ends near 40.8.
  const wide = tall * 0.13;
  return [
    {
      softness: wide,
      relief: foliage(tall * 0.012, 14 / tall),
      material: cloth(dark),
      shapes: [
        oval(add(foot, [0, tall * 0.4, 0]), [wide, tall * 0.36, wide]),
        oval(add(foot, [0, tall * 0.68, 0]), [wide * 0.66, tall * 0.34, wide * 0.66]),
      ],
    },
    {
      softness: 0,
      material: cloth(wood),
      shapes: [limb(foot, add(foot, [0, tall * 0.16, 0]), tall * 0.022)],
    },
  ];
}

/** The umbrella pine of the coast: a bare leaning trunk under a flat crown. */
export function pine(foot: Vec, tall: number, greens: Greens, seed: number): Solid[] {
  const random = randomFrom(seed);
  const lean = (random() - 0.5) * tall * 0.3;
  const crown = add(foot, [lean, tall * 0.78, 0]);
  const puffs = Array.from({ length: 9 }, (_, index): Shape => {
    // A turn of 2.4 radians, about 137.5 degrees, keeps successive puffs from stacking in one
    // direction, and the square root of the index spreads them evenly over the disc. The first
    // sits in the middle; the last lies about 0.32 of the height out and is smaller and lower,
    // which gives the flat dome.
    const around = index * 2.4 + random();
    const out = Math.sqrt(index / 9) * tall * 0.34;
    const size = tall * (0.2 - index * 0.007 + random() * 0.03);
    return oval(
      add(crown, [
        Math.cos(around) * out,
        tall * (0.07 - index * 0.008) + random() * tall * 0.03,
        Math.sin(around) * out * 0.8,
      ]),
      [size, size * 0.55, size],
    );
  });
  // The trunk ends and both branches begin here, so they stay joined whatever the lean.
  const fork = add(foot, [lean * 0.55, tall * 0.45, 0]);
  return [
    {
      softness: tall * 0.035,
      relief: foliage(tall * 0.012, 18 / tall),
      material: cloth(greens.leaf),
      shapes: puffs,
    },
    {
      softness: tall * 0.02,
      material: cloth(greens.wood),
      shapes: [
        ...tube(bend(foot, add(foot, [lean * 0.1, tall * 0.25, 0]), fork, 4), tall * 0.032, tall * 0.024),
        limb(fork, add(crown, [-tall * 0.16, 0, 0]), tall * 0.022, tall * 0.014),
        limb(fork, add(crown, [tall * 0.12, 0, 0]), tall * 0.022, tall * 0.014),
      ],
    },
  ];
}

/** Round silvery crown on a short twisted trunk. */
export function olive(foot: Vec, tall: number, greens: Greens, seed: number): Solid[] {
  const random = randomFrom(seed);
  const puffs = Array.from({ length: 8 }, (_, index): Shape => {
    // The same spiral as in the pine, but with round balls and a steeper drop towards the rim,
    // from 0.7 to 0.56 of the height before the random part, for a rounder crown.
    const around = index * 2.4 + random();
    const out = Math.sqrt(index / 8) * tall * 0.32;
    return ball(
      add(foot, [
        Math.cos(around) * out,
        tall * (0.7 - index * 0.02 + random() * 0.08),
        Math.sin(around) * out,
      ]),
      tall * (0.2 + random() * 0.05),
    );
  });
  // The trunk and both boughs share the point at 0.3 of the height, written out three times.
  // Change all three together or the wood comes apart.
  return [
    {
      softness: tall * 0.05,
      relief: foliage(tall * 0.016, 20 / tall),
      material: cloth(greens.leaf),
      shapes: puffs,
    },
    {
      softness: tall * 0.03,
      material: cloth(greens.wood),
      shapes: [
        limb(foot, add(foot, [tall * 0.04, tall * 0.3, 0]), tall * 0.05, tall * 0.035),
        limb(
          add(foot, [tall * 0.04, tall * 0.3, 0]),
          add(foot, [-tall * 0.1, tall * 0.55, 0]),
          tall * 0.035,
          tall * 0.02,
        ),
        limb(
          add(foot, [tall * 0.04, tall * 0.3, 0]),
          add(foot, [tall * 0.16, tall * 0.55, 0]),
          tall * 0.03,
          tall * 0.02,
        ),
      ],
    },
  ];
}

export function bush(foot: Vec, wide: number, color: string, seed: number): Solid {
  const random = randomFrom(seed);
  // `wide` bounds the middles of the balls, not the outline. A middle may lie 0.5 out with a
  // radius of up to 0.32, so a bush of 10 can reach 8.2 to each side. Low balls sink into the
  // ground and hide the foot.
  return {
    softness: wide * 0.12,
    relief: foliage(wide * 0.035, 14 / wide),
    material: cloth(color),
    shapes: Array.from({ length: 6 }, () =>
      ball(
        add(foot, [(random() - 0.5) * wide, wide * (0.1 + random() * 0.22), (random() - 0.5) * wide * 0.6]),
        wide * (0.22 + random() * 0.1),
      ),
    ),
  };
}
