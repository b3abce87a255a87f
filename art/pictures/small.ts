import { Field, type Solid } from '../clay/field';
import { cloth } from '../clay/materials';
import { cameraOn } from '../clay/render';
import { block, limb } from '../clay/shapes';
import { add, aimed, at, type Frame, length, mix, moved, scale, subtract, type Vec } from '../clay/vector';
import type { Expression } from '../figure/head';
import { ATHLETES, type Athlete, COACH, figure } from '../figure/people';
import type { HandPose, Skeleton } from '../figure/skeleton';
import { STANDING } from '../moves/coach';
import { even, HIPS, hanging, planted } from '../moves/move';
import { COACH_GREEN_DEEP, CREAM, DAY, type Hour, NIGHT, STUDIO } from '../palette';
import type { Picture } from '../picture';
import { COACH_POSES, cutout } from './coach';
import { studio } from './exercises';
import { lake } from './onboarding';

/** Where a tape goes around the body, and how close the picture comes. */
type Site = {
  who: Athlete;
  level: (skeleton: Skeleton) => Frame;
  reach: number;
  middle: number;
  tall: number;
  turn: number;
};

const across = (from: Vec, to: Vec, part: number): Frame =>
  aimed(mix(from, to, part), subtract(from, to), [0, 0, 1]);

const SITES: Record<string, Site> = {
  waist: {
    who: 'maya',
    level: ({ waist }) => moved(waist, [0, 2, 0]),
    reach: 17,
    middle: 97,
    tall: 82,
    turn: 22,
  },
  hip: {
    who: 'maya',
    level: ({ pelvis }) => moved(pelvis, [0, -4, 0]),
    reach: 21,
    middle: 92,
    tall: 88,
    turn: 28,
  },
  chest: {
    who: 'noam',
    level: ({ chest }) => moved(chest, [0, 1, 0]),
    reach: 19,
    middle: 128,
    tall: 96,
    turn: 18,
  },
  arm: {
    who: 'selam',
    level: ({ arms: [left] }) => across(left.shoulder, left.elbow, 0.52),
    reach: 8,
    middle: 128,
    tall: 92,
    turn: 30,
  },
  thigh: {
    who: 'maya',
    level: ({ legs: [left] }) => across(left.hip, left.knee, 0.34),
    reach: 12,
    middle: 66,
    tall: 96,
    turn: 24,
  },
  neck: {
    who: 'noam',
    level: ({ chest, neck }) => ({ ...chest, origin: at({ ...chest, origin: neck }, [0, 3.4, 1]) }),
    reach: 13,
    middle: 140,
    tall: 72,
    turn: 20,
  },
};

/** A tape that lies on the body all the way round, its loose end hanging down in front. */
function tape(body: Solid[], level: Frame, reach: number): Solid[] {
  const field = new Field(body.flatMap((solid) => solid.shapes.map((shape) => ({ solid, shape }))));
  const steps = 60;
  const pointAt = (step: number): Vec => {
    const angle = (step / steps) * Math.PI * 2;
    const out = (far: number) => at(level, [Math.sin(angle) * far, 0, Math.cos(angle) * far]);
    let far = reach;
    for (let gap = reach; gap > 0.3; far -= gap * 0.8) gap = field.distance(...out(far)) - 0.2;
    return out(far);
  };
  const points = Array.from({ length: steps }, (_, step) => pointAt(step));
  const strip = points.map((point, step) => {
    const next = pointAt(step + 1);
    const frame = aimed(mix(point, next, 0.5), subtract(next, point), level.y);
    return block(frame, [0.34, length(subtract(next, point)) * 0.6, 1.25], 0.2);
  });
  const front = pointAt(0);
  const marks = points.map((point, step) =>
    limb(add(point, scale(level.y, step % 5 ? 0.5 : -0.2)), add(point, scale(level.y, 1.15)), 0.42),
  );
  return [
    {
      softness: 0,
      material: cloth('#f0bf45'),
      shapes: [
        ...strip,
        block(
          { ...level, origin: add(front, add(scale(level.y, -4.5), scale(level.z, 0.5))) },
          [1.25, 5, 0.3],
          0.2,
        ),
      ],
    },
    { softness: 0, material: cloth('#6b5526'), shapes: marks.filter((_, step) => step % 2 === 0) },
  ];
}

/** Arms that leave the view of the body free. */
const aside: HandPose = { ...hanging, at: [43, HIPS + 4, 2] };

const measured = ({ who, level, reach, middle, tall, turn }: Site): Picture => ({
  width: 400,
  height: 400,
  density: 2.5,
  layers: () => {
    const { solids, skeleton } = figure(
      ATHLETES[who],
      even([0, HIPS, 0], { left: aside, leftFoot: planted(15, 0) }),
      { smile: 0.7, open: 0.15 },
    );
    return [
      studio(400, 400),
      {
        solids: [...solids, ...tape(solids, level(skeleton), reach)],
        camera: { target: [0, middle, 0], turn, lift: 4, distance: 560, span: tall },
        light: STUDIO,
      },
    ];
  },
});

const RATINGS: Record<string, Expression> = {
  disliked: { smile: -0.9, worry: 0.8, brows: 0.1, look: [0.2, -0.2] },
  fine: { smile: 0.7, brows: 0.2 },
  loved: { smile: 1, open: 1, eyes: -1, brows: 0.8 },
};

const rated = (face: Expression): Picture => ({
  width: 48,
  height: 64,
  density: 3,
  layers: () => [
    {
      solids: figure(COACH, { ...STANDING, neck: { tilt: 4 } }, face).solids,
      camera: cameraOn({ width: 48, height: 64 }, [24, 200], 1.12, { turn: 6, lift: 3 }),
      light: STUDIO,
    },
  ],
});

const water = (hour: Hour): Picture => ({
  width: 400,
  height: 720,
  density: 1.5,
  layers: () => lake(400, 720, hour, 0.42),
});

/** A heart with a cross cut out of it, for the phone's health store. */
const healthMark = `<defs><linearGradient id="heart" x2="0.6" y2="1"><stop stop-color="#2fbf80"/><stop offset="1" stop-color="${COACH_GREEN_DEEP}"/></linearGradient></defs>
<path d="M28 49 C10 36 5 27 5 18.5 A11.5 11.5 0 0 1 28 14 A11.5 11.5 0 0 1 51 18.5 C51 27 46 36 28 49 Z" fill="url(#heart)"/>
<path d="M28 19.5 V35.5 M20 27.5 H36" stroke="${CREAM}" stroke-width="5" stroke-linecap="round"/>`;

export const APP_ICON: Picture = {
  width: 256,
  height: 256,
  density: 4,
  layers: () => [
    `<defs><radialGradient id="morning" cx="0.4" cy="0.3" r="0.9"><stop stop-color="#fff0d8"/><stop offset="1" stop-color="#efc9a0"/></radialGradient></defs><rect width="256" height="256" fill="url(#morning)"/>`,
    { ...cutout({ ...COACH_POSES.portrait, span: 66, height: 142 }) },
  ],
};

export const SMALL: Record<string, Picture> = {
  ...Object.fromEntries(
    Object.entries(SITES).map(([name, site]) => [`measurements/${name}`, measured(site)]),
  ),
  ...Object.fromEntries(
    Object.entries(RATINGS).map(([name, face]) => [`umo/umo-rating-${name}`, rated(face)]),
  ),
  'water-background-light': water(DAY),
  'water-background-dark': water(NIGHT),
  'health-connect-logo': { width: 56, height: 56, density: 4, layers: () => [healthMark] },
};
