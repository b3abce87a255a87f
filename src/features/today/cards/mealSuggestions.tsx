/*
 * Offers dishes for the rest of the day in a card that unfolds on a press. The card reads the
 * suggestions as soon as it mounts, but builds the list when first opened and keeps it from then
 * on. The list shows placeholders until there is an answer, then either the recipes or a hint that
 * a snack will do, and its last button changes with that. Recipes, chat and the dinner flow are
 * reached by pushing routes.
 */
import { useRouter } from 'expo-router';
import { CookingPotIcon } from 'phosphor-react-native/src/icons/CookingPot';
import { useState } from 'react';
import { View } from 'react-native';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { nutritionLine, reasonsLine } from '@/domain/meals/recipes/mealIdeas';
import { useTodaySuggestions } from '@/domain/meals/recipes/useMealDiscovery';
import { kcalLeftSpoken } from '@/domain/today/daySpoken';
import { DISH_ICON } from '@/features/nutrition/ideas/dishThumb';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { ProfileNavRow } from '@/ui/chrome/profileNavRow';
import { CardSeparator, cardClassName } from '@/ui/kit/card';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Button } from '@/ui/kit/press/button';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

/** Where the coach finds a dinner together with the trainee. */
export const DINNER_FLOW_ROUTE = { pathname: '/chat', params: { flow: 'dinner' } } as const;

interface TodayMealSuggestionsProps {
  /**
   * Takes away the dinner entry; the dishes and the last button stay.
   */
  held: boolean;
  /** Of the day's energy; null where nobody knows. */
  kcalLeft: number | null;
}

/** Dishes for what the day has left, folded away until somebody wants to know. */
export function TodayMealSuggestions({ held, kcalLeft }: TodayMealSuggestionsProps) {
  // The query belongs to the card, not to the list, so its answer may already be there when the
  // card is opened.
  const { data, isError } = useTodaySuggestions();
  const [open, setOpen] = useState(false);
  // Stays true after the first opening, so folding the card doesn't unmount its rows.
  const [wasOpened, setWasOpened] = useState(false);
  // Setting state during render makes React render again at once, before the children, so the list
  // is there in the same pass that opens the card. The check on `wasOpened` ends the repetition.
  if (open && !wasOpened) setWasOpened(true);
  // A failed refresh with earlier data still shows that data. With neither, the whole card goes,
  // since the list would otherwise show its placeholders for good.
  if (isError && !data) return null;
  return (
    <View className={cardClassName('default', 'rounded-first-day-card')}>
      <PressRow
        testID="today-suggestions-toggle"
        accessibilityState={{ expanded: open }}
        className="flex-row items-center gap-3 p-3"
        onPress={() => setOpen(!open)}
      >
        <SuggestionsHeading kcalLeft={kcalLeft} />
        <BlurImage
          source="today-nutrition-hub.webp"
          accessibilityLabel={t('today:landscape.nutritionArtAlt')}
          className="size-20 rounded-xl"
        />
      </PressRow>
      <Accordion open={open} testID="today-suggestions-list">
        {wasOpened && <Suggestions suggestions={data} held={held} />}
      </Accordion>
    </View>
  );
}

interface SuggestionsProps {
  /** Not there while they are read. */
  suggestions: ReturnType<typeof useTodaySuggestions>['data'];
  held: boolean;
}

function Suggestions({ suggestions, held }: SuggestionsProps) {
  const router = useRouter();
  // An empty answer, not a missing one: while `suggestions` is undefined the comparison gives
  // false, so loading isn't mistaken for having no dishes.
  const isEnough = suggestions?.recipes.length === 0;
  // Opens the chat with a draft text. It serves the last button when there are no dishes;
  // otherwise that button leads to all recipes.
  const talk = () => router.push({ pathname: '/chat', params: { draft: t('today:suggestions.snackDraft') } });
  return (
    <>
      {!suggestions && <LoadingRows />}
      {suggestions?.recipes.map((recipe) => (
        <View key={recipe.recipeId}>
          <CardSeparator />
          <SuggestionRow recipe={recipe} />
        </View>
      ))}
      {isEnough && (
        <View testID="today-suggestions-snack" className="gap-0.5 border-border border-t p-4">
          <Text className="font-sans-semibold">{t('today:suggestions.snackTitle')}</Text>
          <Text className="text-muted-foreground text-sm">{t('today:suggestions.snackHint')}</Text>
        </View>
      )}
      {!held && (
        <>
          <CardSeparator />
          <ProfileNavRow
            testID="today-suggestions-dinner"
            glyph={CookingPotIcon}
            label={t('app:dinnerFlow.entry')}
            onPress={() => router.push(DINNER_FLOW_ROUTE)}
          />
        </>
      )}
      <CardSeparator />
      <Button
        variant="ghost"
        testID="today-suggestions-all"
        onPress={isEnough ? talk : () => router.push('/meal-recommendations')}
      >
        {isEnough ? t('today:suggestions.talkToUmo') : t('today:suggestions.allRecipes')}
      </Button>
    </>
  );
}

/**
 * Null leaves the energy line out, but 0 is a real amount and is shown. The line has its own
 * spoken wording in place of the formatted number.
 */
const SuggestionsHeading = ({ kcalLeft }: Pick<TodayMealSuggestionsProps, 'kcalLeft'>) => (
  <View className="min-w-0 flex-1 gap-0.5 ps-1">
    <Text className="font-sans-medium text-brand text-xs">{t('today:suggestions.label')}</Text>
    <Text className="font-sans-bold text-base">{t('today:suggestions.title')}</Text>
    {kcalLeft !== null && (
      <Text aria-label={kcalLeftSpoken(kcalLeft)} className="text-muted-foreground text-sm">
        {t('today:suggestions.left', { kcal: formatNumber(kcalLeft) })}
      </Text>
    )}
  </View>
);

/**
 * The version goes along with the recipe id, so the recipe page is told which version was
 * suggested here.
 */
function SuggestionRow({ recipe }: { recipe: RecommendedRecipe }) {
  const router = useRouter();
  const { recipeId, recipeVersionId, nameHe, kosherClass, nutrition, reasonCodes } = recipe;
  // May come out empty. The row filters empty parts before joining, so nutrition without a reason
  // ends without a stray dot.
  const reason = reasonsLine(reasonCodes, 1);
  return (
    <ProfileNavRow
      testID={`today-suggestion-${recipeId}`}
      glyph={DISH_ICON[kosherClass]}
      label={nameHe}
      supporting={[nutritionLine(nutrition), reason].filter(Boolean).join(' · ')}
      wrapSupporting={useFontScale() > 1}
      onPress={() => router.push({ pathname: '/recipe/[recipeId]', params: { recipeId, recipeVersionId } })}
    />
  );
}

/**
 * Three placeholder rows form a single accessible element, so a screen reader meets one loading
 * message and not a series of blank shapes. The fixed letters serve as keys only.
 */
const LoadingRows = () => (
  <View accessible role="progressbar" aria-label={t('today:suggestions.loading')}>
    {['a', 'b', 'c'].map((row) => (
      <View key={row} className="flex-row items-center gap-3 border-border border-t px-4 py-3.5">
        <Skeleton glint className="size-10 rounded-xl" />
        <View className="gap-2">
          <Skeleton className="h-4 w-40" />
          <Skeleton className="h-3 w-28" />
        </View>
      </View>
    ))}
  </View>
);
