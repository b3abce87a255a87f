/*
 * Draws people outdoors: land or sea first, then a figure with its gear and shadow over it.
 * `country` builds the valley scenes from a horizon and a scale, `coast` the seaside ones, and
 * `someone` turns a person, a move and a place into one sculpture. These parts share no state;
 * what ties them together is the picture size and the point where the feet stand, which have to
 * agree between the ground and the figure. The table at the end joins them by file name for day
 * and night, and the pieces of the quick-action cards are exported separately as well.
 */
import type { Solid } from '../clay/field';
import { rgb } from '../clay/materials';
import { cameraOn, type Sculpture } from '../clay/render';
import type { Expression } from '../figure/head';
import { ATHLETES, type Athlete, COACH, figure, type Person } from '../figure/people';
import type { Pose } from '../figure/skeleton';
import { STANDING, WAVE } from '../moves/coach';
import { gearOf, type Move } from '../moves/move';
import { ACTIVITIES, OUTDOORS as OUTINGS } from '../moves/outdoors';
import { beach, promenade, sea } from '../nature/coast';
import { tuft } from '../nature/land';
import { clouds, flowerMeadow, mountains, oliveHills, openHills, terracedHills } from '../nature/places';
import { sky } from '../nature/sky';
import { DAY, type Hour, MOONLIT, NIGHT, PLANTS } from '../palette';
import type { Layer, Picture } from '../picture';
import { cycled, randomFrom } from '../random';
import { TALL } from './wait';

/**
 * On a shared name the activity wins over the outing. The keys also form the type `Going`, so a
 * new move in either source needs an entry in `WAYS` before the types check.
 */
const MOVES = { ...OUTINGS, ...ACTIVITIES };
type Going = keyof typeof MOVES;

/**
 * `at` is the point in the picture where the figure's origin on the ground comes to lie, and
 * `scale` is picture units per unit of the model.
 */
type Size = { width: number; height: number };
type Place = { at: readonly [x: number, y: number]; scale: number; turn?: number };

/** Somebody in the open, with their shadow on the grass. */
export function someone(
  size: Size,
  hour: Hour,
  person: Person,
  move: Omit<Move, 'middle' | 'tall'>,
  { at, scale, turn = move.turn }: Place,
  face: Expression = {},
): Sculpture {
  // Expressions are laid over one another: the open smile first, then the move's own face, then
  // the caller's, so the last one given wins. By night the figure takes `MOONLIT` and not the
  // hour's light, and the shadow turns from brown to a bluish black. The floor is at height 0, so
  // a pose has to be built with its feet there.
  return {
    solids: [
      ...figure(person, move.pose, { smile: 1, open: 0.35, ...move.face, ...face }).solids,
      ...gearOf(move),
    ],
    camera: cameraOn(size, at, scale, { turn, lift: 7 }),
    light: hour.night ? MOONLIT : hour.light,
    floor: { height: 0, color: rgb(hour.night ? '#07111c' : '#3a3a1e'), strength: 0.72 },
  };
}

/** Blades that stand before somebody's feet, so that they are in the grass and not on it. */
export function grassBefore(size: Size, hour: Hour, { at, scale }: Place): Sculpture {
  // The seed comes from the x of the place, so the same spot grows the same grass at each drawing.
  // Pass the place used for `someone`: blades stand up to 55 to either side and 12 to 34 in front
  // of the origin, and another place or scale would part them from the feet.
  const random = randomFrom(Math.round(at[0]));
  return {
    solids: Array.from({ length: 34 }, (_, index) =>
      tuft(
        [(random() - 0.5) * 110, -2, 12 + random() * 22],
        7 + random() * 6,
        cycled(PLANTS.grass, index),
        index + 3,
      ),
    ),
    camera: cameraOn(size, at, scale, { lift: 7 }),
    light: hour.light,
  };
}

