/*
 * Draws the top of a meal's page: a pager if there are plates, else the illustration with a label
 * on it, else an empty box. The box's height is a constant plus a shared value. With an entrance
 * that value starts at the rest of the window's height, and a spring takes it to zero.
 */
import { useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BlurImage, type PictureSource } from '@/ui/kit/image/blurImage';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_HERO_HEIGHT, MEAL_PAGE_SETTLE_SPRING } from '@/ui/meal/mealPage';
import { MealPhotoPager, type MealPlate } from '@/ui/meal/mealPhotoPager';

interface MealPageHeroProps {
  /**
   * A single plate is enough to keep the illustration away.
   */
  plates: readonly MealPlate[];
  /** A drawn picture, for a meal without photos. */
  illustration?: PictureSource;
  /** It takes over from the photo that has just been read, and shrinks from the whole screen. */
  enter?: boolean;
  /**
   * Goes to the pager only; a press on the illustration calls nothing here.
   */
  onOpenPhoto?: (page: number) => void;
}

/** The picture at the head of a meal's page. */
export function MealPageHero({ plates, illustration, enter = false, onOpenPhoto }: MealPageHeroProps) {
  const still = useReducedMotionPref();
  const { height } = useWindowDimensions();
  // If the window were 800 high and the hero 300, this would start at 500, and the first frame
  // would be 300 + 500 = 800 high. The starting value is taken on the first render only: a later
  // change of `enter` or of the window doesn't begin the entrance again.
  const rise = useSharedValue(enter && !still ? height - MEAL_PAGE_HERO_HEIGHT : 0);
  useEffect(() => {
    // Without an entrance the spring goes from 0 to 0 and nothing moves.
    rise.set(withSpring(0, MEAL_PAGE_SETTLE_SPRING));
  }, [rise]);
  const style = useAnimatedStyle(() => ({ height: MEAL_PAGE_HERO_HEIGHT + rise.get() }));
  return (
    <AnimatedView className="absolute inset-x-0 top-0 overflow-hidden" style={style}>
      {plates.length > 0 ? (
        <MealPhotoPager
          plates={plates}
          className="size-full"
          coveredFoot={MEAL_PAGE_HERO_HEIGHT - MEAL_PAGE_DRAWER_REST}
          onOpen={onOpenPhoto}
        />
      ) : (
        illustration && (
          <>
            <BlurImage source={illustration} className="size-full" />
            <View {...DECORATIVE} className="absolute inset-x-0 bottom-12 items-center">
              <View className="rounded-full bg-card/80 px-2.5 py-1">
                <Text className="text-muted-foreground text-xs">{t('app:nutrition.illustration')}</Text>
              </View>
            </View>
          </>
        )
      )}
    </AnimatedView>
  );
}
