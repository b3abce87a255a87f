/*
 * Shows a dish as a square thumbnail: artwork found by its name, or an icon for its class when
 * there is none. Artwork gets a caption saying that it is an illustration.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { BowlFoodIcon } from 'phosphor-react-native/src/icons/BowlFood';
import { CheeseIcon } from 'phosphor-react-native/src/icons/Cheese';
import { CookingPotIcon } from 'phosphor-react-native/src/icons/CookingPot';
import { View } from 'react-native';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { dishArtFor } from '@/domain/meals/day/dishArt';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Text } from '@/ui/kit/text/text';

/**
 * The `Record` type asks for an entry for each class in the contract, so a new class fails to
 * compile until it has an icon. The classes `pareve` and `unknown` share the bowl.
 */
export const DISH_ICON: Record<RecommendedRecipe['kosherClass'], Glyph> = {
  meat: CookingPotIcon,
  dairy: CheeseIcon,
  pareve: BowlFoodIcon,
  unknown: BowlFoodIcon,
};

/** A dish as our own picture shows it, else a sign of its kind. */
export function DishThumb({ nameHe, kosherClass }: Pick<RecommendedRecipe, 'nameHe' | 'kosherClass'>) {
  // `IdeaRow` makes the same lookup to speak the word that is written here on the picture, so the
  // two must keep asking in the same way.
  const art = dishArtFor(nameHe);
  // The caption is laid over the lower edge of the picture, and `overflow-hidden` cuts both to the
  // rounded corners.
  return (
    <View
      {...DECORATIVE}
      className="size-20 items-center justify-center overflow-hidden rounded-2xl bg-muted"
    >
      {art ? (
        <>
          <BlurImage source={art} className="size-full" />
          <View className="absolute inset-x-0 bottom-0 items-center bg-card/80 pb-1">
            <Text numberOfLines={1} className="text-muted-foreground text-tab-label">
              {t('app:nutrition.illustration')}
            </Text>
          </View>
        </>
      ) : (
        <Icon as={DISH_ICON[kosherClass]} preset="tab" className="text-muted-foreground" />
      )}
    </View>
  );
}
