/*
 * Turns a skeleton's head, a look and an expression into the solids of a face, from skull and neck
 * to hair and beard. `headSolids` first makes one `Face` and one blushing skin, then hands them to
 * the helpers that need them. Places are in units of an average head; `oval` scales its own radii,
 * while those of other shapes are mostly multiplied by `size` on the spot. Side 1 is the viewer's
 * right, side −1 the left.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import { type Material, mixed, type Rgb } from '../clay/render';
import { ball, bend, carved, common, egg, limb, type Shape, tube } from '../clay/shapes';
import { length, scale, subtract, type Vec } from '../clay/vector';
import { both, type Face, faceOf, type Look } from './face';
import { beardSolid, hairSolids } from './hair';
import type { Skeleton } from './skeleton';

/** What the face does; every value is 0 at rest. */
export type Expression = {
  /** Brows up; their inner ends up (worry) or down (resolve); `cock` lifts one alone. */
  brows?: number;
  worry?: number;
  cock?: number;
  /** Eyes wide (1), at rest (0), smiling shut (-1); `wink` shuts the one on the viewer's left alone. */
  eyes?: number;
  /**
   * Works as a switch: from 0.5 on the eye is shut, below that nothing changes.
   */
  wink?: number;
  /**
   * Sideways and up; 1 moves both eyes by half a head unit.
   */
  look?: readonly [number, number];
  /** Corners of the mouth up or down, and how far it is open. */
  smile?: number;
  open?: number;
};

/** How people look while they train, unless a picture tells otherwise. */
export const CONTENT: Expression = { smile: 0.9, open: 0.25, brows: 0.3 };

export function headSolids(skeleton: Skeleton, look: Look, expression: Expression): Solid[] {
  // 12 is the average head, so a build of 16.6 gives a size of about 1.38.
  const face = faceOf(skeleton.head, skeleton.build.head / 12);
  const { size, point, oval } = face;
  // Head, nose and ears share this skin, so that the blush runs on from one solid to the next.
  const skin = blushing(face, look.skin);
  return [
    {
      softness: 2.6 * size,
      material: skin,
      shapes: [
        oval(0, 1.4, -0.6, [10.6, 11.6, 11.2]),
        oval(0, -6.4, 2, [8.4, 7.6, 8.2]),
        ...both((side) => ball(point(side * 4.8, -3.6, 6.4), 3.9 * size)),
        limb(skeleton.neck, point(0, -6, -1), 5.6, 5.6 * size),
      ],
    },
    noseSolid(face, skin, look.nose ?? 1),
    {
      softness: 0.6 * size,
      material: skin,
      shapes: both((side) =>
        carved(
          oval(side * 10.9, -1.2, -0.8, [1.9, 3.5, 2.7], side * 8),
          oval(side * 12.5, -0.9, 0.3, [1.4, 2.2, 1.7]),
          0.8,
        ),
      ),
    },
    ...eyeSolids(face, look, expression),
    browSolid(face, look, expression),
    ...mouthSolids(face, look, expression),
    ...hairSolids(face, look),
    ...(look.beard ? [beardSolid(face, look, expression.smile ?? 0.6)] : []),
  ];
}

function noseSolid({ size, point }: Face, skin: Material, share: number): Solid {
  // A small nose also sits further back: the centre of its tip is at 11.9 for a share of 1 and at
  // about 11.0 for 0.62.
  const out = 9.6 + 2.3 * share;
  return {
    softness: 1.5 * size,
    material: skin,
    shapes: [
      limb(point(0, 1.6, 9.8), point(0, -1.6, out - 0.5), 0.9 * size * share, 1.7 * size * share),
      ball(point(0, -2.4, out), 2.35 * size * share),
      ...both((side) => ball(point(side * 1.9 * share, -2.9, out - 1), 1.35 * size * share)),
    ],
  };
}

/** Warmer colour on cheeks, nose and ears. */
function blushing(face: Face, skin: Material): Material {
  // The spots are fixed where this head stands, so the material fits no other head or pose.
  const spots: [Vec, number][] = [
    [face.point(6.2, -3, 9), 4.6 * face.size],
    [face.point(-6.2, -3, 9), 4.6 * face.size],
    [face.point(0, -2.6, 13.5), 3.4 * face.size],
    [face.point(11.5, -1, 0), 4 * face.size],
    [face.point(-11.5, -1, 0), 4 * face.size],
  ];
  const blush: Rgb = [skin.color[0] * 1.02, skin.color[1] * 0.62, skin.color[2] * 0.55];
  return {
    ...skin,
    paint: (point) => {
      // The strongest spot counts, not the sum, so that cheeks and nose do not redden twice where
      // they overlap. Halfway out `near` is 0.5, which eases to 0.5 again, and the blush is mixed
      // in by 0.375.
      const warmth = spots.reduce((most, [spot, wide]) => {
        const near = Math.max(0, 1 - length(subtract(point, spot)) / wide);
        return Math.max(most, near * near * (3 - 2 * near));
      }, 0);
      return mixed(skin.color, blush, warmth * 0.75);
    },
  };
}

