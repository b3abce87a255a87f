/*
 * A round button that shows a face for a rating, or a star without one, and calls back when
 * pressed. The face is drawn from the theme's colours: a disc with a gradient, a ring on its edge,
 * then the features. `loved` has eyes and a mouth of its own; the other two share their eyes and
 * differ in the mouth and the brows.
 */
import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import { useId } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { RATING_LABELS } from './ratingFaces';
import type { Rating } from './ratingTalk';

interface MealRatingButtonProps {
  /**
   * Null shows the star, with the label that offers to rate later.
   */
  rating: Rating | null;
  onRate: () => void;
}

/** Beside a meal's name: how it was, or a star to tell it with. */
export const MealRatingButton = ({ rating, onRate }: MealRatingButtonProps) => (
  <Pressable
    testID="meal-rate"
    role="button"
    aria-label={t(rating ? RATING_LABELS[rating] : 'app:loggedMeal.feeling.rateLater')}
    onPress={onRate}
    className="size-11 items-center justify-center rounded-full border border-border active:opacity-60"
  >
    {rating ? (
      <RatingFace rating={rating} size={28} />
    ) : (
      <Icon as={StarIcon} size={22} weight="fill" className="text-muted-foreground" />
    )}
  </Pressable>
);

/** Drawn in a box of 64 by 64. */
function RatingFace({ rating, size }: { rating: Rating; size: number }) {
  // The gradient and the fill that points to it must share this id. It is made for each mounted
  // face, so that two faces on one page don't take each other's gradient.
  const skin = `face-${useId()}`;
  // All five colours are read whatever the rating, though only `loved` uses blush and tongue:
  // hooks have to run in the same order on each render.
  const [light, deep] = [useTraineeColor('rating-face-light'), useTraineeColor('rating-face-deep')];
  const [ink, blush] = [useTraineeColor('rating-face-ink'), useTraineeColor('rating-face-blush')];
  const tongue = useTraineeColor('rating-face-tongue');
  // Measured in the box, not on the screen: at a size of 28, a width of 3.4 comes out as 3.4 × 28
  // / 64, about 1.5. `as const` keeps `round` a literal, as the type of the line cap demands.
  const line = { stroke: ink, strokeWidth: 3.4, strokeLinecap: 'round', fill: 'none' } as const;
  return (
    <View {...DECORATIVE}>
      <Svg width={size} height={size} viewBox="0 0 64 64">
        <Defs>
          <RadialGradient id={skin} cx="36%" cy="28%" r="78%">
            <Stop offset="0" stopColor={light} />
            <Stop offset="1" stopColor={deep} />
          </RadialGradient>
        </Defs>
        <Circle cx={32} cy={32} r={30} fill={`url(#${skin})`} />
        <Circle cx={32} cy={32} r={29.5} stroke={deep} strokeOpacity={0.55} fill="none" />
        {rating === 'loved' ? (
          <G>
            <Path d="M15 28q5.5-8 11 0M38 28q5.5-8 11 0" {...line} />
            <G fill={blush} fillOpacity={0.45}>
              <Ellipse cx={14.5} cy={36} rx={5} ry={3.4} />
              <Ellipse cx={49.5} cy={36} rx={5} ry={3.4} />
            </G>
            <Path d="M19 37h26c0 9-5.6 15-13 15s-13-6-13-15Z" fill={ink} />
            <Path
              d="M24.5 48.2c1.6-3.2 4.3-4.7 7.5-4.7s5.9 1.5 7.5 4.7c-2 2.3-4.6 3.8-7.5 3.8s-5.5-1.5-7.5-3.8Z"
              fill={tongue}
            />
          </G>
        ) : (
          <G>
            <G fill={ink}>
              <Circle cx={22} cy={29} r={3.4} />
              <Circle cx={42} cy={29} r={3.4} />
            </G>
            {rating === 'fine' ? (
              <Path d="M22 44h20" {...line} />
            ) : (
              <Path d="M15 20l10 4M49 20l-10 4M21 47q11-9 22 0" {...line} />
            )}
          </G>
        )}
      </Svg>
    </View>
  );
}
