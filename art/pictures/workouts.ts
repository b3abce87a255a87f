/*
 * Paints people in a gym, each in two versions: in a dark room with a blurred gym behind, and cut
 * out without any background. A painting is plain data about person, pose, face, gear and framing.
 * The camera is derived from the figure's own skeleton, the sculpture is built with it, and both
 * versions are filed under related names. The tables of states and workout types feed that path,
 * and an entry's place in its table picks the gym corner behind it.
 */
import { carried, type Solid } from '../clay/field';
import { rgb } from '../clay/materials';
import { type Camera, cameraOn, type Light, placeOf, type Sculpture } from '../clay/render';
import { lengthwise, turned, WORLD } from '../clay/vector';
import { EXERCISES } from '../exercises';
import { CONTENT, type Expression } from '../figure/head';
import { ATHLETES, type Athlete, COACH, crownOf, figure, type Person } from '../figure/people';
import type { Pose } from '../figure/skeleton';
import { atEase, CHEERING, ON_HIP, STANDING } from '../moves/coach';
import { even, flatHand, gearOf, grip, HIPS, type Move, otherHand, planted } from '../moves/move';
import { PAIRS } from '../moves/pairs';
import { LAMPLIGHT } from '../palette';
import type { Layer, Picture } from '../picture';
import { cycled } from '../random';
import { barbell, bench, bottle, cableTower, dumbbell, dumbbellRack, pullUpRack } from '../things/gym';
import { mug } from '../things/kitchen';

/**
 * The camera sums and the SVG of the room repeat 400 and 600 as plain numbers, so a new size has
 * to be carried there too.
 */
const picture = { width: 400, height: 600 };
/**
 * Shared by all figures in the foreground, so that people are drawn to the same scale from one
 * painting to the next.
 */
const SCALE = 2.16;
const DISTANT: Light = {
  ...LAMPLIGHT,
  keyColor: [0.34, 0.29, 0.24],
  above: [0.09, 0.09, 0.1],
  below: [0.06, 0.05, 0.05],
};

/** One painting of the workouts page: who does what, where the head begins and what the top edge runs into. */
type Painting = {
  person: Person;
  pose: Pose;
  face: Expression;
  /**
   * Placed in the same world units as the pose, so a held thing has to repeat the point of the
   * hand.
   */
  gear: Solid[];
  turn: number;
  /**
   * Share of the height between the top edge and the crown: 0.324 of 600 puts the crown at 194.4
   * points.
   */
  head: number;
  /**
   * A CSS colour that fills the top 72 points, 12% of 600, before the wall starts to blend into
   * its lighter tone.
   */
  sky: string;
};

/** Puts the crown of the figure at its share of the picture's height, and the body in the middle. */
function cameraFor({ person, pose, turn, head }: Painting): Camera {
  // Only the skeleton is needed for measuring, so an empty expression will do.
  const { skeleton } = figure(person, pose, {});
  const shown = { turn, lift: 4, distance: 620 };
  // A trial view, anchored at [200, 500], shows where the crown would land.
  const [x, y] = placeOf(cameraOn(picture, [200, 500], SCALE, shown), picture, crownOf(skeleton));
  const [middle] = placeOf(cameraOn(picture, [200, 500], SCALE, shown), picture, pose.hips);
  // Moves the anchor by what the trial missed. With the crown at x 212 and the hips at 200, their
  // middle is 206 and x becomes 194. With a head of 0.324 and the crown at y 130, y becomes 500 +
  // 194.4 - 130 = 564.4. Scale and angles have to equal those of the trial, or the measured points
  // no longer apply.
  return cameraOn(picture, [400 - (x + middle) / 2, 500 + head * picture.height - y], SCALE, shown);
}

/**
 * The shadow plays no part in the camera, so the cut-out figure has the same place and size as the
 * one in the room.
 */
function stage(painting: Painting, shadow: boolean): Sculpture {
  const { person, pose, face, gear } = painting;
  return {
    solids: [...figure(person, pose, face).solids, ...gear],
    camera: cameraFor(painting),
    light: LAMPLIGHT,
    ...(shadow ? { floor: { height: 0, color: rgb('#0b0a0c'), strength: 0.9 } } : {}),
  };
}

/** Where the wall meets the floor. */
const EDGE = 432;

/** A dark room that starts in the page's own colour and opens into lamplight behind the figure. */
const room = (sky: string): string => `<defs>
<linearGradient id="wall" x2="0" y2="1"><stop offset="0.12" stop-color="${sky}"/><stop offset="0.72" stop-color="#423e3d"/></linearGradient>
<linearGradient id="floor" x2="0" y2="1"><stop stop-color="#34302e"/><stop offset="1" stop-color="#1b1a1b"/></linearGradient>
<radialGradient id="lamp" cx="0.36" cy="0.55" r="0.52"><stop stop-color="#8d7a63" stop-opacity="0.55"/><stop offset="1" stop-color="#8d7a63" stop-opacity="0"/></radialGradient>
<radialGradient id="leaf" cx="0.78" cy="0.6" r="0.4"><stop stop-color="#2f7a57" stop-opacity="0.34"/><stop offset="1" stop-color="#2f7a57" stop-opacity="0"/></radialGradient></defs>
<rect width="400" height="600" fill="url(#wall)"/><rect y="${EDGE}" width="400" height="${600 - EDGE}" fill="url(#floor)"/>
<rect y="60" width="400" height="540" fill="url(#lamp)"/><rect y="60" width="400" height="540" fill="url(#leaf)"/>`;

