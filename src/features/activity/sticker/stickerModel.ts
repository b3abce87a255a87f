/*
 * Turns an activity into what a sticker can show: its figures as finished texts, its route as
 * fractions of a box, and the list of looks that have something to fill them. The route is first
 * cut at both ends and only then fitted, so the box is measured on what remains and the hidden
 * stretches have no effect on it. Figures that can't be had are null, and a route that is too
 * short is an empty list.
 */
import { paceSecondsPerKm, speedKph } from '@/domain/walks/activityFigures';
import type { ActivityDetail, ActivityHistoryEntry } from '@/domain/walks/activityHistory';
import { durationFigure } from '@/domain/walks/activityLabels';
import { tileLabel } from '@/domain/walks/activityModes';
import { metresBetween, type RoutePoint, radians } from '@/domain/walks/routeGeometry';
import { metresOf, routeLine } from '@/domain/walks/routeLine';
import { formatNumber, formatPace } from '@/session/format';
import { t } from '@/session/i18n/t';

export type StickerLook = 'all' | 'side' | 'table' | 'big' | 'route';

export interface StickerFigure {
  label: string;
  /** The label with the unit, for where the figure stands without one. */
  rowLabel: string;
  unit: string;
  value: string;
}

type Spot = readonly [x: number, y: number];

export interface StickerModel {
  looks: readonly StickerLook[];
  distance: StickerFigure | null;
  duration: StickerFigure;
  /** The pace, or the speed of a ride. */
  rate: StickerFigure | null;
  /** Pieces of the way within a square of side 1, north at the top. */
  route: readonly (readonly Spot[])[];
  /** Its width for its height. */
  routeAspect: number;
}

/** A way begins and ends at somebody's door, which is nobody's business. */
const HIDDEN_ENDS_M = 200;
/**
 * With 200 m gone at either end, at least 200 m is left to draw.
 */
const SHORTEST_ROUTE_M = 600;
/**
 * A dead straight way has no width or no height. This share of the other side is used instead,
 * which keeps the divisions below away from zero.
 */
const FLATTEST_SIDE = 0.01;

export function trimRouteEnds(points: readonly RoutePoint[]): RoutePoint[][] {
  const line = routeLine(points);
  const total = line.reduce((sum, piece) => sum + metresOf(piece), 0);
  if (total < SHORTEST_ROUTE_M) return [];
  // Counts the metres walked across all the pieces, so the pieces and their points must be visited
  // in order. The first point of a piece is measured against itself and adds nothing, so a gap
  // between two pieces doesn't count. For two pieces of 500 m each, the last 300 m of the first
  // and the first 300 m of the second remain. A piece left with a single point is dropped, as it
  // makes no line.
  let gone = 0;
  return line
    .map((piece) =>
      piece.filter((point, place) => {
        gone += metresBetween(piece[place - 1] ?? point, point);
        return gone >= HIDDEN_ENDS_M && gone <= total - HIDDEN_ENDS_M;
      }),
    )
    .filter(({ length }) => length > 1);
}

export function fitRoute(line: readonly RoutePoint[][]): Pick<StickerModel, 'route' | 'routeAspect'> {
  const points = line.flat();
  const latitudes = points.map(({ latitude }) => latitude);
  const middle = latitudes.reduce((sum, latitude) => sum + latitude, 0) / points.length;
  /** Degrees of longitude are shorter than those of latitude, the more so in the north. */
  const narrower = Math.cos(radians(middle));
  // At latitude 32 the factor is about 0.85, so 0.01 degrees to the east count as 0.0085. West and
  // width below are in this measure too.
  const eastings = points.map(({ longitude }) => longitude * narrower);
  const [west, south] = [Math.min(...eastings), Math.min(...latitudes)];
  const [width, height] = [Math.max(...eastings) - west, Math.max(...latitudes) - south];
  // With no points the minima and maxima are infinite and the differences negative, and for a
  // single spot both are 0. Written as a negation, the test catches these and NaN alike.
  if (!(width > 0 || height > 0)) return { route: [], routeAspect: 1 };
  const boxWidth = Math.max(width, height * FLATTEST_SIDE);
  const boxHeight = Math.max(height, width * FLATTEST_SIDE);
  // Latitude grows upwards but y grows downwards on a screen, hence the 1 minus: the northernmost
  // point gets y 0.
  const spot = ({ latitude, longitude }: RoutePoint): Spot => [
    (longitude * narrower - west) / boxWidth,
    1 - (latitude - south) / boxHeight,
  ];
  return { route: line.map((piece) => piece.map(spot)), routeAspect: boxWidth / boxHeight };
}

function distanceOf({ distanceKm }: ActivityHistoryEntry): StickerFigure | null {
  if (distanceKm === null) return null;
  const label = t('app:activity.sticker.distance');
  const rowLabel = `${label} ${t('app:activity.sticker.inKilometres')}`;
  return { label, rowLabel, unit: t('app:walk.km'), value: formatNumber(distanceKm, 2) };
}

function rateOf(entry: ActivityHistoryEntry): StickerFigure | null {
  // The pace goes first, and the speed is tried only where there is none. If both are null, the
  // sticker has no rate.
  const pace = paceSecondsPerKm(entry, entry.mode);
  if (pace !== null) {
    const label = t('app:activity.sticker.pace');
    const unit = t('app:walk.paceShort');
    return { label, rowLabel: `${label} ${unit}`, unit, value: formatPace(pace) };
  }
  const speed = speedKph(entry, entry.mode);
  const label = tileLabel('speed');
  return speed === null ? null : { label, rowLabel: label, unit: '', value: formatNumber(speed, 1) };
}

/** What an activity tells on a picture. */
export function stickerModel({ entry, route }: Pick<ActivityDetail, 'entry' | 'route'>): StickerModel {
  const fitted = fitRoute(trimRouteEnds(route));
  const hasRoute = fitted.route.length > 0;
  const distance = distanceOf(entry);
  const time = t('app:activity.sticker.time');
  // The order of the looks is the order of the pages, and 'all' is in every list, so there is at
  // least one page. The unit of the time changes at 3600 seconds: 3660 reads 1:01 in hours, 3540
  // reads 59:00 in minutes.
  return {
    ...fitted,
    distance,
    duration: {
      label: time,
      rowLabel: time,
      unit: t(entry.seconds >= 3600 ? 'app:activity.sticker.hours' : 'training:session.minutesUnit'),
      value: durationFigure(entry.seconds).value,
    },
    rate: rateOf(entry),
    looks: [
      'all',
      ...(hasRoute ? (['side'] as const) : []),
      ...(distance ? (['table', 'big'] as const) : []),
      ...(hasRoute ? (['route'] as const) : []),
    ],
  };
}
