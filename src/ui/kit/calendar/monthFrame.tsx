/*
 * Draws the month around a picker's weeks: arrows and title, weekday names, six weeks and a
 * legend. Its only state is the month on show, from which weeks, markers and the arrows' limits
 * are worked out anew on each render. How a week looks and what a press does is left to the
 * caller's render function, which builds its days from the face exported here.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '../classList';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '../direction';
import { Icon } from '../icon';
import { Panel } from '../panel';
import { Button } from '../press/button';
import { READ_OUT } from '../readOut';
import { TABULAR_FIGURES_STYLE } from '../text/bidiText';
import { Text } from '../text/text';
import {
  type DayMarkers,
  type MarkerKind,
  markerKindsInMonth,
  monthWeeks,
  type Week,
  withinBounds,
} from './calendarGrid';

/**
 * Sunday comes first to match the order of days in a week from the grid. The names serve as React
 * keys too, so no two may be alike. They are looked up once, when the module loads.
 */
const WEEKDAYS = [
  t('common:weekdaysShort.sun'),
  t('common:weekdaysShort.mon'),
  t('common:weekdaysShort.tue'),
  t('common:weekdaysShort.wed'),
  t('common:weekdaysShort.thu'),
  t('common:weekdaysShort.fri'),
  t('common:weekdaysShort.sat'),
];

/**
 * Kept for all renders, since making a formatter costs much more than using one.
 */
const monthName = new Intl.DateTimeFormat('he-IL', { month: 'long', year: 'numeric' });

export interface MonthPickerProps {
  /** What is selected. Its month is shown first. */
  value: Date;
  /** Hears a local midnight. */
  onChange: (date: Date) => void;
  /** Both are included, by calendar day. */
  minimumDate?: Date;
  /**
   * A bound left out sets no limit on its side.
   */
  maximumDate?: Date;
  markers?: DayMarkers;
  className?: string;
}

interface MonthFrameProps extends MonthPickerProps {
  /**
   * What it returns goes straight into a list, so its outermost element needs a key. The month
   * counts from 0 and lets the caller tell days of the neighbouring months apart.
   */
  renderWeek: (week: Week, shownMonth: number) => ReactNode;
}

/** A month to leaf through, week by week, with what its markers mean. */
export function MonthFrame({ value, markers, className, renderWeek, ...bounds }: MonthFrameProps) {
  // The value is read on the first render only. If it later moves to another month, the page on
  // show stays.
  const [shown, show] = useState({ year: value.getFullYear(), month: value.getMonth() });
  const { year, month } = shown;
  const turn = (months: number) => {
    // The date constructor carries months over the year's end: December 2026 plus one is month 12
    // of 2026, which becomes January 2027. Starting from the 1st keeps a short month from being
    // skipped.
    const first = new Date(year, month + months, 1);
    show({ year: first.getFullYear(), month: first.getMonth() });
  };
  // One entry for each marked day of this month, repeats included: the planned ones are counted
  // for the title, and a set of them picks the legend's lines.
  const kinds = markerKindsInMonth(markers, year, month);
  // Day 0 is the last day of the month before, so for March 2026 the back arrow asks whether 28
  // February lies on or after the minimum. The forward arrow asks the same of the next month's 1st
  // and the maximum. Each arrow checks its own bound alone, so a value outside the bounds can
  // still be left towards them.
  return (
    <View {...RTL_ATTRIBUTE} className={cn('gap-3', className)} style={RTL_ROOT_STYLE}>
      <MonthNavigator
        label={monthName.format(new Date(year, month, 1))}
        sublabel={plannedText(kinds.filter((kind) => kind === 'planned').length)}
        onPrev={() => turn(-1)}
        onNext={() => turn(1)}
        prevDisabled={!withinBounds({ minimumDate: bounds.minimumDate }, new Date(year, month, 0))}
        nextDisabled={!withinBounds({ maximumDate: bounds.maximumDate }, new Date(year, month + 1, 1))}
      />
      <View className="gap-1">
        <View className="h-6 flex-row items-center">
          {WEEKDAYS.map((day) => (
            <Text key={day} className="flex-1 text-center font-sans-bold text-2xs text-muted-foreground">
              {day}
            </Text>
          ))}
        </View>
        {monthWeeks(year, month).map((week) => renderWeek(week, month))}
      </View>
      {kinds.length > 0 && <Legend kinds={new Set(kinds)} />}
    </View>
  );
}