/**
 * Turns things about the upright line through the origin and then moves them along the wall, so
 * they should be built around x 0 and z 0. Heights stay as they were built.
 */
const from = (solids: Solid[], x: number, z = 0, turn = 0): Solid[] =>
  carried(solids, turned({ ...WORLD, origin: [x, 0, z] }, { turn }));

/** What stands along the wall; each painting looks into another corner. */
const CORNERS: [() => Solid[], ...(() => Solid[])[]] = [
  () => [...from(dumbbellRack(), 88, 0, -12), ...from(cableTower([0, 0, 0], 190), -112, -10, 20)],
  () => [
    ...from(pullUpRack(190, 0, 54), -84, -6, 14),
    ...from(bench({ ...WORLD, origin: [0, 45, 0] }), 96, 10, -50),
  ],
  () => [...from(cableTower([0, 0, 0], 190), 106, -8, -16), ...from(dumbbellRack(), -92, 0, 14)],
  () => [
    ...from(bench({ ...WORLD, origin: [0, 45, 0] }, 45), -96, 10, 60),
    ...from(barbell({ ...WORLD, origin: [0, 21, 0] }, 70), 92, 14, -24),
    ...from(cableTower([0, 0, 0], 190), 52, -30, 0),
  ],
];

/** The depth of a gym, out of focus. */
const gym = (corner: number): Layer => ({
  softness: 3.4,
  blurred: [
    {
      solids: cycled(CORNERS, corner)(),
      camera: cameraOn(picture, [200, EDGE + 8], 1.16, { lift: 4, distance: 700 }),
      light: DISTANT,
      floor: { height: 0, color: rgb('#0b0a0c'), strength: 0.8 },
    },
  ],
});

/**
 * The room's wall and floor are opaque and have to come first; the blurred gym goes over them and
 * the sharp figure last. The cut version keeps only the figure, without its shadow on the floor.
 */
const paintings = (name: string, painting: Painting, corner: number): [string, Picture][] => [
  [
    name,
    { ...picture, density: 2.5, layers: () => [room(painting.sky), gym(corner), stage(painting, true)] },
  ],
  [`${name}-cut`, { ...picture, density: 2.5, layers: () => [stage(painting, false)] }],
];

/** The end of a deadlift: upright, the bar against the thighs. */
const lockout: Move = {
  pose: even([0, HIPS, 0], {
    left: grip([25, 79, 14], [0, -1, 0], [0, 0, -1], [0.5, 0, -1]),
    leftFoot: planted(11, 0),
  }),
  gear: barbell({ ...WORLD, origin: [0, 79, 14] }, 84, 21),
  turn: 24,
  middle: [0, 90, 0],
  tall: 176,
};

/**
 * Both athletes share the move, but the crown and the top colour are set for each of them.
 */
type Type = { move: Move; head: number; sky: string; female: { head: number; sky: string } };

/**
 * A larger head share sets the figure lower: the squat's 0.421 puts the crown 252.6 points down,
 * the dip's 0.309 only 185.4. The keys end up in the picture names.
 */
const TYPES: Record<string, Type> = {
  'full-body': { move: lockout, head: 0.324, sky: '#29292b', female: { head: 0.324, sky: '#353436' } },
  push: {
    move: EXERCISES['dumbbell-shoulder-press'],
    head: 0.387,
    sky: '#242426',
    female: { head: 0.386, sky: '#312e32' },
  },
  pull: {
    move: EXERCISES['barbell-row'],
    head: 0.341,
    sky: '#28282a',
    female: { head: 0.341, sky: '#353337' },
  },
  legs: {
    move: EXERCISES['barbell-squat'],
    head: 0.421,
    sky: '#252427',
    female: { head: 0.421, sky: '#322f34' },
  },
  upper: {
    move: EXERCISES['lateral-raise'],
    head: 0.356,
    sky: '#222224',
    female: { head: 0.355, sky: '#2f2e30' },
  },
  lower: {
    move: EXERCISES['walking-lunge'],
    head: 0.354,
    sky: '#242426',
    female: { head: 0.339, sky: '#2f2e30' },
  },
  'chest-triceps': {
    move: PAIRS.dip,
    head: 0.309,
    sky: '#28272a',
    female: { head: 0.31, sky: '#302d32' },
  },
  'back-biceps': {
    move: PAIRS['chin-up'],
    head: 0.329,
    sky: '#242326',
    female: { head: 0.326, sky: '#2a292d' },
  },
  'legs-shoulders': {
    move: PAIRS['squat-press'],
    head: 0.314,
    sky: '#262628',
    female: { head: 0.318, sky: '#343134' },
  },
};

