/*
 * Draws the square tiles of the meal grid: one for a meal that has been read and one for a meal
 * still in progress. A tile derives its labels from the row it is given and holds no state, so
 * presses go straight to the caller's callbacks. Small pills laid over the picture carry the hour,
 * the note that it is an illustration, and the energy. The placeholder has the same square on top
 * with bars below, so the grid keeps its shape while a meal is read.
 */
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { View } from 'react-native';
import { macroFigures, macroLabel } from '@/domain/meals/day/mealFigures';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Pressable } from '@/ui/kit/press/pressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { StatusTag } from '@/ui/kit/statusTag';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ThinkingGlint } from '@/ui/meal/thinkingGlint';
import { MacroFiguresLine } from '../meal/macroFiguresLine';
import { MealPicture } from '../meal/mealPicture';

/**
 * Shared by the picture's icon and the glint of a meal being read, so that both have the same size
 * in the square.
 */
const ICON_SIZE = 34;

interface MealTileProps {
  meal: MealRow;
  onPress: () => void;
  /** Asks whether to remove the meal. */
  onLongPress?: () => void;
}

/** One meal of a day: its picture with its hour and energy, and its macros under it. */
export function MealTile({ meal, onPress, onLongPress }: MealTileProps) {
  const { name, time, calories, detail, statusLabel, picture } = meal;
  // A picture given as a string counts as an illustration and is labelled as one, both on the tile
  // and in the spoken text. Other kinds of picture, or none, get no such label.
  const illustrates = typeof picture === 'string';
  const figures = macroFigures(meal);
  // Parts that are false, undefined or empty are dropped before joining, so no stray commas are
  // spoken: a meal with neither illustration nor status becomes its name, a comma and its macros.
  const spoken = [name, illustrates && t('app:nutrition.illustration'), statusLabel, macroLabel(meal)];
  // The lower corner has room for one thing, and a status goes before the energy. Energy is tested
  // against undefined, so a meal of 0 kcal still shows its pill. Without an hour an empty view
  // takes its place, because `justify-between` would otherwise move the illustration pill to the
  // start. Under the name, `detail` stands in only when there are no macro figures.
  return (
    <Pressable
      testID="nutrition-meal-tile"
      role="button"
      aria-label={spoken.filter(Boolean).join(', ')}
      className="gap-1.5 active:opacity-80"
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <View className="aspect-square">
        <MealPicture
          picture={picture}
          iconSize={ICON_SIZE}
          waits={statusLabel !== undefined}
          className="size-full rounded-2xl"
        />
        <View className="absolute inset-x-2 top-2 flex-row flex-wrap items-start justify-between gap-1">
          {time ? <Pill>{time}</Pill> : <View />}
          {illustrates && <Pill muted>{t('app:nutrition.illustration')}</Pill>}
        </View>
        <View className="absolute inset-x-2 bottom-2 items-end">
          {statusLabel ? (
            <StatusTag
              variant="warning"
              size="compact"
              icon={ClockIcon}
              label={statusLabel}
              className="bg-warning"
            />
          ) : (
            calories !== undefined && <Pill>{t('common:values.kcalShort', { amount: fmt(calories) })}</Pill>
          )}
        </View>
      </View>
      <View className="gap-0.5 px-0.5">
        <Text numberOfLines={2} className="font-sans-semibold text-sm">
          {name}
        </Text>
        {figures.length > 0 ? (
          <MacroFiguresLine figures={figures} />
        ) : (
          <Text numberOfLines={2} className="text-2xs text-muted-foreground">
            {detail}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/** A word on a picture. */
const Pill = ({ muted = false, children }: { muted?: boolean; children: string }) => (
  <View className="shrink rounded-full bg-card/85 px-2 py-0.5">
    <NumericText
      numberOfLines={1}
      className={muted ? 'text-muted-foreground text-tab-label' : 'font-sans-semibold text-2xs'}
    >
      {children}
    </NumericText>
  </View>
);

/** A meal that is still being read. */
export const ReadingTile = () => (
  <View
    accessible
    role="progressbar"
    aria-label={t('app:nutrition.scene.stillReading')}
    testID="nutrition-reading-tile"
    className="gap-2"
  >
    <View className="aspect-square items-center justify-center rounded-2xl bg-foreground/5">
      <ThinkingGlint size={ICON_SIZE} />
      <View className="absolute inset-x-2 bottom-2 items-center">
        <Pill muted>{t('app:nutrition.scene.stillReading')}</Pill>
      </View>
    </View>
    <Skeleton pulse className="h-4 w-3/4" />
    <Skeleton pulse className="h-3 w-1/2" />
  </View>
);
