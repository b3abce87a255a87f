/*
 * Shows the current period between two arrows and lets a drag carry its label aside while the
 * neighbour's label comes in. An arrow or a finished swipe first notes where the next label will
 * stand, then calls the handler. The new title or detail changes the key, which mounts fresh
 * labels at that place. The drag offset and the column width are shared values, written outside
 * rendering and read by the animated styles, so a drag moves the labels without a render.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { type ReactNode, useEffect, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import {
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { impactLight, selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { HERO_OVERLAY_SURFACE } from './heroOverlay';
import { LABEL_EASING, LABEL_MOTION_MS, type StepSide, useDateSwipe } from './useDateSwipe';

/** The room that a screen gives the strip under its header. */
export const DATE_NAV_STRIP_FRAME = 'px-5 pb-4';

/**
 * Looked up once, when the module loads, and not again on a render.
 */
const ARROW_LABELS = {
  day: { previous: t('ui:dateNav.day.previous'), next: t('ui:dateNav.day.next') },
  week: { previous: t('ui:dateNav.week.previous'), next: t('ui:dateNav.week.next') },
  month: { previous: t('ui:dateNav.month.previous'), next: t('ui:dateNav.month.next') },
};

export interface DateNavStripProps {
  title: string;
  detail?: string;
  /** A bar stands where the detail will come. */
  detailLoading?: boolean;
  unit?: keyof typeof ARROW_LABELS;
  /** Each step must change title or detail. Without a handler there is no way to that side. */
  onPrevious?: () => void;
  onNext?: () => void;
  onOpenCalendar?: () => void;
  openCalendarLabel?: string;
  /** The labels that come in under the finger. */
  previousTitle?: string;
  previousDetail?: string;
  nextTitle?: string;
  nextDetail?: string;
  /** Lies over a picture. */
  glass?: boolean;
  /** Without a surface of its own. */
  bare?: boolean;
}

const ENTER_SHIFT = 12;

/** Steps a screen through its days, weeks or months: by an arrow, or by swiping the label. */
export function DateNavStrip({
  title,
  detail,
  detailLoading,
  unit = 'day',
  onPrevious,
  onNext,
  onOpenCalendar,
  openCalendarLabel,
  previousTitle,
  previousDetail,
  nextTitle,
  nextDetail,
  glass = false,
  bare = false,
}: DateNavStripProps) {
  const steps = { previous: onPrevious, next: onNext };
  // With reduced motion an arrow passes 0 as the start, and the next label then appears in place,
  // without slide or fade.
  const still = useReducedMotionPref();
  // The detail is part of the key, so one that loads later mounts the label again; by then the
  // slide is spent and it simply appears.
  const { label, come } = useLabelPlace(`${title}|${detail ?? ''}`);
  const { gesture, offset, width } = useDateSwipe(
    { previous: onPrevious !== undefined, next: onNext !== undefined },
    (side, place) => {
      // Noted before the step, because the render that first sees the new title copies this place.
      // The label was already carried in by the finger, so it gets no slide of its own.
      come({ place, from: 0 });
      steps[side]?.();
    },
  );
  // Gives no function for a side without a handler, which is what disables that arrow. The label
  // enters from the side of the pressed arrow: 12 points from the right for previous, 12 from the
  // left for next.
  const press = (side: StepSide, from: number) => {
    const step = steps[side];
    if (!step) return undefined;
    return () => {
      selectionTick();
      come({ from: still ? 0 : from });
      step();
    };
  };

  // Both surfaces below share this row. Its column reports its width on layout, and until then the
  // width isn't that of the real column.
  const row = (
    <>
      <ArrowButton
        icon={CaretRightIcon}
        label={ARROW_LABELS[unit].previous}
        onPress={press('previous', ENTER_SHIFT)}
      />
      <LabelColumn
        label={openCalendarLabel && `${title}, ${openCalendarLabel}`}
        onPress={onOpenCalendar}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
      >
        <MovingLabels
          key={label.key}
          place={label.place}
          from={label.from}
          offset={offset}
          width={width}
          current={<PeriodLabel title={title} detail={detail} detailLoading={detailLoading} />}
          previous={previousTitle && <PeriodLabel title={previousTitle} detail={previousDetail} />}
          next={nextTitle && <PeriodLabel title={nextTitle} detail={nextDetail} />}
        />
      </LabelColumn>
      <ArrowButton
        icon={CaretLeftIcon}
        label={ARROW_LABELS[unit].next}
        onPress={press('next', -ENTER_SHIFT)}
      />
    </>
  );
  return (
    <GestureDetector gesture={gesture}>
      {glass ? (
        <Panel radius={16} surfaceClassName={cn(ROW, INNER_ROOM, HERO_OVERLAY_SURFACE)}>
          {row}
        </Panel>
      ) : (
        <View className={cn(ROW, !bare && cn(INNER_ROOM, 'rounded-card border border-border bg-card'))}>
          {row}
        </View>
      )}
    </GestureDetector>
  );
}

