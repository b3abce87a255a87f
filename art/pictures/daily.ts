/*
 * Makes the daily pictures: square focus pictures of an activity, and wide check-in pictures with
 * the coach. An act gathers pose, face, gear and framing; portrayed turns it into a sculpture
 * layer, and focus or checkin puts a background behind it. The focus pictures are multiplied out
 * over theme, athlete and light or dark ground, while the check-ins are written out one by one in
 * the final table. Gear is modelled where the hands are, so its coordinates depend on those of the
 * pose.
 */
import { carried, type Solid } from '../clay/field';
import { cloth, glossy, rgb } from '../clay/materials';
import { cameraOn, type Light } from '../clay/render';
import { bend, block, disc, limb, tube } from '../clay/shapes';
import { aimed, at, type Frame, moved, scale, turned, type Vec, WORLD } from '../clay/vector';
import { EXERCISES } from '../exercises';
import { CONTENT, type Expression } from '../figure/head';
import { ATHLETES, COACH, figure, type Person } from '../figure/people';
import type { HandPose, Pose } from '../figure/skeleton';
import { CHEERING, STANDING } from '../moves/coach';
import { even, flatHand, grip, HIPS, hanging, otherHand, planted } from '../moves/move';
import { COACH_GREEN, LAMPLIGHT, STUDIO } from '../palette';
import type { Layer, Picture } from '../picture';
import { fork, salad } from '../things/dishes';
import { bottle, RUBBER } from '../things/gym';

type Act = {
  pose: Pose;
  face?: Expression;
  gear?: Solid[];
  turn: number;
  /**
   * The place in the picture, in points, that is handed to cameraOn with the scale. It may lie
   * outside the picture: 402 in a picture 200 high pushes the legs below the lower edge and leaves
   * the upper body in view.
   */
  at: readonly [number, number];
  scale: number;
};

/**
 * Starts from an even stance with hanging arms and then lays the given arms over it. A left arm
 * that is left out keeps hanging; the right one has to be given.
 */
const upright = (arms: { left?: HandPose; right: HandPose }, neck = {}): Pose => ({
  ...even([0, HIPS, 0], { left: hanging, leftFoot: planted(10, 0) }, { neck }),
  ...arms,
});

/**
 * The bottle is modelled at the origin and then carried to a tipped frame near the mouth, in reach
 * of the left hand at [3.4, 153, 23]. Curl and thumb stand after the spread so that they replace
 * what grip chose. The strong turn shows the drinking from the side.
 */
const drinking: Act = {
  pose: upright(
    {
      left: {
        ...grip([3.4, 153, 23], [0.1, 0.95, -0.3], [-1, 0.1, 0], [0.8, -1, 0.3]),
        curl: 0.66,
        thumb: 0.3,
      },
      right: otherHand(hanging),
    },
    { nod: -14 },
  ),
  face: { smile: 0.2, open: 0.2, eyes: -1, brows: 0.4 },
  gear: carried(bottle([0, 0, 0], 1.05), aimed([0, 157.4, 32], [0, -0.33, -0.95], [0, 1, 0])),
  turn: -62,
  at: [80, 402],
  scale: 2.2,
};

/**
 * Gives the aimed frame a quarter turn about its own x axis: the old z becomes y, and the old y,
 * negated, becomes z. With y = [0, 1, 0] and z = [0, 0, 1] the result is y = [0, 0, 1] and z = [0,
 * -1, 0]. Without the minus sign the frame would be mirrored instead of turned.
 */
const FORK: Frame = (() => {
  const { origin, x, y, z } = aimed([-4, 123.5, 36], [0.82, -0.44, 0.3], [0, 0.2, 1]);
  return { origin, x, y: z, z: scale(y, -1) };
})();

/**
 * The left hand lies flat under the bowl and the right one grips the fork, whose frame starts a
 * few units from that hand. Shifting a hand means shifting its dish or FORK as well.
 */
const eating: Act = {
  pose: upright(
    {
      left: { ...flatHand([20, 104, 26], [-0.5, 0.1, 1], [0, 1, 0], [1, -1, -0.2]), curl: 0.15 },
      right: grip([-12, 127.6, 33], [0.35, 0.9, 0.2], [0.45, 0, -0.87], [-1, -0.7, 0]),
    },
    { nod: 8 },
  ),
  face: { smile: 1, open: 0.3, look: [0.1, -0.3] },
  gear: [
    ...carried(salad(), { ...WORLD, origin: [8, 106.5, 36] }, 0.82),
    ...carried([fork({ ...WORLD, origin: [0, 0, 0] })], FORK, 1.25),
  ],
  turn: -6,
  at: [96, 382],
  scale: 2.1,
};

/**
 * Takes pose, gear and turn from the exercise and adds the framing for the small square, so a
 * change to the exercise shows up here too.
 */
