import type { Material } from '../clay/render';
import { egg, type Shape } from '../clay/shapes';
import { at, type Frame, scale, turned, type Vec } from '../clay/vector';

export type Hair = 'curls' | 'short' | 'bun' | 'ponytail';

export type Look = {
  skin: Material;
  hairColor: string;
  hair: Hair;
  beard?: boolean;
  band?: string;
  /** Shares of the coach's own features. */
  nose?: number;
  brow?: number;
  lashes?: boolean;
};

/** Models in units of an average head, whatever the size of this one. */
export type Face = {
  frame: Frame;
  size: number;
  point: (x: number, y: number, z: number) => Vec;
  oval: (x: number, y: number, z: number, radii: Vec, lean?: number) => Shape;
};

export function faceOf(head: Frame, size: number): Face {
  const frame = { ...head, x: scale(head.x, size), y: scale(head.y, size), z: scale(head.z, size) };
  const point = (x: number, y: number, z: number): Vec => at(frame, [x, y, z]);
  return {
    frame: head,
    size,
    point,
    oval: (x, y, z, radii, lean = 0) =>
      egg(turned({ ...head, origin: point(x, y, z) }, { tilt: lean }), scale(radii, size)),
  };
}

/** A part of each side, the viewer's right first. */
export const both = <T>(part: (side: 1 | -1) => T): T[] => [part(1), part(-1)];
