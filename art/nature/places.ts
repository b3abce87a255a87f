/*
 * Composes whole scenes from land, plants, houses and walls, and returns each as solids with
 * light, camera and haze. A scene first shapes its ground, then passes it to the helpers that
 * place things on it, and last adds the view for the given spot. The hill scenes share `rolling`
 * for the ground and `hillside` for the view, so a change there shows in all of them. The hour
 * supplies light and air, and lights the windows of the cottages at night.
 */
import type { Solid } from '../clay/field';
import { rgb } from '../clay/materials';
import { cameraOn, type Sculpture } from '../clay/render';
import { type Hour, PLANTS } from '../palette';
import { planeNoiseFrom, randomFrom } from '../random';
import { bushes, cottage, cypresses, grove, pines, wildflowers } from './country';
import { crags, knoll, type Land, land, meadow, stoneWall, sum } from './land';
import { cloud } from './sky';

/** Where a place's middle lies in a picture, and how many points one of its centimetres takes. */
export type Spot = {
  picture: { width: number; height: number };
  at: readonly [x: number, y: number];
  scale: number;
};

/**
 * Every scene is seen from a distance of 700, and the haze ranges of the landscapes lie around
 * that number. If it changes, they have to change with it.
 */
const seen = ({ picture, at, scale }: Spot, lift: number) =>
  cameraOn(picture, at, scale, { lift, distance: 700 });

export function clouds(
  hour: Hour,
  spot: Spot,
  places: readonly (readonly [x: number, y: number, wide: number])[],
): Sculpture {
  // The haze range of 0 to 1 ends long before the clouds at 700, so they take the sky colour
  // evenly instead of fading with depth. The seeds run 3, 8, 13 and so on, so the order of the
  // places decides which form each cloud gets.
  return {
    solids: places.map(([x, y, wide], index) => cloud([x, y, 0], wide, index * 5 + 3)),
    light: hour.light,
    camera: seen(spot, 0),
    haze: { color: rgb(hour.sky[1]), from: 0, to: 1, most: hour.night ? 0.9 : 0.62 },
  };
}

/** Mountains that stand in the mist of the valley before them. */
export function mountains(hour: Hour, spot: Spot, seed = 12): Sculpture {
  const random = randomFrom(seed);
  const folds = crags(seed, 15, 62);
  // Each peak draws its x, z, height and width in that order, so another draw in between would
  // reshape the whole range. Heights lie between 46 and 78, and the depth is 85 for all.
  const peaks = [-190, -70, 60, 165].map((x) =>
    knoll(x + random() * 30, -150 - random() * 50, 46 + random() * 32, 75 + random() * 25, 85),
  );
  // Behind z -230 the ground falls by one unit per unit, so at -260 it is 30 lower. This fall has
  // a tangent of 1, and the 1.2 leaves room for the folds on top of it.
  const range = land(
    sum(...peaks, (x, z) => folds(x, z) - 30 - Math.max(0, -z - 230)),
    { color: rgb('#7f8cae') },
    1.2,
  );
  return {
    solids: [range.solid],
    light: hour.light,
    camera: seen(spot, 5),
    haze: { color: hour.air, from: 500, to: 900, most: 0.7, mist: { clear: 34, thick: -14 } },
  };
}

const hillside = (hour: Hour, spot: Spot, solids: Solid[]): Sculpture => ({
  solids,
  light: hour.light,
  camera: seen(spot, 8),
  haze: { color: hour.air, from: 600, to: 950, most: 0.7 },
});

/**
 * The hills rise from a floor at -26, so a knoll adds its height to that and not to 0. Behind z
 * -95 the floor drops by 1.2 per unit: at -105 it lies at -38, which lets the land end behind its
 * crests.
 */
const rolling = (...knolls: Parameters<typeof knoll>[]): Land =>
  land(
    sum(...knolls.map((values) => knoll(...values)), (_, z) => -26 - Math.max(0, -z - 95) * 1.2),
    meadow(PLANTS.meadow, 3),
  );

/** Two hills with an olive grove between them, a wall below it and a house behind. */
export function oliveHills(hour: Hour, spot: Spot): Sculpture {
  // Each row gives x, z, height, width and, if it differs, depth. The top of the first hill comes
  // to about 23: 48 - 26, plus a little from the other two.
  const ground = rolling([-120, -60, 48, 95, 80], [128, -70, 30, 105, 70], [10, -10, 14, 90]);
  // The olives stand in two rows at about z -30 and -4, from x -84 to 52, and the wall runs in
  // front of them from z 8 to 20. Moving one means checking the other.
  return hillside(hour, spot, [
    ground.solid,
    ...cypresses(ground, [
      [-131, -66, 40],
      [-118, -56, 47],
      [-104, -70, 33],
      [38, -64, 20],
      [45, -60, 25],
    ]),
    ...pines(ground, [
      [96, -70, 30],
      [121, -58, 36],
    ]),
    ...cottage(ground, 62, -60, 17, 24, hour.night),
    ...grove(ground, [-84, -30], 9, 2, 17, 4),
    ...stoneWall(ground, [-150, 8], [70, 20], 4.4, PLANTS.stones, 9),
  ]);
}

