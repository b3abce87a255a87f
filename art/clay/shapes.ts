import { add, type Frame, length, mix, scale, subtract, type Vec } from './vector';

/** A body given by its distance function, and a ball around it that lets the renderer pass it by. */
export type Shape = {
  distance: (x: number, y: number, z: number) => number;
  centre: Vec;
  reach: number;
};

export function ball([cx, cy, cz]: Vec, radius: number): Shape {
  return {
    distance: (x, y, z) => Math.sqrt((x - cx) ** 2 + (y - cy) ** 2 + (z - cz) ** 2) - radius,
    centre: [cx, cy, cz],
    reach: radius,
  };
}

/** A limb with round ends that may be thicker at one of them. */
export function limb(from: Vec, to: Vec, fromRadius: number, toRadius = fromRadius): Shape {
  const [ax, ay, az] = from;
  const [bx, by, bz] = subtract(to, from);
  const long2 = bx * bx + by * by + bz * bz;
  const thinner = fromRadius - toRadius;
  const slope2 = long2 - thinner * thinner;
  if (long2 < 1e-6 || slope2 <= 0) {
    return fromRadius > toRadius ? ball(from, fromRadius) : ball(to, toRadius);
  }
  const inverse = 1 / long2;
  return {
    distance: (x, y, z) => {
      const px = x - ax;
      const py = y - ay;
      const pz = z - az;
      const height = px * bx + py * by + pz * bz;
      const beyond = height - long2;
      const qx = px * long2 - bx * height;
      const qy = py * long2 - by * height;
      const qz = pz * long2 - bz * height;
      const across2 = qx * qx + qy * qy + qz * qz;
      const height2 = height * height * long2;
      const beyond2 = beyond * beyond * long2;
      const k = Math.sign(thinner) * thinner * thinner * across2;
      if (Math.sign(beyond) * slope2 * beyond2 > k) return Math.sqrt(across2 + beyond2) * inverse - toRadius;
      if (Math.sign(height) * slope2 * height2 < k)
        return Math.sqrt(across2 + height2) * inverse - fromRadius;
      return (Math.sqrt(across2 * slope2 * inverse) + height * thinner) * inverse - fromRadius;
    },
    centre: mix(from, to, 0.5),
    reach: Math.sqrt(long2) / 2 + Math.max(fromRadius, toRadius),
  };
}

/** Carries a distance function written inside a frame out into the world. */
function placed(frame: Frame, reach: number, inner: (x: number, y: number, z: number) => number): Shape {
  const [ox, oy, oz] = frame.origin;
  const [xx, xy, xz] = frame.x;
  const [yx, yy, yz] = frame.y;
  const [zx, zy, zz] = frame.z;
  return {
    distance: (x, y, z) => {
      const px = x - ox;
      const py = y - oy;
      const pz = z - oz;
      return inner(px * xx + py * xy + pz * xz, px * yx + py * yy + pz * yz, px * zx + py * zy + pz * zz);
    },
    centre: frame.origin,
    reach,
  };
}

export function egg(frame: Frame, [rx, ry, rz]: Vec): Shape {
  return placed(frame, Math.max(rx, ry, rz), (x, y, z) => {
    const near = Math.sqrt((x / rx) ** 2 + (y / ry) ** 2 + (z / rz) ** 2);
    const slope = Math.sqrt((x / (rx * rx)) ** 2 + (y / (ry * ry)) ** 2 + (z / (rz * rz)) ** 2);
    return slope < 1e-9 ? -Math.min(rx, ry, rz) : (near * (near - 1)) / slope;
  });
}

/** A box with rounded edges; the half sizes include the rounding. */
export function block(frame: Frame, [hx, hy, hz]: Vec, rounding: number): Shape {
  return placed(frame, Math.hypot(hx, hy, hz), (x, y, z) => {
    const qx = Math.abs(x) - hx + rounding;
    const qy = Math.abs(y) - hy + rounding;
    const qz = Math.abs(z) - hz + rounding;
    const outside = Math.sqrt(Math.max(qx, 0) ** 2 + Math.max(qy, 0) ** 2 + Math.max(qz, 0) ** 2);
    return outside + Math.min(Math.max(qx, qy, qz), 0) - rounding;
  });
}

/** A disc or rod around the frame's y: flat ends, edges rounded. */
export function disc(frame: Frame, radius: number, halfHeight: number, rounding: number): Shape {
  return placed(frame, Math.hypot(radius, halfHeight), (x, y, z) => {
    const across = Math.sqrt(x * x + z * z) - radius + rounding;
    const up = Math.abs(y) - halfHeight + rounding;
    return (
      Math.min(Math.max(across, up), 0) +
      Math.sqrt(Math.max(across, 0) ** 2 + Math.max(up, 0) ** 2) -
      rounding
    );
  });
}

