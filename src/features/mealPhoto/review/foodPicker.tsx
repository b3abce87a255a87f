/*
 * Offers a search field and one list of foods that has two sources. With an empty field the list
 * holds the frequent foods, otherwise the search results, and a status line tells how the search
 * stands. Picking a row hands the whole food to the caller; the picker keeps nothing but the typed
 * text.
 */
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { Fragment, useState } from 'react';
import { View } from 'react-native';
import { MEAL_LABEL_MAX_CHARS } from '@/contracts/nutrition/limits';
import type { PickedFood } from '@/domain/meals/amounts/itemBases';
import { useFoodSearch, useFrequentFoods } from '@/domain/meals/useFoodSearch';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** Finds a food by its name, or among those that the trainee eats often. */
export function FoodPicker({ onPick }: { onPick: (food: PickedFood) => void }) {
  const [text, setText] = useState('');
  // Gets the text as typed, spaces included. Both queries are called on each render, as hooks must
  // be, whichever of them is shown.
  const search = useFoodSearch(text);
  const frequent = useFrequentFoods();
  // A field with nothing but spaces counts as empty and shows the frequent foods.
  const isEmpty = text.trim() === '';
  // Missing data gives an empty list, so rows show only once there are results. Results that the
  // query still holds stay listed while it fetches again.
  const foods = (isEmpty ? frequent.data : search.data)?.results ?? [];
  return (
    <View className="gap-4">
      <SheetInput
        testID="food-search"
        autoFocus
        value={text}
        onChangeText={setText}
        maxLength={MEAL_LABEL_MAX_CHARS}
        placeholder={t('app:nutrition.photo.searchFood')}
      />
      {isEmpty ? (
        foods.length > 0 && (
          <Text className="text-muted-foreground text-sm">{t('app:nutrition.photo.frequentFoods')}</Text>
        )
      ) : (
        <SearchStatus
          failed={search.isError}
          searching={!search.data || search.isFetching}
          found={foods.length > 0}
        />
      )}
      <View>
        {foods.map((food, place) => (
          <Fragment key={food.foodId}>
            {place > 0 && <CardSeparator />}
            <PressRow
              accessibilityLabel={food.label}
              accessibilityHint={t('app:nutrition.photo.pickFood')}
              className="min-h-14 justify-center py-2"
              onPress={() => onPick(food)}
            >
              <Text numberOfLines={2}>{food.label}</Text>
              {food.per100g.kcal !== null && (
                <NumericText className="text-muted-foreground text-sm">
                  {`${Math.round(food.per100g.kcal)} ${t('common:units.kcalShort')} ${t('app:nutrition.photo.per100g')}`}
                </NumericText>
              )}
            </PressRow>
          </Fragment>
        ))}
      </View>
    </View>
  );
}

/**
 * The order of the checks matters: a failed search may have no data either and would otherwise be
 * shown as still searching.
 */
function SearchStatus({ failed, searching, found }: { failed: boolean; searching: boolean; found: boolean }) {
  if (failed)
    return <Text className="text-destructive text-sm">{t('app:nutrition.photo.searchFailed')}</Text>;
  // Also true when there is no data yet and nothing is being fetched, so that "no matches" isn't
  // claimed before an answer has come.
  if (searching) {
    return <Text className="text-muted-foreground text-sm">{t('app:nutrition.photo.searchingFood')}</Text>;
  }
  // The list below speaks for itself, so no status is needed.
  if (found) return null;
  // Reached only when a search has ended without an error and without a single food.
  return (
    <View className="items-center gap-2 py-6">
      <View className="size-12 items-center justify-center rounded-full bg-muted">
        <Icon as={MagnifyingGlassIcon} size={22} className="text-muted-foreground" />
      </View>
      <Text className="text-center font-sans-semibold">{t('app:nutrition.photo.noFoodMatches')}</Text>
      <Text className="text-center text-muted-foreground text-sm">
        {t('app:nutrition.photo.noFoodMatchesBody')}
      </Text>
    </View>
  );
}
