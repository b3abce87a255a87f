/*
 * Draws a small fixed frame and fills it with the best that is at hand: the picture from
 * `useCardImage`, else the icon of the muscle group, else a barbell.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { View } from 'react-native';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { MuscleIcon } from '@/ui/icons/muscleIcon';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { useCardImage } from './useCardImage';

const GLYPH_SIZE = 27;

interface ExerciseThumbProps {
  /**
   * Null is allowed and leads straight to the icons.
   */
  media: CardMedia | null;
  /** Stands in for an exercise without a picture. */
  muscle: string | null | undefined;
  /** Size and corners. */
  className?: string;
}

/** The small picture of an exercise, beside its name. */
export function ExerciseThumb({ media, muscle, className }: ExerciseThumbProps) {
  // This can change while the thumb is on screen: the hook gives null or a carried picture first,
  // and the downloaded one after it lands. The frame keeps its size, so the row doesn't jump.
  const picture = useCardImage(media);
  const ink = useSemanticColor('muted-foreground');
  return (
    <View
      className={cn(
        'h-12 w-16 shrink-0 items-center justify-center overflow-hidden rounded-xl bg-muted',
        className,
      )}
    >
      {picture ? (
        <BlurImage source={picture} className="size-full" />
      ) : muscle && isMuscleGroup(muscle) ? (
        <MuscleIcon group={muscle} size={GLYPH_SIZE} color={ink} />
      ) : (
        <Icon as={BarbellIcon} size={GLYPH_SIZE} color={ink} />
      )}
    </View>
  );
}
