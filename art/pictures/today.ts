/*
 * Paints one landscape by day and by night: as separate plates, as a whole, and with the coach in
 * front. Small builders make the sky, mountains, hills and meadow for a given hour; the plates
 * wrap them singly and the full scene stacks them, so a change to one shows in both. Layers sit
 * inside functions, so no landscape is built until a picture asks for its layers. The exported
 * table pairs each output name with its picture.
 */
import { rgb } from '../clay/materials';
import { cameraOn, type Sculpture } from '../clay/render';
import { STANDING, WAVE } from '../moves/coach';
import { AT_REST, coachIn, LOST_IN_THOUGHT, type Stance } from '../moves/moments';
import { clouds, flowerMeadow, mountains, oliveHills } from '../nature/places';
import { sky } from '../nature/sky';
import { DAY, type Hour, MOONLIT, NIGHT, STUDIO } from '../palette';
import type { Layer, Picture } from '../picture';

const WIDTH = 460;
const HEIGHT = 456;

const picture = { width: WIDTH, height: HEIGHT };
const behind = (hour: Hour): Layer[] => [
  sky(WIDTH, HEIGHT, hour, 0.62, [74, 112, 14]),
  clouds(hour, { picture, at: [230, 228], scale: 1.98 }, [
    [-52, 88, 42],
    [98, 98, 38],
    [18, 62, 32],
  ]),
];
const far = (hour: Hour): Layer => mountains(hour, { picture, at: [230, 312], scale: 1.86 });
const middle = (hour: Hour): Layer => oliveHills(hour, { picture, at: [230, 306], scale: 1.98 });
const near = (hour: Hour): Layer => flowerMeadow(hour, { picture, at: [230, 384], scale: 2.28 });

/**
 * Each plate keeps the full 460 by 456 frame, so stacked plates line up without offsets. A density
 * of 2 gives 920 by 912 pixels, the sky's 1.5 only 690 by 684.
 */
const plates = (time: 'day' | 'night', hour: Hour): Record<string, Picture> => {
  const plate = (density: number, layers: Picture['layers']): Picture => ({ ...picture, density, layers });
  return {
    [`today-parallax/${time}-sky`]: plate(1.5, () => behind(hour)),
    [`today-parallax/${time}-mtn`]: plate(2, () => [far(hour)]),
    [`today-parallax/${time}-hil`]: plate(2, () => [middle(hour)]),
    [`today-parallax/${time}-plt`]: plate(2, () => [near(hour)]),
  };
};

/** The coach with his feet at a point of the picture, turned towards the words on the right. */
const coachHere = (
  size: { width: number; height: number },
  at: readonly [number, number],
  scale: number,
  stance: Stance,
  light = STUDIO,
): Sculpture => ({
  solids: coachIn(stance),
  camera: cameraOn(size, at, scale, { turn: -16, lift: 5 }),
  light,
  floor: { height: 0, color: rgb('#2a2a1c'), strength: 0.7 },
});

const GREETING: Stance = {
  pose: { ...STANDING, right: WAVE, neck: { tilt: 4 } },
  face: { smile: 1, open: 0.4, brows: 0.4 },
};

const ALONE = { width: 400, height: 396 };
/** The coach as he stands in the scene of Today, by himself. */
export const coachAlone = (stance: Stance): Picture => ({
  ...ALONE,
  density: 3,
  // No light is passed, so the coach falls back to the studio light.
  layers: () => [coachHere(ALONE, [88, 372], 1.36, stance)],
});

/**
 * Order matters: later layers are painted over earlier ones, so the sky comes first and the meadow
 * last.
 */
const scene = (hour: Hour): Layer[] => [...behind(hour), far(hour), middle(hour), near(hour)];

const still = (hour: Hour): Picture => ({ ...picture, density: 2.5, layers: () => scene(hour) });

/** Large enough to be known again in the icon of a notification. */
const withCoach = (hour: Hour): Picture => ({
  ...picture,
  density: 2.5,
  // The feet are put at 610, which is 154 points below the lower edge, so only the upper part of
  // the enlarged coach shows.
  layers: () => [
    ...scene(hour),
    coachHere(picture, [168, 610], 3.3, GREETING, hour.night ? MOONLIT : hour.light),
  ],
});

export const TODAY_SCENE: Record<string, Picture> = {
  ...plates('day', DAY),
  ...plates('night', NIGHT),
  'today-parallax/umo-end': coachAlone(GREETING),
  'today-parallax/umo-idle-poster': coachAlone(AT_REST),
  'today-parallax/umo-looks-up-poster': coachAlone(LOST_IN_THOUGHT),
  'today-umo-hero': withCoach(DAY),
  'today-umo-hero-dark': withCoach(NIGHT),
  'today-hero': still(DAY),
  'today-hero-dark': still(NIGHT),
  'today-hero-night': still(NIGHT),
};
