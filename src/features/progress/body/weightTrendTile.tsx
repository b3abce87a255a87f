/*
 * Draws the recent weights as a line that can be explored by touch. The measured width turns the
 * samples into places, a gesture's x is matched to the nearest of them, and the index found
 * selects both the text from `points` and the spot for `Bubble`. For that, `trend` and `points`
 * must have the same order. There is no handler for the end of a touch, so a bubble stays after
 * the finger lifts.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  GestureDetector,
  useExclusiveGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import type { WeightCardView, WeightPointView } from '@/domain/progress/bodyCards';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_LAYOUT_STYLE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { ChartDates } from '../chart/chartDates';
import { bubbleTop, type ChartPoint, nearestPoint } from '../chart/linePoints';
import { Sparkline, sparklinePoints } from '../chart/sparkline';

/**
 * The line, the places used for touch and the bubble's position all use this one height. If they
 * differed, the dot would miss the line.
 */
const HEIGHT = 46;

/** The last weigh-ins as a line. A finger on it reads out each of them. */
export function WeightTrendTile({ view: { trend, points, dates } }: { view: WeightCardView }) {
  // Zero until the first layout, after which the places are worked out again with the real width.
  const [width, setWidth] = useState(0);
  const [selected, setSelected] = useState<number | null>(null);
  const places = sparklinePoints(trend, width, HEIGHT);
  const pick = ({ x }: { x: number }) => setSelected(nearestPoint(places, x));
  /** Another tap on the same point takes its bubble away. */
  const tap = ({ x }: { x: number }) => {
    // With point 3 selected, a tap nearest to 3 clears the selection and one nearest to 4 moves it
    // there. Dragging uses `pick` instead, which would otherwise flicker on and off over the same
    // point.
    const nearest = nearestPoint(places, x);
    setSelected(nearest === selected ? null : nearest);
  };
  // The pan comes first, and the tap counts only once the pan has failed. Six points sideways
  // start the pan; twelve up or down make it fail, which leaves vertical movement to a surrounding
  // scroll view. The callbacks set React state, so they have to run on the JS thread.
  const gesture = useExclusiveGestures(
    usePanGesture({
      runOnJS: true,
      activeOffsetX: [-6, 6],
      failOffsetY: [-12, 12],
      onActivate: pick,
      onUpdate: pick,
    }),
    useTapGesture({ runOnJS: true, onActivate: tap }),
  );
  const point = selected === null ? undefined : points[selected];
  // If the data shrinks below the selected index, point and place are undefined and no bubble is
  // drawn.
  const place = selected === null ? undefined : places[selected];
  const [first] = points;
  return (
    <View
      {...READ_AS_ONE}
      aria-label={t('pages:progress.weightCard.trendSpoken', {
        since: first?.dateLabel,
        from: first?.label,
        to: points.at(-1)?.label,
      })}
      className="min-w-36 flex-1 basis-1/2 justify-end gap-1 rounded-xl bg-muted p-3"
    >
      <BidiText className="self-start font-sans-semibold text-2xs text-muted-foreground">
        {first?.label}
      </BidiText>
      <GestureDetector gesture={gesture}>
        <View
          collapsable={false}
          testID="weight-trend"
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          <Sparkline samples={trend} height={HEIGHT} startDot />
          {point && place && <Bubble {...point} place={place} chartWidth={width} />}
        </View>
      </GestureDetector>
      <ChartDates {...dates} />
    </View>
  );
}

interface BubbleProps extends WeightPointView {
  place: ChartPoint;
  chartWidth: number;
}

/**
 * Must sit inside the view that measures the chart, because its layer fills that view and its
 * coordinates count from there.
 */
function Bubble({ label, dateLabel, place: { x, y }, chartWidth }: BubbleProps) {
  // The bubble's size is known only after its own layout. Until then it is drawn transparent, so
  // it isn't seen in a wrong place first.
  const [size, setSize] = useState({ width: 0, height: 0 });
  // Centres the bubble on the point but keeps it within the chart. In a chart 200 wide with a
  // bubble of 60, x = 100 gives 70, x = 10 gives 0 instead of -20, and x = 190 gives 140 instead
  // of 160. A bubble wider than the chart starts at 0.
  const left = Math.max(0, Math.min(chartWidth - size.width, x - size.width / 2));
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-0" style={LTR_LAYOUT_STYLE}>
      <View className="absolute size-2 rounded-full bg-brand" style={{ left: x - 4, top: y - 4 }} />
      <View
        className={cn(
          'absolute items-center rounded-lg bg-primary px-2 py-1',
          size.height === 0 && 'opacity-0',
        )}
        style={[RTL_ROOT_STYLE, { left, top: bubbleTop(y, size.height, HEIGHT) }]}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      >
        <BidiText className="font-sans-semibold text-primary-foreground text-xs">{label}</BidiText>
        <NumericText numberOfLines={1} className="text-2xs text-primary-foreground/70">
          {dateLabel}
        </NumericText>
      </View>
    </View>
  );
}
