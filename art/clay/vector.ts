/** A point or direction: x to the viewer's right, y up, z towards the viewer; in centimetres. */
export type Vec = readonly [x: number, y: number, z: number];

export const add = (a: Vec, b: Vec): Vec => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const subtract = (a: Vec, b: Vec): Vec => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const scale = (a: Vec, by: number): Vec => [a[0] * by, a[1] * by, a[2] * by];
export const dot = (a: Vec, b: Vec): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const length = (a: Vec): number => Math.hypot(a[0], a[1], a[2]);
export const mix = (a: Vec, b: Vec, part: number): Vec => add(scale(a, 1 - part), scale(b, part));

export function cross(a: Vec, b: Vec): Vec {
  return [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]];
}

export function unit(a: Vec): Vec {
  const size = length(a);
  return size === 0 ? [0, 1, 0] : scale(a, 1 / size);
}

/** A place with its own directions: parts are modelled in it and carried along with it. */
export type Frame = { origin: Vec; x: Vec; y: Vec; z: Vec };

export const WORLD: Frame = { origin: [0, 0, 0], x: [1, 0, 0], y: [0, 1, 0], z: [0, 0, 1] };

/** A frame whose x runs towards the viewer: for what is held along the body. */
export const lengthwise = (origin: Vec): Frame => ({ origin, x: [0, 0, 1], y: [0, 1, 0], z: [-1, 0, 0] });

/** The direction of the world that a direction inside the frame points to. */
export function along(frame: Frame, [x, y, z]: Vec): Vec {
  return [
    frame.x[0] * x + frame.y[0] * y + frame.z[0] * z,
    frame.x[1] * x + frame.y[1] * y + frame.z[1] * z,
    frame.x[2] * x + frame.y[2] * y + frame.z[2] * z,
  ];
}

/** The point of the world at a point inside the frame. */
export const at = (frame: Frame, point: Vec): Vec => add(frame.origin, along(frame, point));

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

function spin(a: Vec, b: Vec, degrees: number): [Vec, Vec] {
  const cosine = Math.cos(radians(degrees));
  const sine = Math.sin(radians(degrees));
  return [add(scale(a, cosine), scale(b, sine)), add(scale(b, cosine), scale(a, -sine))];
}

/** Turns in degrees: `nod` forward, `turn` to the viewer's right, `tilt` over to the viewer's right. */
export type Turn = { nod?: number; turn?: number; tilt?: number };

export function turned(frame: Frame, { nod = 0, turn = 0, tilt = 0 }: Turn): Frame {
  let { x, y, z } = frame;
  [z, x] = spin(z, x, turn);
  [y, z] = spin(y, z, nod);
  [y, x] = spin(y, x, tilt);
  return { origin: frame.origin, x, y, z };
}

export const moved = (frame: Frame, point: Vec): Frame => ({ ...frame, origin: at(frame, point) });

/** A frame whose y runs along a direction and whose z looks as far as possible towards another. */
export function aimed(origin: Vec, direction: Vec, towards: Vec): Frame {
  const y = unit(direction);
  const side = cross(y, towards);
  const x = length(side) < 1e-4 ? unit(cross(y, [0.3, 0.2, 1])) : unit(side);
  return { origin, x, y, z: cross(x, y) };
}
