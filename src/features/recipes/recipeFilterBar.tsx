/*
 * Shows a row of meal chips and, once something narrows the list, a second row of pills that each
 * take one filter away. It holds no state: a press builds a new choice from the one passed in and
 * hands it up, and the rows change when the parent passes it back. Each active filter brings its
 * own `remove`, so the bar needn't know which field it sits in.
 */
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { ScrollView, View } from 'react-native';
import type { RecipeFilterChoice } from '@/contracts/nutrition/mealDiscovery';
import { activeFilters, MEAL_TABS } from '@/domain/meals/recipes/recipeFilters';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

interface RecipeFilterBarProps {
  choice: RecipeFilterChoice;
  /**
   * Gets the complete next choice, not a change to be merged.
   */
  onChange: (choice: RecipeFilterChoice) => void;
}

/** The meals to choose from, and under them what narrows the list, to be taken away by a press. */
export function RecipeFilterBar({ choice, onChange }: RecipeFilterBarProps) {
  const active = activeFilters(choice);
  // The negative margin lets both rows scroll to the screen's edges, and the `px-5` inside them
  // puts the first chip back in line. This counts on a parent with the same side padding.
  // "handled" lets a chip take a tap while the keyboard is open.
  return (
    <View className="-mx-5 gap-2">
      <MealTabs choice={choice} onChange={onChange} />
      {active.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerClassName="flex-row gap-2 px-5"
        >
          {active.map(({ key, label, remove }) => (
            <PressRow
              key={key}
              accessibilityLabel={t('app:mealDiscovery.filters.removeOne', { filter: label })}
              className="min-h-9 flex-row items-center gap-1.5 rounded-full bg-brand px-3.5"
              onPress={() => onChange(remove(choice))}
            >
              <Text className="font-sans-medium text-brand-foreground text-sm">{label}</Text>
              <Icon as={XIcon} size={12} weight="bold" className="text-brand-foreground" />
            </PressRow>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

/**
 * Spreads the old choice first, so changing the meal leaves the other filters as they were. The
 * chip's own flag is ignored: pressing the selected meal sends the same value again and doesn't
 * clear it.
 */
const MealTabs = ({ choice, onChange }: RecipeFilterBarProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerClassName="flex-row gap-2 px-5"
  >
    {MEAL_TABS.map(({ value, key, label }) => (
      <ChoiceChip
        key={key}
        pill
        label={t(label)}
        selected={choice.mealType === value}
        onSelectedChange={() => onChange({ ...choice, mealType: value })}
      />
    ))}
  </ScrollView>
);