/** Mountains, hills and a meadow around a line that the picture's height sets. */
export function country(
  size: Size,
  hour: Hour,
  {
    horizon,
    seed = 12,
    hills = openHills,
    scale = 2,
    path = true,
    ground,
  }: {
    /**
     * A fraction of the height, measured from the top: 0.5 on a screen of 880 puts the line at y =
     * 440.
     */
    horizon: number;
    /**
     * Shapes the mountains, and with 3 added the meadow, so the two do not draw on the same run of
     * numbers.
     */
    seed?: number;
    /**
     * Can be swapped for another kind of hills that takes the same arguments.
     */
    hills?: typeof openHills;
    /**
     * Sizes the land and also its distances from the horizon, so a small picture keeps the
     * proportions of a large one.
     */
    scale?: number;
    path?: boolean;
    /** Where the path crosses the middle of the picture. */
    ground?: number;
  },
): Layer[] {
  const { width, height } = size;
  // Centres a piece of land across the picture at height `y`, in the form that the land functions
  // take.
  const on = (y: number, by: number) => ({ picture: size, at: [width / 2, y] as const, scale: by });
  // Sky, mountains and hills hang from this line. Without `ground` the meadow takes the lower of
  // two heights: 58 scaled units under the line or 46 above the bottom. The quick card (200 high,
  // scale 1) gets max(158, 154) = 158, the sticker (476 high, scale 1.4) max(300, 412) = 412.
  const line = height * horizon;
  return [
    sky(width, height, hour, horizon, [width * 0.28, line - 150 * scale * 0.5, 7 * scale]),
    clouds(hour, on(line * 0.32, scale), [
      [54, 0, 46],
      [-84, (-0.1 * line) / scale, 34],
    ]),
    mountains(hour, on(line, scale), seed),
    hills(hour, on(line + 14 * scale, scale)),
    flowerMeadow(hour, on(ground ?? Math.max(line + 58 * scale, height - 46 * scale), scale * 1.2), {
      seed: seed + 3,
      path,
      flowers: ground ? 420 : 220,
      front: ground ? 190 : 66,
    }),
  ];
}

/**
 * Also the frame that `coast` and `ready` give to their cameras, so ground and figure are
 * projected alike.
 */
const SCREEN: Size = { width: 400, height: 880 };

/**
 * Measured from the top of the screen; the shore is built around this height, and the figures
 * stand on it unless told otherwise.
 */
const FEET = 690;

/** The sea with somebody on the way beside it. */
function coast(hour: Hour, shore: Solid[]): Layer[] {
  const { width, height } = SCREEN;
  // The horizon in picture units. `sky` wants it as a fraction, 560 / 880 or about 0.64, while
  // `sea` takes it as it is. `light` goes to both, which keeps the gleam on the water under the
  // light in the sky.
  const line = 560;
  const light = width * 0.3;
  return [
    sky(width, height, hour, line / height, [light, line - 150, 16]),
    clouds(hour, { picture: SCREEN, at: [200, 236], scale: 2 }, [
      [54, 0, 46],
      [-84, -40, 34],
    ]),
    sea(width, height, line, hour, light),
    {
      solids: shore,
      camera: cameraOn(SCREEN, [200, FEET], 1.7, { lift: 7 }),
      light: hour.light,
      haze: { color: hour.air, from: 600, to: 1100, most: 0.4 },
    },
  ];
}

/** Where one goes: through the valley, along the water's edge, or on the promenade above it. */
const WAYS: Record<Going, (hour: Hour, feet: number) => Layer[]> = {
  'brisk-walk': (hour, feet) =>
    country(SCREEN, hour, { horizon: 0.5, seed: 12, hills: oliveHills, ground: feet - 12 }),
  // The shore is tied to `FEET` and takes no notice of `feet`, so running and cycling have to keep
  // the default; just the walk moves its ground along with the figure.
  running: (hour) => coast(hour, beach()),
  cycling: (hour) => coast(hour, promenade(hour)),
};

/**
 * The default scale depends on the activity, a bicycle needing more room across. The warm-up
 * passes 652 and 0.52 for a small walker, and its meadow follows to 652 - 12 = 640.
 */
const ready = (
  hour: Hour,
  name: Going,
  who: Athlete,
  { feet = FEET, scale = name === 'cycling' ? 1.55 : 1.7 } = {},
): Picture => ({
  ...SCREEN,
  density: 2,
  layers: () => [
    ...WAYS[name](hour, feet),
    someone(SCREEN, hour, ATHLETES[who], MOVES[name], {
      at: [name === 'brisk-walk' ? 212 : 200, feet],
      scale,
    }),
  ],
});

/** The figures of the walk scene, all standing on the same spot of the hills. */
const walker = (hour: Hour, name: Going): Picture => ({
  ...TALL,
  density: 2.5,
  // No land is drawn here, only the figure and its shadow. The shared spot lets one activity take
  // another's place without a jump.
  layers: () => [
    someone(TALL, hour, ATHLETES.noam, MOVES[name], {
      at: [256, 716],
      scale: name === 'cycling' ? 1.42 : 1.6,
    }),
  ],
});

/**
 * The valley at about a quarter of its usual scale: the horizon lies at 53.8 and the meadow at
 * 53.8 + 58 * 0.52 = 83.9, just above the feet at 88.
 */
const thumb = (hour: Hour): Picture => {
  const size = { width: 96, height: 96 };
  return {
    ...size,
    density: 3,
    layers: () => [
      ...country(size, hour, { horizon: 0.56, scale: 0.52 }),
      someone(size, hour, ATHLETES.noam, MOVES['brisk-walk'], { at: [50, 88], scale: 0.45 }),
    ],
  };
};

/** The two cards of the quick actions: the coach goes for a walk, or greets whoever wants to talk. */
export type QuickCard = 'walk' | 'umo-chat';
/**
 * Shared by the land's default and the coach's camera.
 */
