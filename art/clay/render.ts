import { Field, type Part, type Solid } from './field';
import { add, cross, dot, length, scale, subtract, unit, type Vec } from './vector';

export type Rgb = readonly [red: number, green: number, blue: number];

export type Material = {
  color: Rgb;
  /** Colour at a point, for what is painted on rather than modelled. */
  paint?: (point: Vec) => Rgb | null;
  /** Strength of the soft reflection; none on cloth. */
  gloss?: number;
  /** Light that glows through at the edge of the shade, as in skin and fruit. */
  glow?: Rgb;
  /** Light of its own, as of a lamp behind a window. */
  shine?: Rgb;
};

export type Light = {
  key: Vec;
  keyColor: Rgb;
  above: Rgb;
  below: Rgb;
  /** A second light from behind that draws a bright edge. */
  rim: Vec;
  rimColor: Rgb;
};

export type Camera = {
  target: Vec;
  /** Degrees around the target, and above it. */
  turn: number;
  lift: number;
  distance: number;
  /** Centimetres of the scene that fit into the picture's height. */
  span: number;
};

/** Air that swallows colour between two distances from the camera, and mist that lies in the valleys. */
export type Haze = {
  color: Rgb;
  from: number;
  to: number;
  most: number;
  /** Clear above one height, thickest at another. */
  mist?: { clear: number; thick: number };
};

/** An unseen ground that shows only the shadows that fall on it. */
export type Floor = { height: number; color: Rgb; strength: number };

export type Sculpture = { solids: Solid[]; camera: Camera; light: Light; floor?: Floor; haze?: Haze };

/** A camera that shows the world's origin at a point of the picture, at so many points a centimetre. */
export function cameraOn(
  picture: { width: number; height: number },
  [x, y]: readonly [number, number],
  scale: number,
  view: { turn?: number; lift?: number; distance?: number } = {},
): Camera {
  const { turn = 0, lift = 3, distance = 600 } = view;
  const aside = (picture.width / 2 - x) / scale;
  const around = (turn * Math.PI) / 180;
  return {
    target: [aside * Math.cos(around), (y - picture.height / 2) / scale, -aside * Math.sin(around)],
    turn,
    lift,
    distance,
    span: picture.height / scale,
  };
}

/** Where the camera shows a point of the world, in points of the picture. */
export function placeOf(
  camera: Camera,
  picture: { width: number; height: number },
  point: Vec,
): [x: number, y: number] {
  const view = viewOf(camera, picture.width, picture.height);
  const away = subtract(point, view.eye);
  const zoom = (view.distance * view.scale) / dot(away, view.forward);
  return [picture.width / 2 + dot(away, view.right) * zoom, picture.height / 2 - dot(away, view.up) * zoom];
}

type View = {
  eye: Vec;
  forward: Vec;
  right: Vec;
  up: Vec;
  distance: number;
  scale: number;
  width: number;
  height: number;
};

/** What a ray meets: a solid, or with no material the unseen floor. */
type Hit = { point: Vec; ray: Vec; normal: Vec; material: Material | null };

type Color = readonly [red: number, green: number, blue: number, alpha: number];

const TILE = 16;
/** From a pixel of a tile to the eight around it. */
const AROUND = [-1, 1].flatMap((side) => [side, ...[-1, 0, 1].map((step) => side * (TILE + 2) + step)]);
/** Four rays for a pixel on an edge, placed so that near-level and near-upright edges come out smooth. */
const RAYS = [
  [0.375, 0.125],
  [0.875, 0.375],
  [0.125, 0.625],
  [0.625, 0.875],
] as const;
const SURFACE = 0.02;
/** A ray that runs along a surface without landing still shows it. */
const GRAZE = 0.3;
const SHADOW_REACH = 140;
const AMBIENT_REACH = 15;
/** How fast the soft edge of a shadow widens with the way from what casts it. */
const SHADE_SPREAD = 0.16;
const FLOOR_SPREAD = 0.22;

/** A colour made channel by channel. */
const channels = (value: (index: 0 | 1 | 2) => number): Rgb => [value(0), value(1), value(2)];