/** A ring around the frame's y. */
export function ring(frame: Frame, radius: number, thickness: number, flatten = 1): Shape {
  return placed(frame, radius + thickness * Math.max(1, flatten), (x, y, z) => {
    const across = Math.sqrt(x * x + z * z) - radius;
    const up = y / flatten;
    return (Math.sqrt(across * across + up * up) - thickness) * Math.min(1, flatten);
  });
}

/** A sleeve or trouser leg: a cone with flat ends. */
export function sleeve(from: Vec, to: Vec, fromRadius: number, toRadius: number, rounding: number): Shape {
  const axis = subtract(to, from);
  const long = length(axis);
  const [ux, uy, uz] = scale(axis, 1 / long);
  const [cx, cy, cz] = mix(from, to, 0.5);
  const half = long / 2;
  const lean = toRadius - fromRadius;
  const slope2 = lean * lean + long * long;
  return {
    distance: (x, y, z) => {
      const px = x - cx;
      const py = y - cy;
      const pz = z - cz;
      const up = px * ux + py * uy + pz * uz;
      const across = Math.sqrt(Math.max(px * px + py * py + pz * pz - up * up, 0));
      const capX = across - Math.min(across, up < 0 ? fromRadius : toRadius);
      const capY = Math.abs(up) - half;
      const part = Math.min(Math.max(((toRadius - across) * lean + (half - up) * long) / slope2, 0), 1);
      const sideX = across - toRadius + lean * part;
      const sideY = up - half + long * part;
      const inside = sideX < 0 && capY < 0 ? -1 : 1;
      return (
        inside * Math.sqrt(Math.min(capX * capX + capY * capY, sideX * sideX + sideY * sideY)) - rounding
      );
    },
    centre: [cx, cy, cz],
    reach: Math.hypot(half, Math.max(fromRadius, toRadius)) + rounding,
  };
}

/** A tube through the points of a curve. */
export function tube(points: readonly Vec[], radius: number, endRadius = radius): Shape[] {
  const last = points.length - 1;
  const radiusAt = (index: number) => radius + ((endRadius - radius) * index) / last;
  return points
    .slice(1)
    .map((point, index) => limb(points[index] ?? point, point, radiusAt(index), radiusAt(index + 1)));
}

/** What is left of a shape when another is taken out of it, with a softened edge. */
export function carved(shape: Shape, tool: Shape, softness: number): Shape {
  return {
    ...shape,
    distance: (x, y, z) => {
      const solid = shape.distance(x, y, z);
      const hollow = -tool.distance(x, y, z);
      const near = Math.max(softness - Math.abs(solid - hollow), 0) / softness;
      return Math.max(solid, hollow) + (near * near * softness) / 4;
    },
  };
}

/** A shape made thinner along a frame's z, to a share of its depth. */
export function squeezed(shape: Shape, { origin, z: [zx, zy, zz] }: Frame, depth: number): Shape {
  const [ox, oy, oz] = origin;
  const stretch = 1 / depth - 1;
  return {
    ...shape,
    distance: (x, y, z) => {
      const out = ((x - ox) * zx + (y - oy) * zy + (z - oz) * zz) * stretch;
      return shape.distance(x + zx * out, y + zy * out, z + zz * out) * depth;
    },
  };
}

/** Shapes that follow each other without swelling where they meet. */
export function joined(first: Shape, ...others: Shape[]): Shape {
  const shapes = [first, ...others];
  const centre = scale(
    shapes.reduce<Vec>((sum, shape) => add(sum, shape.centre), [0, 0, 0]),
    1 / shapes.length,
  );
  return {
    distance: (x, y, z) => {
      let nearest = first.distance(x, y, z);
      for (const other of others) nearest = Math.min(nearest, other.distance(x, y, z));
      return nearest;
    },
    centre,
    reach: Math.max(...shapes.map((shape) => length(subtract(shape.centre, centre)) + shape.reach)),
  };
}

/** What two shapes have in common. */
export function common(shape: Shape, other: Shape): Shape {
  return { ...shape, distance: (x, y, z) => Math.max(shape.distance(x, y, z), other.distance(x, y, z)) };
}

/** Points of a curve that leans towards a control point. */
export function bend(from: Vec, control: Vec, to: Vec, steps: number): Vec[] {
  return Array.from({ length: steps + 1 }, (_, step) => {
    const part = step / steps;
    return mix(mix(from, control, part), mix(control, to, part), part);
  });
}
