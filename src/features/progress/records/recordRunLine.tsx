/*
 * Draws a small line chart of the loads in `run`, with a dashed line and a label at the level of
 * `previousLoad`. Both are normalised in one go, so the curve and the dashed line share a vertical
 * scale. The outer view keeps its height from the start, but the chart appears only after layout
 * has reported a width, and only for a run of two loads or more.
 */
import { useState } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Line, Polyline } from 'react-native-svg';
import { normalizeTrend, shortNumber } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { NumericText } from '@/ui/kit/text/bidiText';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';
import { linePoints, pointsText } from '../chart/linePoints';
import { LINE_WIDTH } from '../chart/sparkline';

const HEIGHT = 52;
/**
 * With a height of 52, an `insetY` of 7 leaves 38 for the levels: level 1 lies at y = 7, level 0
 * at y = 45. The margin also keeps the round end dot, 3.25 in radius, from being cut at the edge.
 */
const INSETS = { insetX: 5, insetY: 7 };
/** The label stands on the dashed line. */
const LABEL_RISE = 15;

interface RecordRunLineProps {
  /** The loads that led to the record, oldest first. */
  run: readonly number[];
  /**
   * Null where there is no earlier best. Then neither the dashed line nor its label is drawn.
   */
  previousLoad: number | null;
}

/** How a record came about, against the best before it. */
export function RecordRunLine({ run, previousLoad }: RecordRunLineProps) {
  const [width, setWidth] = useState(0);
  const brand = useBrandColor('umo-green');
  const ink = useSemanticColor('foreground');
  // The previous load joins at the end so that it counts for the scale. It is no part of the
  // curve, so the slice to `run.length` takes it off again.
  const levels = normalizeTrend(previousLoad === null ? run : [...run, previousLoad]);
  const points = linePoints(levels.slice(0, run.length), { width, height: HEIGHT, ...INSETS });
  const previousLevel = previousLoad === null ? undefined : levels.at(-1);
  // Has to follow the same height and insets that `linePoints` gets, or the dashed line would
  // stand at the wrong level beside the curve. Level 0.5 gives 7 + 0.5 * 38 = 26.
  const previousY =
    previousLevel === undefined ? null : INSETS.insetY + (1 - previousLevel) * (HEIGHT - 2 * INSETS.insetY);
  // Undefined for an empty run, which is why the drawing below also asks for `last`.
  const last = points.at(-1);
  return (
    <View
      {...DECORATIVE}
      className="pointer-events-none"
      style={{ height: HEIGHT }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && run.length > 1 && last && (
        <>
          <Svg width={width} height={HEIGHT}>
            {previousY !== null && (
              <Line
                x1={INSETS.insetX}
                x2={width - INSETS.insetX}
                y1={previousY}
                y2={previousY}
                stroke={ink}
                strokeOpacity={0.22}
                strokeDasharray="3 3"
              />
            )}
            <Polyline
              points={pointsText(points)}
              fill="none"
              stroke={brand}
              strokeWidth={LINE_WIDTH}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
            {points.slice(0, -1).map(({ x, y }) => (
              <Circle key={x} cx={x} cy={y} r={1.75} fill={ink} fillOpacity={0.18} />
            ))}
            <Circle cx={last.x} cy={last.y} r={3.25} fill={brand} />
          </Svg>
          {previousY !== null && previousLoad !== null && (
            <View className="absolute start-0" style={{ top: Math.max(0, previousY - LABEL_RISE) }}>
              <NumericText maxFontSizeMultiplier={1} className="text-chart-label text-muted-foreground">
                {t('pages:progress.records.previous', { amount: shortNumber(previousLoad, 1) })}
              </NumericText>
            </View>
          )}
        </>
      )}
    </View>
  );
}
