/*
 * Holds the building blocks of a recipe page: the summary card, the numbered steps, the kitchen
 * notes, a titled section and the loading placeholder. All of them draw only what they are given
 * and fetch nothing. The facts and the steps each read the font scale for themselves and give up
 * their side-by-side layout when the text is large.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Recipe } from '@/contracts/nutrition/mealDiscovery';
import { nutritionLine } from '@/domain/meals/recipes/mealIdeas';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE, usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/** What one serving brings, and what it takes to make. */
export const RecipeSummary = ({ recipe }: { recipe: Recipe }) => (
  <Card className="gap-4 p-4">
    <View className="gap-0.5">
      <Text className="text-muted-foreground text-sm">{t('app:mealDiscovery.recipe.servingNutrition')}</Text>
      <NumericText className="font-sans-bold text-lg">{nutritionLine(recipe.nutrition)}</NumericText>
    </View>
    <CardSeparator />
    <RecipeFacts {...recipe} />
  </Card>
);

/**
 * Words both the preparation and the cooking time, so the two can't drift apart.
 */
const minutes = (count: number) => t('app:mealDiscovery.recipe.minutes', { count });

/** They go on in a second row where large text leaves no room beside each other. */
function RecipeFacts({ prepMinutes, cookMinutes, servings, kosherClass }: Recipe) {
  const stacked = usesAccessibilityLayout(useFontScale());
  // A cooking time of 0 gets its own wording in place of a count of minutes; the preparation time
  // has no such case. A kosher class of 'unknown' drops its fact altogether, leaving three instead
  // of four.
  return (
    <View className={cn('gap-x-4 gap-y-3', !stacked && 'flex-row flex-wrap justify-between')}>
      <Fact label={t('app:mealDiscovery.recipe.factPrep')}>{minutes(prepMinutes)}</Fact>
      <Fact label={t('app:mealDiscovery.recipe.factCook')}>
        {cookMinutes === 0 ? t('app:mealDiscovery.recipe.factNoCooking') : minutes(cookMinutes)}
      </Fact>
      <Fact label={t('app:mealDiscovery.recipe.factYield')}>
        {t('app:mealDiscovery.recipe.factServings', { count: servings })}
      </Fact>
      {kosherClass !== 'unknown' && (
        <Fact label={t('app:mealDiscovery.filters.kosher')}>
          {t(`app:mealDiscovery.filters.kosherClasses.${kosherClass}`)}
        </Fact>
      )}
    </View>
  );
}

/**
 * `children` is a plain string, so callers translate and format before they pass it.
 */
const Fact = ({ label, children }: { label: string; children: string }) => (
  <View className="gap-0.5">
    <Text className="text-muted-foreground text-xs">{label}</Text>
    <NumericText className="font-sans-bold text-sm">{children}</NumericText>
  </View>
);

/**
 * The number on a card is the step's place in the array plus one, so `steps[0]` shows 1. The array
 * must therefore come in cooking order.
 */
export function RecipeSteps({ steps }: { steps: readonly string[] }) {
  const stacked = usesAccessibilityLayout(useFontScale());
  // The badge has a fixed size, so its number stops growing at the app's largest scale and stays
  // inside the circle. The step's text gets no such cap here. Stacked, it takes the full width
  // under the badge; otherwise `min-w-0 flex-1` makes it wrap in the room beside it.
  return (
    <View className="gap-2.5">
      {steps.map((step, index) => (
        <Card
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is known by its place.
          key={index}
          testID="recipe-step-row"
          className={cn('gap-3 p-4', !stacked && 'flex-row items-start')}
        >
          <View className="size-7 items-center justify-center rounded-full bg-brand">
            <NumericText
              maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
              className="font-sans-bold text-brand-foreground text-sm"
            >
              {String(index + 1)}
            </NumericText>
          </View>
          <Text className={cn('text-base', stacked ? 'w-full' : 'min-w-0 flex-1')}>{step}</Text>
        </Card>
      ))}
    </View>
  );
}

/** What has to be in the kitchen, and how the dish keeps. */
export function RecipeKit({ equipment, storageHe }: Recipe) {
  // A missing list gives `undefined` and an empty one gives '', and both count as no equipment
  // below. Two items, say a pot and a pan, become "pot · pan".
  const kit = equipment?.join(' · ');
  // Without this an empty card would be drawn. If only one of the two is there, the card holds
  // that note alone.
  if (!kit && !storageHe) return null;
  return (
    <Card className="gap-4 p-4">
      {kit && <Note title={t('app:mealDiscovery.recipe.kitTitle')}>{kit}</Note>}
      {storageHe && <Note title={t('app:mealDiscovery.recipe.keepsTitle')}>{storageHe}</Note>}
    </Card>
  );
}

/**
 * Sets running text at normal weight, where `Fact` sets a short bold figure.
 */
const Note = ({ title, children }: { title: string; children: string }) => (
  <View className="gap-0.5">
    <Text className="text-muted-foreground text-xs">{title}</Text>
    <Text className="text-base">{children}</Text>
  </View>
);

/**
 * Spaces its children evenly, so a section can hold a list and a remark below it without margins
 * of their own.
 */
export const RecipeSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View className="gap-3">
    <SectionTitle large>{title}</SectionTitle>
    {children}
  </View>
);

/**
 * All six stand for ingredient rows, and the first four are used again for the steps. They are
 * keys and a count, nothing more.
 */
const ROWS = ['a', 'b', 'c', 'd', 'e', 'f'];

/**
 * Follows the page from top to bottom, summary, heading, ingredients and steps, so that little
 * moves when the recipe arrives. A screen reader meets one element with a loading label.
 */
export const RecipeSkeleton = () => (
  <View accessible aria-label={t('app:mealDiscovery.recipe.loading')} className="gap-6">
    <Card className="gap-3 p-4">
      <Skeleton pulse className="h-6 w-3/4 rounded-md" />
      <Skeleton pulse className="h-4 w-full rounded-md" />
      <CardSeparator />
      <Skeleton pulse className="h-4 w-1/2 rounded-md" />
    </Card>
    <Skeleton pulse className="h-6 w-1/3 rounded-md" />
    <Card>
      {ROWS.map((row, index) => (
        <View key={row}>
          {index > 0 && <CardSeparator />}
          <View className="flex-row justify-between px-4 py-4">
            <Skeleton pulse className="h-4 w-32 rounded-md" />
            <Skeleton pulse className="h-4 w-14 rounded-md" />
          </View>
        </View>
      ))}
    </Card>
    {ROWS.slice(0, 4).map((row) => (
      <Card key={row} className="flex-row gap-3 p-4">
        <Skeleton pulse className="size-7 rounded-full" />
        <View className="flex-1 gap-2">
          <Skeleton pulse className="h-4 w-full rounded-md" />
          <Skeleton pulse className="h-4 w-2/3 rounded-md" />
        </View>
      </Card>
    ))}
  </View>
);
