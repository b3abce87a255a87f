/*
 * Draws a recipe's ingredients as one card, with the name and notes of each on one side and its
 * amount on the other. The list reads the font scale once and hands the rows a single flag, so
 * they switch together between lying side by side and stacking. It keeps no state: the rows follow
 * the array in the order given.
 */
import { View } from 'react-native';
import { isChoice, type RecipeIngredient, recipeAmount } from '@/domain/meals/recipes/recipeAmounts';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { StatusTag } from '@/ui/kit/statusTag';
import { NumericText } from '@/ui/kit/text/bidiText';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/**
 * The separator belongs to the row below it and is skipped for the first, so three ingredients get
 * two lines. An empty array still draws the card, with nothing in it.
 */
export function RecipeIngredientList({ ingredients }: { ingredients: readonly RecipeIngredient[] }) {
  const stacked = usesAccessibilityLayout(useFontScale());
  return (
    <Card>
      {ingredients.map((ingredient, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a recipe may name the same thing twice.
        <View key={index}>
          {index > 0 && <CardSeparator />}
          <Row ingredient={ingredient} stacked={stacked} />
        </View>
      ))}
    </Card>
  );
}

function Row({ ingredient, stacked }: { ingredient: RecipeIngredient; stacked: boolean }) {
  const { labelHe, preparation, substitutions, quantity, unit, displayUnitHe } = ingredient;
  // `undefined` lifts the limit: in the stacked layout the name, the preparation and the
  // substitutions wrap in full, while otherwise each is cut after two lines.
  const lines = stacked ? undefined : 2;
  return (
    <View
      testID="recipe-ingredient-row"
      className={cn('gap-3 px-4 py-3', stacked ? 'items-start' : 'flex-row items-center')}
    >
      <View className={cn('min-w-0 gap-0.5', stacked ? 'w-full' : 'flex-1')}>
        <View className={cn('gap-2', stacked ? 'items-start' : 'flex-row items-center')}>
          <Text numberOfLines={lines} className="shrink font-sans-semibold text-base">
            {labelHe}
          </Text>
          {isChoice(ingredient) && <StatusTag label={t('app:mealDiscovery.recipe.optional')} />}
        </View>
        {preparation && (
          <Text numberOfLines={lines} className="text-muted-foreground text-sm">
            {preparation}
          </Text>
        )}
        {substitutions && substitutions.length > 0 && (
          <Text numberOfLines={lines} className="text-sm text-subtle-foreground">
            {t('app:mealDiscovery.recipe.orUse', { options: substitutions.join(', ') })}
          </Text>
        )}
      </View>
      <NumericText className="text-muted-foreground text-sm">
        {recipeAmount(quantity, unit, displayUnitHe)}
      </NumericText>
    </View>
  );
}
