/*
 * Works out how the coach stands at a given second of a short clip and builds the solids for it. A
 * clip is a list of steps, each a stance with the seconds it takes to get there and to stay. Most
 * lists are wrapped so that they start and end in a resting stance. `stanceAt` finds the step a
 * second falls in and blends it with the one before, keeping nothing between calls; `coachIn` then
 * builds the figure and places what it holds by the skeleton that comes out.
 */
import { carried, type Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import { block, limb } from '../clay/shapes';
import { add, moved, scale, type Vec, WORLD } from '../clay/vector';
import type { Expression } from '../figure/head';
import { COACH, figure } from '../figure/people';
import { fistOf, type HandPose, type Pose, type Skeleton } from '../figure/skeleton';
import { bottle } from '../things/gym';
import { apple } from '../things/kitchen';
import { SHRUG, STANDING, WAVE } from './coach';
import { otherHand } from './move';
import { between } from './walking';

// What the coach does by himself. Every clip ends as he stands, so that the next one goes on from there.

/** How large each thing in his hands is; at 0 it isn't there. */
type Things = { bottle?: number; apple?: number; phone?: number; heart?: number };

/** The coach at one moment of a clip. */
export type Stance = { pose: Pose; face: Expression; holds?: Things };

/** Where he gets to, in how many seconds, and how long he stays there. */
type Step = readonly [to: Stance, seconds: number, rest?: number];

/**
 * The way to the first step starts from the last step's stance, which lets a clip loop without a
 * jump; a first step of 0 seconds cuts instead. Blinks count from the start of the clip, not of a
 * step.
 */
export type Moment = {
  steps: readonly Step[];
  /** The seconds at which he blinks. */
  blinks?: readonly number[];
  /** He moves so little that only every third frame shows something new. */
  slow?: boolean;
};

/** A hand whose thumb is always told, so that it can be on its way between two poses. */
const hand = ({ curl = 0.25, thumb = Math.min(1, Number(curl) * 1.1), ...pose }: HandPose): HandPose => ({
  ...pose,
  curl,
  thumb,
});

/**
 * Both hands need a thumb here because blending counts a missing number as 0. A curl of 0.25 gives
 * a thumb of 0.275, and a curl of 1 stops at 1 instead of 1.1.
 */
const AT_EASE = { ...STANDING, left: hand(STANDING.left), right: hand(STANDING.right) };

/**
 * What a pose leaves out comes from AT_EASE. The hands are taken out before the spread, so that it
 * can't put back ones without a thumb. A neck or chest is replaced whole, not merged with the one
 * in AT_EASE.
 */
const stance = (
  { left = AT_EASE.left, right = AT_EASE.right, ...pose }: Partial<Pose>,
  face: Expression,
  holds: Things = {},
): Stance => ({ pose: { ...AT_EASE, left: hand(left), right: hand(right), ...pose }, face, holds });

/** As he stands on Today. */
export const AT_REST = stance({ neck: { tilt: 2 } }, { smile: 1 });
/** As he stands in the welcome, about to speak. */
export const WELCOMING = stance({ neck: { tilt: 4 } }, { smile: 1, open: 0.45, brows: 0.4 });

function repeated(times: number, ...steps: Step[]): Step[] {
  return Array.from({ length: times }, () => steps).flat();
}

/**
 * A sway of 1 shifts the hand by -5 in x and its fingers by -0.6, and -1 does the opposite, so one
 * swing covers 10. Height and depth stay as in WAVE.
 */
const waved = (sway: number, neck = 4): Stance => {
  const [x, y, z] = WAVE.at;
  const [aside, up, out] = WAVE.fingers;
  const right = { ...WAVE, at: [x - 5 * sway, y, z], fingers: [aside - 0.6 * sway, up, out] } as HandPose;
  return stance({ right, neck: { tilt: neck } }, { smile: 1, open: 0.45, brows: 0.5 });
};
const WAVES: readonly Step[] = [[waved(1), 0.5], ...repeated(3, [waved(-1), 0.25], [waved(1), 0.25])];

const THINKING = stance(
  {
    right: {
      at: [-7, 115, 21],
      elbow: [-0.6, -1, 0.2],
      fingers: [0.35, 1, -0.05],
      palm: [0.3, 0.1, -1],
      curl: 0.6,
    },
    left: { at: [-6, 97, 21], elbow: [1, -0.4, 0.2], fingers: [-1, 0.1, 0.1], palm: [0, 0.2, -1], curl: 0.3 },
    neck: { nod: -6, tilt: 9, turn: 6 },
  },
  { smile: 0.3, brows: 0.5, cock: 1, look: [0.9, 1.4] },
);

const SALUTE: HandPose = {
  at: [-26, 133, 13],
  elbow: [-1, -0.4, 0.1],
  fingers: [0.6, 0.8, 0],
  palm: [0.3, -0.2, 1],
  curl: 0.05,
};
const SALUTING = stance(
  { right: SALUTE, neck: { tilt: -4 } },
  { smile: 1, open: 0.3, brows: 0.4, wink: 1, cock: 1 },
);
const SALUTED = stance(
  {
    right: { ...SALUTE, at: [-36, 135, 22], fingers: [-0.2, 1, 0.3] },
    neck: { tilt: -8 },
  },
  { smile: 1, open: 0.5, brows: 0.4, wink: 1, cock: 1 },
);

/** Behind his back, where he finds what he takes out. */
const BEHIND: HandPose = {
  at: [-3, 88, -20],
  elbow: [-1, 0.2, -0.6],
  fingers: [0.7, -0.7, -0.1],
  palm: [0, 0, -1],
  curl: 0.7,
};
/**
 * The thing comes and goes in steps of 0 seconds, while the hand is behind him. Without the first
 * of them it would grow on its way to the front, since a size that one stance lacks blends as 0;
 * without the last it would shrink in plain view on the way back to rest. The steps passed in have
 * to hold the same thing themselves.
 */
const takesOut = (holds: Things, ...steps: Step[]): Step[] => {
  const empty = stance({ right: BEHIND, neck: { tilt: 2 } }, { smile: 1, look: [-0.6, 0] });
  const full = { ...empty, holds };
  return [[empty, 0.45], [full, 0], ...steps, [full, 0.45], [empty, 0]];
};

const BOTTLE_UP = stance(
  {
    right: {
      at: [-21, 112, 26],
      elbow: [-1, -0.7, 0],
      fingers: [0.45, 0, 1],
      palm: [1, 0, -0.4],
      curl: 0.85,
    },
    neck: { tilt: 3 },
  },
  { smile: 1, open: 0.3, brows: 0.4 },
  { bottle: 1 },
);
const DRINKING = stance(
  {
    right: {
      at: [-5, 133, 34],
      elbow: [-1, -0.5, 0.2],
      fingers: [0.2, 0.9, -0.4],
      palm: [1, -0.2, 0.1],
      curl: 0.85,
    },
    neck: { nod: -10 },
  },
  { smile: 0.4, open: 0.25, eyes: -1, brows: 0.3 },
  { bottle: 1 },
);

const HANDS_ON_HEAD: HandPose = {
  at: [-23, 137, 9],
  elbow: [-1, -0.2, 0.3],
  fingers: [0.3, 1, -0.05],
  palm: [1, -0.2, -0.2],
  curl: 0.12,
};
const AMAZED = stance(
  { left: otherHand(HANDS_ON_HEAD), right: HANDS_ON_HEAD, neck: { nod: -4 } },
  { smile: 0.5, open: 1, eyes: 1, brows: 1 },
);
const NODDING = stance(
  { left: otherHand(HANDS_ON_HEAD), right: HANDS_ON_HEAD, neck: { nod: 5 } },
  { smile: 1, open: 0.8, eyes: 0.6, brows: 0.8 },
);

const YAWNING = stance(
  {
    right: {
      at: [-10, 124, 26],
      elbow: [-1, -0.7, 0],
      fingers: [0.75, 0.75, 0],
      palm: [0, 0, -1],
      curl: 0.15,
    },
    left: { at: [34, 158, 2], elbow: [1, 0.2, -0.2], fingers: [-0.2, 1, 0], palm: [0, 0, 1], curl: 1 },
    chest: { nod: -5, tilt: -4 },
    neck: { nod: -10, tilt: -4 },
  },
  { smile: 0, open: 1, eyes: -1, brows: 0.9 },
);

const BELLY: HandPose = {
  at: [-13, 96, 22],
  elbow: [-1, -0.1, -0.1],
  fingers: [1, -0.1, 0.1],
  palm: [0, 0, -1],
  curl: 0.2,
};
/**
 * One number drives shoulders, chest and mouth together: a shrug of 3 nods the chest by 6 and
 * opens the mouth to 0.85, a shrug of 0 gives 3 and 0.7.
 */
const laughing = (shrug: number): Stance =>
  stance(
    {
      left: { ...otherHand(BELLY), at: [12, 90, 22] },
      right: BELLY,
      shrug,
      chest: { nod: 3 + shrug },
      neck: { nod: -6, tilt: 5 },
    },
    { smile: 1, open: 0.7 + shrug / 20, eyes: -1, brows: 0.6 },
  );

const AT_HEART: HandPose = {
  at: [-10, 103, 23],
  elbow: [-1, -0.6, 0],
  fingers: [0.7, 0.5, 0.3],
  palm: [0.5, 0.2, -1],
  curl: 0.3,
};
const GIVEN: HandPose = {
  at: [-12, 106, 36],
  elbow: [-0.8, -1, 0],
  fingers: [0.4, 0.35, 1],
  palm: [0.7, 1, -0.2],
  curl: 0.25,
};
const loving = (right: HandPose, heart: number): Stance =>
  stance(
    { left: otherHand(right), right, neck: { tilt: 6 } },
    { smile: 1, open: 0.4, brows: 0.5, eyes: heart > 1 ? -1 : 0 },
    { heart },
  );

const READING = stance(
  {
    right: {
      at: [-13, 99, 31],
      elbow: [-0.8, -1, 0],
      fingers: [0.25, 1, 0.35],
      palm: [0.45, 0.3, -1],
      curl: 0.3,
    },
    neck: { nod: 16, turn: -6 },
  },
  { smile: 0.6, look: [-0.2, -1] },
  { phone: 1 },
);
const AMUSED = { ...READING, face: { smile: 1, open: 0.5, brows: 0.8, look: [-0.2, -1] as const } };

/**
 * The thumb is given outright, because `hand` would otherwise derive 1 from the curl of 1. From 0
 * to 1 the fist goes 2 up and 5 forward while the head nods by 4.
 */
const thumbUp = (out: number): Stance =>
  stance(
    {
      right: {
        at: [-25, 108 + 2 * out, 28 + 5 * out],
        elbow: [-1, -1, 0],
        fingers: [0.75, 0, 0.65],
        palm: [0.65, 0, -0.75],
        curl: 1,
        thumb: -1,
      },
      neck: { tilt: 4, nod: 4 * out },
    },
    { smile: 1, open: 0.45, brows: 0.6 },
  );

const listening = (lean: number): Stance =>
  stance(
    {
      right: {
        at: [-24 - 1.6 * lean, 129 - 0.6 * lean, 1],
        elbow: [-1, -0.3, 0.3],
        fingers: [0.15, 1, 0.05],
        palm: [0.55, 0, 1],
        curl: 0.22,
      },
      chest: { tilt: -lean },
      neck: { tilt: -6 - lean, turn: 14 },
    },
    { smile: 0.5, brows: 0.9, look: [-1, 0] },
  );

const SHRUGGING = stance(
  { shrug: 5, left: otherHand(SHRUG), right: SHRUG, neck: { tilt: -10 } },
  { smile: 0.1, worry: 0.7, brows: 0.9 },
);

const APPLE_UP = stance(
  {
    right: {
      at: [-21, 110, 27],
      elbow: [-1, -0.8, 0],
      fingers: [0.3, 0.6, 0.8],
      palm: [0.6, 0.6, -0.6],
      curl: 0.5,
    },
    neck: { tilt: 3 },
  },
  { smile: 1, open: 0.4, brows: 0.5 },
  { apple: 1 },
);
const BITING = stance(
  {
    right: {
      at: [-9, 122, 32],
      elbow: [-1, -0.8, 0.1],
      fingers: [0.2, 1, 0],
      palm: [0.35, 0, -1],
      curl: 0.5,
    },
    neck: { nod: 3 },
  },
  { smile: 0.6, open: 0.9, brows: 0.5 },
  { apple: 1 },
);
const chewing = (open: number): Stance => ({
  ...APPLE_UP,
  face: { smile: 0.9, open, eyes: -1, brows: 0.5 },
});

/**
 * The left hand mirrors the right, so they meet around x 0: at 10 they are at -12.4 and 12.4, at 0
 * they are at -2.4 and 2.4.
 */
const clapping = (apart: number): Stance => {
  const right: HandPose = {
    at: [-2.4 - apart, 108, 31],
    elbow: [-1, -0.7, 0],
    fingers: [0.1 - apart / 60, 0.8, 0.6],
    palm: [1, 0, 0.1],
    curl: 0.05,
  };
  return stance({ left: otherHand(right), right, neck: { tilt: 3 } }, { smile: 1, open: 0.6, brows: 0.6 });
};

/** In the order in which they come, one each time the app is opened. */
const MOMENTS: Record<string, readonly Step[]> = {
  wave: WAVES,
  think: [[THINKING, 0.6, 1.2]],
  wink: [
    [SALUTING, 0.5, 0.3],
    [SALUTED, 0.25, 0.5],
  ],
  water: takesOut({ bottle: 1 }, [BOTTLE_UP, 0.4, 0.2], [DRINKING, 0.35, 0.8], [BOTTLE_UP, 0.35, 0.2]),
  impressed: [[AMAZED, 0.4, 0.6], ...repeated(2, [NODDING, 0.25], [AMAZED, 0.25])],
  yawn: [[YAWNING, 0.8, 0.7]],
  chuckle: [[laughing(0), 0.45], ...repeated(2, [laughing(3), 0.15], [laughing(0), 0.15])],
  heart: [
    [loving(AT_HEART, 0), 0.45],
    [loving(GIVEN, 1.5), 0.45],
    ...repeated(3, [loving(GIVEN, 1.2), 0.2], [loving(GIVEN, 1.5), 0.2]),
    [loving(AT_HEART, 0), 0.45],
  ],
  phone: takesOut({ phone: 1 }, [READING, 0.5, 0.7], [AMUSED, 0.2, 0.9], [READING, 0.2]),
  thumbsup: [[thumbUp(0), 0.5], ...repeated(2, [thumbUp(1), 0.2], [thumbUp(0), 0.25]), [thumbUp(0), 0, 0.4]],
  listen: [[listening(0), 0.5, 0.2], ...repeated(1, [listening(6), 0.35, 0.9], [listening(0), 0.35])],
  shrug: [[SHRUGGING, 0.4, 0.9]],
  apple: takesOut(
    { apple: 1 },
    [APPLE_UP, 0.45, 0.1],
    [BITING, 0.4, 0.15],
    [APPLE_UP, 0.4],
    ...repeated(3, [chewing(0.3), 0.12], [chewing(0.02), 0.12]),
    [APPLE_UP, 0.12],
  ),
  clap: [[clapping(10), 0.45], ...repeated(5, [clapping(0), 0.11], [clapping(10), 0.13])],
};

const breathed = ({ pose, face }: Stance): Stance => ({
  pose: { ...pose, shrug: 1.1, chest: { nod: -1.6 }, neck: { ...pose.neck, nod: 1, tilt: 0 } },
  face,
});
/**
 * Loops in 4 seconds: the first step sets out from the last stance, which is `rest`, and takes 2
 * seconds up, the second takes 2 back. The blink falls into the way up.
 */
const breathing = (rest: Stance): Moment => ({
  steps: [
    [breathed(rest), 2],
    [rest, 2],
  ],
  blinks: [1.1],
  slow: true,
});

/** Lost in thought, until he sees who comes. */
export const LOST_IN_THOUGHT = stance(
  { chest: { nod: 5 }, neck: { nod: 20, turn: 8, tilt: 5 } },
  { smile: 0.5, look: [0.4, -1] },
);

/**
 * Adds 0.85 seconds to the steps: 0.25 standing before them, then 0.5 to come back and 0.1
 * standing. The first step takes 0 seconds, so he is in `rest` from the very start, whatever the
 * steps do.
 */
const endingIn = (rest: Stance, steps: readonly Step[]): Moment => ({
  // While it fades in over the clip before it, he stands.
  steps: [[rest, 0, 0.25], ...steps, [rest, 0.5, 0.1]],
});

const SURPRISED = stance({ neck: { nod: -4, tilt: -3 } }, { smile: 1, open: 0.6, eyes: 0.6, brows: 1 });

/**
 * 'looks-up' isn't wrapped, since it starts in thought and reaches AT_REST by its own last step.
 * The moments are spread last, so one with the name 'idle' or 'looks-up' would replace the entry
 * above. Keys keep the order they are written in, as long as none is a whole number.
 */
export const TODAY_CLIPS: Record<string, Moment> = {
  'looks-up': {
    steps: [
      [LOST_IN_THOUGHT, 0, 0.6],
      [SURPRISED, 0.45, 0.3],
      [AT_REST, 0.5, 0.2],
    ],
  },
  idle: breathing(AT_REST),
  ...Object.fromEntries(Object.entries(MOMENTS).map(([key, steps]) => [key, endingIn(AT_REST, steps)])),
};

export const WELCOME_CLIPS: Record<string, Moment> = {
  hello: endingIn(WELCOMING, WAVES),
  breathe: breathing(WELCOMING),
};

export const secondsOf = ({ steps }: Moment): number =>
  steps.reduce((sum, [, seconds, rest = 0]) => sum + seconds + rest, 0);

const BLINK_SECONDS = 0.13;

/** How he stands at a second of a clip. */
export function stanceAt({ steps, blinks = [] }: Moment, second: number): Stance {
  const shown = onTheWay(steps, second);
  // The start counts and the end doesn't: a blink at 1.1 lasts up to, but not including, 1.23.
  const blinking = blinks.some((start) => second >= start && second < start + BLINK_SECONDS);
  // Copies the stance instead of setting its eyes, because during a rest `shown` is the very
  // object in the clip's steps, and a change to it would stay. The eyes go to -1 at once, without
  // a blend.
  return blinking ? { ...shown, face: { ...shown.face, eyes: -1 } } : shown;
}

function onTheWay(steps: readonly Step[], second: number): Stance {
  let left = second;
  // A loop begins as it ends.
  let from = steps.at(-1)?.[0] ?? AT_REST;
  for (const [to, seconds, rest = 0] of steps) {
    // Eases in and out: a quarter of the time gives a share of about 0.15, half of it 0.5. The
    // strict comparison passes over steps of 0 seconds, so nothing is divided by 0 as long as
    // `second` isn't negative. In Today's wave, second 0.5 leaves 0.25 after the first rest, half
    // of the way to the raised hand.
    if (left < seconds) return betweenStances(from, to, (1 - Math.cos((Math.PI * left) / seconds)) / 2);
    left -= seconds;
    if (left < rest) return to;
    left -= rest;
    from = to;
  }
  // Reached at the full length of the clip and beyond: the last stance holds, and a clip without
  // steps gives AT_REST.
  return from;
}

/**
 * Hands that turn over do so in front of him: on a straight way their fingers would point nowhere half-way. One that goes
 * behind him goes round him, and so does what it holds.
 */
function betweenStances(from: Stance, to: Stance, share: number): Stance {
  const stance = between(from, to, share);
  // 0 at both ends, 0.75 at a quarter and 1 half-way, so the detours below leave the two given
  // stances as they are.
  const bow = 4 * share * (1 - share);
  const swung = (side: 'left' | 'right'): HandPose => {
    const [start, end, now] = [from.pose[side], to.pose[side], stance.pose[side]];
    // Opposite signs mean that the fingers point up in one stance and down in the other; a 0 in
    // either counts as no turning over.
    const out = start.fingers[1] * end.fingers[1] < 0 ? bow : 0;
    const isBehind = Math.min(start.at[2], end.at[2]) < -10;
    // At its widest it is half the distance in depth: from BEHIND at z -20 to BOTTLE_UP at 26, the
    // right hand swings out by 23 more.
    const round = isBehind ? bow * 0.5 * Math.abs(end.at[2] - start.at[2]) : 0;
    return {
      ...now,
      fingers: add(now.fingers, [0, 0, 0.8 * out]),
      at: add(now.at, [side === 'left' ? round : -round, 0, 6 * out]),
    };
  };
  return { ...stance, pose: { ...stance.pose, left: swung('left'), right: swung('right') } };
}

const RED = glossy('#d8463c', 0.3);
const HEART: Solid = {
  softness: 1,
  material: RED,
  shapes: [1, -1].map((side) => limb([0, -5, 0], [side * 2.9, 2, 0], 0.9, 3.7)),
};
const PHONE: Solid[] = [
  { softness: 0, material: glossy('#23272c', 0.3), shapes: [block(WORLD, [4, 8.4, 0.6], 0.5)] },
  {
    softness: 0,
    material: cloth('#eef4f1'),
    shapes: [block(moved(WORLD, [0, 0, 0.4]), [3.6, 7.9, 0.4], 0.3)],
  },
];

/** The coach with what he holds. */
export function coachIn(stance: Stance): Solid[] {
  // The figure has to be built first, because its skeleton tells where the hands have ended up.
  const { solids, skeleton } = figure(COACH, stance.pose, stance.face);
  return [...solids, ...heldThings(stance, skeleton)];
}

function heldThings({ holds = {} }: Stance, { arms: [left, right] }: Skeleton): Solid[] {
  // The bottle, the apple and the phone go by the right hand alone. `upright` takes the palm's
  // axes in the order z, x, y, a rotation of the three, so the bottle isn't mirrored.
  const { hand: palm } = right;
  const fist = fistOf(right);
  const middle: Vec = scale(add(fistOf(left), fist), 0.5);
  /** Upright in a fist, its top on the thumb's side. */
  const upright = { origin: fist, x: palm.z, y: palm.x, z: palm.y };
  const { bottle: water = 0, apple: fruit = 0, phone = 0, heart = 0 } = holds;
  // A size of 0 leaves a thing out altogether; the heart, which grows from 0 in view, shows only
  // once it is past 0.05.
  return [
    ...(water > 0 ? carried(bottle([0, -9, 0]), upright, water) : []),
    ...(fruit > 0 ? carried(apple([0, 0, 0]), moved({ ...palm }, [0, 6, 4.6]), fruit) : []),
    ...(phone > 0 ? carried(PHONE, moved(palm, [0, 14.5, 2.6]), phone) : []),
    ...(heart > 0.05 ? carried([HEART], { ...WORLD, origin: add(middle, [0, 7, 3]) }, heart) : []),
  ];
}
