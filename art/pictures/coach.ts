/*
 * Builds still pictures of the coach, cut out on a transparent ground. The pose table holds
 * partial poses, a face and sometimes things to hold; cutout lays such an entry over the standing
 * pose, adds the held solids to the figure's own and sets a camera. The last map turns the table
 * into pictures under their output names. Held things are placed in the same coordinates as the
 * hands, so a hand and what it holds have to be moved together.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import type { Sculpture } from '../clay/render';
import { block, common, disc, limb } from '../clay/shapes';
import { aimed, at, moved, turned, type Vec, WORLD } from '../clay/vector';
import type { Expression } from '../figure/head';
import { COACH, figure } from '../figure/people';
import type { Pose } from '../figure/skeleton';
import { AT_EYES, CHEERING, ON_HIP, SHRUG, STANDING } from '../moves/coach';
import { otherHand } from '../moves/move';
import { STUDIO } from '../palette';
import type { Picture } from '../picture';

type CoachPose = {
  /**
   * Laid over STANDING key by key, not merged deeper: a neck given here replaces the standing neck
   * as a whole.
   */
  pose: Partial<Pose>;
  face: Expression;
  turn?: number;
  holds?: Solid[];
  span?: number;
  /**
   * The height the camera aims at. With span it sets the framing: the portrait takes 66 at 140.5,
   * where the defaults are 108 at 119, and so comes close to the head.
   */
  height?: number;
};

function binoculars(): Solid[] {
  const height = 144;
  // Side is 1 or -1 and mirrors x, so one description serves both barrels. They spread a little
  // from 5.2 at the eye to 5.8 at the lens.
  const barrel = (side: number) => {
    const eye: Vec = [side * 5.2, height, 20];
    const lens: Vec = [side * 5.8, height, 38];
    return [
      limb(eye, lens, 3, 4.2),
      disc(aimed([side * 5.9, height, 41], [0, 0, 1], [0, 1, 0]), 5.4, 2.6, 0.8),
    ];
  };
  return [
    {
      softness: 0.8,
      material: glossy('#34393f', 0.12),
      shapes: [...barrel(1), ...barrel(-1), limb([-4, height, 30], [4, height, 30], 2)],
    },
    {
      softness: 0,
      material: glossy('#9fc7c0', 0.9),
      shapes: [1, -1].map((side) => disc(aimed([side * 5.9, height, 43], [0, 0, 1], [0, 1, 0]), 4.3, 1, 0.4)),
    },
  ];
}

/** A paddle with a plain bar on it, held up by its stick. */
function stopSign(): Solid[] {
  const face = turned({ ...WORLD, origin: [-29.5, 146, 27] }, { tilt: -5 });
  // Two square plates, one turned by 45 degrees, and just what they have in common: the corners of
  // one are cut off by the sides of the other. Radius is therefore the distance from the centre to
  // a flat side, not to a corner.
  const octagon = (radius: number, out: number) => {
    const plate = moved(face, [0, 0, out]);
    return common(
      block(plate, [radius, radius, 0.9], 0.3),
      block(turned(plate, { tilt: 45 }), [radius, radius, 0.9], 0.3),
    );
  };
  // The red plate is smaller (11.1 against 12.4) and sits 0.6 further forward, which leaves a pale
  // rim 1.3 wide. The bar sits at 1.3, further out again, so that the red does not swallow it.
  return [
    {
      softness: 0,
      material: cloth('#fbf6ec'),
      shapes: [octagon(12.4, 0), block(moved(face, [0, 0, 1.3]), [7.2, 2, 0.8], 0.6)],
    },
    { softness: 0, material: cloth('#c8402f'), shapes: [octagon(11.1, 0.6)] },
    {
      softness: 0,
      material: cloth('#b98d5f'),
      shapes: [limb(at(face, [0, -12, -1]), at(face, [0, -44, -1]), 1.3)],
    },
  ];
}