export const QUICK_SIZE = { width: 184, height: 200 };

/** The coach's legs are shorter than an athlete's, so his step is too. */
const coachWalking = {
  ...MOVES['brisk-walk'].pose,
  hips: [0, 78, 0] as const,
  left: { ...MOVES['brisk-walk'].pose.left, at: [28, 82, -24] as const },
  right: { ...MOVES['brisk-walk'].pose.right, at: [-25, 98, 27] as const },
  leftFoot: { ankle: [7, 11, 26] as const, knee: [0, 0, 1] as const, toes: [0.05, 0.42, 1] as const },
  rightFoot: { ankle: [-7, 16, -27] as const, knee: [0, 0, 1] as const, toes: [-0.05, -0.75, 0.8] as const },
};

/**
 * Typed by card, so a new card cannot be left without a pose. The chat pose is the standing one
 * with its right arm exchanged for the wave.
 */
export const QUICK_POSES: Record<QuickCard, Pose> = {
  walk: coachWalking,
  'umo-chat': { ...STANDING, right: WAVE, neck: { tilt: 4 } },
};

/**
 * Another size may be passed for the land alone. `quickCoach` stays framed for `QUICK_SIZE`, so
 * the two match only at that size.
 */
export const quickLand = (hour: Hour, card: QuickCard, size = QUICK_SIZE): Layer[] =>
  country(size, hour, {
    horizon: 0.5,
    scale: 1,
    ...(card === 'walk' ? { seed: 12, hills: terracedHills } : { seed: 5, hills: oliveHills }),
  });

/**
 * Walking keeps the gear, face and turn of the brisk walk and exchanges the pose. The chat starts
 * from a bare pose, and its origin at y = 203 lies 3 units below the card, so the coach is cut off
 * at the bottom edge. `pose` can be replaced to show the coach in another moment of the movement.
 */
export const quickCoach = (hour: Hour, card: QuickCard, pose = QUICK_POSES[card]): Sculpture =>
  card === 'walk'
    ? someone(QUICK_SIZE, hour, COACH, { ...MOVES['brisk-walk'], pose }, { at: [92, 186], scale: 0.92 })
    : someone(QUICK_SIZE, hour, COACH, { pose, turn: -8 }, { at: [70, 203], scale: 0.92 }, { brows: 0.4 });

const quick = (hour: Hour, card: QuickCard): Picture => ({
  ...QUICK_SIZE,
  density: 3,
  // The land comes first, because the coach has to stand in front of it.
  layers: () => [...quickLand(hour, card), quickCoach(hour, card)],
});

export const OUTDOORS: Record<string, Picture> = {
  'activity/ready-walk-female': ready(DAY, 'brisk-walk', 'maya'),
  'activity/ready-walk-female-dark': ready(NIGHT, 'brisk-walk', 'maya'),
  'activity/ready-run-female': ready(DAY, 'running', 'maya'),
  'activity/ready-run-female-dark': ready(NIGHT, 'running', 'maya'),
  'activity/ready-cycle-female': ready(DAY, 'cycling', 'maya'),
  'activity/ready-cycle-female-dark': ready(NIGHT, 'cycling', 'maya'),
  'activity/share-sticker-photo': {
    width: 268,
    height: 476,
    density: 2.5,
    layers: () => {
      // Repeats the size of the picture around it; change both together.
      const size = { width: 268, height: 476 };
      return [
        ...country(size, DAY, { horizon: 0.46, scale: 1.4, seed: 31, hills: terracedHills }),
        someone(size, DAY, ATHLETES.eitan, ACTIVITIES.running, { at: [150, 400], scale: 1.15 }),
      ];
    },
  },
  // Between the ring of the clock, which lies over the middle, and what stands at the foot of the screen.
  'workouts/warmup/brisk-walk': ready(DAY, 'brisk-walk', 'noam', { feet: 652, scale: 0.52 }),
  'walk-scene/light-figure-walk': walker(DAY, 'brisk-walk'),
  'walk-scene/light-figure-run': walker(DAY, 'running'),
  'walk-scene/light-figure-cycle': walker(DAY, 'cycling'),
  'walk-scene/dark-figure-walk': walker(NIGHT, 'brisk-walk'),
  'walk-scene/dark-figure-run': walker(NIGHT, 'running'),
  'walk-scene/dark-figure-cycle': walker(NIGHT, 'cycling'),
  'walk-scene/light-thumb': thumb(DAY),
  'walk-scene/dark-thumb': thumb(NIGHT),
  'quick-actions/walk-card': quick(DAY, 'walk'),
  'quick-actions/walk-card-dark': quick(NIGHT, 'walk'),
  'quick-actions/umo-chat-card': quick(DAY, 'umo-chat'),
  'quick-actions/umo-chat-card-dark': quick(NIGHT, 'umo-chat'),
};
