import { Field, type Solid } from '../clay/field';
import { add, scale, unit, type Vec } from '../clay/vector';
import { bodyParts } from '../figure/clothes';
import { CONTENT, headSolids } from '../figure/head';
import type { Person } from '../figure/people';
import type { Skeleton } from '../figure/skeleton';
import { type Bone, type Hold, holderOf } from './rig';
import { type Surface, settled, slopeAt, smoothly, surfaceOf } from './surface';
import { normalOf, thinned } from './thinned';

/** A surface with its colours, and the bones that move it. */
export type Skin = Surface & { normals: number[]; colors: number[]; holds: Hold[] };

const emptySkin = (): Skin => ({ points: [], triangles: [], normals: [], colors: [], holds: [] });

/** A solid, what moves its points, and how much its shape counts when triangles are saved. */
type Part = { solid: Solid; hold: (point: Vec) => Hold; weight: number };

const rigid = (bone: Bone) => (): Hold => [[bone, 1]];

function partsOf(rest: Skeleton, person: Person): Part[] {
  const [face, ...features] = headSolids(rest, person.look, CONTENT);
  const { hands, top, ...body } = bodyParts(rest, person.look.skin, person.outfit);
  const hold = holderOf(rest);
  const trunkOnly = holderOf(rest, (bone) => !/HIP_|THIGH|KNEE|SHIN|FOOT/.test(bone));
  return [
    ...(face ? [{ solid: face, hold, weight: 5 }] : []),
    ...features.map((solid) => ({
      solid,
      hold: rigid('DEF_HEAD'),
      weight: cellOf(solid, 0) < 0.3 ? 120 : 6,
    })),
    ...hands.map((solid, side) => ({ solid, hold: rigid(side ? 'DEF_HAND_R' : 'DEF_HAND_L'), weight: 4 })),
    // Shirts hang from the trunk: thighs that rise pass before them.
    ...top.map((solid) => ({ solid, hold: trunkOnly, weight: 1 })),
    ...Object.values(body)
      .flat()
      .map((solid) => ({ solid, hold, weight: 1 })),
  ];
}

/** The surfaces of several solids in one, with the number of the solid that each point belongs to. */
function merged(surfaces: readonly Surface[]): Surface & { owners: number[] } {
  const all = { points: [] as number[], triangles: [] as number[], owners: [] as number[] };
  surfaces.forEach(({ points, triangles }, owner) => {
    const first = all.owners.length;
    for (const value of points) all.points.push(value);
    for (const point of triangles) all.triangles.push(point + first);
    for (let at = 0; at < points.length / 3; at++) all.owners.push(owner);
  });
  return all;
}

/** How far a surface goes on under what covers it, in centimetres. */
const UNDER = 5;

const fieldOf = (parts: readonly Part[]) =>
  new Field(parts.flatMap(({ solid }) => solid.shapes.map((shape) => ({ solid, shape }))));

/** A surface without what others cover for good. */
function seen(surface: Surface, cell: number, field: Field): Surface {
  const count = surface.points.length / 3;
  let shown = Array.from({ length: count }, (_, point) => field.distance(...pointOf(surface, point)) > -0.2);
  const faces = Array.from({ length: surface.triangles.length / 3 }, (_, at) =>
    surface.triangles.slice(at * 3, at * 3 + 3),
  );
  for (let step = 0; step < UNDER / cell; step++) {
    const grown = [...shown];
    for (const face of faces)
      if (face.some((point) => shown[point])) for (const point of face) grown[point] = true;
    shown = grown;
  }
  return {
    points: surface.points,
    triangles: faces.filter((face) => face.every((point) => shown[point])).flat(),
  };
}

const pointOf = ({ points }: Surface, point: number): Vec => [
  points[point * 3] ?? 0,
  points[point * 3 + 1] ?? 0,
  points[point * 3 + 2] ?? 0,
];

/** Fine enough for the smallest thing that a solid is made of. */
const cellOf = ({ shapes }: Solid, finest: number) =>
  Math.min(Math.max(Math.min(...shapes.map(({ reach }) => reach)) / 6, finest), 1.3);

/** How far covered skin is pulled in, and what is painted on lifted off, so that neither shows through the other. */
const GAP = { covered: -0.6, painted: 0.22 };

