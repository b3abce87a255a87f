/*
 * Dresses a skeleton: it turns an outfit into solids, each a group of shapes with one material and
 * one softness. bodyParts is the way in; it sends top, bottom and shoes to their own functions and
 * adds skin where the chosen clothes leave it bare. Garments start from the body's own shapes made
 * a little thicker, then add loose cones, cuffs and hems. bodySolids flattens the result into one
 * list.
 */
import type { Relief, Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import type { Material } from '../clay/render';
import {
  ball,
  bend,
  block,
  carved,
  common,
  disc,
  egg,
  limb,
  ring,
  type Shape,
  sleeve,
  squeezed,
  tube,
} from '../clay/shapes';
import { at, dot, type Frame, mix, moved, subtract, turned } from '../clay/vector';
import { armShape, hipShapes, legShapes, torsoShapes } from './body';
import { handShapes } from './hand';
import type { Arm, Leg, Skeleton } from './skeleton';

/**
 * Only the hoodie reads `trim`; without it cuffs and hem take the main colour.
 */
export type Top = { kind: 'hoodie' | 'tee' | 'tank'; color: string; trim?: string };
export type Bottom = { kind: 'joggers' | 'shorts' | 'leggings'; color: string };
export type Outfit = { top: Top; bottom: Bottom; shoes: string; sole?: string };

/** Soft folds that run around the body. */
const folds = (depth: number): Relief => ({
  depth,
  // Both sines stay within -1 and 1, and so does their product. The first makes bands about 10
  // centimetres apart in y, which the inner sine bends so that they don't run level; the second
  // lets them fade in and out.
  height: (x, y, z) =>
    Math.sin(y * 0.62 + 2.1 * Math.sin(x * 0.17 + z * 0.23) + x * 0.12) * Math.sin(y * 0.17 + x * 0.11 + 1),
});

function hoodie(skeleton: Skeleton, { color, trim = color }: Top): Solid[] {
  const { chest, neck, pelvis, waist, arms, build } = skeleton;
  const material = badged(cloth(color), chest);
  const rib = cloth(trim);
  const wide = 16.8 * build.waist;
  // The sleeve adds its rounding to its radius, so the body ends at `wide` + 1. Hem and pocket are
  // measured against that.
  const body = [
    ...torsoShapes(skeleton, 1.9),
    squeezed(sleeve(at(chest, [0, -4, 0]), at(pelvis, [0, -4, 0]), wide - 1.5, wide, 1), waist, 0.8),
  ];
  // The cuffs start at 84% of the forearm, just past the 80% where baggySleeve stops; its round
  // end fills the gap.
  const cuffs = arms.map(({ elbow, wrist }) =>
    sleeve(mix(elbow, wrist, 0.84), mix(elbow, wrist, 0.97), 3.7, 3.4, 0.7),
  );
  // A disc counts its rounding in its radius, so the hem stands 0.3 outside the body before both
  // are squeezed. It spans -8.3 to -2.7 in the pelvis's y and hides the body's lower end.
  const hem = squeezed(disc(moved(pelvis, [0, -5.5, 0]), wide + 1.3, 2.8, 1.1), pelvis, 0.8);
  // Sits at the neck but takes the chest's directions, so it leans with the chest and not with the
  // head.
  const collar: Frame = turned(
    { ...chest, origin: at({ ...chest, origin: neck }, [0, 1.6, 1.4]) },
    { nod: 18 },
  );
  const front = moved(pelvis, [0, 5.4, 12]);
  const openings = ([1, -1] as const).map((side) =>
    block(turned(moved(front, [side * 12.4, 3.6, 0]), { tilt: side * -28 }), [4.6, 10, 14], 0.6),
  );
  // A slice of a disc just 0.1 wider than the body, cut to a front panel and then carved at both
  // sides for the hands. The softness of the carving must stay above 0, because carved divides by
  // it.
  const pocket = squeezed(
    openings.reduce(
      (rest, opening) => carved(rest, opening, 0.6),
      common(disc(moved(pelvis, [0, 5.4, 0]), wide + 1.1, 6, 1.6), block(front, [10.5, 8, 9], 1.4)),
    ),
    pelvis,
    0.8,
  );
  // Six steps give seven points and so six limbs for each cord. The `-1 + side` ends one cord at 0
  // and the other at -2, so they hang unevenly.
  const cords = ([1, -1] as const).map((side) =>
    tube(
      bend(
        at(collar, [side * 3.6, -0.5, 10.4]),
        at(collar, [side * 4.4, -5, 14.6]),
        at(chest, [side * 4.4, -1 + side, 13.2]),
        6,
      ),
      0.55,
    ),
  );
  return [
    {
      softness: 3.4,
      material,
      relief: folds(0.3),
      shapes: [...body, ...arms.flatMap((arm) => baggySleeve(arm, build.arms))],
    },
    {
      softness: 2,
      material,
      shapes: [ring(collar, 8.6, 2.6, 1.3), egg(moved(collar, [0, -3.5, -9.6]), [10.4, 8.8, 5.2])],
    },
    { softness: 0, material, shapes: [pocket] },
    { softness: 0, material: rib, shapes: [...cuffs, hem] },
    { softness: 0, material: cloth('#f3efe4'), shapes: cords.flat() },
  ];
}

/** The coach's star on the heart side of the chest. */
function badged(material: Material, chest: Frame): Material {
  const star = rgb('#f6f1e4');
  return {
    ...material,
    paint: (point) => {
      const from = subtract(point, chest.origin);
      // Leaves out everything less than 4 in front of the chest's origin, which keeps the star off
      // the back.
      if (dot(from, chest.z) < 4) return null;
      const across = Math.abs(dot(from, chest.x) - 9.4) / 2.9;
      const up = Math.abs(dot(from, chest.y) - 4) / 2.9;
      // An exponent below 1 draws the sides inwards between four tips, each 2.9 from the centre.
      // At a quarter of that in both directions the sum is about 0.9, inside the star; at half it
      // is about 1.34, outside.
      return across ** 0.58 + up ** 0.58 < 1 ? star : null;
    },
  };
}

/** A long sleeve that hangs loose and gathers above the cuff. */
function baggySleeve({ shoulder, elbow, wrist }: Arm, arms: number): Shape[] {
  // Both limbs have the same radius at the elbow, so the cloth passes over it without a step.
  return [
    limb(shoulder, elbow, 6.9 * arms, 6 * arms),
    limb(elbow, mix(elbow, wrist, 0.8), 6 * arms, 4.8 * arms),
  ];
}

/** A loose shirt that hangs from the shoulders down to a straight hem. */
function tee(skeleton: Skeleton, { color }: Top): Solid[] {
  const { arms, build, chest, neck, pelvis, waist } = skeleton;
  // These cones widen towards the elbow and end flat at 62% of the upper arm. Their flat upper
  // ends lie inside the slightly larger balls at the shoulders.
  const sleeves = arms.map(({ shoulder, elbow }) =>
    sleeve(shoulder, mix(shoulder, elbow, 0.62), 5.4 * build.arms, 6.2 * build.arms, 0.6),
  );
  const hem = 18 * build.seat;
  return [
    {
      softness: 3,
      material: cloth(color),
      relief: folds(0.2),
      shapes: [
        ...torsoShapes(skeleton, 0.9),
        squeezed(sleeve(at(chest, [0, 3, 0]), at(pelvis, [0, -1, 0]), hem - 2.6, hem, 0.8), waist, 0.74),
        ...arms.map(({ shoulder }) => ball(shoulder, 5.5 * build.arms + 0.7)),
        ...sleeves,
      ],
    },
    {
      softness: 0,
      material: cloth(color),
      shapes: [
        ring(
          turned({ ...chest, origin: at({ ...chest, origin: neck }, [0, 1.8, 0.4]) }, { nod: 12 }),
          6,
          1.5,
        ),
      ],
    },
  ];
}

/** A sleeveless shirt, cut out at neck and arms. */
function tank(skeleton: Skeleton, { color }: Top): Solid[] {
  const { arms, build, chest, pelvis, waist } = skeleton;
  // The armholes sit at the shoulders but keep the chest's directions, so they don't turn with a
  // raised arm. The skin seen through them is the torso that bodyParts adds for a tank.
  const holes = [
    egg(moved(chest, [0, 16.5, 5]), [7.4, 9.5, 12]),
    ...arms.map(({ shoulder, side }) =>
      egg({ ...chest, origin: at({ ...chest, origin: shoulder }, [side * 0.8, -0.8, 0]) }, [5.6, 7.6, 10]),
    ),
  ];
  return [
    {
      softness: 2.6,
      material: cloth(color),
      relief: folds(0.1),
      shapes: [
        ...torsoShapes(skeleton, 0.7),
        squeezed(
          sleeve(at(waist, [0, 0, 0]), at(pelvis, [0, 3.6, 0]), 11 * build.waist, 15.4 * build.seat, 0.6),
          pelvis,
          0.78,
        ),
      ],
      holes,
    },
  ];
}

function topSolids(skeleton: Skeleton, top: Top): Solid[] {
  if (top.kind === 'hoodie') return hoodie(skeleton, top);
  return top.kind === 'tee' ? tee(skeleton, top) : tank(skeleton, top);
}

function bottomSolids(skeleton: Skeleton, { kind, color }: Bottom): Solid[] {
  const { legs, build } = skeleton;
  const material = cloth(color);
  // The legs end at 84% of the shin, where the cuffs begin, and their round ends run on into the
  // cuffs.
  if (kind === 'joggers') {
    return [
      {
        softness: 3.4,
        material,
        relief: folds(0.24),
        shapes: [
          ...hipShapes(skeleton, 0.9),
          ...legs.flatMap(({ hip, knee, ankle }) => [
            limb(hip, knee, 8.4 * build.legs, 7 * build.legs),
            limb(knee, mix(knee, ankle, 0.84), 7 * build.legs, 5.6 * build.legs),
          ]),
        ],
      },
      {
        softness: 0,
        material,
        shapes: legs.map(({ knee, ankle }) =>
          sleeve(mix(knee, ankle, 0.84), mix(knee, ankle, 0.95), 4.7, 4.3, 0.7),
        ),
      },
    ];
  }
  // The cone starts at 10% of the thigh, inside the limb that reaches to 30%, and flares to an
  // open, flat end at 64%.
  if (kind === 'shorts') {
    return [
      {
        softness: 3,
        material,
        relief: folds(0.16),
        shapes: [
          ...hipShapes(skeleton, 0.8),
          ...legs.flatMap(({ hip, knee }) => [
            limb(hip, mix(hip, knee, 0.3), 8.9 * build.legs, 8.8 * build.legs),
            sleeve(mix(hip, knee, 0.1), mix(hip, knee, 0.64), 7 * build.legs, 8.8 * build.legs, 0.8),
          ]),
        ],
      },
    ];
  }
  // Leggings are the leg's own shapes, 0.35 thicker, so they follow calf and knee.
  return [
    {
      softness: 3,
      material,
      shapes: [...hipShapes(skeleton, 0.3), ...legs.flatMap((leg) => legShapes(leg, build, 0.35))],
    },
  ];
}

function shoeSolids({ foot, knee, ankle }: Leg, color: string, soleColor: string): Solid[] {
  const outline = limb(at(foot, [0, -6, -3.2]), at(foot, [0, -6, 11]), 4.4, 4.9);
  // Three bars across the foot, each 1.1 lower and 1.7 further forward than the one before.
  const laces = [0, 1, 2].map((row) =>
    limb(at(foot, [-2, 0.9 - row * 1.1, 6 + row * 1.7]), at(foot, [2, 0.9 - row * 1.1, 6 + row * 1.7]), 0.45),
  );
  // The sole is the foot's outline cut to a flat slice, from -7.9 to -4.7 in the foot's y. The
  // last solid is a sock, from just above the ankle to 15% of the way to the knee.
  return [
    {
      softness: 3,
      material: cloth(color),
      shapes: [
        egg(moved(foot, [0, -3.7, 8.6]), [4.6, 3.8, 7]),
        egg(moved(foot, [0, -2.6, -2.4]), [4.1, 4.6, 5]),
        limb(at(foot, [0, 0.6, -0.6]), at(foot, [0, -2, 5]), 3.9, 3.9),
      ],
    },
    {
      softness: 0,
      material: cloth(soleColor),
      shapes: [common(outline, block(moved(foot, [0, -6.3, 4]), [7, 1.6, 16], 0.6)), ...laces],
    },
    {
      softness: 0,
      material: cloth('#f3efe4'),
      shapes: [sleeve(mix(ankle, knee, 0.02), mix(ankle, knee, 0.15), 3.9, 4.2, 0.5)],
    },
  ];
}

export type BodyParts = Record<'arms' | 'hands' | 'legs' | 'top' | 'bottom' | 'shoes', Solid[]>;

/** A figure below the head, hands and shoes beginning with the left one's. */
export function bodyParts(skeleton: Skeleton, flesh: Material, outfit: Outfit): BodyParts {
  const { arms, legs, build } = skeleton;
  // Bare legs are needed only under shorts, as the other two kinds cover them down to the ankle. A
  // tank needs the bare torso as well. Both arms share one solid, while each hand has its own.
  return {
    arms: [
      {
        softness: 2.4,
        material: flesh,
        shapes: [
          ...arms.map((arm) => armShape(arm, build, 0)),
          ...(outfit.top.kind === 'tank' ? torsoShapes(skeleton, 0) : []),
        ],
      },
    ],
    hands: arms.map((arm) => ({ softness: 1.1, material: flesh, shapes: handShapes(arm) })),
    legs:
      outfit.bottom.kind === 'shorts'
        ? legs.map((leg) => ({ softness: 2.4, material: flesh, shapes: legShapes(leg, build, 0) }))
        : [],
    top: topSolids(skeleton, outfit.top),
    bottom: bottomSolids(skeleton, outfit.bottom),
    shoes: legs.flatMap((leg) => shoeSolids(leg, outfit.shoes, outfit.sole ?? '#f6f2e9')),
  };
}

/** Everything of a figure below the head. */
export const bodySolids = (skeleton: Skeleton, flesh: Material, outfit: Outfit): Solid[] =>
  Object.values(bodyParts(skeleton, flesh, outfit)).flat();
