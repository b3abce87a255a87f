/*
 * Composes the large opening pictures: training and rest outdoors by day and night, a high five, a
 * trail through the hills and a laid table. Layers run from the back to the front, with flat
 * backgrounds first, then landscape or figures, then whatever has to cover them. Card and scene
 * fix the two formats, and the builders take what varies, such as hour, person or page colour.
 * Where a picture melts into the page, the colour handed in has to be the page's own.
 */
import type { Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { cameraOn, type Light } from '../clay/render';
import { block, limb } from '../clay/shapes';
import { turned, WORLD } from '../clay/vector';
import { EXERCISES } from '../exercises';
import { ATHLETES, COACH, figure, type Person } from '../figure/people';
import { atEase, STANDING, WAVE } from '../moves/coach';
import { flatHand, grip, planted, standingAt } from '../moves/move';
import { flowerMeadow, mountains, oliveHills, openHills, terracedHills } from '../nature/places';
import { sky } from '../nature/sky';
import { DAY, type Hour, NIGHT, STUDIO } from '../palette';
import type { Layer, Picture } from '../picture';
import { cycled } from '../random';
import * as dishes from '../things/dishes';
import { bottle, mat } from '../things/gym';
import { mug } from '../things/kitchen';
import { country, grassBefore, someone } from './outdoors';

/**
 * Cards come to 1104 by 828 pixels at density 3, the tall scenes to 1000 by 1500 at 2.5.
 * Backgrounds written as plain SVG repeat these sizes in their own text.
 */
const CARD = { width: 368, height: 276 };
const SCENE = { width: 400, height: 600 };

const card = (layers: () => Layer[]): Picture => ({ ...CARD, density: 3, layers });
const scene = (layers: () => Layer[]): Picture => ({ ...SCENE, density: 2.5, layers });

/**
 * Calls the builder twice, so one name yields two entries: workout-hero for the day and
 * workout-hero-dark for the night.
 */
const bothHours = (name: string, picture: (hour: Hour) => Picture): Record<string, Picture> => ({
  [name]: picture(DAY),
  [`${name}-dark`]: picture(NIGHT),
});

/** Training on the meadow, the hills in the back. */
const workout = (hour: Hour): Picture =>
  card(() => [
    ...country(CARD, hour, { horizon: 0.5, scale: 1.5, hills: terracedHills, path: false }),
    someone(
      CARD,
      hour,
      ATHLETES.maya,
      {
        ...EXERCISES['goblet-squat'],
        gear: [mat([0, -0.4, 0], 90, 70, 90), ...bottle([-52, 0, 14], 1.2)],
      },
      { at: [186, 236], scale: 1.5 },
    ),
    grassBefore(CARD, hour, { at: [186, 246], scale: 1.5 }),
  ]);

/** The coach sits in the grass and lets the day be. */
const resting = {
  pose: {
    ...STANDING,
    hips: [0, 13, 0] as const,
    pelvis: { nod: -24 },
    neck: { nod: 12, tilt: 5 },
    left: flatHand([26, 4, -24], [0.3, 0, -1], [0, -1, 0], [0.4, 0, -1]),
    right: { ...grip([-12, 58, 19], [0.4, 0.2, 1], [1, 0, -0.4], [-0.6, -1, 0]), curl: 0.5, thumb: 0.5 },
    leftFoot: { ankle: [9, 8, 62] as const, knee: [0.1, 1, 0] as const, toes: [0.3, 1, 0.5] as const },
    rightFoot: planted(-13, 42, { knee: [-0.1, 1, 0.1] }),
  },
  gear: mug([-9.1, 58, 17.9]),
  turn: 42,
};

/**
 * The grass comes after the coach and is therefore drawn over the lower part of the figure, which
 * settles it into the meadow. It shares the figure's scale of 1.72, though the land behind uses
 * 1.5.
 */
const rest = (hour: Hour): Picture =>
  card(() => [
    ...country(CARD, hour, { horizon: 0.48, scale: 1.5, hills: oliveHills, path: false, seed: 5 }),
    someone(CARD, hour, COACH, resting, { at: [196, 232], scale: 1.72 }, { eyes: -1, open: 0 }),
    grassBefore(CARD, hour, { at: [176, 240], scale: 1.72 }),
  ]);

/** Coach and athlete meet palms after the last set. */
const highFive = (trainee: Person): Layer => {
  // An upright hand with the palm facing forward, in the figure's own coordinates, before the
  // figure is turned or set in its place.
  const palm = (side: 1 | -1, y: number, forward: number) =>
    flatHand([side * 12, y, forward], [0, 1, 0.12], [0, 0, 1], [side, -1, 0]);
  // The two palms meet because everything about the figures is mirrored: places -40 and 40, turns
  // 62 and -62, sides 1 and -1. Height 142 and reach 36 are the same for both. Changing one of
  // these for one figure alone pulls the hands apart.
  const coach = figure(COACH, standingAt({ ...STANDING, left: palm(1, 142, 36) }, [-40, 0], 62), {
    smile: 1,
    open: 0.9,
    eyes: -1,
    brows: 0.8,
  });
  // Borrows the stance of the lateral raise, then clears its pelvis and replaces both arms, so
  // none of the raise itself is left in the arms.
  const athlete = figure(
    trainee,
    standingAt(
      {
        ...EXERCISES['lateral-raise'].pose,
        pelvis: {},
        left: { ...atEase(1), at: [26, 84, 4] },
        right: palm(-1, 142, 36),
      },
      [40, 0],
      -62,
    ),
    { smile: 1, open: 0.7, eyes: -1 },
  );
  // Both figures go into one sculpture, so that they share camera, light and floor. The spot at
  // 330 lies below the card's 276 points and cuts the legs off.
  return {
    solids: [...coach.solids, ...athlete.solids],
    camera: cameraOn(CARD, [184, 330], 1.86, { lift: 4 }),
    light: STUDIO,
    floor: { height: 0, color: rgb('#3a2c1c'), strength: 0.6 },
  };
};

const warmWall = `<defs><linearGradient id="wall" x2="0" y2="1"><stop stop-color="#cfd9c6"/><stop offset="1" stop-color="#e9dfc9"/></linearGradient><radialGradient id="sun" cx="0.5" cy="0.4" r="0.6"><stop stop-color="#fffbee"/><stop offset="1" stop-color="#fffbee" stop-opacity="0"/></radialGradient></defs><rect width="368" height="276" fill="url(#wall)"/><rect width="368" height="276" fill="url(#sun)"/>`;

/** A long way up through the hills; its upper edge runs into the page's own sky. */
function trail(top: string, beginning: boolean, walker: Person = ATHLETES.noam): Picture {
  // The top colour replaces the upper end of the day's sky, so the picture can join the page
  // without a seam. The other two colours belong to the picture.
  const hour: Hour = { ...DAY, sky: [top, beginning ? '#f9ead6' : '#efe6da', '#fcefd6'] };
  // Places a stretch of land at a height in the picture. Going from mountains at 292 over hills at
  // 322 to the meadow at 470, the land comes nearer, and the meadow's scale rises from 1.9 to 2.5.
  const on = (y: number, scale: number) => ({ picture: SCENE, at: [200, y] as const, scale });
  return scene(() => [
    sky(400, 600, hour, 0.5, [110, 190, 15]),
    mountains(hour, on(292, 1.9), beginning ? 5 : 12),
    (beginning ? openHills : terracedHills)(hour, on(322, 1.9)),
    flowerMeadow(hour, on(470, 2.5), { seed: beginning ? 14 : 9, flowers: 320 }),
    beginning
      ? someone(
          SCENE,
          hour,
          COACH,
          { pose: { ...STANDING, right: WAVE, neck: { tilt: 4 } }, gear: signpost(48), turn: -12 },
          { at: [150, 452], scale: 1.02 },
        )
      : someone(SCENE, hour, walker, EXERCISES['brisk-walk'], {
          at: [150, 448],
          scale: 0.94,
          turn: -140,
        }),
  ]);
}

/**
 * X places the post; the boards hang off it to opposite sides, by 8 and by -7, and tilt opposite
 * ways. They lie in front of the post, which stands back at z = -4.
 */
const signpost = (x: number): Solid[] => [
  { softness: 0, material: cloth('#a9805a'), shapes: [limb([x, 0, -4], [x, 108, -4], 3.4)] },
  {
    softness: 0,
    material: cloth('#c89f74'),
    shapes: [block(turned({ ...WORLD, origin: [x + 8, 94, 0] }, { tilt: -4 }), [25, 7, 1.6], 1.2)],
  },
  {
    softness: 0,
    material: cloth('#b78d63'),
    shapes: [block(turned({ ...WORLD, origin: [x - 7, 75, 0] }, { tilt: 5 }), [21, 6, 1.6], 1.2)],
  },
];

/** A laid table whose far end is lost in the colour of the page. */
function table(top: string, night: boolean): Picture {
  // By night the key light is dimmer and warmer, and little light comes from above or below; by
  // day just the colour of the key light changes.
  const light: Light = night
    ? {
        ...STUDIO,
        keyColor: [0.85, 0.62, 0.38],
        above: [0.07, 0.08, 0.1],
        below: [0.07, 0.05, 0.04],
        rimColor: [0.2, 0.2, 0.2],
      }
    : { ...STUDIO, keyColor: [1.05, 0.94, 0.76] };
  const placed = (dish: Solid[], x: number, z: number, turn = 0): Solid[] => dishes.onTable(dish, x, z, turn);
  // Six boards, 25 apart, run from -62.5 to 62.5. At a half width of 12.4 they leave a groove of
  // 0.2 between neighbours. Their centre at -2.1 and half height of 2 put the top at -0.1, just
  // below the height 0 from which the dishes are placed. Three colours repeat along the row.
  const boards: Solid[] = [0, 1, 2, 3, 4, 5].map((board) => ({
    softness: 0,
    material: cloth(cycled(['#b98d62', '#c2976b', '#b58a60'], board)),
    shapes: [block({ ...WORLD, origin: [-62.5 + board * 25, -2.1, 0] }, [12.4, 2, 74], 0.5)],
  }));
  // The plain colour lies behind the table, and the same colour is laid over it as a veil: solid
  // down to 0.14 of the height, 84 points, and gone at 0.4, 240 points. The veil has to come last,
  // or the far end of the table would show a hard edge.
  return scene(() => [
    `<rect width="400" height="600" fill="${top}"/>`,
    {
      solids: [
        ...boards,
        ...placed(dishes.hummus(), -17, -36),
        ...placed(dishes.salad(), 16, -40),
        ...placed(dishes.salmon(), 18, -6),
        ...placed(dishes.shakshuka(), -18, -2, 160),
        ...placed(dishes.yogurt(), 17, 28),
        ...placed(dishes.chicken(), -16, 32),
        ...dishes.glass([0, 0, -20], '#e9c27a'),
        ...dishes.glass([-1, 0, 14], '#dfe9e6'),
        dishes.fork(dishes.lying([-35, 0.3, 32], 4)),
      ],
      camera: cameraOn(SCENE, [200, 360], 5.2, { lift: 47, distance: 420 }),
      light,
    },
    `<defs><linearGradient id="lost" x2="0" y2="1"><stop offset="0.14" stop-color="${top}"/><stop offset="0.4" stop-color="${top}" stop-opacity="0"/></linearGradient></defs><rect width="400" height="600" fill="url(#lost)"/>`,
  ]);
}

/**
 * The table pictures do not go through bothHours because day and night need their own page colour
 * besides the light. The trail takes noam unless another walker is given; at its beginning the
 * coach stands by the signpost instead.
 */
export const HEROES: Record<string, Picture> = {
  ...bothHours('workout-hero', workout),
  ...bothHours('rest-day-hero', rest),
  'rating-hero': card(() => [warmWall, highFive(ATHLETES.maya)]),
  'rating-hero-male': card(() => [warmWall, highFive(ATHLETES.noam)]),
  'progress-trail-hero': trail('#e7e2dd', false),
  'progress-trail-hero-female': trail('#e7e2dd', false, ATHLETES.maya),
  'progress-trailhead-hero': trail('#f8e7d4', true),
  'nutrition-table-hero': table('#c4bb91', false),
  'nutrition-table-hero-dark': table('#10110e', true),
};
