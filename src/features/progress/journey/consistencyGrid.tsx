/*
 * Shows training days as a grid of squares, one column for a week and one row for a weekday, under
 * a headline that counts the weeks with a session. The journey's days and the local date of
 * joining become a list of weeks, and that one list feeds the headline, the month labels and the
 * squares. The squares are SVG paths in fixed units that scale with the card, while the weekday
 * letters and month labels are ordinary views lined up with them by matching widths and
 * proportions.
 */
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { Journey } from '@/contracts/journey/journey';
import { consistencySessionsLine } from '@/domain/journey/journeyWords';
import {
  buildConsistencyWeeks,
  buildMonthLabels,
  CONSISTENCY_WEEKS_DRAWN,
  type ConsistencyWeek,
  type Shade,
} from '@/domain/progress/consistency';
import { localDateInTimezone } from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';

/**
 * Matched to the rows by place: the first letter stands beside the first cell of every week. The
 * letters also serve as keys, so they must differ.
 */
const WEEKDAYS = ['א', 'ב', 'ג', 'ד', 'ה', 'ו', 'ש'];
const SHADES: readonly Shade[] = [0, 1, 2, 3];
/**
 * The legend's colours. They must agree with OPACITIES, which paints the squares: 30 here is 0.3
 * there, 62 is 0.62.
 */
const SWATCHES: Record<Shade, string> = {
  0: 'bg-foreground/7',
  1: 'bg-brand/30',
  2: 'bg-brand/62',
  3: 'bg-brand',
};
const OPACITIES: Record<Shade, number> = { 0: 0.07, 1: 0.3, 2: 0.62, 3: 1 };

// In the drawing's own units.
const PITCH = 10;
/**
 * Two units less than PITCH, which leaves the gap between neighbouring squares.
 */
const CELL = 8;
const CORNER = 2;
/**
 * The straight part of an edge between its two corners: 8 - 2 * 2 = 4. A square at x = 0 starts
 * its path at 2, runs to 6 and curves to 8.
 */
const SIDE = CELL - 2 * CORNER;

/** A square with round corners. */
const cellPath = (x: number, y: number) =>
  `M${x + CORNER} ${y}h${SIDE}q${CORNER} 0 ${CORNER} ${CORNER}v${SIDE}q0 ${CORNER} -${CORNER} ${CORNER}h-${SIDE}q-${CORNER} 0 -${CORNER} -${CORNER}v-${SIDE}q0 -${CORNER} ${CORNER} -${CORNER}z`;

interface ConsistencyGridProps {
  journey: Journey;
  /**
   * Decides on which calendar day the membership began; near midnight another zone can give
   * another day.
   */
  timeZone: string;
}

/** The days of the last weeks, the darker the more was lifted. */
export function ConsistencyGrid({ journey: { days, memberSince, totals }, timeZone }: ConsistencyGridProps) {
  const weeks = buildConsistencyWeeks(days, localDateInTimezone(timeZone, 0, new Date(memberSince)));
  // Weeks are counted, not sessions: a week with one session counts as much as a week with five.
  // The total beside it is the length of the list, not the number of columns drawn.
  const active = weeks.filter(({ hasSession }) => hasSession).length;
  // The months' start padding of 4 equals the width of the letter column, so both begin where the
  // squares do. Changing one without the other shifts the labels off their weeks.
  return (
    <Section surface="none" title={t('app:profile.sectionConsistency')}>
      <Card className="gap-3 p-4">
        <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
          <NumericText className="font-sans-bold text-consistency-headline">
            {t('app:profile.consistencyWeeks', {
              weeks: fmt(active),
              total: fmt(weeks.length),
              count: weeks.length,
            })}
          </NumericText>
          <NumericText className="text-2xs text-muted-foreground">
            {consistencySessionsLine(totals.sessions)}
          </NumericText>
        </View>
        <View {...DECORATIVE} className="gap-1 rounded-xl bg-group-card-2 p-3">
          <Months weeks={weeks} />
          <View className="flex-row">
            <View className="w-4">
              {WEEKDAYS.map((letter) => (
                <View key={letter} className="flex-1 justify-center">
                  <Text maxFontSizeMultiplier={1} className="text-consistency-day text-muted-foreground">
                    {letter}
                  </Text>
                </View>
              ))}
            </View>
            <View className="flex-1" style={{ aspectRatio: CONSISTENCY_WEEKS_DRAWN / 7 }}>
              <Cells weeks={weeks} />
            </View>
          </View>
          <View className="flex-row items-center justify-end gap-1 pt-1">
            <Label text={t('app:profile.consistencyLegendLess')} />
            {SHADES.map((shade) => (
              <View key={shade} className={cn('size-2.5 rounded-xs', SWATCHES[shade])} />
            ))}
            <Label text={t('app:profile.consistencyLegendMore')} />
          </View>
        </View>
      </Card>
    </Section>
  );
}

const Label = ({ text }: { text: string }) => (
  <Text maxFontSizeMultiplier={HERO_MAX_FONT_SCALE} className="text-consistency-label text-muted-foreground">
    {text}
  </Text>
);

/** Each over its weeks. Few weeks leave the row's end empty. */
const Months = ({ weeks }: { weeks: readonly ConsistencyWeek[] }) => (
  <View className="flex-row ps-4">
    <View className="flex-row" style={{ width: `${(100 * weeks.length) / CONSISTENCY_WEEKS_DRAWN}%` }}>
      {buildMonthLabels(weeks).map(({ label, weekSpan }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a month may return, and has no identity beyond its place.
        <View key={place} className="shrink-0" style={{ flexGrow: weekSpan }}>
          <Label text={label} />
        </View>
      ))}
    </View>
  </View>
);

/** One path for each shade: single views would be 154. The oldest week stands at the right. */
function Cells({ weeks }: { weeks: readonly ConsistencyWeek[] }) {
  // Shades 1 to 3 are this colour at rising opacity; shade 0 is the text colour, nearly
  // transparent.
  const brand = useBrandColor('umo-green');
  const ink = useSemanticColor('foreground');
  // Joins the squares of one shade into a single path; the other cells add nothing to it. Days
  // outside the membership fall out of every shade, so they stay blank instead of looking like
  // days without training. Columns are counted from the right: with 22 drawn, week 0 starts at x =
  // 210 and week 21 at x = 0. A list longer than the drawn weeks would run to negative x, outside
  // the view box.
  const pathOf = (shade: Shade) =>
    weeks
      .flatMap(({ cells }, week) =>
        cells.map((cell, day) =>
          cell.shade === shade && !cell.outsideMembership
            ? cellPath((CONSISTENCY_WEEKS_DRAWN - 1 - week) * PITCH, day * PITCH)
            : '',
        ),
      )
      .join('');
  // The view box has the proportions of the parent's aspectRatio, weeks to 7, so the squares fill
  // it without margins and the rows meet the letters.
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${CONSISTENCY_WEEKS_DRAWN * PITCH} ${7 * PITCH}`}>
      {SHADES.map((shade) => (
        <Path key={shade} d={pathOf(shade)} fill={shade === 0 ? ink : brand} fillOpacity={OPACITIES[shade]} />
      ))}
    </Svg>
  );
}