/** A terraced slope under a row of cypresses, with a hamlet on the crest. */
export function terracedHills(hour: Hour, spot: Spot): Sculpture {
  const ground = rolling([95, -65, 52, 110, 80], [-110, -80, 26, 90, 70], [-30, 0, 10, 120]);
  // The walls end at x 190, 8 further back than they begin. The seed comes from z, giving 26, 52
  // and 78 here, so no two are laid alike. The olive rows at z -26 and 2 fit between them; keep
  // that order when shifting a terrace.
  const terrace = (z: number, left: number) =>
    stoneWall(ground, [left, z], [190, z - 8], 4.2, PLANTS.stones, z + 60);
  return hillside(hour, spot, [
    ground.solid,
    ...cypresses(ground, [
      [66, -70, 26],
      [118, -72, 38],
      [129, -66, 45],
      [142, -70, 34],
      [-62, -74, 24],
    ]),
    ...cottage(ground, 88, -64, 17, -20, hour.night),
    ...cottage(ground, 104, -72, 13, 30, hour.night),
    ...pines(ground, [
      [-112, -74, 34],
      [-88, -64, 27],
      [-140, -60, 30],
    ]),
    ...terrace(-34, 30),
    ...terrace(-8, 6),
    ...terrace(18, -30),
    ...grove(ground, [40, -26], 7, 1, 18, 11),
    ...grove(ground, [20, 2], 8, 1, 19, 17),
    ...bushes(ground, [
      [-60, -10, 12],
      [-96, 6, 14],
      [-34, -30, 10],
    ]),
  ]);
}

/** Round open hills with a few pines, quiet enough to stand behind a figure. */
export function openHills(hour: Hour, spot: Spot): Sculpture {
  // Trees, house, bushes and wall keep out of the middle, from the bush at x -66 to the start of
  // the wall at 34, where a figure can stand.
  const ground = rolling([-100, -50, 34, 110, 80], [110, -70, 40, 100, 80], [0, 10, 12, 140]);
  return hillside(hour, spot, [
    ground.solid,
    ...pines(ground, [
      [-118, -52, 42],
      [-90, -60, 32],
      [138, -70, 30],
    ]),
    ...cypresses(ground, [
      [92, -72, 30],
      [101, -66, 36],
    ]),
    ...cottage(ground, 116, -62, 15, -14, hour.night),
    ...bushes(ground, [
      [-66, -20, 13],
      [-128, -6, 16],
      [60, -34, 11],
      [86, -14, 14],
      [128, -2, 16],
    ]),
    ...stoneWall(ground, [34, -20], [190, -34], 4, PLANTS.stones, 5),
  ]);
}

/** The nearest ground: a flowering meadow, with a path unless told otherwise. */
export function flowerMeadow(
  hour: Hour,
  spot: Spot,
  { seed = 8, path = true, flowers = 300, front = 66 } = {},
): Sculpture {
  const bumps = planeNoiseFrom(seed);
  // The middle of the path at a given z: x 6 at z 0, and about 32 at z 20. The paint and the
  // clearing of flowers both use it, so they bend together.
  const way = (z: number): number => 6 + z * 0.8 + 12 * Math.sin(z * 0.05);
  const ground = land(
    (x, z) =>
      -4 + 5 * bumps(x * 0.02, z * 0.03) + 0.12 * bumps(x * 0.3, z * 0.3) - Math.max(0, -z - 30) * 0.9,
    meadow(['#76924a', '#93a657', '#b4b267'], 7, path ? { color: '#e2cda6', at: way, wide: 10 } : undefined),
  );
  // `flowers` counts attempts, as those that fall on the path are left out. The clearing is 13 to
  // each side while the colour fades from 10 to 15, so plants begin within the soft edge.
  return {
    solids: [
      ground.solid,
      ...wildflowers(
        ground,
        [-125, 125, -34, front],
        flowers,
        4,
        seed,
        (x, z) => path && Math.abs(x - way(z)) < 13,
      ),
      ...bushes(ground, [
        [102, -14, 28],
        [124, -2, 20],
        [-118, -20, 22],
      ]),
    ],
    light: hour.light,
    camera: seen(spot, 12),
    haze: { color: hour.air, from: 680, to: 900, most: 0.4 },
  };
}
