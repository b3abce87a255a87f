/*
 * Lays out the recipe filters in a sheet: diet, kosher class, allergens and the proteins to avoid.
 * The first three are read from `choice` and leave through `onChange` at every press, so there is
 * no draft to apply or throw away. The proteins take neither prop, since they read and write the
 * stored food preferences through their own hooks; clearing the filters in the footer therefore
 * leaves them alone.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { RecipeFilterChoice } from '@/contracts/nutrition/mealDiscovery';
import {
  ALLERGEN_CHIPS,
  activeFilterCount,
  clearedFilters,
  DIET_CHIPS,
  KOSHER_CHIPS,
  withToggled,
} from '@/domain/meals/recipes/recipeFilters';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { ProteinPreferences } from './proteinPreferences';

interface RecipeFilterSheetProps {
  open: boolean;
  /**
   * Called by the sheet itself and by the results button alike. Neither has anything to save,
   * because each press has already gone out through `onChange`.
   */
  onClose: () => void;
  /**
   * Diet tags and allergens are lists that may be absent, which counts as nothing selected. The
   * kosher class is a single value: pressing another chip replaces it, and pressing the selected
   * one sets it to `undefined`. With no active filter the clear button is disabled.
   */
  choice: RecipeFilterChoice;
  /**
   * Must lead to a new `choice` being passed in, or the chips go on showing the old selection.
   */
  onChange: (choice: RecipeFilterChoice) => void;
  /**
   * Only shown in the footer button. The parent has to count for the current `choice`, or the
   * label promises a different number than the list holds.
   */
  resultCount: number;
}

/** Narrows the list behind it at every press. */
export const RecipeFilterSheet = ({
  open,
  onClose,
  choice,
  onChange,
  resultCount,
}: RecipeFilterSheetProps) => (
  <Sheet
    open={open}
    title={t('app:mealDiscovery.filters.title')}
    initialSize="large"
    footerFade
    footer={
      <View className="flex-row gap-3">
        <View>
          <GlassPillButton
            variant="activity"
            label={t('app:mealDiscovery.filters.clear')}
            disabled={activeFilterCount(choice) === 0}
            onPress={() => onChange(clearedFilters(choice))}
          />
        </View>
        <View className="flex-1">
          <GlassPillButton
            variant="activity"
            tone="brand"
            label={t('app:mealDiscovery.filters.showResults', { count: resultCount })}
            onPress={onClose}
          />
        </View>
      </View>
    }
    onClose={onClose}
  >
    <SheetScrollView>
      <View className="gap-6 pb-6">
        <Group label={t('app:mealDiscovery.filters.diet')}>
          {DIET_CHIPS.map(({ value, label }) => (
            <ChoiceChip
              key={value}
              pill
              label={t(label)}
              selected={choice.dietTags?.includes(value) ?? false}
              onSelectedChange={() => onChange(withToggled(choice, 'dietTags', value))}
            />
          ))}
        </Group>
        <Group label={t('app:mealDiscovery.filters.kosher')}>
          {KOSHER_CHIPS.map((value) => (
            <ChoiceChip
              key={value}
              pill
              label={t(`app:mealDiscovery.filters.kosherClasses.${value}`)}
              selected={choice.kosherClass === value}
              onSelectedChange={(selected) =>
                onChange({ ...choice, kosherClass: selected ? value : undefined })
              }
            />
          ))}
        </Group>
        <Group label={t('app:mealDiscovery.filters.allergens')}>
          {ALLERGEN_CHIPS.map(({ value, label }) => (
            <ChoiceChip
              key={value}
              pill
              label={t(label)}
              selected={choice.excludeAllergens?.includes(value) ?? false}
              onSelectedChange={() => onChange(withToggled(choice, 'excludeAllergens', value))}
            />
          ))}
        </Group>
        <ProteinPreferences />
      </View>
    </SheetScrollView>
  </Sheet>
);

/**
 * The chips wrap onto further lines, so a group can grow without scrolling sideways.
 */
const Group = ({ label, children }: { label: string; children: ReactNode }) => (
  <View className="gap-2.5">
    <SectionTitle className="px-0">{label}</SectionTitle>
    <View className="flex-row flex-wrap gap-2">{children}</View>
  </View>
);
