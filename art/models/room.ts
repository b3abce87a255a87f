import type { Solid } from '../clay/field';
import { carried } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { ball, bend, block, disc, egg, limb, tube } from '../clay/shapes';
import { aimed, type Vec, WORLD } from '../clay/vector';
import { COACH_GREEN, CREAM } from '../palette';
import {
  bench,
  bottle,
  cableTower,
  dumbbellRack,
  FRAME,
  kettlebell,
  made,
  RUBBER,
  weightPlate,
} from '../things/gym';
import { Glb } from './glb';
import { hardened, type Skin } from './skin';

// A calm gym, drawn at the size of life. Models of rooms are larger: the viewer's lamps and camera want them so.

/** Units of the room to a metre. */
export const CHARACTER_SCALE = 2.2;

/** Half the side of the floor, and the height of the walls, in centimetres. */
const HALF = 275;
const TALL = 330;

type Plain = Omit<Skin, 'holds'>;

/** A box with sharp edges, given by two corners. */
function box([x0, y0, z0]: Vec, [x1, y1, z1]: Vec, color: string): Plain {
  const plain: Plain = { points: [], triangles: [], normals: [], colors: [] };
  const middle = [(x0 + x1) / 2, (y0 + y1) / 2, (z0 + z1) / 2];
  const half = [(x1 - x0) / 2, (y1 - y0) / 2, (z1 - z0) / 2];
  for (const axis of [0, 1, 2])
    for (const side of [1, -1]) {
      const first = plain.points.length / 3;
      const [u, v] = [(axis + 1) % 3, (axis + 2) % 3];
      for (const [a, b] of [
        [-1, -1],
        [1, -1],
        [1, 1],
        [-1, 1],
      ] as const) {
        const point = [...middle];
        point[axis] = (middle[axis] ?? 0) + side * (half[axis] ?? 0);
        point[u] = (middle[u] ?? 0) + a * side * (half[u] ?? 0);
        point[v] = (middle[v] ?? 0) + b * (half[v] ?? 0);
        plain.points.push(...point);
        plain.normals.push(...[0, 1, 2].map((own) => (own === axis ? side : 0)));
        plain.colors.push(...rgb(color));
      }
      plain.triangles.push(first, first + 1, first + 2, first, first + 2, first + 3);
    }
  return plain;
}

function together(parts: readonly Plain[]): Plain {
  const all: Plain = { points: [], triangles: [], normals: [], colors: [] };
  for (const part of parts) {
    const first = all.points.length / 3;
    for (const point of part.triangles) all.triangles.push(point + first);
    all.points.push(...part.points);
    all.normals.push(...part.normals);
    all.colors.push(...part.colors);
  }
  return all;
}

const WALL = '#46625a';
const PANEL = '#3b554e';
const WOOD = '#c49a6c';
const DARK_WOOD = '#a67f55';
const LIGHT = '#fff3dc';
const BOARDS = ['#9c7a55', '#957350', '#a2805b', '#997752'];
const BOARD_TOP = -0.8;
/** Half the side of the mat that marks the middle. */
const MAT = 118;

/** A wall to the north, with boards up to the height of a hand and a line of light above them. */
function wall(): Plain {
  const boards = Array.from({ length: 27 }, (_, index) => {
    const x = -HALF + 6 + index * 20.4;
    return box([x, 0, -HALF - 1], [x + 18.6, 104, -HALF + 2.4], index % 3 === 1 ? DARK_WOOD : WOOD);
  });
  return together([
    box([-HALF - 8, 0, -HALF - 10], [HALF + 8, TALL, -HALF], WALL),
    box([-HALF, 0, -HALF - 1], [HALF, 105, -HALF + 0.6], PANEL),
    ...boards,
    box([-HALF, 105, -HALF - 1], [HALF, 109, -HALF + 4.4], LIGHT),
  ]);
}

