/*
 * Models a bicycle as solids grouped by material, standing on the ground at height 0. The wheels
 * lie in the plane of y and z, with x running across the bicycle. Shared points for hubs, crank,
 * seat and head join the frame, so moving one of them moves the tubes that meet there, while
 * handlebar, saddle and pedals have coordinates of their own.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import { block, disc, egg, limb, ring, type Shape, tube } from '../clay/shapes';
import { aimed, type Vec, WORLD } from '../clay/vector';
import { COACH_GREEN } from '../palette';

const RADIUS = 33;
/**
 * Hubs sit one radius above the ground, so the wheels touch it. The back one comes first, and the
 * frame relies on that order.
 */
const HUBS: readonly Vec[] = [
  [0, RADIUS, -48],
  [0, RADIUS, 58],
];
const CRANK: Vec = [0, 31, 0];
const SEAT: Vec = [0, 86, -22];
const HEAD: Vec = [0, 90, 38];

/** A city bicycle that rides towards the viewer's side of the world. */
export function bicycle(): Solid[] {
  const [back, front] = HUBS as [Vec, Vec];
  const spokes = HUBS.flatMap(([x, y, z]) =>
    Array.from({ length: 9 }, (_, index): Shape => {
      // Half a turn is enough, since each limb runs through the hub and out the other side: 9
      // limbs show as 18 spokes. Index 3 stands at 60 degrees, with its end 28.6 up and 16.5
      // along.
      const angle = (index / 9) * Math.PI;
      const [up, along] = [Math.sin(angle) * RADIUS, Math.cos(angle) * RADIUS];
      return limb([x, y + up, z + along], [x, y - up, z - along], 0.25);
    }),
  );
  // The pedals lie on opposite sides of the crank at height 31, one 15 above it and the other 14
  // below. Their arms and blocks both read these points and so stay joined.
  const pedals: [Vec, Vec] = [
    [10, 46, 10],
    [-10, 17, -9],
  ];
  return [
    {
      softness: 0,
      material: cloth('#2c3137'),
      shapes: HUBS.map((hub) => ring(aimed(hub, [1, 0, 0], [0, 1, 0]), RADIUS - 2, 2.3)),
    },
    {
      softness: 0,
      material: glossy('#c9cdcc', 0.4),
      shapes: [
        ...spokes,
        disc(aimed(CRANK, [1, 0, 0], [0, 1, 0]), 8, 1, 0.5),
        ...pedals.map((pedal) =>
          limb([pedal[0] * 0.4, CRANK[1], CRANK[2]], [pedal[0] * 0.6, pedal[1], pedal[2]], 1.2),
        ),
      ],
    },
    {
      softness: 1,
      material: glossy(COACH_GREEN, 0.2),
      shapes: [
        limb(CRANK, SEAT, 2),
        limb(SEAT, HEAD, 2),
        limb(CRANK, [0, 80, 41], 2.3),
        limb(back, CRANK, 1.5),
        limb(back, SEAT, 1.4),
        limb(HEAD, front, 1.9),
        limb(SEAT, [0, 94, -24], 1.6),
      ],
    },
    {
      softness: 0,
      material: cloth('#5b4334'),
      shapes: [
        egg({ ...WORLD, origin: [0, 95, -22] }, [7, 3, 12]),
        ...pedals.map((pedal) => block({ ...WORLD, origin: pedal }, [4.5, 1.2, 4.5], 0.6)),
        ...[1, -1].map((side) => limb([side * 18, 104, 42], [side * 29, 104, 40], 2)),
      ],
    },
    {
      softness: 0,
      material: glossy('#c9cdcc', 0.4),
      shapes: [
        limb(HEAD, [0, 102, 36], 1.6),
        ...tube(
          [
            [-28, 104, 40],
            [-12, 104, 42],
            [0, 102, 36],
            [12, 104, 42],
            [28, 104, 40],
          ],
          1.4,
        ),
      ],
    },
  ];
}