const ROW = 'flex-row items-center gap-2';
/**
 * Left out when bare, so that the row fills the whole width its parent gives it.
 */
const INNER_ROOM = 'px-3 py-2';

interface Coming {
  /** The place in the row of periods that a swipe has reached. */
  place?: number;
  /** The points from which the next label slides in. */
  from: number;
}

/** Where the label of a period stands from its first frame on: the one after a swipe stands where the swipe ended. */
function useLabelPlace(key: string) {
  // The inner label holds what the mounted labels use; the outer place and from wait for the next
  // key. Kept apart, they don't make the old label jump between the step and the arrival of the
  // new title.
  const [{ label, place, from }, setState] = useState({
    label: { key, place: 0, from: 0 },
    place: 0,
    from: 0,
  });
  // Set during render, so React starts over before it renders the children, and no frame shows the
  // new title at the old place. The keys then match, which ends the loop. The slide goes back to 0
  // after one use, while the place stays, since the offset still rests there.
  if (label.key !== key) setState({ label: { key, place, from }, place, from: 0 });
  // Merges into the state: an arrow names no place, so the one reached by the last swipe is kept.
  const come = (coming: Coming) => setState((state) => ({ ...state, ...coming }));
  return { label, come };
}

interface MovingLabelsProps {
  place: number;
  from: number;
  offset: SharedValue<number>;
  width: SharedValue<number>;
  current: ReactNode;
  previous: ReactNode;
  next: ReactNode;
}

/**
 * Place and from are fixed for one mount, as the key changes along with them. Neighbours lie
 * inside the moving layer and travel with it, and one without a title isn't drawn.
 */
function MovingLabels({ place, from, offset, width, current, previous, next }: MovingLabelsProps) {
  // Without a slide it starts at its end value, so the animation below changes nothing and the
  // label is visible from its first frame.
  const arrival = useSharedValue(from === 0 ? 1 : 0);
  useEffect(() => {
    arrival.set(withTiming(1, { duration: LABEL_MOTION_MS, easing: LABEL_EASING }));
  }, [arrival]);
  // Only the distance from the label's own place counts: with the offset resting at -200 and a
  // place of -200 it stands in the middle. A slide from 12 is at 6 when the arrival is at 0.5.
  const layer = useAnimatedStyle(() => ({
    opacity: arrival.get(),
    transform: [{ translateX: offset.get() - place + from * (1 - arrival.get()) }],
  }));
  // The width counts as at least 1, so that nothing is divided by zero before the first layout.
  const shown = useAnimatedStyle(() => ({
    opacity: labelPresence(Math.abs(offset.get() - place) / Math.max(width.get(), 1), false),
  }));
  return (
    <AnimatedView style={layer}>
      <AnimatedView style={shown}>{current}</AnimatedView>
      {previous && (
        <NeighbourLabel side={1} place={place} offset={offset} width={width}>
          {previous}
        </NeighbourLabel>
      )}
      {next && (
        <NeighbourLabel side={-1} place={place} offset={offset} width={width}>
          {next}
        </NeighbourLabel>
      )}
    </AnimatedView>
  );
}

