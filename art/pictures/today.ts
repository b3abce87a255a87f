import { rgb } from '../clay/materials';
import { cameraOn, type Sculpture } from '../clay/render';
import type { Expression } from '../figure/head';
import { COACH, figure } from '../figure/people';
import type { Pose } from '../figure/skeleton';
import { STANDING, WAVE } from '../moves/coach';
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

const plates = (time: 'day' | 'night', hour: Hour): Record<string, Picture> => {
  const plate = (density: number, layers: Picture['layers']): Picture => ({ ...picture, density, layers });
  return {
    [`today-parallax/${time}-sky`]: plate(1.5, () => behind(hour)),
    [`today-parallax/${time}-mtn`]: plate(2, () => [far(hour)]),
    [`today-parallax/${time}-hil`]: plate(2, () => [middle(hour)]),
    [`today-parallax/${time}-plt`]: plate(2, () => [near(hour)]),
  };
};

/** The coach where the greeting leaves room: on the left, looking towards the words. */
const coachHere = (
  width: number,
  height: number,
  left: number,
  feet: number,
  pose: Partial<Pose>,
  face: Expression,
  light = STUDIO,
): Sculpture => ({
  solids: figure(COACH, { ...STANDING, ...pose }, face).solids,
  camera: cameraOn({ width, height }, [left, feet], 1.36, { turn: -16, lift: 5 }),
  light,
  floor: { height: 0, color: rgb('#2a2a1c'), strength: 0.7 },
});

const coachAlone = (pose: Partial<Pose>, face: Expression): Picture => ({
  width: 400,
  height: 396,
  density: 3,
  layers: () => [coachHere(400, 396, 88, 372, pose, face)],
});

const still = (hour: Hour, coach: boolean): Picture => ({
  ...picture,
  density: 2.5,
  layers: () => [
    ...behind(hour),
    far(hour),
    middle(hour),
    near(hour),
    ...(coach
      ? [
          coachHere(
            WIDTH,
            HEIGHT,
            118,
            420,
            { right: WAVE, neck: { tilt: 4 } },
            { smile: 1, open: 0.4, brows: 0.4 },
            hour.night ? MOONLIT : hour.light,
          ),
        ]
      : []),
  ],
});

export const TODAY_SCENE: Record<string, Picture> = {
  ...plates('day', DAY),
  ...plates('night', NIGHT),
  'today-parallax/umo-end': coachAlone(
    { right: WAVE, neck: { tilt: 4 } },
    { smile: 1, open: 0.4, brows: 0.4 },
  ),
  'today-parallax/umo-idle-poster': coachAlone({ neck: { tilt: 2 } }, { smile: 1 }),
  'today-parallax/umo-looks-up-poster': coachAlone(
    { neck: { nod: -14, turn: -10 } },
    { smile: 0.7, brows: 0.8, look: [0.3, 0.6] },
  ),
  'today-umo-hero': still(DAY, true),
  'today-umo-hero-dark': still(NIGHT, true),
  'today-hero': still(DAY, false),
  'today-hero-dark': still(DAY, false),
  'today-hero-night': still(NIGHT, false),
};
