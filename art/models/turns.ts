import { cross, dot, type Frame, scale, unit, type Vec } from '../clay/vector';

/** How something is turned in space, as a quaternion of length 1. */
export type Rotation = readonly [x: number, y: number, z: number, w: number];

export const NO_TURN: Rotation = [0, 0, 0, 1];

const evened = ([x, y, z, w]: Rotation): Rotation => {
  const size = Math.hypot(x, y, z, w);
  return [x / size, y / size, z / size, w / size];
};

/** First the second turn, then the first. */
export const after = ([ax, ay, az, aw]: Rotation, [bx, by, bz, bw]: Rotation): Rotation =>
  evened([
    aw * bx + ax * bw + ay * bz - az * by,
    aw * by - ax * bz + ay * bw + az * bx,
    aw * bz + ax * by - ay * bx + az * bw,
    aw * bw - ax * bx - ay * by - az * bz,
  ]);

export const back = ([x, y, z, w]: Rotation): Rotation => [-x, -y, -z, w];

export function turnedBy([x, y, z, w]: Rotation, vec: Vec): Vec {
  const axis: Vec = [x, y, z];
  const [tx, ty, tz] = scale(cross(axis, vec), 2);
  const [cx, cy, cz] = cross(axis, [tx, ty, tz]);
  return [vec[0] + w * tx + cx, vec[1] + w * ty + cy, vec[2] + w * tz + cz];
}

/** The shortest turn from one direction to another. */
export function turnBetween(from: Vec, to: Vec): Rotation {
  const [a, b] = [unit(from), unit(to)];
  const along = dot(a, b);
  if (along < -0.99999) {
    const [x, y, z] = unit(cross(a, Math.abs(a[0]) < 0.9 ? [1, 0, 0] : [0, 1, 0]));
    return [x, y, z, 0];
  }
  const [x, y, z] = cross(a, b);
  return evened([x, y, z, 1 + along]);
}

/** How the directions of a frame are turned against the world's. */
export function turnOf({ x: [xx, xy, xz], y: [yx, yy, yz], z: [zx, zy, zz] }: Frame): Rotation {
  const squares = [1 + xx - yy - zz, 1 - xx + yy - zz, 1 - xx - yy + zz, 1 + xx + yy + zz];
  const most = squares.indexOf(Math.max(...squares));
  const [a, b, c] = [yz - zy, zx - xz, xy - yx];
  const [d, e, f] = [xy + yx, zx + xz, yz + zy];
  const whole: readonly Rotation[] = [
    [squares[0] ?? 0, d, e, a],
    [d, squares[1] ?? 0, f, b],
    [e, f, squares[2] ?? 0, c],
    [a, b, c, squares[3] ?? 0],
  ];
  return evened(whole[most] ?? NO_TURN);
}

const alike = (a: Rotation, b: Rotation) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3];

/** The same turn, written so that it lies near another one: both signs mean the same. */
export const near = (turn: Rotation, other: Rotation): Rotation =>
  alike(turn, other) < 0 ? [-turn[0], -turn[1], -turn[2], -turn[3]] : turn;

/** How something is turned on its way from one turn to another. */
export function between(from: Rotation, to: Rotation, share: number): Rotation {
  const end = near(to, from);
  const angle = Math.acos(Math.min(alike(from, end), 1));
  if (angle < 1e-5) return end;
  const [a, b] = [Math.sin((1 - share) * angle) / Math.sin(angle), Math.sin(share * angle) / Math.sin(angle)];
  return evened([
    from[0] * a + end[0] * b,
    from[1] * a + end[1] * b,
    from[2] * a + end[2] * b,
    from[3] * a + end[3] * b,
  ]);
}

/** The angle between two turns, in radians. */
export const apart = (a: Rotation, b: Rotation): number => 2 * Math.acos(Math.min(Math.abs(alike(a, b)), 1));
