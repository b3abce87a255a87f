import type { Vec } from '../clay/vector';
import { EXERCISES } from '../exercises';
import type { FootPose, HandPose, Pose } from '../figure/skeleton';
import { even, grip, HIPS, hanging, otherFoot, otherHand, planted } from '../moves/move';
import { otherStep } from '../moves/walking';
import type { Motion } from './motion';

const wide = planted(17, 2, { out: 0.4, knee: [0.45, 0.2, 1] });

/** A pose of which only some things are otherwise. */
const changed = (pose: Pose, next: Partial<Pose>): Pose => ({ ...pose, ...next });
/** Both hands at a place, held as they were. */
const handsAt = (pose: Pose, [x, y, z]: Vec, how: Partial<HandPose> = {}): Pose => {
  const left = { ...pose.left, ...how, at: [x, y, z] as Vec };
  const { right } = even(pose.hips, { left, leftFoot: pose.leftFoot });
  return { ...pose, left, right };
};
/** Both feet otherwise. */
const feetAt = (pose: Pose, how: Partial<FootPose>): Pose => {
  const leftFoot = { ...pose.leftFoot, ...how };
  return { ...pose, leftFoot, rightFoot: otherFoot(leftFoot) };
};
const ON_TOES = { ankle: [7, 16.5, -104] } as const;

const card = (name: keyof typeof EXERCISES): Pose => EXERCISES[name].pose;

