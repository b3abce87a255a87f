/*
 * Gives a page the calories left today, a function that opens a sheet of recipe suggestions, and
 * the sheet element itself, which the page has to render. Whatever is picked in the sheet closes
 * it first; after that a recipe is either logged on the spot or opened on its own page, and two
 * more ways out lead to further recipes and to the chat.
 */
import { type Href, useRouter } from 'expo-router';
import { useState } from 'react';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { remainingOf } from '@/domain/meals/recipes/mealIdeas';
import { useConsumeRecipe } from '@/domain/meals/recipes/useConsumeRecipe';
import { useTodaySuggestions } from '@/domain/meals/recipes/useMealDiscovery';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { IdeasSheet } from './ideasSheet';

/** The ideas for the rest of today, and the sheet that shows them. */
export function useNutritionIdeas(today: DailyLedger | undefined) {
  const router = useRouter();
  const { data, isError } = useTodaySuggestions(today !== undefined);
  const { consume } = useConsumeRecipe();
  const [isOpen, setIsOpen] = useState(false);
  // Taken from `today` when the sheet opens, so an open sheet keeps the ledger it began with even
  // if a newer one arrives meanwhile.
  const [day, setDay] = useState<DailyLedger>();
  const close = () => setIsOpen(false);
  const leaveFor = (href: Href) => {
    close();
    router.push(href);
  };

  async function eat({ recipeId, recipeVersionId, nameHe, nutrition }: RecommendedRecipe) {
    close();
    const optimistic = { name: nameHe, nutrition };
    await consume({ recipeId, recipeVersionId, optimistic })
      .then(({ status }) => {
        // A promise that resolves is not yet a logged meal. Any other status is thrown here, so it
        // reaches the same catch as a rejected request, and the failure is told outside the sheet,
        // which is already closed.
        if (status !== 'logged') throw failure('the recipe was not logged', status);
      })
      .catch((error: unknown) =>
        tellFailure('nutrition', 'consume an idea', error, t('app:mealDiscovery.recipe.logFailed')),
      );
  }

  return {
    kcalLeft: remainingOf(today).kcal,
    open() {
      setDay(today);
      setIsOpen(true);
    },
    sheet: (
      <IdeasSheet
        open={isOpen}
        onClose={close}
        ideas={data?.recipes}
        failed={isError}
        occasion={data?.occasion}
        day={day}
        onEat={eat}
        onRecipe={({ recipeId, recipeVersionId }) =>
          leaveFor({ pathname: '/recipe/[recipeId]', params: { recipeId, recipeVersionId } })
        }
        onMoreRecipes={() => leaveFor('/meal-recommendations')}
        onAskUmo={() => leaveFor('/chat')}
      />
    ),
  };
}
