/*
 * Builds the hair, headband, hair tie and beard of one head, placed in the head units of `Face` so
 * that they follow its size. `hairSolids` picks the style and returns the hair first, then what is
 * worn in it; `beardSolid` is called apart and takes the smile as well. A solid has one material
 * and one softness, so parts that differ in either get solids of their own.
 */
import type { Relief, Solid } from '../clay/field';
import { cloth } from '../clay/materials';
import { ball, bend, carved, egg, ring, type Shape, tube } from '../clay/shapes';
import { aimed, dot, length, scale, subtract, turned, type Vec } from '../clay/vector';
import { both, type Face, type Look } from './face';

/** Points spread evenly over a ball. */
function spread(count: number): Vec[] {
  // Heights step evenly, for 150 points from 0.9933 to −0.9933, so the square root never meets a
  // negative number. Each point turns on by the golden angle, about 137.5 degrees, which keeps
  // neighbours from lining up in columns.
  return Array.from({ length: count }, (_, index) => {
    const y = 1 - (2 * index + 1) / count;
    const around = index * 2.39996;
    const out = Math.sqrt(1 - y * y);
    return [Math.cos(around) * out, y, Math.sin(around) * out];
  });
}

export function hairSolids(face: Face, look: Look): Solid[] {
  const material = cloth(look.hairColor);
  if (look.hair === 'curls') {
    return [
      { softness: 0.7 * face.size, material, shapes: curls(face, look.band !== undefined) },
      { softness: 0, material, shapes: [shortSides(face)] },
      ...(look.band ? [headband(face, look.band)] : []),
    ];
  }
  // Each style is a function, so that only the chosen one is built. A new kind of hair needs an
  // entry here and a whorl in `WHORLS`.
  const style = {
    short: () => [cap(face, 14.6), ...quiff(face)],
    bun: () => [cap(face, 13.2), ...forelocks(face), ...bun(face)],
    ponytail: () => [cap(face, 13.2), ...forelocks(face), ...ponytail(face)],
  }[look.hair];
  return [
    { softness: 1.6 * face.size, material, shapes: style(), relief: strands(face, look.hair) },
    ...(look.hair === 'ponytail' ? [hairTie(face)] : []),
  ];
}

function curls({ size, point }: Face, banded: boolean): Shape[] {
  const above = banded ? 0.5 : 0.32;
  // The hairline is high in front and low behind: with a band, y must be above 0.74 at z 0.8, but
  // only above 0.41 from z −0.3 backwards. Sizes go by the index after the filter, so another
  // limit also changes which curls are big.
  return spread(150)
    .filter(([, y, z]) => y > above + Math.max(z, -0.3) * 0.3)
    .map(([x, y, z], index) =>
      ball(
        point(x * 10.8, 2.4 + y * 11.8, -0.8 + z * 11),
        (2.1 + (index % 3) * 0.45 + Math.max(y, 0) * 0.9) * size,
      ),
    );
}

const shortSides = ({ frame, size, point }: Face): Shape =>
  carved(
    egg({ ...frame, origin: point(0, 2.2, -1.4) }, scale([11.2, 11.6, 11.3], size)),
    egg({ ...frame, origin: point(0, -5.4, 7.6) }, scale([13, 13, 9.4], size)),
    0.8,
  );

const headband = ({ frame, size, point }: Face, color: string): Solid => ({
  softness: 0,
  material: cloth(color),
  shapes: [
    ring(turned({ ...frame, origin: point(0, 6.6, -0.7) }, { nod: -16 }), 10 * size, 0.95 * size, 1.8),
  ],
});

/** Hair that lies close to the head; the higher the forehead, the higher it begins. */
const cap = ({ frame, size, point }: Face, forehead: number): Shape =>
  carved(
    egg({ ...frame, origin: point(0, 2.7, -1.3) }, scale([11.6, 11.5, 11.7], size)),
    egg({ ...frame, origin: point(0, -5.2, 7.4) }, scale([12, forehead, 9.6], size)),
    0.9,
  );

const hairTie = ({ frame, size, point }: Face): Solid => ({
  softness: 0,
  material: cloth('#e7d9c4'),
  shapes: [
    ring(
      turned({ ...frame, origin: point(0.5, 13.4, -8.8) }, { nod: -36, tilt: 14 }),
      2.5 * size,
      0.9 * size,
    ),
  ],
});

