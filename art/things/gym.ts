/*
 * Builds gym equipment as lists of hard solids, one solid for each material used. Most functions
 * take a frame or a foot point, place their parts relative to it, and pass the shapes through
 * made. Round parts on a bar go through onBar, because a disc's axis is its frame's y while bars
 * run along x. Blocks and discs are given half their height, so a part that stands on something is
 * centred that same amount above it. Materials are shared constants, and changing one recolours
 * each piece that uses it.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import { ball, block, carved, disc, limb, ring, type Shape, tube } from '../clay/shapes';
import { aimed, at, type Frame, lengthwise, moved, turned, type Vec, WORLD } from '../clay/vector';
import { COACH_GREEN } from '../palette';

/**
 * Used for the kettlebell, the weight stack and the pulley.
 */
export const IRON = glossy('#3d444b', 0.08);
/**
 * Used for bars, rods and the hubs of plates.
 */
export const STEEL = glossy('#b4babd', 0.4);
/**
 * Also the default material of weightPlate, and what cable is made of.
 */
export const RUBBER = cloth('#2c3137');
export const PAD = glossy('#343b42', 0.06);
/**
 * A material for posts, legs and shelves, not to be confused with the type Frame.
 */
export const FRAME = glossy('#e4ddcf', 0.05);
/**
 * Marks details such as end caps and the chosen weight in the coach's green.
 */
export const ACCENT = cloth(COACH_GREEN);

/** Hard shapes of one material. */
export const made = (material: Solid['material'], ...shapes: Shape[]): Solid => ({
  softness: 0,
  material,
  shapes,
});
/** A frame whose y runs the way the given frame's x does: discs sit on bars by it. */
const onBar = (frame: Frame, along: number): Frame => ({
  origin: at(frame, [along, 0, 0]),
  x: frame.y,
  y: frame.x,
  z: frame.z,
});

/**
 * The handle runs along the frame's x. Lengths and disc radii grow with size, while the grip's
 * radius of 1.5 and the roundings don't, so a small dumbbell looks stouter.
 */
export function dumbbell(frame: Frame, size = 1): Solid[] {
  // Builds a part once for each end, with side as the sign of its place along x.
  const both = (shape: (side: number) => Shape): Shape[] => [shape(1), shape(-1)];
  // The discs overlap on purpose: at size 1 the inner one covers 6.2 to 11 and the outer one 10.4
  // to 14.4, while the grip ends at 7 inside the first.
  return [
    made(STEEL, limb(at(frame, [-7 * size, 0, 0]), at(frame, [7 * size, 0, 0]), 1.5)),
    made(
      RUBBER,
      ...both((side) => disc(onBar(frame, side * 8.6 * size), 5.6 * size, 2.4 * size, 1)),
      ...both((side) => disc(onBar(frame, side * 12.4 * size), 4.6 * size, 2 * size, 1)),
    ),
    made(ACCENT, ...both((side) => disc(onBar(frame, side * 14.3 * size), 2.6 * size, 0.5, 0.3))),
  ];
}

/**
 * Thick is half the thickness, measured along the frame's y, which is the plate's axis.
 */
export function weightPlate(frame: Frame, radius: number, thick: number, material = RUBBER): Solid[] {
  // Sits on the face towards positive y, so the groove is cut into that face alone. At radius 21
  // it runs 13.86 from the middle.
  const groove = ring(moved(frame, [0, thick, 0]), radius * 0.66, radius * 0.1);
  // The hub is 1.12 times as thick as the plate, so it stands out on both faces.
  return [
    made(material, carved(disc(frame, radius, thick, thick * 0.5), groove, 0.6)),
    made(STEEL, disc(frame, radius * 0.17, thick * 1.12, 0.4)),
  ];
}

/** A long bar across the frame's x with a pair of plates. */
export function barbell(frame: Frame, half = 82, radius = 21): Solid[] {
  // The bar thickens from 0.72 of half outwards, and the plates sit at 0.78, on that thicker part.
  // For half 82 that is from 59 on, with plates at about 64 and the green discs 5 farther out,
  // clear of the plate's 2.6.
  return [
    made(
      STEEL,
      limb(at(frame, [-half, 0, 0]), at(frame, [half, 0, 0]), 1.4),
      ...[1, -1].map((side) =>
        limb(at(frame, [side * half * 0.72, 0, 0]), at(frame, [side * half, 0, 0]), 2.4),
      ),
    ),
    ...[1, -1].flatMap((side) => [
      ...weightPlate(onBar(frame, side * half * 0.78), radius, 2.6),
      made(ACCENT, disc(onBar(frame, side * (half * 0.78 + 5)), radius * 0.72, 1.8, 1)),
    ]),
  ];
}

/**
 * The foot is where the flat underside rests, and all measures of the body and handle grow with
 * size.
 */
