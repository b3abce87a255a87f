/*
 * Makes the water as SVG text in picture units, and the beach and promenade as lists of solids in
 * world units, where x runs sideways, y up and smaller z lies towards the sea. The beach shapes
 * its ground first and then asks that ground for the height under each tuft and ball. The
 * promenade is flat with its top at y 0, so its palms and lamps get fixed feet. The hour changes
 * colours and the lamp material but moves nothing.
 */
import type { Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { ball, bend, block, egg, limb, tube } from '../clay/shapes';
import { add, aimed, subtract, type Vec, WORLD } from '../clay/vector';
import { type Hour, PLANTS } from '../palette';
import { planeNoiseFrom, randomFrom } from '../random';
import { land, meadow, tuft } from './land';

/** Open water from the horizon down, the light of sun or moon on it, and a sail far out. */
export function sea(width: number, height: number, line: number, hour: Hour, light: number): string {
  const random = randomFrom(9);
  const [far, near] = hour.night ? ['#2c5069', '#0f2a42'] : ['#b5d3cc', '#5f9d9c'];
  // The glints run from the horizon towards the viewer. Adding two draws and taking away 1 crowds
  // them around `light`, within 10 units at the horizon and 70 at the near end. The power 1.4
  // packs the rows closer far out: halfway through the list a glint lies about 42 of the 110 units
  // down.
  const glints = Array.from({ length: 70 }, (_, index) => {
    const close = index / 69;
    const x = light + (random() + random() - 1) * (10 + 60 * close);
    return `<ellipse cx="${x}" cy="${line + 3 + 110 * close ** 1.4}" rx="${2 + 9 * close * random()}" ry="${0.5 + 0.8 * close}" fill="${hour.glow}" fill-opacity="${0.3 + 0.5 * random()}"/>`;
  });
  const sail = `translate(${width * 0.78} ${line + 1})`;
  // The id `sea` counts for the whole page the markup lands in, so it must not be used there for
  // anything else.
  return `<defs><linearGradient id="sea" x2="0" y2="1"><stop stop-color="${far}"/><stop offset="0.5" stop-color="${near}"/></linearGradient></defs>
<rect y="${line}" width="${width}" height="${height - line}" fill="url(#sea)"/>${glints.join('')}
<g transform="${sail}" fill="${hour.night ? '#8fa9ba' : '#fffaf0'}"><path d="M0 -24 V-4 H-11 Z"/><path d="M2 -20 V-4 H10 Z" fill-opacity="0.8"/><path d="M-12 -2 H11 L7 3 H-8 Z" fill="${hour.night ? '#4c6679' : '#b0704e'}"/></g>`;
}

/** Damp sand that runs out into foam, with a little grass on its dry side. */
export function beach(): Solid[] {
  const bumps = planeNoiseFrom(4);
  const edge = (x: number) => -92 + 14 * bumps(x * 0.012, 3) + 5 * bumps(x * 0.05, 8);
  // Seaward of `edge` the ground sinks by half a unit per unit, so 10 units out it lies 5 lower.
  // The tangent 0.6 covers that slope of 0.5 and leaves a little for the bumps; a steeper fall
  // needs a larger value here.
  const ground = land(
    (x, z) => 0.5 * bumps(x * 0.05, z * 0.05) - Math.max(0, edge(x) - z) * 0.5,
    meadow(['#d9bf8f', '#e6d0a3', '#f0dfb8'], 3),
    0.6,
  );
  // The foam follows the same `edge` at which the sand starts to sink, from x -330 to 319, so the
  // two stay together when the shore is reshaped.
  const waterline = Array.from({ length: 60 }, (_, step): Vec => {
    const x = -330 + step * 11;
    return [x, 0.2, edge(x)];
  });
  return [
    ground.solid,
    { softness: 0, material: cloth('#fbf8ee'), shapes: tube(waterline, 2.2) },
    ...[-128, -108, -92, 112, 128, 146].map((x, index) =>
      tuft(ground.on(x, 36 + (index % 3) * 16), 26, PLANTS.grass[index % 3] ?? PLANTS.grass[0], index + 2),
    ),
    {
      softness: 0,
      material: cloth('#f5ead6'),
      shapes: [
        [-58, 58],
        [74, 40],
        [40, 96],
        [-90, 84],
      ].map(([x = 0, z = 0]) => ball(ground.on(x, z), 2.4)),
    },
  ];
}

/** A palm whose leaves hang over in arcs. */
function palm(foot: Vec, tall: number): Solid[] {
  const crown = add(foot, [tall * 0.08, tall, 0]);
  // Nine leaves stand 40 degrees apart. Three lengths take turns, 0.34, 0.38 and 0.42 of the
  // height, and each tip ends below the crown.
  const leaves = Array.from({ length: 9 }, (_, index) => {
    const around = (index / 9) * Math.PI * 2 + 0.3;
    const out = tall * (0.34 + (index % 3) * 0.04);
    const tip = add(crown, [Math.cos(around) * out, -tall * 0.12, Math.sin(around) * out]);
    const arc = bend(crown, add(crown, [Math.cos(around) * out * 0.6, tall * 0.2, 0]), tip, 9);
    return arc.slice(1).map((point, step) => {
      // As `slice(1)` dropped the first point, `arc[step]` is the point just before this one, and
      // their difference gives the direction of the leaflet.
      const from = arc[step] ?? crown;
      // Half a sine wave shapes the leaf: about 0.57 of full width at step 0, nearly full at step
      // 3, then narrowing towards the tip.
      const wide = tall * 0.045 * Math.sin(((step + 2) / 10.4) * Math.PI);
      return egg(aimed(point, subtract(point, from), [0, 1, 0]), [wide, tall * 0.074, tall * 0.012]);
    });
  }).flat();
  return [
    { softness: 1.5, material: cloth('#6f9450'), shapes: leaves },
    {
      softness: 0,
      material: cloth('#a98863'),
      shapes: tube(bend(foot, add(foot, [0, tall * 0.5, 0]), crown, 6), tall * 0.036, tall * 0.022),
    },
  ];
}

/** A paved way above the sea, with a low wall, palms and lamps. */
export function promenade(hour: Hour): Solid[] {
  const [stone, joint] = [rgb('#e0cfae'), rgb('#c4b18f')];
  const slab = 64;
  const lamps = [-104, 118];
  return [
    {
      softness: 0,
      material: {
        color: stone,
        paint: ([x, , z]) => {
          const row = Math.floor(z / slab);
          // Every other row is shifted by half a slab. Adding 6400, a hundred slabs, keeps the
          // remainder positive left of and behind the origin without moving the pattern. At x 33,
          // z 70 the row is 1 and `across` is 65 % 64 = 1, which is under 1.6 and so a joint.
          const [across, along] = [(x + (row % 2) * (slab / 2) + 6400) % slab, (z + 6400) % slab];
          return Math.min(across, along) < 1.6 ? joint : stone;
        },
      },
      shapes: [block({ ...WORLD, origin: [0, -4, 140] }, [420, 4, 262], 0.5)],
    },
    {
      softness: 0,
      material: cloth('#efe3cb'),
      shapes: [
        block({ ...WORLD, origin: [0, 16, -112] }, [420, 16, 9], 1.5),
        block({ ...WORLD, origin: [0, 34, -112] }, [420, 3, 13], 1.5),
      ],
    },
    ...palm([-150, 0, -96], 250),
    ...palm([164, 0, -98], 220),
    {
      softness: 0,
      material: cloth('#41505a'),
      shapes: lamps.flatMap((x) => [
        limb([x, 0, -94], [x, 196, -94], 2.2),
        limb([x, 0, -94], [x, 12, -94], 5),
      ]),
    },
    {
      softness: 0,
      material: hour.night
        ? { color: [0.6, 0.5, 0.3], shine: [0.95, 0.72, 0.36] }
        : { color: rgb('#fbf3de'), gloss: 0.2 },
      shapes: lamps.map((x) => ball([x, 204, -94], 10)),
    },
  ];
}