function plannedText(amount: number): string | undefined {
  // With nothing planned there is no text, and the navigator leaves its second line out.
  if (amount === 0) return undefined;
  return t(amount === 1 ? 'ui:datePicker.plannedOne' : 'ui:datePicker.plannedMany', { amount });
}

interface MonthNavigatorProps {
  label: string;
  sublabel?: string;
  onPrev: () => void;
  onNext: () => void;
  prevDisabled: boolean;
  nextDisabled: boolean;
}

/**
 * The row runs from right to left, so the first arrow stands at the right and its right-pointing
 * caret leads to the earlier month.
 */
const MonthNavigator = (props: MonthNavigatorProps) => (
  <Panel surfaceClassName="flex-row items-center justify-between gap-2.5 px-2.5 py-2">
    <Arrow
      glyph={CaretRightIcon}
      label={t('ui:dateNav.month.previous')}
      disabled={props.prevDisabled}
      onPress={props.onPrev}
    />
    <View className="min-h-10.5 min-w-0 shrink items-center justify-center gap-px" {...READ_OUT}>
      <Text className="text-center font-sans-bold text-sm">{props.label}</Text>
      {props.sublabel && <Text className="text-center text-muted-foreground text-xs">{props.sublabel}</Text>}
    </View>
    <Arrow
      glyph={CaretLeftIcon}
      label={t('ui:dateNav.month.next')}
      disabled={props.nextDisabled}
      onPress={props.onNext}
    />
  </Panel>
);

interface ArrowProps {
  glyph: Glyph;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The button holds nothing but an icon, so the label is all a screen reader can tell of it.
 */
const Arrow = ({ glyph, label, disabled, onPress }: ArrowProps) => (
  <Button
    size="icon"
    icon={<Icon as={glyph} preset="navigation" className="text-foreground/90" />}
    accessibilityLabel={label}
    disabled={disabled}
    className={cn('rounded-icon', disabled && 'opacity-35')}
    onPress={onPress}
  />
);

/**
 * The days and the legend both take their fills from here, which keeps the legend true to the bars
 * it explains.
 */
const MARKER_FILLS: Record<MarkerKind, string> = { completed: 'bg-success', planned: 'bg-success/20' };

const MarkerBar = ({ className }: { className: string }) => (
  <View className={cn('h-0.75 w-3.5 rounded-full', className)} />
);

interface DayFaceProps {
  date: Date;
  marker?: MarkerKind;
  /** Of the bar under the number, instead of its marker's. */
  barClassName?: string | false;
  /** Face and colour of the number. */
  className?: string;
}

/** A day's square. Its number stands in the middle, whether there is a bar under it or not. */
export function DayFace({ date, marker, barClassName, className }: DayFaceProps) {
  // The caller's class wins over the marker's fill. False or an empty text falls back to the
  // marker, and with neither there is no bar.
  const bar = barClassName || (marker && MARKER_FILLS[marker]);
  return (
    <View className="size-10 items-center justify-center">
      <View>
        <Text className={cn('font-sans-semibold text-choice-chip', className)} style={TABULAR_FIGURES_STYLE}>
          {date.getDate()}
        </Text>
        {bar && (
          <View className="absolute inset-x-0 top-full mt-0.75 items-center">
            <MarkerBar className={bar} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * This order is the legend's, whatever order the markers come in.
 */
const LEGEND = [
  { kind: 'completed', label: t('ui:datePicker.completedWorkout') },
  { kind: 'planned', label: t('ui:datePicker.plannedWorkout') },
] as const;

const Legend = ({ kinds }: { kinds: ReadonlySet<MarkerKind> }) => (
  <View className="flex-row flex-wrap gap-3.5 border-separator/60 border-t pt-2.75">
    {LEGEND.filter(({ kind }) => kinds.has(kind)).map(({ kind, label }) => (
      <View key={kind} className="flex-row items-center gap-1.5">
        <MarkerBar className={MARKER_FILLS[kind]} />
        <Text className="text-caption text-muted-foreground">{label}</Text>
      </View>
    ))}
  </View>
);