export const mixed = (from: Rgb, to: Rgb, part: number): Rgb =>
  channels((index) => from[index] * (1 - part) + to[index] * part);

const clamp = (value: number) => Math.min(Math.max(value, 0), 1);

/** Renders a sculpture into straight RGBA pixels. */
export function renderSculpture(sculpture: Sculpture, width: number, height: number): Uint8Array {
  const { solids, camera, floor } = sculpture;
  const view = viewOf(camera, width, height);
  const parts = solids.flatMap((solid) => solid.shapes.map((shape) => partOf(view, solid, shape)));
  const pixels = new Uint8Array(width * height * 4);
  for (let top = 0; top < height; top += TILE) {
    for (let left = 0; left < width; left += TILE) {
      const seen = parts.filter(
        (part) => part.left < left + TILE && part.right > left && part.top < top + TILE && part.bottom > top,
      );
      if (seen.length > 0 || floor) renderTile(sculpture, view, parts, seen, left, top, pixels);
    }
  }
  return pixels;
}

function viewOf({ target, turn, lift, distance, span }: Camera, width: number, height: number): View {
  const around = (turn * Math.PI) / 180;
  const above = (lift * Math.PI) / 180;
  const back: Vec = [Math.sin(around) * Math.cos(above), Math.sin(above), Math.cos(around) * Math.cos(above)];
  const forward = scale(back, -1);
  const right = unit(cross(forward, [0, 1, 0]));
  return {
    eye: add(target, scale(back, distance)),
    forward,
    right,
    up: cross(right, forward),
    distance,
    scale: height / span,
    width,
    height,
  };
}

/** A shape with the area of the picture that it may touch. */
function partOf(view: View, solid: Solid, shape: Solid['shapes'][number]): Part {
  const toCentre = subtract(shape.centre, view.eye);
  const depth = Math.max(dot(toCentre, view.forward), 1);
  const reach = shape.reach + solid.softness * 0.5;
  const zoom = view.distance * view.scale;
  const x = view.width / 2 + (dot(toCentre, view.right) * zoom) / depth;
  const y = view.height / 2 - (dot(toCentre, view.up) * zoom) / depth;
  const radius = (reach * zoom * 1.05) / Math.max(depth - reach, 1) + 1;
  return {
    solid,
    shape,
    left: x - radius,
    right: x + radius,
    top: y - radius,
    bottom: y + radius,
    near: depth - reach,
    far: depth + reach,
  };
}

function renderTile(
  { light, floor, haze }: Sculpture,
  view: View,
  parts: Part[],
  seen: Part[],
  left: number,
  top: number,
  pixels: Uint8Array,
): void {
  const field = new Field(seen);
  const near = Math.max(Math.min(...seen.map((part) => part.near)), 1);
  const far = Math.max(...seen.map((part) => part.far)) * 1.1;
  /** One ray through the middle of every pixel and of those just outside the tile. */
  const middles: (Hit | null)[] = [];
  for (let row = top - 1; row <= top + TILE; row++) {
    for (let column = left - 1; column <= left + TILE; column++) {
      middles.push(trace(field, view, floor, column + 0.5, row + 0.5, near, far));
    }
  }
  const tile: { pixel: number; hits: (Hit | null)[] }[] = [];
  for (let row = 0; row < Math.min(TILE, view.height - top); row++) {
    for (let column = 0; column < Math.min(TILE, view.width - left); column++) {
      const index = (row + 1) * (TILE + 2) + column + 1;
      const middle = middles[index] ?? null;
      const even = AROUND.every((step) => isAlike(middle, middles[index + step] ?? null));
      if (even && !middle) continue;
      const hits = even
        ? [middle]
        : RAYS.map(([x, y]) => trace(field, view, floor, left + column + x, top + row + y, near, far));
      tile.push({ pixel: (top + row) * view.width + left + column, hits });
    }
  }
  const points = tile.flatMap(({ hits }) => hits.flatMap((hit) => (hit ? [hit.point] : [])));
  if (points.length === 0) return;
  // In open country nothing stands in the way of the light from behind.
  const lights = haze ? [light.key] : [light.key, light.rim];
  const around = new Field(shadersOf(parts, points, lights));

  const colorOf = (hit: Hit | null): Color => {
    if (!hit) return [0, 0, 0, 0];
    if (hit.material) {
      const color = shade(hit, hit.material, light, around, !haze);
      return screen(haze ? hazed(color, haze, hit.point, view.eye) : color, 1);
    }
    const open =
      lightAt(around, hit.point, light.key, FLOOR_SPREAD) * 0.55 +
      opennessAt(around, hit.point, hit.normal) * 0.45;
    return floor ? screen(floor.color, clamp((1 - open) * floor.strength)) : [0, 0, 0, 0];
  };

  for (const { pixel, hits } of tile) {
    const [first = null] = hits;
    write(pixels, pixel, hits.every((hit) => isAlike(first, hit)) ? [colorOf(first)] : hits.map(colorOf));
  }
}