/** A part made for the north, turned to another side of the room by so many quarters. */
function quartered<Part extends Plain>(part: Part, quarters: number): Part {
  const [cosine, sine] = (
    [
      [1, 0],
      [0, 1],
      [-1, 0],
      [0, -1],
    ] as const
  )[quarters] ?? [1, 0];
  const spun = (values: readonly number[]) =>
    values.map((value, at) => {
      if (at % 3 === 1) return value;
      const [x, z] = at % 3 === 0 ? [value, values[at + 2] ?? 0] : [values[at - 2] ?? 0, value];
      return at % 3 === 0 ? x * cosine - z * sine : x * sine + z * cosine;
    });
  return { ...part, points: spun(part.points), normals: spun(part.normals) };
}

const NORTH = 0;
const EAST = 1;
const SOUTH = 2;
const WEST = 3;

function plant(foot: Vec, size = 1): Solid[] {
  const [x, y, z] = foot;
  const leaves = Array.from({ length: 13 }, (_, index) => {
    const around = index * 2.4;
    const out = (26 + (index % 4) * 7) * size;
    const high = y + (64 + ((index * 37) % 62)) * size;
    const tip: Vec = [x + Math.cos(around) * out, high, z + Math.sin(around) * out];
    const root: Vec = [x, y + 36 * size, z];
    const stem = tube(
      bend(root, [x + Math.cos(around) * 4, high + 6 * size, z + Math.sin(around) * 4], tip, 4),
      0.9 * size,
      0.6 * size,
    );
    const leaf = aimed(tip, [Math.cos(around), -0.35, Math.sin(around)], [0, 1, 0]);
    return { stem, leaf: egg(leaf, [7.5 * size, 17 * size, 1.6 * size]) };
  });
  return [
    made(cloth('#e6dccb'), disc({ ...WORLD, origin: [x, y + 18 * size, z] }, 19 * size, 18 * size, 4)),
    {
      softness: 0,
      material: cloth('#5f8f5e'),
      shapes: leaves.flatMap(({ stem, leaf }, index) => (index % 3 ? [...stem, leaf] : stem)),
    },
    {
      softness: 0,
      material: cloth('#7fae6c'),
      shapes: leaves.flatMap(({ leaf }, index) => (index % 3 ? [] : [leaf])),
    },
  ];
}

const wallBars = (): Solid[] => [
  made(
    cloth('#d3ab7c'),
    ...[-46, 46].map((x) => block({ ...WORLD, origin: [x, 125, -HALF + 12] }, [3, 121, 6], 1)),
  ),
  made(
    cloth('#e2c297'),
    ...Array.from({ length: 13 }, (_, index) =>
      limb([-46, 22 + index * 17.4, -HALF + 14], [46, 22 + index * 17.4, -HALF + 14], 1.9),
    ),
  ),
];

const plateTree = (): Solid[] => [
  made(
    FRAME,
    block({ ...WORLD, origin: [0, 3, 0] }, [24, 3, 24], 1.4),
    block({ ...WORLD, origin: [0, 58, 0] }, [4, 56, 4], 1.2),
  ),
  ...[
    [34, 20],
    [74, 16],
    [100, 12],
  ].flatMap(([y = 0, radius = 0], row) =>
    [8, -8].flatMap((z) =>
      weightPlate(
        { origin: [0, y, z], x: [1, 0, 0], y: [0, 0, 1], z: [0, -1, 0] },
        radius,
        2.6,
        row === 1 ? cloth(COACH_GREEN) : RUBBER,
      ),
    ),
  ),
];

const gymBall = (place: Vec, radius: number, color: string): Solid => made(cloth(color), ball(place, radius));