export function kettlebell(foot: Vec, size = 1): Solid[] {
  const place: Frame = { ...WORLD, origin: foot };
  // Nineteen points from -36 to 216 degrees make an open loop.
  const handle = Array.from({ length: 19 }, (_, step): Vec => {
    const angle = ((step * 14 - 36) * Math.PI) / 180;
    // At both ends the loop is about 6 to the side and 16.8 high at size 1, low enough for the
    // tube to meet the ball and leave no gap.
    return at(place, [7.4 * size * Math.cos(angle), (20.6 + 6.4 * Math.sin(angle)) * size, 0]);
  });
  // The ball reaches 0.6 below the foot. The block's top is exactly at the foot, so cutting it
  // away leaves a flat base to stand on.
  const body = carved(
    ball(at(place, [0, 9 * size, 0]), 9.6 * size),
    block(moved(place, [0, -5 * size, 0]), [20, 5 * size, 20], 0.2),
    0.6,
  );
  return [
    made(IRON, body, ...tube(handle, 1.8 * size)),
    made(ACCENT, disc(aimed(at(place, [0, 9 * size, 9.2 * size]), [0, 0, 1], [0, 1, 0]), 4 * size, 0.7, 0.3)),
  ];
}

/** A bench along the frame's z, its top at the frame; the back may be raised by an angle. */
export function bench(frame: Frame, incline = 0, long = 62): Solid[] {
  // The back turns about this point, and the seat doesn't move with it.
  const hinge = moved(frame, [0, 0, -4]);
  // An incline of 0 leaves the back level with the seat.
  const back = turned(hinge, { nod: incline });
  // Drops a leg to y 2 near the floor, however high the bench is. It keeps the origin's x, and the
  // crossbars follow the world's x, so the frame's z should have no sideways part.
  const foot = (z: number): Vec => [frame.origin[0], 2, at(frame, [0, 0, z])[2]];
  // Pads are centred 3.4 below the frame with half-height 3.4, so their tops are level with it.
  // The strut to the back is added only for an incline above 0.
  return [
    made(
      PAD,
      block(moved(back, [0, -3.4, -long / 2 - 1]), [13, 3.4, long / 2], 2),
      block(moved(frame, [0, -3.4, 15]), [13, 3.4, 17], 2),
    ),
    made(
      FRAME,
      limb(at(frame, [0, -9, 24]), at(frame, [0, -9, -long + 12]), 2.6),
      ...[24, -long + 14].flatMap((z) => [
        limb(at(frame, [0, -9, z]), foot(z), 2.6),
        limb([foot(z)[0] - 17, 2.2, foot(z)[2]], [foot(z)[0] + 17, 2.2, foot(z)[2]], 2.4),
      ]),
      ...(incline > 0 ? [limb(at(frame, [0, -8, -18]), at(back, [0, -6, -long * 0.6]), 2.2)] : []),
    ),
  ];
}

/** A cable tower standing behind its middle, its weights in front. */
export function cableTower(foot: Vec, tall = 210): Solid[] {
  // Parts are set on the world's axes, so the tower can be moved but not turned.
  const [x, y, z] = foot;
  // Plates are 4.8 high and 5.2 apart, which leaves a gap of 0.4 between them.
  const weights = Array.from({ length: 11 }, (_, index) =>
    block({ ...WORLD, origin: [x, y + 16 + index * 5.2, z] }, [13, 2.4, 7], 0.7),
  );
  // The green block repeats the place of the plate with index 4 and is a little wider and deeper,
  // so it covers that plate. Its 5.2 must match the stack's spacing.
  return [
    made(
      FRAME,
      ...[-18, 18].map((aside) =>
        block({ ...WORLD, origin: [x + aside, y + tall / 2, z] }, [2.8, tall / 2, 3.6], 1),
      ),
      block({ ...WORLD, origin: [x, y + tall - 3, z] }, [21, 4, 4.6], 1.4),
      block({ ...WORLD, origin: [x, y + 4, z] }, [24, 4, 16], 1.6),
    ),
    made(IRON, ...weights),
    made(ACCENT, block({ ...WORLD, origin: [x, y + 16 + 4 * 5.2, z + 0.4] }, [13.2, 2.4, 7.2], 0.7)),
    made(STEEL, ...[-9, 9].map((aside) => limb([x + aside, y + 8, z], [x + aside, y + tall - 6, z], 0.9))),
  ];
}

/**
 * A stiff link of radius 2, against 0.7 for a cable.
 */
export const rod = (from: Vec, to: Vec): Solid => made(STEEL, limb(from, to, 2));

export const cable = (from: Vec, to: Vec): Solid => made(RUBBER, limb(from, to, 0.7));

/** A stretch of rubber band. */
export const band = (from: Vec, to: Vec): Solid[] => [made(cloth('#d9694a'), limb(from, to, 1.1))];

/**
 * The disc's axis is aimed along the world's x, so the wheel stands upright and a cable can run
 * over it in the y and z directions.
 */
export const pulley = (place: Vec): Solid =>
  made(IRON, disc(aimed(place, [1, 0, 0], [0, 1, 0]), 5, 1.6, 0.8));

