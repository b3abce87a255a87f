/*
 * Draws the pieces of a fitted route as an SVG, as large as the given box allows without
 * distorting them. The points come in as fractions of the route's own box and are scaled here to
 * pixels, with a margin so that the thick strokes aren't cut off.
 */
import Svg, { Polyline } from 'react-native-svg';
import type { StickerModel } from './stickerModel';

interface RouteDrawingProps extends Pick<StickerModel, 'route' | 'routeAspect'> {
  /** The box into which it has to fit. */
  width: number;
  height: number;
}

const LINE = 5;
const SHADOW = 9;

/** The way as a line, white on whatever lies beneath. */
export function RouteDrawing({ route, routeAspect, width, height }: RouteDrawingProps) {
  // The widest stroke reaches half its width beyond the points, on both sides, so one whole SHADOW
  // is taken off each measure. In a box of 180 by 110 a route of aspect 1 is drawn 101 by 101, and
  // the SVG becomes 110 by 110.
  const [most, tallest] = [width - SHADOW, height - SHADOW];
  const drawnWidth = Math.min(most, tallest * routeAspect);
  const drawnHeight = drawnWidth / routeAspect;
  const lines = route.map((piece) =>
    piece.map(([x, y]) => `${SHADOW / 2 + x * drawnWidth},${SHADOW / 2 + y * drawnHeight}`).join(' '),
  );
  // The order counts: the shadows of all pieces are drawn first, then all the white lines, so no
  // piece's shadow darkens the line of another.
  const strokes = [
    { stroke: '#000', strokeOpacity: 0.18, strokeWidth: SHADOW },
    { stroke: '#fff', strokeWidth: LINE },
  ];
  return (
    <Svg width={drawnWidth + SHADOW} height={drawnHeight + SHADOW}>
      {strokes.map((stroke) =>
        lines.map((points) => (
          <Polyline
            key={`${stroke.stroke} ${points}`}
            {...stroke}
            points={points}
            fill="none"
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        )),
      )}
    </Svg>
  );
}
