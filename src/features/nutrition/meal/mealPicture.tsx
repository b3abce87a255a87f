/*
 * Draws a meal's photo over an icon that is there from the start. The icon shows through while
 * there is no picture, and a clock replaces the fork and knife when the meal waits. A picture is
 * turned into image props by `sourcesOf` just before it is drawn.
 */
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { View } from 'react-native';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { blurPlaceholder } from '@/ui/kit/image/blurPlaceholder';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';

/**
 * A string is a key into the bundled catalog, which has source and blurhash together; an object
 * carries its own uri and blurhash.
 */
function sourcesOf(picture: NonNullable<MealRow['picture']>) {
  const { source, blurhash } =
    typeof picture === 'string'
      ? IMAGE_CATALOG[picture]
      : { source: { uri: picture.uri }, blurhash: picture.blurhash };
  // Without a blurhash there is no placeholder, and the icon beneath stays visible until the photo
  // loads.
  return { source, placeholder: blurhash ? blurPlaceholder(blurhash) : undefined };
}

interface MealPictureProps {
  picture: MealRow['picture'];
  iconSize: number;
  /** The meal waits for the trainee. */
  waits?: boolean;
  /** Size and corners. */
  className?: string;
}

/** A meal's photo, or what stands for it until it comes. */
export const MealPicture = ({ picture, iconSize, waits = false, className }: MealPictureProps) => (
  <View {...DECORATIVE} className={cn('items-center justify-center overflow-hidden bg-muted', className)}>
    <Icon
      as={waits ? ClockIcon : ForkKnifeIcon}
      size={iconSize}
      className={waits ? 'text-status-warning-foreground' : 'text-muted-foreground'}
    />
    {picture && (
      <ExpoImage
        {...sourcesOf(picture)}
        placeholderContentFit="cover"
        contentFit="cover"
        accessibilityIgnoresInvertColors
        className="absolute inset-0"
      />
    )}
  </View>
);
