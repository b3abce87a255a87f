/*
 * Draws the panel with a day's energy: a heading, the figure, a detail line, a bar against the
 * target and, while meals may still change, a note. The figure, the wording and the ratio arrive
 * ready in `view.calories`; what is decided here is which heading, colour and note go with them.
 * Screen readers get one label for the block of words, and the bar carries its own.
 */
import { View } from 'react-native';
import type { NutritionDayView } from '@/domain/meals/day/dayView';
import { OVER_TOLERANCE, splitAgainstTarget } from '@/domain/meals/day/overTarget';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { HERO_OVERLAY_SURFACE } from '@/ui/chrome/heroOverlay';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Panel } from '@/ui/kit/panel';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { FlameMark } from '@/ui/meal/flameMark';
import { useSceneMotion } from '@/ui/scene/sceneMotion';
import { CalorieBar } from './calorieBar';

const RADIUS = 26;
const FLAME_SIZE = 34;

interface TotalCardProps {
  view: NutritionDayView;
  /** How many of the day's meals may still change. */
  provisional: number;
}

/** The energy of a day: what was eaten, and what that leaves. */
export function NutritionTotalCard({ view, provisional }: TotalCardProps) {
  // Both run on the view keyed by `localDate`: another date makes React swap the old words for new
  // ones, while a changed total on the same date updates in place.
  const { wordsIn, wordsOut } = useSceneMotion();
  const { localDate, isToday, title, calories } = view;
  // Worked out once, since it is both joined to the spoken label and shown under the bar. Null
  // leaves it out of both.
  const note = provisionalNote(provisional);
  return (
    <Panel radius={RADIUS} surfaceClassName={cn('gap-2.5 px-5 pt-3 pb-4', HERO_OVERLAY_SURFACE)}>
      <View
        {...READ_AS_ONE}
        testID="nutrition-total"
        aria-label={note ? `${calories.spoken}, ${note}` : calories.spoken}
      >
        <AnimatedView {...DECORATIVE} key={localDate} entering={wordsIn} exiting={wordsOut}>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className="text-muted-foreground text-sm"
          >
            {isToday ? t('app:nutrition.scene.totalToday') : t('app:nutrition.scene.totalOn', { day: title })}
          </Text>
          {/* A long line goes under the figure. */}
          <View className="flex-row flex-wrap items-center justify-between gap-x-3">
            <View className="flex-row items-center gap-1.5">
              <FlameMark size={FLAME_SIZE} />
              <Figure {...calories} />
            </View>
            <NumericText
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className={
                calories.tellsDistance ? 'font-sans-semibold text-base' : 'text-foreground/80 text-sm'
              }
            >
              {calories.detail}
            </NumericText>
          </View>
        </AnimatedView>
      </View>
      <CalorieBar
        {...splitAgainstTarget(calories.ratio)}
        accessibilityLabel={t('app:nutrition.calorieRingA11y')}
      />
      {note && <Text className="text-muted-foreground text-xs">{note}</Text>}
    </Panel>
  );
}

/**
 * Without a number there is nothing to animate, so `value` is shown as plain text. With one, the
 * colour for being over comes only once `ratio` is above `OVER_TOLERANCE`; a ratio equal to it
 * keeps the normal colour.
 */
function Figure({ kcal, value, ratio }: NutritionDayView['calories']) {
  if (kcal === null) return <Text className="font-sans-bold text-2xl">{value}</Text>;
  return (
    <AnimatedNumber
      value={kcal}
      format={fmt}
      maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
      className={cn(
        'font-sans-bold text-scene-word-latin tracking-tight',
        ratio > OVER_TOLERANCE && 'text-over-target',
      )}
    />
  );
}

/**
 * None gives null, one has a sentence of its own, and more put their number into another: 3 passes
 * `count: 3`.
 */
function provisionalNote(meals: number): string | null {
  if (meals === 0) return null;
  if (meals === 1) return t('app:nutrition.pending.provisionalTotal');
  return t('app:nutrition.pending.provisionalTotalMany', { count: meals });
}