/** How each exercise goes on from the pose of its card. Who has a motion here has a moving figure in the app. */
export const MOTIONS: Partial<Record<keyof typeof EXERCISES, Motion>> = {
  'barbell-squat': {
    from: changed(card('barbell-squat'), { hips: [0, HIPS - 1, -3], pelvis: { nod: 7 }, neck: {} }),
    hands: 'chest',
    holder: 'chest',
    sinks: true,
  },
  'goblet-squat': {
    from: changed(card('goblet-squat'), { hips: [0, HIPS - 1, -2], pelvis: { nod: 3 }, neck: {} }),
    hands: 'chest',
    holder: 'chest',
    sinks: true,
  },
  'bodyweight-squat': {
    from: even([0, HIPS - 1, -2], { left: hanging, leftFoot: wide }),
    hands: 'arc',
    sinks: true,
  },
  deadlift: {
    from: changed(handsAt(card('deadlift'), [25, 77, 12]), { hips: [0, HIPS, -1], pelvis: {}, neck: {} }),
    bow: [0, 3, 0],
    holder: 'bar',
    sinks: true,
  },
  'romanian-deadlift': {
    from: changed(handsAt(card('romanian-deadlift'), [22, 77, 12]), {
      hips: [0, HIPS, -1],
      pelvis: {},
      neck: {},
    }),
    bow: [0, 2, 0],
    sinks: true,
  },
  'walking-lunge': {
    from: changed(card('walking-lunge'), { hips: [0, 80, -5], pelvis: { nod: 2 } }),
    hands: 'hips',
    sinks: true,
  },
  'bulgarian-split-squat': {
    from: changed(card('bulgarian-split-squat'), { hips: [0, 84, 8], pelvis: { nod: 6 } }),
    hands: 'hips',
    sinks: true,
  },
  'hip-thrust': {
    from: changed(handsAt(card('hip-thrust'), [28, 43, 11]), {
      hips: [0, 26, 6],
      pelvis: { nod: -53 },
      neck: { nod: 6 },
    }),
    holder: 'bar',
  },
  'glute-bridge': {
    from: changed(card('glute-bridge'), {
      hips: [0, 14, 6],
      pelvis: { nod: -90 },
      chest: {},
      neck: { nod: 12 },
    }),
  },
  'glute-kickback': {
    from: changed(card('glute-kickback'), {
      leftFoot: { ankle: [9, 7, -50], knee: [0, -1, 0.2], toes: [0, -0.25, -1], sole: [0, 0.9, -0.3] },
    }),
    feet: 'arc',
  },
  'standing-calf-raise': {
    from: changed(card('standing-calf-raise'), {
      hips: [0, HIPS + 9, -8],
      leftFoot: { ankle: [9, 18, -12], knee: [0, 0, 1], toes: [0.08, 0.15, 1] },
      rightFoot: { ankle: [-9, 18, -12], knee: [0, 0, 1], toes: [-0.08, 0.15, 1] },
    }),
    quarters: -1,
  },
  'barbell-bench-press': {
    from: handsAt(card('barbell-bench-press'), [37, 73, -22], { elbow: [1, -0.8, 0.5] }),
    holder: 'bar',
  },
  'incline-dumbbell-press': {
    from: handsAt(card('incline-dumbbell-press'), [36, 92, -6], { elbow: [1, -0.9, 0.3] }),
    to: handsAt(card('incline-dumbbell-press'), [21, 130, -8]),
  },
  'dumbbell-floor-press': {
    from: handsAt(card('dumbbell-floor-press'), [36, 40, -20], { elbow: [1, -0.9, 0.4] }),
    to: handsAt(card('dumbbell-floor-press'), [21, 68, -28]),
  },
  'push-up': {
    from: changed(feetAt(card('push-up'), ON_TOES), {
      hips: [0, 41, -21],
      pelvis: { nod: 70 },
      neck: { nod: -26 },
    }),
    to: changed(feetAt(card('push-up'), ON_TOES), {
      hips: [0, 21, -22],
      pelvis: { nod: 84 },
      neck: { nod: -34 },
    }),
    sinks: true,
  },
  'dumbbell-shoulder-press': {
    from: handsAt(card('dumbbell-shoulder-press'), [37, 110, 4]),
    to: handsAt(card('dumbbell-shoulder-press'), [22, 152, 2], { elbow: [1, -0.5, 0.2] }),
  },
  'barbell-overhead-press': {
    from: handsAt(card('barbell-overhead-press'), [28, 139, 15], { elbow: [0.4, -1, 0.4] }),
    bow: [0, 0, 8],
    holder: 'bar',
  },
  'lateral-raise': {
    from: handsAt(card('lateral-raise'), [27, 74, 6], {
      fingers: [0.1, -1, 0.1],
      palm: [-1, -0.1, 0],
    }),
    hands: 'arc',
  },
  'reverse-fly': {
    from: handsAt(card('reverse-fly'), [12, 46, 20], { fingers: [0, -1, 0.1], palm: [-1, 0, 0] }),
    hands: 'arc',
  },
  'dumbbell-shrug': {
    from: changed(handsAt(card('dumbbell-shrug'), [28, 76, 3]), { shrug: -1 }),
    to: changed(handsAt(card('dumbbell-shrug'), [28, 84, 3]), { shrug: 7 }),
  },
  'dumbbell-curl': { from: otherStep(card('dumbbell-curl')), hands: 'arc' },
  'hammer-curl': { from: otherStep(card('hammer-curl')), hands: 'arc' },
  'barbell-curl': {
    from: handsAt(card('barbell-curl'), [22, 75, 13], {
      fingers: [0, -1, 0.2],
      palm: [0, 0.2, 1],
      elbow: [0.2, -0.3, -1],
    }),
    to: handsAt(card('barbell-curl'), [22, 126, 25], { fingers: [0, 0.85, 0.5], palm: [0, 0.5, -0.85] }),
    hands: 'arc',
    holder: 'bar',
  },
  'overhead-triceps-extension': {
    from: handsAt(card('overhead-triceps-extension'), [6, 184, -8]),
    hands: 'arc',
  },
  'bench-dip': {
    from: changed(card('bench-dip'), { hips: [0, 59, 12] }),
    sinks: true,
  },
  'wrist-curl': {
    from: handsAt(card('wrist-curl'), [21, 60.4, 58.8], { fingers: [0, -0.5, 0.86], palm: [0, 0.86, 0.5] }),
    pace: 0.9,
  },
  'pull-up': {
    from: changed(card('pull-up'), {
      hips: [0, 108, -6],
      pelvis: {},
      neck: { nod: -4 },
      leftFoot: { ankle: [7, 38, -34], knee: [0, -0.2, 1], toes: [0, -1, 0.1] },
      rightFoot: { ankle: [-7, 38, -34], knee: [0, -0.2, 1], toes: [0, -1, 0.1] },
    }),
  },
  'dumbbell-row': {
    from: changed(card('dumbbell-row'), {
      left: grip([21, 32, 11], [0, -1, 0.1], [-1, 0, 0], [0.4, 0.4, -1]),
    }),
  },
  'barbell-row': { from: handsAt(card('barbell-row'), [28, 48, 15]), holder: 'bar' },
  'back-extension': {
    from: changed(card('back-extension'), { pelvis: { nod: 112 } }),
    hands: 'chest',
  },
  'superman-pull': {
    from: changed(handsAt(card('superman-pull'), [20, 24, 86], { elbow: [1, 0.1, 0] }), {}),
  },
  crunch: {
    from: changed(card('crunch'), { pelvis: { nod: -88 }, chest: { nod: 2 }, neck: { nod: 12 } }),
    hands: 'head',
  },
  'dead-bug': { from: otherStep(card('dead-bug')), hands: 'arc', feet: 'arc', pace: 1.5 },
  'russian-twist': { from: otherStep(card('russian-twist')), pace: 1 },
  'neck-flexion': { from: changed(card('neck-flexion'), { neck: { nod: 6 } }), pace: 1 },
  'hanging-knee-raise': {
    from: changed(card('hanging-knee-raise'), {
      pelvis: {},
      leftFoot: { ankle: [7, 42, 2], knee: [0, 0, 1], toes: [0, -0.8, 0.6] },
      rightFoot: { ankle: [-7, 42, 2], knee: [0, 0, 1], toes: [0, -0.8, 0.6] },
    }),
    feet: 'arc',
  },
  'leg-press': {
    from: feetAt(card('leg-press'), { ankle: [13, 88.5, 47.6] }),
    to: feetAt(card('leg-press'), { ankle: [13, 67, 22.5] }),
    holder: 'feet',
    sinks: true,
    quarters: -1,
  },
  'leg-extension': {
    from: feetAt(card('leg-extension'), { ankle: [10, 35, 32], knee: [0, 1, 0.3], toes: [0.1, 0.1, 1] }),
    feet: 'arc',
    holder: 'shins',
  },
  'leg-curl': {
    from: feetAt(card('leg-curl'), {
      ankle: [9, 56, -88],
      knee: [0, -1, 0],
      toes: [0, -1, -0.2],
      sole: [0, 0.2, -1],
    }),
    to: feetAt(card('leg-curl'), { toes: [0, 0.3, -1], sole: [0, 1, 0.3] }),
    feet: 'arc',
    holder: 'shins',
  },
  'hip-abduction': {
    from: feetAt(card('hip-abduction'), { ankle: [13, 22, 46], knee: [0.15, 1, 0.7], toes: [0.1, 0.1, 1] }),
    holder: 'thighs',
  },
  'hip-adduction': {
    from: feetAt(card('hip-adduction'), { ankle: [34, 22, 42], knee: [0.9, 1, 0.7], toes: [0.35, 0.1, 1] }),
    holder: 'thighs',
  },
  'step-up': {
    from: {
      ...card('step-up'),
      hips: [2, 84, -10],
      left: { ...hanging, at: [31, 76, -8] },
      right: { ...otherHand(hanging), at: [-27, 76, -8] },
      rightFoot: planted(-9, -28),
    },
    hands: 'arc',
  },
  'machine-chest-press': {
    from: handsAt(card('machine-chest-press'), [24, 92, 23], { elbow: [1, -0.35, -0.3] }),
    holder: 'bar',
  },
  'cable-fly': {
    from: handsAt(card('cable-fly'), [70, 118, 14], { fingers: [0.9, -0.1, 0.4], palm: [-0.4, 0, 0.9] }),
    to: handsAt(card('cable-fly'), [12, 110, 52], { fingers: [-0.4, -0.3, 1] }),
    hands: 'arc',
  },
  'lat-pulldown': {
    from: handsAt(card('lat-pulldown'), [42, 151, 10]),
    to: handsAt(card('lat-pulldown'), [42, 112, 16], { elbow: [0.8, -1, -0.3] }),
    holder: 'bar',
    quarters: 2,
  },
  'seated-cable-row': {
    from: changed(handsAt(card('seated-cable-row'), [5, 70, 66]), { pelvis: { nod: 8 } }),
    holder: 'bar',
  },
  'triceps-pushdown': {
    from: handsAt(card('triceps-pushdown'), [14, 114, 30], {
      fingers: [0, 0.35, 0.93],
      palm: [0, -0.93, 0.35],
    }),
    to: handsAt(card('triceps-pushdown'), [14, 78, 22], { fingers: [0, -1, 0.2], palm: [0, -0.2, -1] }),
    hands: 'arc',
    holder: 'bar',
    quarters: 1,
  },
  'face-pull': { from: handsAt(card('face-pull'), [21, 144, 46], { fingers: [0, 0.2, 1] }), holder: 'bar' },
  'band-row': { from: changed(handsAt(card('band-row'), [12, 42, 50]), { pelvis: { nod: 4 } }) },
  'band-pulldown': {
    from: handsAt(card('band-pulldown'), [26, 148, 13]),
    to: handsAt(card('band-pulldown'), [36, 108, 12]),
  },
  'band-curl': {
    from: handsAt(card('band-curl'), [20, 76, 13], {
      fingers: [0, -1, 0.3],
      palm: [0, 0.2, 1],
      elbow: [0.3, -0.2, -1],
    }),
    hands: 'arc',
  },
  'pike-push-up': {
    from: feetAt(card('pike-push-up'), { ankle: [9, 16.5, -73] }),
    to: changed(feetAt(card('pike-push-up'), { ankle: [9, 16.5, -73] }), {
      hips: [0, 68, -14],
      pelvis: { nod: 148 },
    }),
    sinks: true,
  },
  'side-plank': {
    from: changed(card('side-plank'), { hips: [0, 34, 0] }),
    to: changed(card('side-plank'), { hips: [0, 37, 0] }),
    pace: 1.8,
  },
  plank: {
    from: feetAt(card('plank'), ON_TOES),
    to: changed(feetAt(card('plank'), ON_TOES), { hips: [0, 32.6, -22] }),
    pace: 1.8,
  },
};
