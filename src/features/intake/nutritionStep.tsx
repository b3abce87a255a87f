/*
 * Lays out the nutrition page: the number of meals, the grid of foods, and three lists of
 * exclusions for diet, allergy and taste. It keeps no state of its own. The two meal props are
 * taken out, and everything else goes as one bundle to the grid and to each of the lists, so their
 * callbacks lead straight back to the caller.
 */
import { View } from 'react-native';
import { MEALS_PER_DAY_SUGGESTION } from '@/domain/intake/intakeAnswers';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Text } from '@/ui/kit/text/text';
import { ExclusionList, type ExclusionListProps } from './exclusionList';
import { FoodGrid, type FoodGridProps } from './foodGrid';
import { MealsRow } from './mealsRow';

/**
 * The group is left out because the page sets it itself, once for each list.
 */
interface NutritionWorldStepProps extends FoodGridProps, Omit<ExclusionListProps, 'group'> {
  /**
   * Null means not answered yet. The row then shows the suggestion, but nothing is stored until a
   * button is pressed: from a suggested three, the first plus reports 4.
   */
  mealsPerDay: number | null;
  onChangeMealsPerDay: (meals: number) => void;
}

/** Foods count as eaten until they are tapped away, exclusions as absent until they are ticked. */
export const NutritionWorldStep = ({
  mealsPerDay,
  onChangeMealsPerDay,
  ...answers
}: NutritionWorldStepProps) => (
  <View className="gap-7">
    <StepHeading
      title={t('onboarding:nutritionWorld.title')}
      subtitle={t('onboarding:nutritionWorld.subtitle')}
    />
    <Section title={t('onboarding:nutritionWorld.meals.title')}>
      <MealsRow value={mealsPerDay ?? MEALS_PER_DAY_SUGGESTION} onChange={onChangeMealsPerDay} />
    </Section>
    <Section
      title={t('onboarding:nutritionWorld.likes.sectionTitle')}
      footer={t('onboarding:nutritionWorld.likes.footer')}
    >
      <FoodGrid {...answers} />
    </Section>
    <View className="gap-4">
      <Text className="px-4 text-muted-foreground text-sm">{t('common:multipleChoiceHint')}</Text>
      <Section title={t('onboarding:nutritionWorld.dislikes.dietTitle')}>
        <ExclusionList group="diet" {...answers} />
      </Section>
      <Section title={t('onboarding:nutritionWorld.dislikes.allergyTitle')}>
        <ExclusionList group="allergy" {...answers} />
      </Section>
      <Section title={t('onboarding:nutritionWorld.dislikes.tasteTitle')}>
        <ExclusionList group="taste" {...answers} />
      </Section>
    </View>
  </View>
);
