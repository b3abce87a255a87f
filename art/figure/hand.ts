/*
 * Builds the shapes of one hand in the frame of its arm, where y runs along the fingers and z out
 * of the palm. `handShapes` lays down the palm and adds either a bud or four fingers and a thumb,
 * as the pose asks. Sideways places are multiplied by the negated `arm.side`, so that one set of
 * numbers serves both hands.
 */
import { block, limb, type Shape } from '../clay/shapes';
import { at, mix, type Vec } from '../clay/vector';
import type { Arm } from './skeleton';

type Finger = { x: number; start: number; long: number };

/**
 * From the index finger on, the order in which a pose lists its curls.
 */
const FINGERS: readonly Finger[] = [
  { x: -3.1, start: 8.6, long: 6.6 },
  { x: -1.05, start: 9.1, long: 7.4 },
  { x: 1.0, start: 8.9, long: 7 },
  { x: 2.9, start: 8.2, long: 5.6 },
];

/** A finger of three joints that rolls towards the palm. */
function finger(arm: Arm, { x, start, long }: Finger, curl: number): Shape[] {
  const side = -arm.side;
  const spread = (1 - curl) * x * 0.05;
  let angle = 0;
  let place: Vec = [-x * side, start - 1.2, -0.1];
  // Each joint starts where the last one ended and adds to its angle, so the shares must be taken
  // in order: a curl of 1 bends to 78, 166 and 254 degrees.
  return [0.46, 0.32, 0.26].map((share, joint) => {
    const from = place;
    angle += (curl * (joint === 0 ? 78 : 88) * Math.PI) / 180;
    const reach = (long + 1.2) * share;
    place = [
      from[0] - spread * side * reach,
      from[1] + Math.cos(angle) * reach,
      from[2] + Math.sin(angle) * reach,
    ];
    return limb(at(arm.hand, from), at(arm.hand, place), 1.3 - joint * 0.08, 1.22 - joint * 0.1);
  });
}

function thumb(arm: Arm, closed: number): Shape[] {
  const side = -arm.side;
  // At 0 the thumb is open; above 0 it closes, below 0 it moves to `up`, which it reaches at −1.
  const between = (open: Vec, shut: Vec, up: Vec): Vec =>
    at(arm.hand, closed < 0 ? mix(open, up, -closed) : mix(open, shut, closed));
  const root = at(arm.hand, [side * 2.6, 2.6, 0.8]);
  const middle = between([side * 5.6, 5.6, 1.4], [side * 4.2, 5.8, 3.4], [side * 6.4, 5, 1]);
  const tip = between([side * 7, 9.2, 1.7], [side * 1.6, 7.6, 5.2], [side * 12, 5.4, 0.4]);
  return [limb(root, middle, 1.9, 1.5), limb(middle, tip, 1.5, 1.2)];
}

/** Fingers and thumb that meet in one point, as a bud does. */
function bud(arm: Arm): Shape[] {
  const side = -arm.side;
  const inHand = (x: number, y: number, z: number): Vec => at(arm.hand, [-x * side, y, z]);
  return [
    ...FINGERS.flatMap(({ x, start }) => {
      const knuckle = inHand(x * 1.1, start + 3.4, 1);
      return [
        limb(inHand(x, start - 1.2, -0.1), knuckle, 1.35, 1.3),
        limb(knuckle, inHand(x * 0.42, 17.4 - Math.abs(x) * 0.2, 4), 1.3, 1),
      ];
    }),
    limb(inHand(-2.6, 2.6, 0.8), inHand(-2.8, 8.6, 4.4), 1.9, 1.5),
    limb(inHand(-2.8, 8.6, 4.4), inHand(-0.4, 15.4, 6), 1.5, 1.2),
  ];
}

/** A hand of palm, four fingers and thumb. */
export function handShapes(arm: Arm): Shape[] {
  const { curl = 0.25, thumb: closed } = arm.pose;
  const palm = [
    limb(arm.wrist, at(arm.hand, [0, 3, 0]), 2.6, 2.4),
    block({ ...arm.hand, origin: at(arm.hand, [0, 5, 0]) }, [4.2, 4.6, 1.7], 1.6),
  ];
  if (curl === 'bud') return [...palm, ...bud(arm)];
  const curls = typeof curl === 'number' ? ([curl, curl, curl, curl] as const) : curl;
  // A thumb the pose leaves out follows the middle finger, a little ahead of it: a curl of 0.25
  // closes it by 0.275, and from about 0.91 on it is shut.
  return [
    ...palm,
    ...FINGERS.flatMap((own, index) => finger(arm, own, curls[index] ?? 0)),
    ...thumb(arm, closed ?? Math.min(1, curls[1] * 1.1)),
  ];
}
