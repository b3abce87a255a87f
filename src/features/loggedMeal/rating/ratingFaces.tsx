/*
 * Shows the ratings as faces to choose from, and keeps the labels and the face picture that other
 * views of a rating use too. The row holds no choice of its own: it marks the rating it is given
 * and hands a pressed one to its caller.
 */
import { View } from 'react-native';
import { FadeInDown } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import type { Rating } from './ratingTalk';

/**
 * The record has to name each `Rating`, so a new one doesn't compile until it has a label. The
 * rating's value is also part of the picture's name in the catalog, so it needs a picture there as
 * well.
 */
export const RATING_LABELS: Record<Rating, TextKey> = {
  disliked: 'app:loggedMeal.feeling.rating.disliked',
  fine: 'app:loggedMeal.feeling.rating.fine',
  loved: 'app:loggedMeal.feeling.rating.loved',
};

/**
 * The keys are also the type of the `size` prop: `card` for the row of choices, `bubble` for a
 * given answer.
 */
const SIZES = { card: 'h-16 w-12', bubble: 'h-7 w-5' };

/** The coach, making the face that the meal deserves. */
export const UmoRatingFace = ({ rating, size }: { rating: Rating; size: keyof typeof SIZES }) => (
  <View {...DECORATIVE}>
    <ExpoImage
      source={IMAGE_CATALOG[`umo/umo-rating-${rating}.webp`].source}
      contentFit="contain"
      className={SIZES[size]}
    />
  </View>
);

interface MealRatingFacesProps {
  values: readonly Rating[];
  /**
   * Null marks no face.
   */
  selected: Rating | null;
  onPick: (rating: Rating) => void;
}

export function MealRatingFaces({ values, selected, onPick }: MealRatingFacesProps) {
  // Faces come in one after another, 80 ms apart: the third starts at 160 ms and has arrived at
  // 420. With reduced motion they are simply there.
  const still = useReducedMotionPref();
  return (
    <View className="flex-row gap-2.5">
      {values.map((rating, place) => (
        <AnimatedView
          key={rating}
          entering={still ? undefined : FadeInDown.duration(260).delay(80 * place)}
          className="flex-1"
        >
          <Pressable
            {...choiceState(selected === rating)}
            testID={`rating-${rating}`}
            analyticsId="rating-face"
            role="button"
            aria-label={t(RATING_LABELS[rating])}
            onPress={() => {
              // Ticks on each press, also on the face that is already marked.
              selectionTick();
              onPick(rating);
            }}
            className={cn(
              'items-center gap-1.5 rounded-card border px-2 py-3.5 active:opacity-70',
              selected === rating ? 'border-brand bg-brand/10' : 'border-border bg-card',
            )}
          >
            <UmoRatingFace rating={rating} size="card" />
            <Text className="text-center font-sans-semibold text-sm">{t(RATING_LABELS[rating])}</Text>
          </Pressable>
        </AnimatedView>
      ))}
    </View>
  );
}
