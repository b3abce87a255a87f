/*
 * Describes the face of a small coin as a list of circles with fills, without drawing anything
 * itself. The list runs from back to front, so the order counts: halo and shadow first, then the
 * rim, whose body is a full disc, then the field that covers its middle. Because lengths are
 * shares of the side, one list serves a picture of any size. The radii and the centre are exported
 * for others that have to line up with the coin.
 */
import { MEDALLION_METALS, type Metal } from '@/domain/journey/medallions';
import { withAlpha } from '@/ui/kit/theme/colorText';
import type { Scheme } from '@/ui/kit/theme/tokens';

// All lengths are shares of the picture's side.

export const COIN_RADIUS = 0.44;
/**
 * Slightly above the middle, which leaves room for the shadow: with a radius of 0.44 the coin
 * reaches from 0.03 down to 0.91.
 */
export const COIN_CENTRE_Y = 0.47;
/** The sunken field inside the rim. */
export const FIELD_RADIUS = 0.82 * COIN_RADIUS;

interface Point {
  x: number;
  y: number;
}
/**
 * Here at is a position along the gradient from 0 to 1, whereas in the fills and layers it is a
 * point. Two stops at one position make a hard edge, as in the halo where the glow drops from 0.42
 * to 0.16 right at the coin's rim.
 */
interface Stop {
  at: number;
  color: string;
}
/**
 * The points and radii of a gradient are measured on the whole picture, not within the circle that
 * it fills.
 */
type Fill =
  | { kind: 'solid'; color: string }
  | { kind: 'linear'; from: Point; to: Point; stops: Stop[] }
  | { kind: 'radial'; at: Point; radius: number; stops: Stop[] };

/** A circle. */
export interface CoinFaceLayer {
  at: Point;
  radius: number;
  fill: Fill;
  /** The width of the line; without one it is filled. */
  stroke?: number;
  /** Flattened so much about its centre. */
  squash?: number;
}

const white = (alpha: number) => withAlpha('#ffffff', alpha);
const black = (alpha: number) => withAlpha('#000000', alpha);

/**
 * A circle around this point may have a radius of at most 0.47 before the top of the picture cuts
 * it, and that is the radius of the halo.
 */
const CENTRE: Point = { x: 0.5, y: COIN_CENTRE_Y };
/**
 * Takes offsets from the coin's centre, with y growing downwards.
 */
const fromCentre = (x: number, y: number): Point => ({ x: CENTRE.x + x, y: CENTRE.y + y });
/** A place in the square around the field. */
const inField = (x: number, y: number): Point =>
  fromCentre((2 * x - 1) * FIELD_RADIUS, (2 * y - 1) * FIELD_RADIUS);

/** The light that a coin throws around it. One that isn't earned has none. */
const halo = (light: string): CoinFaceLayer => ({
  at: CENTRE,
  radius: 0.47,
  fill: {
    kind: 'radial',
    at: CENTRE,
    radius: 0.47,
    stops: [
      { at: COIN_RADIUS / 0.47, color: withAlpha(light, 0.42) },
      { at: COIN_RADIUS / 0.47, color: withAlpha(light, 0.16) },
      { at: 1, color: withAlpha(light, 0) },
    ],
  },
});

/**
 * A circle flattened to an ellipse: 0.35 * 0.12 = 0.042 to either side of 0.958, so it reaches
 * from 0.916, just below the coin, to 1, the very edge of the picture. A larger radius or squash
 * would be cut off.
 */
function groundShadow(strength: number): CoinFaceLayer {
  const at = { x: 0.5, y: 0.958 };
  const stops = [
    { at: 0, color: black(strength) },
    { at: 0.45, color: black(0.55 * strength) },
    { at: 0.75, color: black(0.16 * strength) },
    { at: 1, color: black(0) },
  ];
  return { at, radius: 0.35, squash: 0.12, fill: { kind: 'radial', at, radius: 0.35, stops } };
}