/** A whole figure at rest, in so many triangles. */
export function fleshOf(person: Person, rest: Skeleton, triangles: number): Skin {
  const parts = partsOf(rest, person).map((part, index, all) => ({
    ...part,
    others: fieldOf(all.filter((other) => other.solid !== part.solid)),
    earlier: fieldOf(all.slice(0, index)),
  }));
  const whole = merged(
    parts.map(({ solid, others }) => {
      const cell = cellOf(solid, 0.25);
      return seen(surfaceOf(solid, cell), cell, others);
    }),
  );
  const partAt = (point: number) => parts[whole.owners[point] ?? 0] as (typeof parts)[number];
  const thin = thinned(whole, triangles, (point) => partAt(point).weight);
  const skin = { ...emptySkin(), triangles: thin.triangles };
  thin.former.forEach((former, point) => {
    const { solid, hold, others, earlier } = partAt(former);
    const distance = smoothly(solid);
    const place = settled(distance, pointOf(thin, point), 1);
    const normal = unit(slopeAt(distance, place, 0.2));
    const isCovered = others.distance(...place) < -0.1;
    const isPainted = Math.abs(earlier.distance(...place)) < 0.4;
    const gap = isCovered ? GAP.covered : isPainted ? GAP.painted : 0;
    skin.points.push(...add(place, scale(normal, gap)));
    skin.normals.push(...normal);
    skin.colors.push(...(solid.material.paint?.(place) ?? solid.material.color));
    skin.holds.push(hold(place));
  });
  return skin;
}

/** Faces that meet flatter than this are shaded as one. */
const EDGE = Math.cos((40 * Math.PI) / 180);

type Face = { corners: [number, number, number]; x: number; y: number; z: number; size: number };

/** Half the thickness of the thinnest thing that a solid is made of, as far as its middle tells. */
const thinnest = ({ shapes }: Solid) =>
  Math.min(...shapes.map(({ distance, centre }) => -distance(...centre)).filter((inside) => inside > 0));

/** Hard things, whose edges stay edges; `owners` tells the solid that each point belongs to. */
export function hardened(
  solids: readonly Solid[],
  triangles: number,
): Omit<Skin, 'holds'> & { owners: number[] } {
  const whole = merged(
    solids.map((solid) => surfaceOf(solid, Math.min(cellOf(solid, 0.4), thinnest(solid) * 0.65))),
  );
  const thin = thinned(whole, triangles);
  const around = thin.former.map((): Face[] => []);
  const faces: Face[] = [];
  for (let at = 0; at < thin.triangles.length; at += 3) {
    const [a = 0, b = 0, c = 0] = thin.triangles.slice(at, at + 3);
    const [x, y, z, size] = normalOf(thin.points, a, b, c);
    const face: Face = { corners: [a, b, c], x, y, z, size };
    faces.push(face);
    for (const corner of face.corners) around[corner]?.push(face);
  }
  const hard = {
    points: [] as number[],
    triangles: [] as number[],
    normals: [] as number[],
    colors: [] as number[],
    owners: [] as number[],
  };
  const places = new Map<string, number>();
  for (const face of faces) {
    for (const corner of face.corners) {
      const alike = (around[corner] ?? []).filter(
        ({ x, y, z }) => x * face.x + y * face.y + z * face.z > EDGE,
      );
      const sum = alike.reduce<Vec>((all, { x, y, z, size }) => add(all, scale([x, y, z], size)), [0, 0, 0]);
      const normal = unit(sum);
      const key = `${corner} ${normal.map((part) => part.toFixed(1))}`;
      let place = places.get(key);
      if (place === undefined) {
        place = places.size;
        places.set(key, place);
        const owner = whole.owners[thin.former[corner] ?? 0] ?? 0;
        hard.points.push(...pointOf(thin, corner));
        hard.normals.push(...normal);
        hard.colors.push(...(solids[owner]?.material.color ?? [1, 1, 1]));
        hard.owners.push(owner);
      }
      hard.triangles.push(place);
    }
  }
  return hard;
}

/** Hard things as they stand in the pose in which they were drawn, each point held as its own solid says. */
export function gearOf(
  things: readonly { solid: Solid; hold: (point: Vec) => Hold }[],
  triangles: number,
): Skin {
  const { owners, ...hard } = hardened(
    things.map(({ solid }) => solid),
    triangles,
  );
  // What is sunk into the ground would lift the whole model off it.
  for (let y = 1; y < hard.points.length; y += 3) hard.points[y] = Math.max(hard.points[y] ?? 0, 0);
  return { ...hard, holds: owners.map((owner, point) => things[owner]?.hold(pointOf(hard, point)) ?? []) };
}