/**
 * Head and sky are read from their own argument, not from the type. A whole Type fits that
 * argument and so does its female part, which lets one function serve both athletes.
 */
const typed = (
  folder: string,
  { move }: Type,
  who: Athlete,
  { head, sky }: { head: number; sky: string },
  name: string,
  corner: number,
) =>
  paintings(
    `workouts/${folder}/${name}`,
    {
      person: ATHLETES[who],
      pose: move.pose,
      face: CONTENT,
      gear: gearOf(move),
      turn: move.turn,
      head,
      sky,
    },
    corner,
  );

/** The coach on a bench, for days without a workout. */
const seated: Pose = {
  ...STANDING,
  hips: [0, 55, 0],
  leftFoot: { ankle: [12, 8, 36], knee: [0.2, 1, 0.5], toes: [0.2, 0, 1] },
  rightFoot: { ankle: [-12, 8, 36], knee: [-0.2, 1, 0.5], toes: [-0.2, 0, 1] },
};

/**
 * The person is left out because the coach is filled in when the table is read. Hand and thing are
 * placed separately: in the studio the grip and the dumbbell both sit at [-25, 71, 8], so a change
 * to one needs the same change to the other.
 */
const STATES: Record<string, Omit<Painting, 'person'>> = {
  studio: {
    pose: {
      ...STANDING,
      left: otherHand(ON_HIP),
      right: grip([-25, 71, 8], [0, -1, 0.1], [1, 0, 0], [-0.4, 0, -1]),
      neck: { tilt: 3 },
    },
    face: { smile: 1, open: 0.35, brows: 0.3 },
    gear: dumbbell(lengthwise([-25, 71, 8]), 1.1),
    turn: 12,
    head: 0.269,
    sky: '#2d2b2e',
  },
  rest: {
    pose: {
      ...seated,
      pelvis: { nod: -6 },
      left: flatHand([14, 61, 24], [0, -0.3, 1], [0, -1, 0], [1, 0, -0.4]),
      right: { ...grip([-14, 88, 25], [0.4, 0.2, 1], [1, 0, -0.4], [-0.6, -1, 0]), curl: 0.5, thumb: 0.5 },
      neck: { tilt: 5, nod: -3 },
    },
    face: { smile: 1, eyes: -1 },
    gear: [...bench({ ...WORLD, origin: [0, 44, 4] }), ...mug([-11.1, 88, 23.9])],
    turn: 20,
    head: 0.317,
    sky: '#2f2a2c',
  },
  done: {
    pose: {
      ...STANDING,
      left: atEase(1),
      right: {
        at: [-26, 118, 26],
        elbow: [-1, -0.9, 0],
        fingers: [0.6, 0.15, 0.5],
        palm: [0.4, 0, -1],
        curl: 1,
        thumb: 0,
      },
      neck: { tilt: 4 },
    },
    face: { smile: 1, open: 0.6, brows: 0.5 },
    gear: [],
    turn: -6,
    head: 0.257,
    sky: '#29292b',
  },
  week: {
    pose: { ...STANDING, left: otherHand(CHEERING), right: CHEERING, neck: { nod: -8 } },
    face: { smile: 1, open: 1, eyes: -1, brows: 0.9 },
    gear: [],
    turn: 0,
    head: 0.251,
    sky: '#27272a',
  },
  missed: {
    pose: {
      ...seated,
      pelvis: { nod: 16 },
      left: flatHand([15, 62, 30], [-0.2, -0.3, 1], [0, -1, 0], [1, 0.2, -0.2]),
      right: {
        at: [-19, 78, 46],
        elbow: [-1, -0.8, -0.2],
        fingers: [0.1, 0.15, 1],
        palm: [0.3, 1, 0],
        curl: 0.12,
        thumb: 0,
      },
      neck: { tilt: 5, nod: -10 },
    },
    face: { smile: 0.9, worry: 0.3, brows: 0.4 },
    gear: [...bench({ ...WORLD, origin: [0, 44, 4] }), ...bottle([30, 0, 20])],
    turn: 16,
    head: 0.346,
    sky: '#2a2a2c',
  },
};

/**
 * Corners start again after four, so the fifth state shares the first one's. The two athletes of a
 * type get neighbouring corners: legs has index 3, so one takes corner 3 and the other 4, which
 * wraps to 0. An entry inserted in the middle of a table changes the background of those after it.
 */
export const WORKOUT_PAINTINGS: Record<string, Picture> = Object.fromEntries([
  ...Object.entries(STATES).flatMap(([name, state], index) =>
    paintings(`workouts/states/${name}`, { ...state, person: COACH }, index),
  ),
  ...Object.entries(TYPES).flatMap(([name, type], index) => [
    ...typed('types', type, 'noam', type, name, index),
    ...typed('types-female', type, 'maya', type.female, name, index + 1),
  ]),
]);
