/*
 * Draws one meal as a pressable row: on a timeline its hour with the line through it, then name,
 * status and figures, then its picture. The meal brings its texts ready, and the press handlers
 * pass straight through to the row. Whether the line goes on above or below is told by the parent,
 * as a row doesn't know its neighbours.
 */
import { View } from 'react-native';
import { macroFigures, macroLabel } from '@/domain/meals/day/mealFigures';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { PressRow } from '@/ui/kit/press/pressRow';
import { StatusTag } from '@/ui/kit/statusTag';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { MacroFiguresLine } from '../meal/macroFiguresLine';
import { MealPicture } from '../meal/mealPicture';

/**
 * The width at a font scale of 1 or less; `Rail` widens it for larger text.
 */
const RAIL_WIDTH = 40;

/** Where a meal stands on the line that leads through the day. */
type OnRail = { linkAbove: boolean; linkBelow: boolean };

export interface MealTimelineRowProps {
  meal: MealRow;
  /** Without it the row tells no hour. */
  rail?: OnRail;
  onPress: () => void;
  /**
   * Left out where a long press should do nothing.
   */
  onLongPress?: () => void;
  accessibilityHint?: string;
}

/** A meal among others, each in a row of its own. */
export function MealTimelineRow({ meal, rail, ...press }: MealTimelineRowProps) {
  const { name, time, calories, detail, statusLabel, picture } = meal;
  // When this is empty, the meal's `detail` text takes the place of the macro line. The calories
  // are checked on their own, so they can stand before either, and a value of 0 is still shown.
  const figures = macroFigures(meal);
  return (
    <PressRow
      {...press}
      testID="meal-row"
      accessibilityLabel={[name, statusLabel, macroLabel(meal)].filter(Boolean).join(', ')}
      className="flex-row items-center gap-3 px-4"
    >
      {rail && <Rail {...rail} time={time} />}
      <View className="min-w-0 flex-1 gap-0.5 py-3">
        <Text numberOfLines={2} className="font-sans-bold text-base">
          {name}
        </Text>
        {statusLabel && (
          <StatusTag variant="pending" size="compact" label={statusLabel} className="self-start" />
        )}
        <View className="flex-row flex-wrap items-center gap-x-2">
          {calories !== undefined && (
            <NumericText className="text-muted-foreground text-xs">
              {t('common:values.kcalShort', { amount: fmt(calories) })}
            </NumericText>
          )}
          {figures.length > 0 ? (
            <MacroFiguresLine figures={figures} />
          ) : (
            <Text className="shrink text-muted-foreground text-xs">{detail}</Text>
          )}
        </View>
      </View>
      <MealPicture
        picture={picture}
        iconSize={17}
        waits={statusLabel !== undefined}
        className="my-3 size-12 rounded-xl"
      />
    </PressRow>
  );
}

/** The hour, and the line through it to the meals before and after. */
function Rail({ time, linkAbove, linkBelow }: OnRail & { time?: string }) {
  // Grows with the text so that the hour keeps fitting, but never shrinks: a scale of 1.5 gives
  // 60, one of 0.8 stays at 40.
  const width = RAIL_WIDTH * Math.max(1, useFontScale());
  return (
    <View className="items-center gap-0.5 self-stretch" style={{ width }}>
      <Link shown={linkAbove} />
      <NumericText className="font-sans-semibold text-2xs text-muted-foreground">{time ?? ''}</NumericText>
      <Link shown={linkBelow} />
    </View>
  );
}

/**
 * Takes up its share of the height even when not shown. Without that, the hour of a first or last
 * meal would slide out of the middle of its row.
 */
const Link = ({ shown }: { shown: boolean }) => <View className={cn('w-0.5 flex-1', shown && 'bg-border')} />;