/** Whether two rays meet the same surface, so that one colour does for both. */
function isAlike(first: Hit | null, other: Hit | null): boolean {
  if (first === other) return true;
  if (!first || !other || first.material !== other.material || dot(first.normal, other.normal) < 0.96)
    return false;
  const paint = first.material?.paint;
  if (!paint) return true;
  const one = paint(first.point);
  const two = paint(other.point);
  return one === two || (!!one && !!two && length(subtract(one, two)) < 0.05);
}

function screen(color: Rgb, alpha: number): Color {
  const [red, green, blue] = channels((index) => 255 * clamp(color[index]) ** (1 / 2.2));
  return [red, green, blue, alpha];
}

function write(pixels: Uint8Array, pixel: number, colors: Color[]): void {
  const cover = colors.reduce((sum, color) => sum + color[3], 0);
  if (cover === 0) return;
  for (const channel of [0, 1, 2] as const) {
    const sum = colors.reduce((total, color) => total + color[channel] * color[3], 0);
    pixels[pixel * 4 + channel] = Math.round(sum / cover);
  }
  pixels[pixel * 4 + 3] = Math.round((255 * cover) / colors.length);
}

function trace(
  field: Field,
  { eye, forward, right, up, distance, scale: zoom, width, height }: View,
  floor: Floor | undefined,
  x: number,
  y: number,
  near: number,
  far: number,
): Hit | null {
  const across = (x - width / 2) / zoom;
  const upward = (height / 2 - y) / zoom;
  const long = Math.sqrt(distance * distance + across * across + upward * upward);
  const ray: Vec = [
    (forward[0] * distance + right[0] * across + up[0] * upward) / long,
    (forward[1] * distance + right[1] * across + up[1] * upward) / long,
    (forward[2] * distance + right[2] * across + up[2] * upward) / long,
  ];
  const point = march(field, eye, ray, near, far);
  if (point) return { point, ray, normal: normalAt(field, point), material: field.materialAt(point) };
  if (!floor || ray[1] >= 0) return null;
  const ground = add(eye, scale(ray, (floor.height - eye[1]) / ray[1]));
  return { point: ground, ray, normal: [0, 1, 0], material: null };
}

/** Walks along a ray in steps that the nearest surface allows. */
function march(field: Field, [ex, ey, ez]: Vec, [rx, ry, rz]: Vec, near: number, far: number): Vec | null {
  let way = near;
  let gap = far;
  for (let step = 0; step < 200 && way < far; step++) {
    gap = field.distance(ex + rx * way, ey + ry * way, ez + rz * way, gap * 2 + 1);
    if (gap < SURFACE) break;
    way += gap * 0.85;
  }
  return way < far && gap < GRAZE ? [ex + rx * way, ey + ry * way, ez + rz * way] : null;
}

function normalAt(field: Field, [x, y, z]: Vec): Vec {
  const e = 0.05;
  const a = field.distance(x + e, y - e, z - e, 1);
  const b = field.distance(x - e, y - e, z + e, 1);
  const c = field.distance(x - e, y + e, z - e, 1);
  const d = field.distance(x + e, y + e, z + e, 1);
  return unit([a - b - c + d, -a - b + c + d, -a + b - c + d]);
}

