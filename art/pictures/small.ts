/*
 * Makes the small pictures: a tape around a part of the body, the coach's face for three ratings,
 * the water backgrounds, the app's icon and the health mark. The measuring pictures take the most
 * work. A figure is built once without the tape, its surface is searched for the way around it,
 * and then it is built again with a hand placed where that way begins. The other pictures are a
 * single figure or a scene borrowed from the onboarding lake, and two of the groups are generated
 * from tables whose keys end up in the file names.
 */
import { Field, type Solid } from '../clay/field';
import { cloth } from '../clay/materials';
import { cameraOn } from '../clay/render';
import { block, limb } from '../clay/shapes';
import {
  add,
  aimed,
  at,
  type Frame,
  length,
  mix,
  moved,
  scale,
  subtract,
  type Vec,
  WORLD,
} from '../clay/vector';
import type { Expression } from '../figure/head';
import { ATHLETES, type Athlete, COACH, figure } from '../figure/people';
import type { HandPose, Skeleton } from '../figure/skeleton';
import { STANDING } from '../moves/coach';
import { even, HIPS, hanging, planted } from '../moves/move';
import { COACH_GREEN_DEEP, CREAM, DAY, type Hour, NIGHT, STUDIO } from '../palette';
import type { Picture } from '../picture';
import { COACH_POSES, cutout } from './coach';
import { studio } from './exercises';
import { lake } from './onboarding';

/** Where a tape goes around the body, and how close the picture comes. */
type Site = {
  who: Athlete;
  /**
   * Gives the frame that the tape circles: its origin is the centre, its y axis runs through the
   * limb or trunk, and its z axis points to the front.
   */
  level: (skeleton: Skeleton) => Frame;
  /**
   * The distance from the centre where the search for the skin begins. It must lie outside the
   * part measured, yet short of its neighbours: 8 for an arm, 21 for the hips.
   */
  reach: number;
  /**
   * The height that the camera looks at, while `tall` is the span it takes in.
   */
  middle: number;
  tall: number;
  turn: number;
  /**
   * How far the chest bends forward. The neck turns back by a third of it, so 27 at the chest
   * gives -9 at the neck.
   */
  bow?: number;
};

/**
 * A frame on the line between two joints, with y pointing back to the first. A part of 0.5 is
 * halfway down the upper arm, 0.3 is nearer to the hip than to the knee.
 */
const across = (from: Vec, to: Vec, part: number): Frame =>
  aimed(mix(from, to, part), subtract(from, to), [0, 0, 1]);

const SITES: Record<string, Site> = {
  waist: {
    who: 'maya',
    level: ({ waist }) => moved(waist, [0, 2, 0]),
    reach: 17,
    middle: 121,
    tall: 108,
    turn: 18,
  },
  hip: {
    who: 'selam',
    level: ({ pelvis }) => moved(pelvis, [0, -4, 0]),
    reach: 21,
    middle: 112,
    tall: 126,
    turn: 22,
  },
  chest: {
    who: 'noam',
    level: ({ chest }) => moved(chest, [0, 1, 0]),
    reach: 19,
    middle: 128,
    tall: 96,
    turn: 18,
  },
  arm: {
    who: 'selam',
    level: ({ arms: [left] }) => across(left.shoulder, left.elbow, 0.5),
    reach: 8,
    middle: 128,
    tall: 92,
    turn: 22,
  },
  thigh: {
    who: 'maya',
    level: ({ legs: [left] }) => across(left.hip, left.knee, 0.3),
    reach: 12,
    middle: 106,
    tall: 134,
    turn: 26,
    bow: 27,
  },
  neck: {
    who: 'noam',
    // Takes the directions of the chest but the position of the neck, then goes 3.4 up and 1
    // forward along the chest's axes.
    level: ({ chest, neck }) => ({ ...chest, origin: at({ ...chest, origin: neck }, [0, 3.4, 1]) }),
    reach: 13,
    middle: 138,
    tall: 80,
    turn: 16,
  },
};

/**
 * One point for each 6 degrees. `tape` wraps around by this number too, so a way must have exactly
 * this many points.
 */
const STEPS = 60;

/** The way around a body at a level, from its front, so close that a tape would lie on it. */
function girth(body: Solid[], level: Frame, reach: number): Vec[] {
  const field = new Field(body.flatMap((solid) => solid.shapes.map((shape) => ({ solid, shape }))));
  return Array.from({ length: STEPS }, (_, step) => {
    const angle = (step / STEPS) * Math.PI * 2;
    const out = (far: number) => at(level, [Math.sin(angle) * far, 0, Math.cos(angle) * far]);
    let far = reach;
    // Walks inwards by 0.8 of the free distance, so it nears the skin without jumping through it,
    // and stops once the gap is 0.3 or less. The 0.2 leaves room for the tape: a distance of 0.45
    // is a gap of 0.25, and after a last step of 0.2 the point rests about 0.25 away. A start
    // inside the body would end the search at once.
    for (let gap = reach; gap > 0.3; far -= gap * 0.8) gap = field.distance(...out(far)) - 0.2;
    return out(far);
  });
}