function eyeSolids(
  { frame, size, point }: Face,
  look: Look,
  { eyes = 0, wink = 0, look: gaze = [0, 0] }: Expression,
): Solid[] {
  const place = (side: number, x: number, y: number, z: number): Vec =>
    point(side * 3.9 + gaze[0] * 0.5 + x, 1.1 + gaze[1] * 0.5 + y, 9.75 + z);
  const dark = glossy('#20140f', 0.15);
  // There is no half-shut lid: above −0.5 the eyes only get lower, and from there on an arc
  // replaces them.
  const isShut = (side: number) => eyes <= -0.5 || (side === -1 && wink >= 0.5);
  const sides = both((side) => side);
  const open = sides.filter((side) => !isShut(side));
  const lid = (side: number) =>
    tube(
      bend(
        place(side, -1.9, -0.5, 0.2 - side * 0.35),
        place(side, 0, 2.2, 0.9),
        place(side, 1.9, -0.5, 0.2 + side * -0.35),
        6,
      ),
      0.5 * size,
    );
  const tall = 2.05 + eyes * 0.5;
  const lash = (side: number) =>
    tube(
      bend(
        place(side, side * -1.3, tall * 0.72, 0.5),
        place(side, side * 0.5, tall * 1.5, 0.8),
        place(side, side * 2.5, tall * 0.62, -0.7),
        5,
      ),
      0.32 * size,
      0.2 * size,
    );
  // Three solids come back in every case: with both eyes open the first has no shapes, with both
  // shut the other two have none.
  return [
    { softness: 0.2, material: dark, shapes: sides.filter(isShut).flatMap(lid) },
    {
      softness: 0,
      material: dark,
      shapes: [
        ...open.map((side) =>
          egg({ ...frame, origin: place(side, 0, 0, 0) }, scale([1.45, tall, 0.9], size)),
        ),
        ...(look.lashes ? open.flatMap(lash) : []),
      ],
    },
    {
      softness: 0,
      material: { color: [1.5, 1.5, 1.5] },
      shapes: open.map((side) => ball(place(side, -0.42, tall * 0.42, 0.74), 0.5 * size)),
    },
  ];
}

function browSolid({ size, point }: Face, look: Look, { brows = 0, worry = 0, cock = 0 }: Expression): Solid {
  const thick = size * (look.brow ?? 1);
  const brow = (side: 1 | -1) => {
    // `cock` counts for side 1 alone. Worry tips the brow: at 1, with the rest at 0, the inner end
    // stands at 6.3 and the outer at 3.
    const lift = 4.9 + brows * 1.6 + (side === 1 ? cock * 1.9 : 0);
    const inner = point(side * 1.9, lift + 0.2 + worry * 1.2, 10.6);
    const outer = point(side * 6.9, lift - 1.2 - worry * 0.7, 8.3);
    return tube(bend(inner, point(side * 4.6, lift + 1.5, 10.6), outer, 5), thick, 0.62 * thick);
  };
  return { softness: 0.4, material: cloth(look.hairColor), shapes: both(brow).flat() };
}

/**
 * Left out, `smile` counts as 0.6, as it does for the beard, so a flat mouth needs an explicit 0.
 */
function mouthSolids(face: Face, look: Look, { smile = 0.6, open = 0 }: Expression): Solid[] {
  const { frame, size, point } = face;
  // Brings the mouth forward to stay in front of the beard.
  const out = look.beard ? 1.1 : 0;
  if (open <= 0) {
    const wide = 2.8 + smile * 0.7;
    // Under a moustache the lips begin where it ends.
    const [lift, droop] = look.beard ? [0.75, 1.6] : [0, 2.6];
    // A smile lifts the corners and pulls the middle down: without a beard, 0.9 puts them at −6.33
    // and −9.84. A negative value turns the curve over.
    const corner = lift - 7.5 + smile * 1.3;
    const curve = bend(
      point(-wide, corner, 9.2 + out),
      point(0, lift - 7.5 - smile * droop, 12.4 + out),
      point(wide, corner, 9.2 + out),
      8,
    );
    const lips = look.beard ? '#c9735c' : look.lashes ? '#a8483f' : '#7a3328';
    return [{ softness: 0.3, material: cloth(lips), shapes: tube(curve, (look.beard ? 0.66 : 0.45) * size) }];
  }
  const wide = 2.6 + smile * 0.9;
  const lip = -6.3;
  /** The upper lip is the rim of a ball, so that the corners stand higher than the middle. */
  const above = (reach: number): Shape =>
    ball(point(0, lip + 5 + smile, 9.6 + out), (5 + smile + reach) * size);
  // Centre and radius of the ball grow together, so its lowest point is at `lip` minus `reach`
  // whatever the smile. `above(0)` thus cuts the gape at −6.3, and at an opening of 0.25 the teeth
  // end about 0.73 lower.
  const gape = carved(
    egg({ ...frame, origin: point(0, lip + 0.3, 9.3 + out) }, scale([wide, 1.4 + open * 3, 1.8], size)),
    above(0),
    0.3,
  );
  // Taking from a distance moves the surface outwards. Without it teeth and tongue would share the
  // surface of the dark gape; the teeth grow a little more and so lie in front of the tongue.
  const grown = (by: number): Shape => ({ ...gape, distance: (x, y, z) => gape.distance(x, y, z) - by });
  return [
    { softness: 0, material: cloth('#5a1d1c'), shapes: [gape] },
    { softness: 0, material: cloth('#fdf8ef'), shapes: [common(grown(0.06), above(0.55 + open * 0.7))] },
    {
      softness: 0,
      material: cloth('#d9695c'),
      shapes: [
        common(
          grown(0.05),
          egg(
            { ...frame, origin: point(0, lip - 1 - open * 3, 9.6 + out) },
            scale([wide * 0.7, 1.3, 4], size),
          ),
        ),
      ],
    },
  ];
}
