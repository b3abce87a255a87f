/*
 * Turns samples between 0 and 1 into an SVG polyline with a filled dot at the newest sample and,
 * on request, a ring at the oldest. The width comes from the layout and is kept in state; points
 * are worked out anew from it on each render. The same point calculation is exported, so an
 * overlay must pass the same samples, width, height and dot radius to land on the line.
 */
import { useState } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Polyline } from 'react-native-svg';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { linePoints, pointsText } from './linePoints';

/**
 * Half of it goes into the side inset: 4 + 0.875 = 4.875, just enough for the outer edge of the
 * ring.
 */
export const LINE_WIDTH = 1.75;
const DOT_RADIUS = 4;

/** Whoever draws something at a point of the line finds it by this. */
export const sparklinePoints = (
  samples: readonly number[],
  width: number,
  height: number,
  dotRadius = DOT_RADIUS,
) => linePoints(samples, { width, height, insetX: dotRadius + LINE_WIDTH / 2, insetY: 6 });

interface SparklineProps {
  /** From 0 to 1, the oldest first. */
  samples: readonly number[];
  height: number;
  /** A ring where it began. */
  startDot?: boolean;
  /**
   * At 0 the end dot is left out and the side inset shrinks to 0.875.
   */
  dotRadius?: number;
}

/** A small line without axes, beside figures that say it in words. */
export function Sparkline({ samples, height, startDot = false, dotRadius = DOT_RADIUS }: SparklineProps) {
  // Zero until the first layout; until then the view holds its height but draws nothing.
  const [width, setWidth] = useState(0);
  const color = useBrandColor('umo-green');
  const points = sparklinePoints(samples, width, height, dotRadius);
  // Without samples both ends are undefined and no drawing is made; with one sample they are the
  // same point.
  const [first] = points;
  const last = points.at(-1);
  return (
    <View
      {...DECORATIVE}
      className="pointer-events-none w-full"
      style={[LTR_LAYOUT_STYLE, { height }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && first && last && (
        <Svg width={width} height={height}>
          <Polyline
            points={pointsText(points)}
            fill="none"
            stroke={color}
            strokeWidth={LINE_WIDTH}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
          {startDot && (
            <Circle
              cx={first.x}
              cy={first.y}
              r={dotRadius}
              fill="none"
              stroke={color}
              strokeWidth={LINE_WIDTH}
            />
          )}
          {dotRadius > 0 && <Circle cx={last.x} cy={last.y} r={dotRadius} fill={color} />}
        </Svg>
      )}
    </View>
  );
}