/**
 * With satisfies the entries are checked against CoachPose while their exact names stay known to
 * the type. The held solids are built once, when the module loads.
 */
export const COACH_POSES = {
  binoculars: {
    pose: { left: otherHand(AT_EYES), right: AT_EYES, chest: { nod: 3 } },
    face: { smile: 0.9, open: 0.2, brows: 0.8 },
    holds: binoculars(),
  },
  celebrate: {
    pose: { left: otherHand(CHEERING), right: CHEERING, neck: { nod: -8 } },
    face: { smile: 1, open: 1, eyes: -1, brows: 0.9 },
    span: 118,
    height: 124,
  },
  'hold-on': {
    pose: {
      right: {
        at: [-21, 108, 33],
        elbow: [-1, -1, 0],
        fingers: [-0.1, 1, 0.1],
        palm: [0.1, -0.1, 1],
        curl: 0.04,
        thumb: 0.1,
      },
      neck: { tilt: 5 },
    },
    face: { smile: 0.5, worry: 0.6, brows: 0.3 },
  },
  'offer-hand': {
    pose: {
      right: {
        at: [-19, 100, 34],
        elbow: [-0.8, -1, -0.2],
        fingers: [-0.35, -0.5, 0.75],
        palm: [0.1, 0.75, 0.6],
        curl: 0.08,
        thumb: 0,
      },
      neck: { tilt: 4, turn: 10 },
    },
    face: { smile: 1, open: 0.4, brows: 0.4 },
    turn: 20,
  },
  portrait: {
    pose: { neck: { tilt: 3 } },
    face: { smile: 1, open: 0.35, brows: 0.3 },
    turn: 10,
    span: 66,
    height: 140.5,
  },
  rega: {
    pose: {
      right: {
        at: [-23, 103, 28],
        elbow: [-1, -1, 0],
        fingers: [0.1, 1, 0.15],
        palm: [0.62, -0.1, 0.75],
        curl: 'bud',
      },
      neck: { tilt: 6 },
    },
    face: { smile: 0.6, cock: 0.8 },
  },
  shrug: {
    pose: { shrug: 4, left: otherHand(SHRUG), right: SHRUG, neck: { tilt: -9 } },
    face: { smile: 0.1, worry: 0.7, brows: 0.8 },
  },
  steady: { pose: { left: otherHand(ON_HIP), right: ON_HIP }, face: { smile: 1, open: 0.25 } },
  'stop-sign': {
    pose: {
      right: {
        at: [-27.5, 113, 27],
        grips: true,
        elbow: [-1, -1, 0],
        fingers: [0.4, 0.5, 1],
        palm: [1, 0.1, -0.4],
        curl: 1,
      },
      neck: { tilt: 3 },
    },
    face: { smile: 0.3, worry: 0.3, cock: 0.5 },
    holds: stopSign(),
  },
} satisfies Record<string, CoachPose>;

/**
 * Joins figure and held things into one sculpture, so that they are rendered together under the
 * same light. It sets no floor, and the picture has no layer behind it, so the surroundings stay
 * transparent.
 */
export function cutout({ pose, face, turn = 0, holds = [], span = 108, height = 119 }: CoachPose): Sculpture {
  return {
    solids: [...figure(COACH, { ...STANDING, ...pose }, face).solids, ...holds],
    camera: { target: [0, height, 0], turn, lift: 3, distance: 420, span },
    light: STUDIO,
  };
}

/**
 * Comes to 756 by 843 pixels at density 3. The sculpture is made inside layers, hence not before
 * the picture is painted.
 */
export const COACH_CUTOUTS: Record<string, Picture> = Object.fromEntries(
  Object.entries(COACH_POSES).map(([name, pose]) => [
    `umo/umo-cutout-${name}`,
    { width: 252, height: 281, density: 3, layers: () => [cutout(pose)] },
  ]),
);
