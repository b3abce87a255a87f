/*
 * Draws the bar that stands in for the page's head, with the plate's small picture and the title.
 * Its opacity follows the scroll offset directly, without a render, while `folded` switches
 * touches and accessibility once the bar is more than half there. Until then it is decorative and
 * lets presses through to the page below, although it is already mounted and partly visible.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { HEADER_CONTROL_TOP, HEADER_ROW_HEIGHT } from '@/ui/kit/headerMetrics';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { barProgress } from './foldMaths';
import type { LoggedMealFold } from './useLoggedMealFold';

interface LoggedMealFoldBarProps {
  fold: LoggedMealFold;
  title: string;
  plate?: MealPlate;
}

/** What is left of the page's head once it is folded. A press brings the rest back. */
export function LoggedMealFoldBar({
  fold: { fold, y, folded, barHeight, toTop },
  title,
  plate,
}: LoggedMealFoldBarProps) {
  // With a fold of 240, the bar is clear up to an offset of 196, half there at 218 and full from
  // 240 on. The scroller fades the heading by the same measure, so the two cross over.
  const shown = useAnimatedStyle(() => ({ opacity: barProgress(y.get(), fold) }));
  return (
    <AnimatedView
      {...(folded ? {} : DECORATIVE)}
      pointerEvents={folded ? 'box-none' : 'none'}
      className="absolute inset-x-0 top-0 border-border border-b bg-background"
      style={[{ height: barHeight }, shown]}
    >
      <Pressable
        testID="meal-fold-bar"
        role="button"
        aria-label={title}
        accessibilityHint={t('app:loggedMeal.fold.backToTop')}
        disabled={!folded}
        onPress={toTop}
        className="absolute inset-x-18 flex-row items-center justify-center gap-2 active:opacity-60"
        style={{
          top: barHeight - HEADER_ROW_HEIGHT + HEADER_CONTROL_TOP,
          height: GLASS_NAVIGATION_CONTROL_SIZE,
        }}
      >
        {plate && (
          <ExpoImage
            source={{ uri: plate.thumbnailUri ?? plate.uri }}
            contentFit="cover"
            className="size-8 shrink-0 rounded-full bg-muted"
          />
        )}
        <Text numberOfLines={1} className="min-w-0 shrink font-sans-bold text-base">
          {title}
        </Text>
      </Pressable>
    </AnimatedView>
  );
}