/** A thin tape with its marks, its loose end hanging from the hand that holds it. */
function tape(way: Vec[], level: Frame): Solid[] {
  const front = way[0] ?? level.origin;
  // Each piece lies midway between two points and reaches 0.6 of their distance to either side. At
  // 0.5 they would just meet; the surplus makes them overlap and closes the bends. The last point
  // joins up with the first.
  const strip = way.map((point, step) => {
    const next = way[(step + 1) % STEPS] ?? front;
    const frame = aimed(mix(point, next, 0.5), subtract(next, point), level.y);
    return block(frame, [0.22, length(subtract(next, point)) * 0.6, 0.95], 0.15);
  });
  // After the filter `step` counts marks and not points, so 30 marks are left and each fifth one
  // begins lower, at -0.3, and is longer.
  const marks = way
    .filter((_, step) => step % 2 === 0)
    .map((point, step) =>
      limb(add(point, scale(level.y, step % 5 ? 0.3 : -0.3)), add(point, scale(level.y, 0.85)), 0.3),
    );
  // Uses the world's axes and not those of the level, so the loose end hangs straight down even
  // where the tape is tilted.
  const end = { ...WORLD, origin: add(front, [-3.4, -7, 1.6]) };
  return [
    { softness: 0, material: cloth('#f0bf45'), shapes: [...strip, block(end, [0.95, 6.4, 0.22], 0.15)] },
    { softness: 0, material: cloth('#6b5526'), shapes: marks },
  ];
}

/** Arms that leave the way around the body free. */
const aside: HandPose = { ...hanging, at: [36, HIPS - 4, -5] };

/** The right hand, which pinches the tape beside its front. */
const pinching = ([x, y, z]: Vec): HandPose => ({
  at: [x - 5.4, y + 0.4, z - 0.2],
  grips: true,
  elbow: [-0.8, -1.4, -0.2],
  fingers: [1, 0.1, -0.25],
  palm: [0.2, 0, -1],
  curl: 0.62,
  thumb: 0.9,
});

const measured = ({ who, level, reach, middle, tall, turn, bow = 0 }: Site): Picture => ({
  width: 400,
  height: 400,
  density: 2.5,
  layers: () => {
    // The right hand needs the tape's front, and the tape needs the body, hence two figures. The
    // way is found on the first, whose arms are held aside so that they do not get into the
    // search. The second changes just the right arm and the face, which leaves the measured part
    // where the tape was fitted.
    const free = even(
      [0, HIPS, 0],
      { left: aside, leftFoot: planted(15, 0) },
      { chest: { nod: bow }, neck: { nod: -bow / 3 } },
    );
    const bare = figure(ATHLETES[who], free, {});
    const line = level(bare.skeleton);
    const way = girth(bare.solids, line, reach);
    const front = way[0] ?? line.origin;
    return [
      studio(400, 400),
      {
        solids: [
          ...figure(
            ATHLETES[who],
            { ...free, right: pinching(front) },
            { smile: 0.7, open: 0.15, look: [0, -0.4] },
          ).solids,
          ...tape(way, line),
        ],
        camera: { target: [0, middle, 0], turn, lift: 4, distance: 560, span: tall },
        light: STUDIO,
      },
    ];
  },
});

/**
 * The keys become the endings of the file names.
 */
const RATINGS: Record<string, Expression> = {
  disliked: { smile: -0.9, worry: 0.8, brows: 0.1, look: [0.2, -0.2] },
  fine: { smile: 0.7, brows: 0.2 },
  loved: { smile: 1, open: 1, eyes: -1, brows: 0.8 },
};

const rated = (face: Expression): Picture => ({
  width: 48,
  height: 64,
  density: 3,
  // The coach's origin lies at y = 200, far below a picture 64 high. At a scale of 1.12 the lower
  // edge falls some 121 units above his feet, so just the top of him is seen.
  layers: () => [
    {
      solids: figure(COACH, { ...STANDING, neck: { tilt: 4 } }, face).solids,
      camera: cameraOn({ width: 48, height: 64 }, [24, 200], 1.12, { turn: 6, lift: 3 }),
      light: STUDIO,
    },
  ],
});

const water = (hour: Hour): Picture => ({
  width: 400,
  height: 720,
  density: 1.5,
  // Puts the shore higher than the onboarding scenes do: 720 * 0.42 = 302.4, which leaves more
  // than half of the picture to the water.
  layers: () => lake(400, 720, hour, 0.42),
});

/** A heart with a cross cut out of it, for the phone's health store. */
const healthMark = `<defs><linearGradient id="heart" x2="0.6" y2="1"><stop stop-color="#2fbf80"/><stop offset="1" stop-color="${COACH_GREEN_DEEP}"/></linearGradient></defs>
<path d="M28 49 C10 36 5 27 5 18.5 A11.5 11.5 0 0 1 28 14 A11.5 11.5 0 0 1 51 18.5 C51 27 46 36 28 49 Z" fill="url(#heart)"/>
<path d="M28 19.5 V35.5 M20 27.5 H36" stroke="${CREAM}" stroke-width="5" stroke-linecap="round"/>`;

export const APP_ICON: Picture = {
  width: 256,
  height: 256,
  density: 4,
  // The background fills the square to its corners, and the portrait is laid over it with its own
  // span and height in place of the usual ones.
  layers: () => [
    `<defs><radialGradient id="morning" cx="0.4" cy="0.3" r="0.9"><stop stop-color="#fff0d8"/><stop offset="1" stop-color="#efc9a0"/></radialGradient></defs><rect width="256" height="256" fill="url(#morning)"/>`,
    { ...cutout({ ...COACH_POSES.portrait, span: 66, height: 142 }) },
  ],
};

/**
 * A new site or rating in the tables above gets its picture here without a further entry.
 */
export const SMALL: Record<string, Picture> = {
  ...Object.fromEntries(
    Object.entries(SITES).map(([name, site]) => [`measurements/${name}`, measured(site)]),
  ),
  ...Object.fromEntries(
    Object.entries(RATINGS).map(([name, face]) => [`umo/umo-rating-${name}`, rated(face)]),
  ),
  'water-background-light': water(DAY),
  'water-background-dark': water(NIGHT),
  'health-connect-logo': { width: 56, height: 56, density: 4, layers: () => [healthMark] },
};