/** A grip bar across the frame's x with bent ends. */
export function latBar(frame: Frame, half = 44): Solid[] {
  // Starts where the straight part ends, at 0.62 of half, and drops 7 towards the tip.
  const ends = [1, -1].map((side) =>
    limb(at(frame, [side * half * 0.62, 0, 0]), at(frame, [side * half, -7, 0]), 1.6),
  );
  // The short stem rises 6 from the origin, where a cable can be attached.
  return [
    made(
      STEEL,
      limb(at(frame, [-half * 0.62, 0, 0]), at(frame, [half * 0.62, 0, 0]), 1.6),
      ...ends,
      limb(frame.origin, at(frame, [0, 6, 0]), 1.2),
    ),
  ];
}

/**
 * Half is the length to each side, so the bar is twice as long.
 */
export const bar = (frame: Frame, half: number): Solid =>
  made(STEEL, limb(at(frame, [-half, 0, 0]), at(frame, [half, 0, 0]), 1.6));

/** Two posts with a bar across, to hang from. */
export function pullUpRack(height: number, z: number, half = 52): Solid[] {
  // Height is that of the hanging bar. The posts reach 3 above it and 3 below y 0, so their ends
  // don't stop flush with either.
  return [
    made(
      FRAME,
      ...[-1, 1].flatMap((side) => [
        block({ ...WORLD, origin: [side * half, height / 2, z] }, [3.4, height / 2 + 3, 3.4], 1),
        block({ ...WORLD, origin: [side * half, 2, z] }, [4, 2.4, 30], 1),
      ]),
    ),
    made(STEEL, limb([-half, height, z], [half, height, z], 1.8)),
  ];
}

/**
 * The centre's y is the floor's height: the mat reaches 1.2 above it and 0.2 below, so no gap
 * shows.
 */
export function mat(centre: Vec, long: number, wide: number, turn = 0, color = '#7ea98f'): Solid {
  return made(
    cloth(color),
    block(
      turned({ ...WORLD, origin: [centre[0], centre[1] + 0.5, centre[2]] }, { turn }),
      [long / 2, 0.7, wide / 2],
      0.5,
    ),
  );
}

export function rolledMat(centre: Vec, direction: Vec, color = '#7ea98f'): Solid[] {
  // The roll's y axis follows direction, and offsets along y move towards its ends.
  const axis = aimed(centre, direction, [0, 1, 0]);
  // The ring is carved at the end that direction points to, so aim that end at the viewer. The
  // straps have radius 7.8 against 7.5 and stand out a little.
  return [
    made(cloth(color), carved(disc(axis, 7.5, 28, 1), ring(moved(axis, [0, 28, 0]), 4.4, 0.7), 0.3)),
    made(cloth('#f3efe4'), ...[-14, 14].map((along) => disc(moved(axis, [0, along, 0]), 7.8, 1.2, 0.3))),
  ];
}

/**
 * The body is centred 10 * size up with that same half-height, so it stands on the foot. The cap
 * begins at 18.8 * size, inside the body's top.
 */
export function bottle(foot: Vec, size = 1): Solid[] {
  const axis: Frame = { ...WORLD, origin: foot };
  return [
    made(glossy('#8fc3b0', 0.4), disc(moved(axis, [0, 10 * size, 0]), 4.2 * size, 10 * size, 2.4 * size)),
    made(cloth('#f3efe4'), disc(moved(axis, [0, 21 * size, 0]), 2.6 * size, 2.2 * size, 0.8)),
    made(ACCENT, disc(moved(axis, [0, 10 * size, 0]), 4.35 * size, 1.8 * size, 0.3)),
  ];
}

/** A sturdy box to step on, its top at a height. */
export const stepBox = (centre: Vec, height: number, wide = 46, deep = 36): Solid[] => [
  made(
    cloth('#caa77c'),
    block(
      { ...WORLD, origin: [centre[0], height / 2 - 0.6, centre[2]] },
      [wide / 2, height / 2 - 0.6, deep / 2],
      1.2,
    ),
  ),
  made(
    RUBBER,
    block(
      { ...WORLD, origin: [centre[0], height - 0.8, centre[2]] },
      [wide / 2 + 0.5, 1, deep / 2 + 0.5],
      0.6,
    ),
  ),
];

/**
 * Dumbbells are set at y + 1.6 + 5.6 * size: half the shelf's thickness plus the radius of
 * dumbbell's largest disc, so they rest on the wood's top. For the lower shelf that is 37.2.
 * Changing either measure elsewhere means changing that sum.
 */
const SHELVES = [
  { y: 30, z: 4, size: 1 },
  { y: 62, z: -7, size: 0.8 },
];

/** Dumbbells that lie in two rows. */
export const dumbbellRack = (): Solid[] => [
  made(
    FRAME,
    ...SHELVES.map(({ y, z }) => block({ ...WORLD, origin: [0, y, z] }, [58, 1.6, 13], 0.8)),
    ...[-56, 56].flatMap((x) => [limb([x, 2, 14], [x, 78, -12], 2.6), limb([x, 2, -20], [x, 60, -8], 2.2)]),
  ),
  ...SHELVES.flatMap(({ y, z, size }) =>
    [-42, -14, 14, 42].flatMap((x) => dumbbell(lengthwise([x, y + 1.6 + 5.6 * size, z]), size)),
  ),
];