/** What stands at each side of the room. All is drawn as if it stood before the north wall, or in its left corner. */
const PROPS: Record<string, { solids: Solid[]; quarters: number; triangles: number }> = {
  North: {
    solids: carried([...dumbbellRack(), ...kettlebells()], { ...WORLD, origin: [36, 0, -HALF + 42] }),
    quarters: NORTH,
    triangles: 2000,
  },
  South: {
    solids: [
      ...carried(bench({ ...WORLD, origin: [0, 45, 8] }, 0, 76), {
        origin: [0, 0, -HALF + 50],
        x: [0, 0, -1],
        y: [0, 1, 0],
        z: [1, 0, 0],
      }),
      ...bottle([70, 0, -HALF + 40], 1.3),
    ],
    quarters: SOUTH,
    triangles: 600,
  },
  East: {
    solids: carried(cableTower([0, 0, 0]), { ...WORLD, origin: [0, 0, -HALF + 26] }),
    quarters: EAST,
    triangles: 600,
  },
  West: { solids: wallBars(), quarters: WEST, triangles: 800 },
  NorthWest: { solids: [...plant([-HALF + 50, 0, -HALF + 50], 1.25)], quarters: NORTH, triangles: 1100 },
  NorthEast: {
    solids: carried(plateTree(), { ...WORLD, origin: [-HALF + 45, 0, -HALF + 45] }),
    quarters: EAST,
    triangles: 700,
  },
  SouthEast: { solids: plant([-HALF + 46, 0, -HALF + 46], 1), quarters: SOUTH, triangles: 900 },
  SouthWest: {
    solids: [
      gymBall([-HALF + 42, 32, -HALF + 42], 32, '#8fc3b0'),
      gymBall([-HALF + 98, 15, -HALF + 30], 15, '#e0ab48'),
    ],
    quarters: WEST,
    triangles: 400,
  },
};

function kettlebells(): Solid[] {
  return [-84, -104].flatMap((x, index) => kettlebell([x, 0, -4 + index * 6], 0.9 - index * 0.12));
}

/** Boards, and in the middle the place to train on. */
function floor(): Plain {
  const wide = 30;
  const boards = Array.from({ length: Math.ceil((2 * HALF) / wide) }, (_, row) => {
    const z = -HALF + row * wide;
    const ends = [-HALF, -HALF + 150 + ((row * 83) % 120), HALF - 60 - ((row * 47) % 110), HALF];
    return [0, 1, 2].map((part) => {
      const [from = 0, to = 0] = ends.slice(part, part + 2);
      const tone = BOARDS[(row * 2 + part * 3) % BOARDS.length] ?? WOOD;
      return box([from + 0.4, -4, z + 0.4], [to - 0.4, BOARD_TOP, Math.min(z + wide, HALF) - 0.4], tone);
    });
  });
  return together([
    box([-HALF - 8, -10, -HALF - 8], [HALF + 8, -2, HALF + 8], '#6b5138'),
    ...boards.flat(),
    box([-MAT - 3, -3, -MAT - 3], [MAT + 3, -0.4, MAT + 3], CREAM),
    box([-MAT, -3, -MAT], [MAT, 0, MAT], '#4d6b60'),
  ]);
}

const hard = (solids: readonly Solid[], triangles: number): Plain => {
  const { owners: _, ...plain } = hardened(solids, triangles);
  return plain;
};

export const roomShell = (): Buffer =>
  written({
    // Whoever shows the room on its own floor takes this one away.
    Floor: box([-HALF, -9, -HALF], [HALF, -4, HALF], WOOD),
    Wall_North: quartered(wall(), NORTH),
    Wall_South: quartered(wall(), SOUTH),
    Wall_East: quartered(wall(), EAST),
    Wall_West: quartered(wall(), WEST),
    ...Object.fromEntries(
      Object.entries(PROPS).map(([side, { solids, quarters, triangles }]) => [
        `Props_${side}`,
        quartered(hard(solids, triangles), quarters),
      ]),
    ),
  });

export const roomFloor = (): Buffer => written({ Floor: floor() });

function written(parts: Record<string, Plain>): Buffer {
  const glb = new Glb();
  const meshes = Object.values(parts).map((part) => ({
    primitives: [
      {
        attributes: {
          POSITION: glb.add(
            Float32Array.from(part.points, (value) => (value * CHARACTER_SCALE) / 100),
            { type: 'VEC3', bounds: true },
            'points',
          ),
          ...glb.surface(part),
        },
        indices: glb.add(Uint16Array.from(part.triangles), { type: 'SCALAR' }, 'triangles'),
        material: 0,
      },
    ],
  }));
  return glb.file({
    extensionsUsed: ['KHR_mesh_quantization'],
    extensionsRequired: ['KHR_mesh_quantization'],
    scene: 0,
    scenes: [{ nodes: meshes.map((_, node) => node) }],
    nodes: Object.keys(parts).map((name, mesh) => ({ name, mesh })),
    meshes,
    materials: [{ name: 'Room', pbrMetallicRoughness: { metallicFactor: 0, roughnessFactor: 0.8 } }],
  });
}
