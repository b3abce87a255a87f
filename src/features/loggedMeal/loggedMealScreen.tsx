import { useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { Fragment } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Meal } from '@/contracts/nutrition/ledger';
import { countedFoodName } from '@/domain/meals/amounts/itemAmounts';
import { committedMealId, useMealCommits } from '@/domain/meals/ledger/mealCommits';
import { loggedMealPhotoSignature, useLoggedMealPhotos } from '@/domain/meals/photos/useLoggedMealPhotos';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { amountIn, unitWord } from '@/domain/meals/words/nutrientWords';
import { t } from '@/session/i18n/t';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { NumericText } from '@/ui/kit/bidiText';
import { Card, CardSeparator } from '@/ui/kit/card';
import { GlassIconButton } from '@/ui/kit/glassIconButton';
import { Icon } from '@/ui/kit/icon';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/roundControl';
import { Text } from '@/ui/kit/text';
import { MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';
import { MealPageBody, MealPageItems } from '@/ui/meal/mealPageBody';
import { MealPageDrawer } from '@/ui/meal/mealPageDrawer';
import { MealPageHeading } from '@/ui/meal/mealPageHeading';
import { MealPhotoPager, type MealPlate } from '@/ui/meal/mealPhotoPager';
import { MealPlatePlaceholder } from '@/ui/meal/mealPlatePlaceholder';
import { NutritionPanel } from '@/ui/meal/nutritionPanel';

interface LoggedMealScreenProps {
  mealId?: string;
  /** It rises over the photo that was just read. */
  arrive?: boolean;
  arrivalPlates?: readonly MealPlate[];
  onBack?: () => void;
}

const HOME = '/nutrition';

/** A meal of today, with its photo, its values and what it was made of. */
export function LoggedMealScreen({
  mealId = '',
  arrive = false,
  arrivalPlates = [],
  onBack,
}: LoggedMealScreenProps) {
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const current = committedMealId(mealId, useMealCommits());
  const { data } = useNutritionDay();
  const meal = data?.meals.find(({ id }) => id === current);
  const kept = useLoggedMealPhotos(loggedMealPhotoSignature([current]))[current];
  const own = meal?.imageUrl ? [{ uri: meal.imageUrl }] : [];
  const plates = kept ?? (arrivalPlates.length > 0 ? arrivalPlates : own);
  return (
    <View className="flex-1 bg-background">
      <View style={{ height: MEAL_PAGE_HERO_HEIGHT }}>
        {plates.length > 0 ? (
          <MealPhotoPager plates={plates} className="absolute inset-0" />
        ) : (
          <MealPlatePlaceholder height={MEAL_PAGE_HERO_HEIGHT} />
        )}
      </View>
      <MealPageDrawer enter={arrive} footHeight={0} heading={<MealPageHeading title={meal?.name ?? ''} />}>
        {meal && <Details meal={meal} />}
      </MealPageDrawer>
      <View className="absolute start-5" style={{ top: top + 8 }}>
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          surface="media"
          accessibilityLabel={t('common:actions.back')}
          fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" weight="bold" />}
          onPress={onBack ?? (() => leaveRoute(router, HOME))}
        />
      </View>
    </View>
  );
}

const Details = ({ meal: { totals, items } }: { meal: Meal }) => (
  <MealPageBody
    values={
      <NutritionPanel
        totals={{
          kcal: totals.kcal,
          protein: totals.proteinG,
          carbs: totals.carbsG,
          fat: totals.fatG,
          fiber: totals.fiberG,
          sugar: totals.sugarG,
          sodiumMg: totals.sodiumMg,
        }}
      />
    }
    items={
      items.length > 0 && (
        <MealPageItems>
          <Card>
            {items.map(({ id, name, count, labelPlural, grams, unit }, place) => (
              <Fragment key={id}>
                {place > 0 && <CardSeparator />}
                <View className="flex-row items-center justify-between gap-3 px-4 py-3.5">
                  <Text className="min-w-0 shrink">{countedFoodName(name ?? '', count, labelPlural)}</Text>
                  <NumericText className="text-muted-foreground text-sm">
                    {grams === null ? `${t('common:unknown')} ${unitWord(unit)}` : amountIn(grams, unit)}
                  </NumericText>
                </View>
              </Fragment>
            ))}
          </Card>
        </MealPageItems>
      )
    }
  />
);
