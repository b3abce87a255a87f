/*
 * Arranges floor and hanging exercises for the trunk, where the body rests on a mat or hangs from
 * a rack and nothing goes into `held`. Moves that are alike on both sides pass the left limbs to
 * `even`; side-plank, dead-bug and russian-twist spell out both sides because their halves differ.
 * The line of the body comes from angles of pelvis, chest and neck, while hands and ankles are
 * points in world coordinates. After a change to an angle or to the hips, those points and the mat
 * need to be matched to the body again.
 */
import { mat, pullUpRack } from '../things/gym';
import { clasped, even, flatHand, grip, type Move, planted } from './move';

/**
 * One mat shared by crunch and neck-flexion, so both change with it. Dead-bug, whose right hand
 * reaches z -92 and left foot z 82, takes a longer one of 200.
 */
const lying = mat([0, -0.4, -4], 62, 184);

/**
 * Dead-bug crosses its limbs: the right hand and left foot are stretched out low, while the left
 * hand and right foot are raised to y 68 and 54. Side-plank lies along x, with the left hand at x
 * 60 and the ankles near -78, so its mat takes 180 and 62 in the opposite order to the other mats.
 * In hanging-knee-raise the rack's 213 and 0 must equal the y and z of the hand, or the grip
 * leaves the bar.
 */
export const CORE = {
  plank: {
    pose: even(
      [0, 31, -22],
      {
        left: {
          at: [12, 5, 40],
          elbow: [0.3, -1, -0.6],
          fingers: [-0.2, 0, 1],
          palm: [-1, -0.2, 0],
          curl: 0.9,
        },
        leftFoot: { ankle: [7, 13, -104], knee: [0, -1, 0.2], toes: [0, -1, 0.22] },
      },
      { pelvis: { nod: 82 }, neck: { nod: -22 } },
    ),
    gear: [mat([0, -0.6, -28], 60, 190)],
    turn: 40,
    lift: 12,
    middle: [2, 30, -24],
    tall: 120,
  },
  'side-plank': {
    pose: {
      hips: [0, 30, 0],
      pelvis: { tilt: 72 },
      neck: { tilt: -14 },
      left: { at: [60, 5, 22], elbow: [0, -1, -0.4], fingers: [0.25, 0, 1], palm: [0, -1, 0], curl: 0.2 },
      right: flatHand([26, 108, 4], [0, 1, 0], [0, 0, 1], [-1, 0, 0]),
      leftFoot: { ankle: [-78, 9, -2], knee: [0, 0, 1], toes: [-0.3, 0.1, 1], sole: [-0.2, -1, 0] },
      rightFoot: { ankle: [-77, 18, 2], knee: [0, 0, 1], toes: [-0.3, 0.2, 1], sole: [-0.2, -1, 0] },
    },
    gear: [mat([-12, -0.4, 6], 180, 62)],
    turn: -26,
    lift: 14,
    middle: [-6, 56, 0],
    tall: 136,
  },
  crunch: {
    pose: even(
      [0, 15, 0],
      {
        left: {
          at: [11, 47, -38],
          elbow: [1, 0.2, 0.5],
          fingers: [-1, 0.2, -0.4],
          palm: [0, 0.2, 1],
          curl: 0.3,
        },
        leftFoot: planted(12, 50, { knee: [0, 1, 0.1] }),
      },
      { pelvis: { nod: -78 }, chest: { nod: 34 }, neck: { nod: 22 } },
    ),
    gear: [lying],
    turn: 58,
    lift: 10,
    middle: [0, 32, 2],
    tall: 104,
  },
  'dead-bug': {
    pose: {
      hips: [0, 16, 4],
      pelvis: { nod: -90 },
      neck: { nod: 12 },
      left: flatHand([18, 68, -32], [0, 1, 0], [-1, 0, 0], [1, 0, 0.4]),
      right: flatHand([-20, 18, -92], [0, 0.1, -1], [0, 1, 0], [-1, 0.3, 0]),
      leftFoot: { ankle: [9, 22, 82], knee: [0, 1, 0.1], toes: [0, 1, 0.4] },
      rightFoot: { ankle: [-9, 54, 48], knee: [0, 1, 0.2], toes: [0, 1, 0.5] },
    },
    gear: [mat([0, -0.4, -8], 62, 200)],
    turn: 52,
    lift: 14,
    middle: [0, 34, -4],
    tall: 140,
  },
  'hanging-knee-raise': {
    pose: even(
      [0, 126, -4],
      {
        left: grip([24, 213, 0], [0, 1, 0], [0, 0, 1], [1, 0, 0.2]),
        leftFoot: { ankle: [8, 98, 40], knee: [0, 1, 0.8], toes: [0, -0.5, 0.9] },
      },
      { pelvis: { nod: -8 } },
    ),
    gear: pullUpRack(213, 0, 56),
    turn: 46,
    lift: 2,
    middle: [0, 150, 6],
    tall: 152,
  },
  'russian-twist': {
    pose: {
      hips: [0, 16, -6],
      pelvis: { nod: -38 },
      chest: { turn: 40, nod: 10 },
      neck: { nod: 12, turn: 10 },
      left: clasped([23, 41, 20], [0.5, 0.1, 0.8], [-0.8, 0, 0.5], [0.6, -0.4, -1]),
      right: clasped([20, 41, 22], [0.5, 0.1, 0.8], [0.8, 0, -0.5], [-0.4, -0.8, 0.4]),
      leftFoot: { ankle: [8, 25, 66], knee: [0, 1, 0.2], toes: [0, 0.5, 1] },
      rightFoot: { ankle: [-8, 25, 66], knee: [0, 1, 0.2], toes: [0, 0.5, 1] },
    },
    gear: [mat([0, -0.4, 6], 62, 170)],
    turn: 40,
    lift: 9,
    middle: [4, 38, 16],
    tall: 104,
  },
  'neck-flexion': {
    pose: even(
      [0, 13, 6],
      {
        left: flatHand([27, 2.8, 0], [0.05, 0, 1], [0, -1, 0], [1, 0.2, 0]),
        leftFoot: planted(12, 56, { knee: [0.1, 1, 0.1] }),
      },
      { pelvis: { nod: -90 }, neck: { nod: 40 } },
    ),
    gear: [lying],
    turn: 68,
    lift: 9,
    middle: [0, 28, 2],
    tall: 96,
  },
} satisfies Record<string, Move>;
