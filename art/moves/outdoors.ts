/*
 * Sets out ways of moving outdoors as still pictures, each a pose with the turn, middle and height
 * that frame it. Positions are plain numbers in one shared space, so the cyclist meets the bicycle
 * only because their figures fit. His ankles lie opposite each other around y 40 and z 0, at 54
 * and 12 against 26 and -12, and have to be moved together with `bicycle()`.
 */
import type { Vec } from '../clay/vector';
import { bicycle } from '../things/bicycle';
import { grip, HIPS, type Move } from './move';

/**
 * Hands back its three numbers unchanged; the return type makes them a Vec instead of a plain
 * list.
 */
const swing = (x: number, y: number, z: number): Vec => [x, y, z];

/**
 * Arms and legs go crosswise: the left foot is in front at z 30 while the left hand is back at
 * -26, and the right side is the other way round. `satisfies` checks each entry as a Move and
 * still keeps the exact keys.
 */
export const OUTDOORS = {
  'brisk-walk': {
    pose: {
      hips: [0, HIPS - 2, 0],
      pelvis: { nod: 4 },
      chest: { turn: 8 },
      neck: { turn: -6 },
      left: {
        at: swing(28, 94, -26),
        elbow: [0.4, -0.2, -1],
        fingers: [0, -0.8, -0.2],
        palm: [-1, 0, 0],
        curl: 0.7,
      },
      right: {
        at: swing(-25, 108, 27),
        elbow: [-0.4, -0.8, -1],
        fingers: [0.1, 0.35, 1],
        palm: [1, 0, 0],
        curl: 0.7,
      },
      leftFoot: { ankle: [7, 11, 30], knee: [0, 0, 1], toes: [0.05, 0.42, 1] },
      rightFoot: { ankle: [-7, 17, -31], knee: [0, 0, 1], toes: [-0.05, -0.75, 0.8] },
    },
    face: { smile: 1, open: 0.3 },
    turn: 48,
    middle: [0, 90, 0],
    tall: 176,
  },
} satisfies Record<string, Move>;

/** Other ways to be out, which the catalogue of exercises leaves to the activities. */
export const ACTIVITIES = {
  running: {
    pose: {
      hips: [0, HIPS - 12, 0],
      pelvis: { nod: 12 },
      chest: { turn: 14 },
      neck: { turn: -12, nod: -8 },
      left: {
        at: swing(27, 88, -22),
        elbow: [0.5, -0.1, -1],
        fingers: [0, 0, 1],
        palm: [-1, 0, 0],
        curl: 0.85,
      },
      right: {
        at: swing(-17, 112, 31),
        elbow: [-0.6, -1, -0.5],
        fingers: [0.4, 0.8, 0.5],
        palm: [1, 0, 0],
        curl: 0.85,
      },
      leftFoot: { ankle: [7, 25, 26], knee: [0, 0.5, 1], toes: [0, 0, 1] },
      rightFoot: { ankle: [-7, 17, -52], knee: [0, -0.4, 1], toes: [0, -1, -0.1] },
    },
    face: { smile: 1, open: 0.35 },
    turn: 52,
    middle: [0, 92, 0],
    tall: 180,
  },
  cycling: {
    pose: {
      hips: [0, 101, -20],
      pelvis: { nod: 34 },
      neck: { nod: -24 },
      left: grip([24, 104, 42], [0, -0.35, 1], [0, -1, -0.35], [0.8, -0.4, -0.6]),
      right: grip([-24, 104, 42], [0, -0.35, 1], [0, -1, -0.35], [-0.8, -0.4, -0.6]),
      leftFoot: { ankle: [10, 54, 12], knee: [0, 0.6, 1], toes: [0, -0.05, 1] },
      rightFoot: { ankle: [-10, 26, -12], knee: [0, 0.3, 1], toes: [0, -0.25, 1] },
    },
    gear: bicycle(),
    face: { smile: 1, open: 0.35 },
    turn: 56,
    lift: 6,
    middle: [0, 82, 8],
    tall: 178,
  },
} satisfies Record<string, Move>;
