/*
 * Draws a recommended recipe as a pressable card, and the placeholder list shown while
 * recommendations load. One recipe feeds both the visible card and the sentence read aloud for it,
 * and both cut the reasons at the same limit, so eye and ear get the same ones. The press goes
 * straight to the parent, and nothing is kept here.
 */
import { View } from 'react-native';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { nutritionLine } from '@/domain/meals/recipes/mealIdeas';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { StatusTag } from '@/ui/kit/statusTag';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** As many reasons as can be read in passing. */
const SHOWN_REASONS = 2;

interface RecipeCardProps {
  recipe: RecommendedRecipe;
  /**
   * Carries no recipe, so the parent has to bind the right one to each card.
   */
  onPress: () => void;
}

/** What helps to choose among recipes by ear. */
const spoken = ({ nameHe, nutrition, totalMinutes, reasonCodes }: RecommendedRecipe): string =>
  [
    nameHe,
    nutritionLine(nutrition),
    t('app:mealDiscovery.recipe.minutes', { count: totalMinutes }),
    ...reasonCodes
      .slice(0, SHOWN_REASONS)
      .map((code) => t(`app:mealDiscovery.recommendations.reasons.${code}`)),
  ].join(', ');

/**
 * The spoken label leaves out the description, which is only seen, and there cut to two lines. Of
 * three reason codes the first two become tags, so their order decides what is shown. With no
 * codes the whole row is dropped, since an empty one would still take up a gap in the card. The
 * code is also the key, so the shown ones must differ.
 */
export const RecipeCard = ({ recipe, onPress }: RecipeCardProps) => (
  <PressRow accessibilityLabel={spoken(recipe)} onPress={onPress}>
    <Card className="gap-3 p-4">
      <View className="gap-1">
        <Text className="font-sans-bold text-base">{recipe.nameHe}</Text>
        <Text numberOfLines={2} className="text-muted-foreground text-sm">
          {recipe.descriptionHe}
        </Text>
      </View>
      {recipe.reasonCodes.length > 0 && (
        <View className="flex-row flex-wrap gap-1.5">
          {recipe.reasonCodes.slice(0, SHOWN_REASONS).map((code) => (
            <StatusTag
              key={code}
              variant="success"
              label={t(`app:mealDiscovery.recommendations.reasons.${code}`)}
            />
          ))}
        </View>
      )}
      <CardSeparator />
      <View className="flex-row items-center justify-between gap-3">
        <NumericText className="shrink text-sm">{nutritionLine(recipe.nutrition)}</NumericText>
        <NumericText className="text-muted-foreground text-sm">
          {t('app:mealDiscovery.recipe.minutes', { count: recipe.totalMinutes })}
        </NumericText>
      </View>
    </Card>
  </PressRow>
);

/**
 * Serves only as keys; its length sets how many placeholder cards are drawn.
 */
const CARDS = ['a', 'b', 'c', 'd'];

/**
 * One accessible element with a loading label stands for the whole list, instead of each bar. The
 * bars follow the card's order, title, text, tags, separator and figures, so a change to the
 * card's layout belongs here too.
 */
export const RecipeListSkeleton = () => (
  <View accessible aria-label={t('app:mealDiscovery.recommendations.loading')} className="gap-3">
    {CARDS.map((card) => (
      <Card key={card} className="gap-3 p-4">
        <Skeleton pulse className="h-5 w-2/3 rounded-md" />
        <Skeleton pulse className="h-4 w-full rounded-md" />
        <View className="flex-row gap-1.5">
          <Skeleton pulse className="h-6 w-20 rounded-full" />
          <Skeleton pulse className="h-6 w-24 rounded-full" />
        </View>
        <CardSeparator />
        <View className="flex-row justify-between">
          <Skeleton pulse className="h-4 w-32 rounded-md" />
          <Skeleton pulse className="h-4 w-14 rounded-md" />
        </View>
      </Card>
    ))}
  </View>
);