/** How a label shows on its way, as shares of the column: a leaving one is gone early, an arriving one comes late. */
function labelPresence(progress: number, arriving: boolean): number {
  'worklet';
  // Leaving runs from 1 to 0 over the first 60% of the way, arriving from 0 to 1 over the last
  // 60%. In a column of 200 points, a drag of 60 gives 0.5 and 0, one of 100 about 0.17 for both,
  // and one of 120 gives 0 and a third.
  return clamp(arriving ? (progress - 0.4) / 0.6 : 1 - progress / 0.6, 0, 1);
}

interface NeighbourLabelProps extends Pick<MovingLabelsProps, 'place' | 'offset' | 'width'> {
  /** 1 lies to the right, -1 to the left. */
  side: 1 | -1;
  children: ReactNode;
}

function NeighbourLabel({ side, place, offset, width, children }: NeighbourLabelProps) {
  // The label stands one column width aside and reaches the middle when the layer has moved as far
  // the other way, hence the minus. A drag away from it gives a negative progress, which the clamp
  // turns into 0.
  const look = useAnimatedStyle(() => ({
    opacity: labelPresence((-side * (offset.get() - place)) / Math.max(width.get(), 1), true),
    transform: [{ translateX: side * width.get() }],
  }));
  return (
    <AnimatedView {...DECORATIVE} className="absolute inset-0" style={look}>
      {children}
    </AnimatedView>
  );
}

interface PeriodLabelProps {
  title: string;
  detail?: string;
  detailLoading?: boolean;
}

/**
 * A detail that is already there wins over the loading bar.
 */
function PeriodLabel({ title, detail, detailLoading = false }: PeriodLabelProps) {
  // Above the normal text size the detail and its bar give way, and the title alone may grow, up
  // to about 1.9 times. At or below it, the title isn't enlarged.
  const compact = useFontScale() <= 1;
  return (
    <View className="items-center gap-0.5">
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={compact ? 1 : LONE_TITLE_MAX_FONT_SCALE}
        className="text-center font-sans-semibold text-sm"
      >
        {title}
      </Text>
      {compact && detail && (
        <NumericText numberOfLines={1} className="text-center text-muted-foreground text-xs">
          {detail}
        </NumericText>
      )}
      {compact && !detail && detailLoading && <Skeleton className="h-4.5 w-28" />}
    </View>
  );
}

const LONE_TITLE_MAX_FONT_SCALE = 21 / 11;

interface ArrowButtonProps {
  icon: Glyph;
  label: string;
  onPress?: () => void;
}

/**
 * The touch area reaches 4 points past each edge, which makes 44 of the 36 that the size class
 * gives at default spacing.
 */
const ArrowButton = ({ icon, label, onPress }: ArrowButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={!onPress}
    hitSlop={4}
    className={cn(
      'size-9 items-center justify-center rounded-icon bg-muted',
      onPress ? 'active:opacity-70' : 'opacity-35',
    )}
    onPress={onPress}
  >
    <Icon as={icon} preset="utility" />
  </Pressable>
);

interface LabelColumnProps {
  label?: string;
  onPress?: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

function LabelColumn({ label, onPress, ...rest }: LabelColumnProps) {
  // The clipping hides the neighbours, which wait just outside the column. Without the zero
  // minimum a long title could push the arrows out.
  const className = 'min-w-0 flex-1 overflow-hidden py-1';
  // With nothing to open it is a plain view, not a button, but it still reports its width.
  if (!onPress) return <View {...rest} className={className} />;
  const open = () => {
    impactLight();
    onPress();
  };
  return (
    <Pressable
      {...rest}
      role="button"
      aria-label={label}
      className={cn(className, 'active:opacity-60')}
      onPress={open}
    />
  );
}