const curling: Act = { ...EXERCISES['dumbbell-curl'], at: [100, 376], scale: 2.1 };
const walking: Act = { ...EXERCISES['brisk-walk'], at: [98, 190], scale: 1.04 };

/**
 * The keys become part of the picture names, as in today-focus-water.
 */
const ACTS: Record<string, Act> = { water: drinking, meals: eating, training: curling, steps: walking };

/** A plain ground in the colour of the card around the picture. */
const ground = (width: number, height: number, light: boolean): string => {
  const [plain, glow] = light ? ['#edecef', '#ffffff'] : ['#141416', '#4d5a50'];
  // The glow fades to nothing at the gradient's rim, so the edges keep the plain colour. The id
  // can be the same in other backgrounds because paint wraps a string layer in an SVG of its own.
  return `<defs><radialGradient id="glow" cx="0.48" cy="0.5" r="0.56"><stop stop-color="${glow}" stop-opacity="0.85"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></radialGradient></defs><rect width="${width}" height="${height}" fill="${plain}"/><rect width="${width}" height="${height}" fill="url(#glow)"/>`;
};

/**
 * An act without a face gets CONTENT. At is renamed to spot to keep it apart from the imported
 * function of that name; scale here is the act's number and hides the imported scale.
 */
const portrayed = (
  size: { width: number; height: number },
  person: Person,
  { pose, face, gear = [], turn, at: spot, scale }: Act,
  light: Light,
  shadow: string,
): Layer => ({
  solids: [...figure(person, pose, face ?? CONTENT).solids, ...gear],
  camera: cameraOn(size, spot, scale, { turn, lift: 4 }),
  light,
  floor: { height: 0, color: rgb(shadow), strength: 0.6 },
});

const FOCUS = { width: 200, height: 200 };
/**
 * The dark variant changes more than the background: it takes lamplight with its own light from
 * above and below, and a black shadow in place of the greyish one.
 */
const focus = (person: Person, act: Act, light: boolean): Picture => ({
  ...FOCUS,
  density: 3,
  layers: () => [
    ground(200, 200, light),
    portrayed(
      FOCUS,
      person,
      act,
      light ? STUDIO : { ...LAMPLIGHT, above: [0.26, 0.27, 0.29], below: [0.2, 0.18, 0.16] },
      light ? '#3a3640' : '#000000',
    ),
  ],
});

/**
 * Uses the same raised arms and joyful face as the coach's celebrating cutout, but framed for the
 * focus square.
 */
const done: Act = {
  pose: { ...STANDING, left: otherHand(CHEERING), right: CHEERING, neck: { nod: -8 } },
  face: { smile: 1, open: 1, eyes: -1, brows: 0.9 },
  turn: 0,
  at: [100, 330],
  scale: 1.84,
};

/**
 * Four themes times four endings give sixteen pictures. Steps with the ending -female-light, for
 * example, becomes today-focus-steps-female-light, showing maya on the light ground. The const
 * assertion keeps the rows as tuples, so that person and light have their own types when taken
 * apart.
 */
const focuses = Object.fromEntries(
  Object.entries(ACTS).flatMap(([theme, act]) =>
    (
      [
        ['', ATHLETES.noam, false],
        ['-light', ATHLETES.noam, true],
        ['-female', ATHLETES.maya, false],
        ['-female-light', ATHLETES.maya, true],
      ] as const
    ).map(([ending, person, light]) => [`today-focus-${theme}${ending}`, focus(person, act, light)]),
  ),
);

/** A bathroom scale with a round dial. */
function bathroomScale(place: Vec): Solid[] {
  // Parts are placed from this frame, with place on the ground. The body is centred at 3.4 and
  // reaches 2.4 up and down, so from 1 to 5.8; the mat and the dial at 5.9 just rise out of its
  // top, and the rubber feet below fill the gap to the floor.
  const plate = { ...WORLD, origin: place };
  return [
    {
      softness: 0,
      material: glossy('#f1ece1', 0.2),
      shapes: [block(moved(plate, [0, 3.4, 0]), [19, 2.4, 17], 2.2)],
    },
    {
      softness: 0,
      material: cloth('#7fae97'),
      shapes: [block(moved(plate, [0, 5.9, 3.6]), [15, 0.5, 10], 0.5)],
    },
    { softness: 0, material: cloth('#fffdf7'), shapes: [disc(moved(plate, [0, 5.9, -11]), 4.6, 0.6, 0.3)] },
    {
      softness: 0,
      material: cloth('#c8402f'),
      shapes: [limb(at(plate, [0, 6.8, -11]), at(plate, [2, 6.8, -13.6]), 0.4)],
    },
    {
      softness: 0,
      material: RUBBER,
      shapes: [-14, 14].flatMap((x) => [-12, 12].map((z) => disc(moved(plate, [x, 0.8, z]), 2.2, 0.8, 0.4))),
    },
  ];
}

