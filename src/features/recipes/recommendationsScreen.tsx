/*
 * Turns the chosen filters and the typed search into one input for useMealRecommendations, and
 * draws the answer. The choice is shared by the filter bar and the filter sheet, which both write
 * it back through setChoice, while the search text passes through useSettled before it joins the
 * input. The answer feeds the card of what is left today, the result count of the sheet and the
 * list itself. Without any answer a failed read shows an error message; with one, the list stays
 * and a stale notice stands above it.
 */
import { useRouter } from 'expo-router';
import { FunnelSimpleIcon } from 'phosphor-react-native/src/icons/FunnelSimple';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { MealRecommendations, RecipeFilterChoice } from '@/contracts/nutrition/mealDiscovery';
import { emptyState } from '@/domain/meals/recipes/emptyRecommendations';
import { activeFilterCount, isFiltered } from '@/domain/meals/recipes/recipeFilters';
import { useMealRecommendations } from '@/domain/meals/recipes/useMealDiscovery';
import { useSettled } from '@/platform/useSettled';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { ScreenHeading } from '@/ui/chrome/titleHandover';
import { Icon } from '@/ui/kit/icon';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { StaleNotice } from '@/ui/kit/queryState';
import { StateMessage } from '@/ui/kit/stateMessage';
import { RecipeCard, RecipeListSkeleton } from './recipeCard';
import { RecipeFilterBar } from './recipeFilterBar';
import { RecipeFilterSheet } from './recipeFilterSheet';
import { RecipeSearchField, SEARCH_FIELD_HEIGHT } from './recipeSearchField';
import { RemainingToday } from './remainingToday';

/**
 * How long useSettled is given for the search text; filters don't pass through it and change the
 * input at once.
 */
const SEARCH_DEBOUNCE_MS = 250;

/** The recipes that suit what is left of today. */
export function RecommendationsScreen() {
  const router = useRouter();
  const [choice, setChoice] = useState<RecipeFilterChoice>({});
  const [search, setSearch] = useState('');
  const [sheetOpen, setSheetOpen] = useState(false);
  // Trimmed first, so a search of nothing but spaces counts as no search and leaves the input as
  // the bare choice.
  const query = useSettled(search.trim(), SEARCH_DEBOUNCE_MS);
  const input = query ? { ...choice, query } : choice;
  // Placeholder data also arrives as data. The list hides it behind the skeleton, but the card of
  // what is left and the sheet's count go on showing it until the new answer is there.
  const { data, isPlaceholderData, isError, isRefetchError, isFetching } = useMealRecommendations(input);
  const title = t('app:mealDiscovery.choices.home.title');
  // Counts the choice without the search, as this number labels the button that opens the filters.
  // The empty state below asks about the whole input instead.
  const filters = activeFilterCount(choice);

  // Busy is for a read behind an answer that is already shown; the first read has the skeleton.
  // After a first read that failed, the card of what is left is taken away, because it would
  // otherwise stay in its loading state.
  return (
    <ScreenLayout
      growContent
      ambient="nutrition"
      busy={isFetching && data !== undefined}
      header={(scroll) => <BackTitleHeader handsOver scroll={scroll} title={title} home="/nutrition" />}
    >
      <View className="grow gap-4 px-5">
        <ScreenHeading title={title} />
        {(data || !isError) && <RemainingToday remaining={data?.context.remaining} />}
        <View className="flex-row items-center gap-2">
          <RecipeSearchField value={search} onChange={setSearch} />
          <GlassIconButton
            size={SEARCH_FIELD_HEIGHT}
            fallbackIcon={<Icon as={FunnelSimpleIcon} preset="navigation" />}
            accessibilityLabel={
              filters === 0
                ? t('app:mealDiscovery.filters.title')
                : t('app:mealDiscovery.filters.titleWithCount', { count: filters })
            }
            onPress={() => setSheetOpen(true)}
          />
        </View>
        <RecipeFilterBar choice={choice} onChange={setChoice} />
        <RecipeFilterSheet
          open={sheetOpen}
          choice={choice}
          resultCount={data?.recipes.length ?? 0}
          onChange={setChoice}
          onClose={() => setSheetOpen(false)}
        />
        {isRefetchError && <StaleNotice flush />}
        <LoadingSwap
          fill
          className="grow"
          loading={isPlaceholderData || (!data && !isError)}
          skeleton={<RecipeListSkeleton />}
        >
          {data ? (
            <Results
              answer={data}
              filtered={isFiltered(input)}
              searching={query !== ''}
              onClear={() => {
                // Both have to go: an empty list may be due to the search as much as to the
                // filters, and isFiltered was asked about the two together.
                setChoice({});
                setSearch('');
              }}
              onConsult={() => router.push('/chat')}
              onRecipe={(recipeId, recipeVersionId) =>
                router.push({ pathname: '/recipe/[recipeId]', params: { recipeId, recipeVersionId } })
              }
            />
          ) : (
            <Centred>
              <StateMessage
                layout="inline"
                tone="wait"
                title={t('app:mealDiscovery.recommendations.errorTitle')}
                body={t('app:mealDiscovery.recommendations.errorBody')}
              />
            </Centred>
          )}
        </LoadingSwap>
      </View>
    </ScreenLayout>
  );
}

interface ResultsProps {
  answer: MealRecommendations;
  /**
   * Judged by the whole input, the settled search included.
   */
  filtered: boolean;
  /**
   * True for a settled search, not for text that is still being typed.
   */
  searching: boolean;
  onClear: () => void;
  onConsult: () => void;
  /**
   * The version goes along with the recipe, so the page opens the very version that was listed.
   */
  onRecipe: (recipeId: string, recipeVersionId: string) => void;
}

/**
 * Draws a card per recipe, or explains an empty list. It is mounted once there is an answer, so an
 * empty list here is a real result and not a pending one.
 */
function Results({ answer, filtered, searching, onClear, onConsult, onRecipe }: ResultsProps) {
  if (answer.recipes.length > 0) {
    return (
      <View className="gap-3">
        {answer.recipes.map((recipe) => (
          <RecipeCard
            key={recipe.recipeVersionId}
            recipe={recipe}
            onPress={() => onRecipe(recipe.recipeId, recipe.recipeVersionId)}
          />
        ))}
      </View>
    );
  }
  // The wording and the way out are chosen together: 'clear' offers to drop filters and search,
  // and any other action leads to the chat.
  const { title, body, action } = emptyState(answer, filtered, searching);
  return (
    <Centred>
      <StateMessage
        layout="inline"
        tone="empty"
        title={title}
        body={body}
        actions={
          action === 'clear' ? (
            <Button variant="secondary" onPress={onClear}>
              {t('app:mealDiscovery.filters.clear')}
            </Button>
          ) : (
            <Button variant="secondary" onPress={onConsult}>
              {t('common:actions.talkToUmo')}
            </Button>
          )
        }
      />
    </Centred>
  );
}

/**
 * Grows to the height that is left so that a message stands in its middle, which relies on the
 * containers above growing too.
 */
const Centred = ({ children }: { children: ReactNode }) => (
  <View className="grow justify-center py-10">{children}</View>
);