/** The parts that may darken some points: those near them and those on the way to a light. */
function shadersOf(parts: Part[], points: Vec[], lights: Vec[]): Part[] {
  const sum = points.reduce<Vec>((total, point) => add(total, point), [0, 0, 0]);
  const [x, y, z] = scale(sum, 1 / points.length);
  const around = points.reduce(
    (far, point) => Math.max(far, Math.hypot(point[0] - x, point[1] - y, point[2] - z)),
    0,
  );
  return parts.filter(({ shape: { centre, reach } }) => {
    const dx = centre[0] - x;
    const dy = centre[1] - y;
    const dz = centre[2] - z;
    const away2 = dx * dx + dy * dy + dz * dz;
    if (away2 < (around + reach + AMBIENT_REACH) ** 2) return true;
    return lights.some(([lx, ly, lz]) => {
      const ahead = dx * lx + dy * ly + dz * lz;
      if (ahead < 0 || ahead > SHADOW_REACH + reach + around) return false;
      return away2 - ahead * ahead < (around + reach + ahead * FLOOR_SPREAD + 1) ** 2;
    });
  });
}

function shade(
  { point, ray, normal }: Hit,
  material: Material,
  light: Light,
  around: Field,
  shadedBehind: boolean,
): Rgb {
  const base = material.paint?.(point) ?? material.color;
  const toEye = scale(ray, -1);
  const lifted = add(point, scale(normal, 0.12));
  const facing = dot(normal, light.key);
  const lit = facing > -0.25 ? lightAt(around, lifted, light.key, SHADE_SPREAD) : 0;
  const key = clamp((facing + 0.25) / 1.25) * lit;
  const open = opennessAt(around, lifted, normal);
  const up = normal[1] * 0.5 + 0.5;
  const edge = (1 - clamp(dot(normal, toEye))) ** 3;
  const grazing = edge * clamp(dot(normal, light.rim) + 0.2) * open;
  const rim =
    shadedBehind && grazing > 0.02 ? grazing * lightAt(around, lifted, light.rim, SHADE_SPREAD) : grazing;
  const gloss = (material.gloss ?? 0) * clamp(dot(normal, unit(add(light.key, toEye)))) ** 40 * lit;
  const seam = key * (1 - key) * 4 * open;
  return channels((index) => {
    const ambient = (light.below[index] * (1 - up) + light.above[index] * up) * open;
    const glow = (material.glow?.[index] ?? 0) * seam;
    const own = gloss + (material.shine?.[index] ?? 0);
    return (
      base[index] * (ambient + key * light.keyColor[index] + glow) +
      rim * light.rimColor[index] * (0.4 + base[index]) +
      own
    );
  });
}

/** How much of the light reaches a point: 1 in the open, falling softly into the shade. */
function lightAt(field: Field, [x, y, z]: Vec, [lx, ly, lz]: Vec, spread: number): number {
  let open = 1;
  let way = 1.2;
  for (let step = 0; step < 48 && way < SHADOW_REACH; step++) {
    const gap = field.distance(x + lx * way, y + ly * way, z + lz * way, Math.max(12, spread * way));
    open = Math.min(open, 0.5 + (0.5 * gap) / (spread * way));
    if (open <= 0) return 0;
    way += Math.min(Math.max(gap * 0.5, 0.7), 8);
  }
  return open * open * (3 - 2 * open);
}

/** How open the surroundings of a point are: folds and touching parts grow darker. */
function opennessAt(field: Field, [x, y, z]: Vec, [nx, ny, nz]: Vec): number {
  let closed = 0;
  let weight = 1;
  for (let step = 1; step <= 5; step++) {
    const way = 0.4 + step * step * 0.55;
    const gap = field.distance(x + nx * way, y + ny * way, z + nz * way, way);
    closed += (weight * Math.max(way - gap, 0)) / way;
    weight *= 0.72;
  }
  return clamp(1 - closed * 0.3);
}

function hazed(color: Rgb, { color: air, from, to, most, mist }: Haze, point: Vec, eye: Vec): Rgb {
  const far = clamp((length(subtract(point, eye)) - from) / (to - from)) * most;
  const low = mist ? clamp((mist.clear - point[1]) / (mist.clear - mist.thick)) : 0;
  const part = 1 - (1 - far) * (1 - low * low * (3 - 2 * low) * 0.85);
  return mixed(color, air, part);
}