/**
 * The background below has 368 and 200 written into its rectangles; change them together.
 */
const CHECKIN = { width: 368, height: 200 };
const warmRoom = `<defs><linearGradient id="wall" x2="1" y2="0.3"><stop stop-color="#e9d8bd"/><stop offset="1" stop-color="#b9a88c"/></linearGradient><radialGradient id="sun" cx="0.2" cy="0.2" r="0.7"><stop stop-color="#fff4dc" stop-opacity="0.9"/><stop offset="1" stop-color="#fff4dc" stop-opacity="0"/></radialGradient></defs><rect width="368" height="200" fill="url(#wall)"/><rect width="368" height="200" fill="url(#sun)"/>`;

const clipboard = (place: Vec): Solid[] => {
  // Paper, ticks and lines are placed in the board's own tilted frame, so they follow when the
  // board is moved or turned. Their z grows from 0.9 for the paper to about 1.5 for the marks,
  // which keeps them on top of it. Ticks and lines share the rows 6, 0 and -6.
  const board = turned({ ...WORLD, origin: place }, { nod: -26, turn: 20 });
  return [
    { softness: 0, material: cloth('#c79a6b'), shapes: [block(board, [12, 16, 0.9], 0.7)] },
    {
      softness: 0,
      material: cloth('#fbf7ee'),
      shapes: [block(moved(board, [0, -1, 0.9]), [10.4, 13.4, 0.4], 0.3)],
    },
    {
      softness: 0,
      material: cloth(COACH_GREEN),
      shapes: [6, 0, -6].map((y) => limb(at(board, [-7, y, 1.5]), at(board, [-5, y, 1.5]), 0.9)),
    },
    {
      softness: 0,
      material: cloth('#d8d2c4'),
      shapes: [6, 0, -6].map((y) => limb(at(board, [-1.4, y, 1.4]), at(board, [7, y, 1.4]), 0.7)),
    },
  ];
};

/**
 * Check-ins differ by their act alone: coach, room, light and shadow colour are fixed here.
 */
const checkin = (act: Act): Picture => ({
  ...CHECKIN,
  density: 3,
  layers: () => [warmRoom, portrayed(CHECKIN, COACH, act, STUDIO, '#3a2c1c')],
});
/**
 * An open hand with the palm up, held out to the side where the weigh-in places its scale, at x =
 * -44.
 */
const inviting: HandPose = {
  at: [-30, 92, 24],
  elbow: [-0.6, -1, -0.2],
  fingers: [-0.7, 0.1, 0.7],
  palm: [0.2, 1, 0.2],
  curl: 0.1,
  thumb: 0,
};

/**
 * The measuring tape ends at [-26, 113, 33] and [27, 107, 33], close to the two gripping hands,
 * and sags to 92 between them. The weigh-in is drawn at 1.02 instead of 1.74 so that the scale on
 * the floor comes into view.
 */
export const DAILY: Record<string, Picture> = {
  ...focuses,
  'today-focus-done': focus(COACH, done, false),
  'today-focus-done-light': focus(COACH, done, true),
  'checkin-weigh-in': checkin({
    pose: { ...STANDING, right: inviting, neck: { tilt: 5 } },
    face: { smile: 1, open: 0.35 },
    gear: bathroomScale([-44, 0, 8]),
    turn: 0,
    at: [146, 184],
    scale: 1.02,
  }),
  'checkin-measurements': checkin({
    pose: {
      ...STANDING,
      right: grip([-24, 112, 30], [0.2, 0.9, 0.3], [0.2, -0.3, 1], [-1, -1, 0]),
      left: grip([25, 106, 30], [-0.2, 0.9, 0.3], [-0.2, -0.3, 1], [1, -1, 0]),
      neck: { tilt: 4 },
    },
    face: { smile: 1, open: 0.35, brows: 0.3 },
    gear: [
      {
        softness: 0,
        material: cloth('#f0bf45'),
        shapes: tube(bend([-26, 113, 33], [0, 92, 36], [27, 107, 33], 9), 1.2),
      },
    ],
    turn: -4,
    at: [112, 312],
    scale: 1.74,
  }),
  'checkin-program-review': checkin({
    pose: {
      ...STANDING,
      left: grip([15, 100, 33], [-0.8, 0.2, 0.6], [0, 0.4, 1], [1, -0.8, 0]),
      right: {
        at: [-20, 112, 30],
        elbow: [-1, -1, 0],
        fingers: [0.5, 0.4, 0.6],
        palm: [0.3, -0.5, 0.3],
        curl: [0, 0.9, 1, 1],
        thumb: 0.8,
      },
      neck: { nod: 6, tilt: 3 },
    },
    face: { smile: 1, open: 0.3, look: [0.2, -0.4] },
    gear: clipboard([8, 108, 36]),
    turn: -8,
    at: [112, 312],
    scale: 1.74,
  }),
};
