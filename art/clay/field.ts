import type { Material } from './render';
import type { Shape } from './shapes';
import { add, at, type Frame, length, scale, subtract, type Vec } from './vector';

/** A pattern pressed into a surface: its depth, and how high it stands at a point, from -1 to 1. */
export type Relief = { depth: number; height: (x: number, y: number, z: number) => number };

/** Shapes of one material that melt into each other over `softness` centimetres. */
export type Solid = {
  shapes: Shape[];
  material: Material;
  softness: number;
  relief?: Relief;
  /** What is cut out of them all, as the neck of a shirt. */
  holes?: Shape[];
};

/** Takes solids that were modelled on the world's ground into a frame, at another size. */
export function carried(solids: Solid[], frame: Frame, size = 1): Solid[] {
  const { origin, x, y, z } = frame;
  const carry = (shape: Shape): Shape => ({
    reach: shape.reach * size,
    centre: at(frame, scale(shape.centre, size)),
    distance: (px, py, pz) => {
      const dx = (px - origin[0]) / size;
      const dy = (py - origin[1]) / size;
      const dz = (pz - origin[2]) / size;
      return (
        size *
        shape.distance(
          dx * x[0] + dy * x[1] + dz * x[2],
          dx * y[0] + dy * y[1] + dz * y[2],
          dx * z[0] + dy * z[1] + dz * z[2],
        )
      );
    },
  });
  return solids.map((solid) => ({
    ...solid,
    softness: solid.softness * size,
    shapes: solid.shapes.map(carry),
    holes: solid.holes?.map(carry),
  }));
}

/** A shape of a solid with the area of the picture that it may touch. */
export type Part = {
  solid: Solid;
  shape: Shape;
  left: number;
  right: number;
  top: number;
  bottom: number;
  near: number;
  far: number;
};

/** A shape with the ball around it laid out for quick reading. */
type Body = { distance: Shape['distance']; x: number; y: number; z: number; reach: number };

/** A solid's shapes and a ball around them all. */
type Group = { solid: Solid; bodies: Body[]; x: number; y: number; z: number; reach: number };

const FAR = 1e9;

/** The distance from any point to the nearest surface among some parts. */
export class Field {
  private readonly groups: Group[];
  private nearest: Solid | null = null;

  constructor(parts: Pick<Part, 'solid' | 'shape'>[]) {
    const bySolid = new Map<Solid, Shape[]>();
    for (const { solid, shape } of parts) {
      const shapes = bySolid.get(solid);
      if (shapes) shapes.push(shape);
      else bySolid.set(solid, [shape]);
    }
    this.groups = [...bySolid].map(([solid, shapes]) => groupOf(solid, shapes));
  }

  /** Never more than `limit`, which spares a look at everything farther away. */
  distance(x: number, y: number, z: number, limit = FAR): number {
    let nearest = limit;
    for (const group of this.groups) {
      const dx = x - group.x;
      const dy = y - group.y;
      const dz = z - group.z;
      const far = nearest + group.reach;
      if (dx * dx + dy * dy + dz * dz > far * far) continue;
      const gap = distanceTo(group, x, y, z, nearest);
      if (gap < nearest) {
        nearest = gap;
        this.nearest = group.solid;
      }
    }
    return nearest;
  }

  materialAt([x, y, z]: Vec): Material | null {
    this.distance(x, y, z, 1);
    return this.nearest?.material ?? null;
  }
}

function groupOf(solid: Solid, shapes: Shape[]): Group {
  const [x, y, z] = scale(
    shapes.reduce<Vec>((sum, { centre }) => add(sum, centre), [0, 0, 0]),
    1 / shapes.length,
  );
  const reaches = shapes.map(({ centre, reach }) => length(subtract(centre, [x, y, z])) + reach);
  return {
    solid,
    bodies: shapes.map(({ distance, centre, reach }) => ({
      distance,
      x: centre[0],
      y: centre[1],
      z: centre[2],
      reach,
    })),
    x,
    y,
    z,
    reach: Math.max(...reaches) + solid.softness + (solid.relief?.depth ?? 0),
  };
}

/** The distance to one solid; shapes that can't come nearer than what is known are passed by. */
function distanceTo({ solid, bodies }: Group, x: number, y: number, z: number, known: number): number {
  const { softness, relief, holes } = solid;
  let nearest = FAR;
  for (const body of bodies) {
    const dx = x - body.x;
    const dy = y - body.y;
    const dz = z - body.z;
    const limit = Math.min(nearest, known) + softness + body.reach;
    if (dx * dx + dy * dy + dz * dz > limit * limit) continue;
    const own = body.distance(x, y, z);
    const melt = softness - Math.abs(nearest - own);
    nearest = Math.min(nearest, own) - (melt > 0 ? (melt * melt) / (4 * softness) : 0);
  }
  if (holes) for (const hole of holes) nearest = Math.max(nearest, -hole.distance(x, y, z));
  if (relief && nearest < relief.depth * 6) {
    return nearest - relief.depth * relief.height(x, y, z) * (1 - Math.max(nearest, 0) / (relief.depth * 6));
  }
  return nearest;
}