/** Body, bevel, groove and edge. */
export function rimLayers(metal: Metal): CoinFaceLayer[] {
  const { light, dark, rim } = MEDALLION_METALS[metal];
  // The body's gradient runs from the upper left to the lower right. 0.7 of the radius along both
  // axes is about 0.99 of it along the diagonal, so the gradient spans nearly the whole coin.
  const [reach, turn] = [0.7 * COIN_RADIUS, 0.6 * COIN_RADIUS];
  // The lines must come after the body, which would hide them. The bevel runs midway between field
  // and edge and fills 0.62 of that width, and the groove hugs the field from just outside. The
  // last line is centred at 0.988 of the radius and is 0.024 wide, so its outer side ends exactly
  // at the coin's edge.
  return [
    {
      at: CENTRE,
      radius: COIN_RADIUS,
      fill: {
        kind: 'linear',
        from: fromCentre(-reach, -reach),
        to: fromCentre(reach, reach),
        stops: [
          { at: 0, color: rim },
          { at: 0.42, color: light },
          { at: 1, color: dark },
        ],
      },
    },
    {
      at: CENTRE,
      radius: (COIN_RADIUS + FIELD_RADIUS) / 2,
      stroke: 0.62 * (COIN_RADIUS - FIELD_RADIUS),
      fill: {
        kind: 'linear',
        from: fromCentre(-COIN_RADIUS, -COIN_RADIUS),
        to: fromCentre(turn, COIN_RADIUS),
        stops: [
          { at: 0, color: white(0.55) },
          { at: 0.45, color: white(0.1) },
          { at: 1, color: black(0.16) },
        ],
      },
    },
    {
      at: CENTRE,
      radius: 1.02 * FIELD_RADIUS,
      stroke: 0.028 * COIN_RADIUS,
      fill: { kind: 'solid', color: black(0.3) },
    },
    {
      at: CENTRE,
      radius: 0.988 * COIN_RADIUS,
      stroke: 0.024 * COIN_RADIUS,
      fill: { kind: 'solid', color: black(0.18) },
    },
  ];
}

/** The sunken middle, with its sheen, its shade and its ring. */
function fieldLayers(metal: Metal): CoinFaceLayer[] {
  const { light, dark } = MEDALLION_METALS[metal];
  // Shared by the three filled layers; the ring has a radius of its own.
  const field = { at: CENTRE, radius: FIELD_RADIUS };
  // The base colour comes first, and the others are translucent and let it through. Factors such
  // as 0.52 * 2 * FIELD_RADIUS are shares of the field's diameter. The ring thus lies at 0.79 of
  // the field's radius, and the shade begins a tenth of the radius below the centre.
  return [
    {
      ...field,
      fill: {
        kind: 'linear',
        from: inField(0.313, 0.036),
        to: inField(0.687, 0.964),
        stops: [
          { at: 0, color: light },
          { at: 1, color: dark },
        ],
      },
    },
    {
      ...field,
      fill: {
        kind: 'radial',
        at: inField(0.33, 0.24),
        radius: 0.52 * 2 * FIELD_RADIUS,
        stops: [
          { at: 0, color: white(0.34) },
          { at: 1, color: white(0) },
        ],
      },
    },
    {
      ...field,
      fill: {
        kind: 'linear',
        from: fromCentre(0, 0.1 * FIELD_RADIUS),
        to: fromCentre(0, FIELD_RADIUS),
        stops: [
          { at: 0, color: black(0) },
          { at: 1, color: black(0.34) },
        ],
      },
    },
    {
      at: CENTRE,
      radius: 0.395 * 2 * FIELD_RADIUS,
      stroke: 0.011 * 2 * FIELD_RADIUS,
      fill: { kind: 'solid', color: white(0.3) },
    },
  ];
}

/** The face of a small coin, seen from the front, from the back to the front. */
export const coinFaceLayers = (metal: Metal, scheme: Scheme): CoinFaceLayer[] => [
  ...(metal === 'stone' ? [] : [halo(MEDALLION_METALS[metal].light)]),
  groundShadow(scheme === 'dark' ? 0.6 : 0.28),
  ...rimLayers(metal),
  ...fieldLayers(metal),
];