/** Where the hair is gathered, and from where short hair grows. */
const WHORLS = { short: [0, 13, -6], bun: [0, 13, -6], ponytail: [0, 12, -7.6] } as const;

/** Fine locks that run together at the whorl and lie flat along the hairline. */
function strands({ frame, size, point }: Face, hair: keyof typeof WHORLS): Relief {
  const [wx, wy, wz] = WHORLS[hair];
  const root = point(wx, wy, wz);
  const axis = aimed(root, subtract(root, point(0, 2, 0)), frame.x);
  return {
    depth: 0.1 * size,
    height: (x, y, z) => {
      const from = subtract([x, y, z], root);
      const [across, along] = [dot(from, axis.x), dot(from, axis.z)];
      const away = length(from) / size;
      // In head units: the locks fade in over the first 6 from the whorl, where the angle has no
      // meaning, are full up to 13 and gone at 18. At 3 or 15.5 they have half their depth.
      const deep = Math.min(1, away / 6, Math.max(0, 18 - away) / 5);
      // 26 must stay a whole number: the angle jumps from π to −π along one line, and only whole
      // waves meet there without a seam.
      return deep * Math.sin(26 * Math.atan2(across, along));
    },
  };
}

/** Hair that is parted over the forehead and drawn back beside the temples. */
const forelocks = ({ size, point }: Face): Shape[] =>
  both((side) =>
    tube(
      bend(point(2.6 + side * 1.5, 12.6, 4.6), point(side * 9 + 1, 10.8, 8), point(side * 11, 1.6, 0), 8),
      1.9 * size,
      1.2 * size,
    ),
  ).flat();

/** Short hair, longer on top and swept to one side in soft locks. */
function quiff({ size, point }: Face): Shape[] {
  return [-6.6, -3.6, -0.4, 2.8, 6].flatMap((x, index) => {
    // Highest at x −1: 11.23 for the lock at −0.4, 9.83 for the one at −6.6.
    const high = 11.4 - Math.abs(x + 1) * 0.28;
    return tube(
      bend(
        point(x - 1, high - 0.6, 6.6 - Math.abs(x) * 0.34),
        point(x + 1, high + 4.6, 5),
        point(x + 2.4, high, -4),
        4,
      ),
      (2 + (index % 2) * 0.35) * size,
      2.7 * size,
    );
  });
}

const bun = ({ size, point }: Face): Shape[] => [
  ball(point(0, 13.4, -6.4), 4.9 * size),
  ball(point(1.2, 14.6, -5.6), 3.9 * size),
];

/** Rises from the crown and falls to one side, whichever way the head is held. */
function ponytail({ size, point }: Face): Shape[] {
  const [x, y, z] = point(13, 8, -15);
  // Lowered in the world, not in the head's frame, so the hair hangs down even from a bent head.
  // At size 1 a y of 100 gives 79, while 20 is held at 3.
  const end: Vec = [x, Math.max(y - 21 * size, 3), z];
  return tube(bend(point(0, 12, -7.6), point(7, 27, -19), end, 10), 3.1 * size, 1.3 * size);
}

/** A full beard whose moustache lifts with the smile. */
export function beardSolid({ frame, size, point }: Face, look: Look, smile: number): Solid {
  // The second egg keeps the mouth free: it reaches down to −6, and in front the beard begins
  // below that.
  const jaw = carved(
    egg({ ...frame, origin: point(0, -7, 1.6) }, scale([9.4, 8.4, 9.1], size)),
    egg({ ...frame, origin: point(0, 0, 8.4) }, scale([8.8, 6, 8.6], size)),
    0.9,
  );
  // Only the outer ends follow the smile: y is −6.9 at 0 and about −5.4 at 0.9.
  const moustache = both((side) =>
    tube(
      bend(
        point(side * 0.5, -5, 11.4),
        point(side * 3.4, -5.4, 11.7),
        point(side * 6, -6.9 + smile * 1.7, 8.7),
        6,
      ),
      1.15 * size,
      0.5 * size,
    ),
  ).flat();
  return { softness: 0.8 * size, material: cloth(look.hairColor), shapes: [jaw, ...moustache] };
}
