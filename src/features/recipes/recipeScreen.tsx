/*
 * Shows one recipe in full and lets the trainee share it, talk about it in the chat or log it as
 * eaten. The two ids lead to a query, whose state picks between skeleton, recipe and a not-found
 * message; the share button and the dock appear only once there is data. Logging runs in
 * `Actions`, which first checks the answer's status and then reports the new meal through
 * `onLogged`. What happens after a wait depends on whether the page is still in focus at that
 * moment.
 */
import { useNavigation, useRouter } from 'expo-router';
import { ShareNetworkIcon } from 'phosphor-react-native/src/icons/ShareNetwork';
import type { ReactNode } from 'react';
import { Share, View } from 'react-native';
import type { Recipe } from '@/contracts/nutrition/mealDiscovery';
import { isChoice } from '@/domain/meals/recipes/recipeAmounts';
import { recipeShareText } from '@/domain/meals/recipes/recipeShareText';
import { useConsumeRecipe } from '@/domain/meals/recipes/useConsumeRecipe';
import { useRecipe } from '@/domain/meals/recipes/useMealDiscovery';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { DockGround } from '@/ui/chrome/dockGround';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { ScreenHeading } from '@/ui/chrome/titleHandover';
import { Icon } from '@/ui/kit/icon';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { RecipeIngredientList } from './ingredientList';
import { RecipeKit, RecipeSection, RecipeSkeleton, RecipeSteps, RecipeSummary } from './recipeParts';

/** The page never asks how much was eaten: the meal itself can be changed afterwards. */
const PORTION_DEFAULT = 1;

interface RecipeScreenProps {
  /**
   * Both ids are needed. If either is null the page goes straight to the not-found message,
   * without a skeleton.
   */
  recipeId: string | null;
  recipeVersionId: string | null;
  /** `isHere` unless the trainee has gone on meanwhile: then they aren't called back. */
  onLogged: (mealId: string, isHere: boolean) => void;
}

/** One recipe: what it brings, what it takes, and the press that logs it. */
export const RecipeScreen = withReadingText(({ recipeId, recipeVersionId, onLogged }: RecipeScreenProps) => {
  const router = useRouter();
  // `data` and `isError` can both be set, when a refresh fails after an earlier success. That is
  // why the page tests `data` before it falls back to the message.
  const { data, isError, isFetching } = useRecipe(recipeId, recipeVersionId);
  // A link that was cut short names no recipe, and nothing is asked for.
  const isMissing = isError || recipeId === null || recipeVersionId === null;
  // `busy` marks only a refresh of a recipe already on show, as the first load has the skeleton.
  // The title stays empty until the name is known. For the chat, a missing image is passed as '',
  // so that every route parameter is a string.
  return (
    <ScreenLayout
      ambient="nutrition"
      busy={isFetching && data !== undefined}
      header={(scroll) => (
        <BackTitleHeader handsOver scroll={scroll} title={data?.nameHe ?? ''} home="/nutrition">
          {data && (
            <GlassIconButton
              size={GLASS_NAVIGATION_CONTROL_SIZE}
              fallbackIcon={<Icon as={ShareNetworkIcon} preset="navigation" />}
              accessibilityLabel={t('app:recipeShare.action')}
              onPress={() => Share.share({ message: recipeShareText(data) }).catch(() => {})}
            />
          )}
        </BackTitleHeader>
      )}
      dock={
        data && (
          <Actions
            recipe={data}
            onLogged={onLogged}
            onDiscuss={() =>
              router.push({
                pathname: '/chat',
                params: {
                  recipeId: data.recipeId,
                  recipeVersionId: data.recipeVersionId,
                  nameHe: data.nameHe,
                  imageUrl: data.imageUrl ?? '',
                  imageBlurhash: data.imageBlurhash ?? '',
                },
              })
            }
          />
        )
      }
    >
      <View className="px-5">
        <LoadingSwap loading={!data && !isMissing} skeleton={<RecipeSkeleton />}>
          {/* One that has come stays, though a refresh fails: somebody may be cooking from it. */}
          {data ? (
            <Content recipe={data} />
          ) : (
            <StateMessage
              tone="wait"
              title={t('app:mealDiscovery.recipe.notFoundTitle')}
              body={t('app:mealDiscovery.recipe.notFoundBody')}
            />
          )}
        </LoadingSwap>
      </View>
    </ScreenLayout>
  );
});

/**
 * The ingredients heading is given the number of servings, not of ingredients: a recipe for 4
 * passes 4, however long its list. The remark about optional items appears if at least one
 * ingredient passes `isChoice`, the same test that puts the tag on a row, so the two always go
 * together.
 */
const Content = ({ recipe }: { recipe: Recipe }) => (
  <View className="gap-6">
    <View className="gap-1">
      <ScreenHeading title={recipe.nameHe} />
      <Text className="text-base text-muted-foreground">{recipe.descriptionHe}</Text>
    </View>
    <RecipeSummary recipe={recipe} />
    <RecipeSection title={t('app:mealDiscovery.recipe.ingredients', { count: recipe.servings })}>
      <RecipeIngredientList ingredients={recipe.ingredients} />
      {recipe.ingredients.some(isChoice) && (
        <Text className="text-muted-foreground text-sm">
          {t('app:mealDiscovery.recipe.optionalExcluded')}
        </Text>
      )}
    </RecipeSection>
    <RecipeSection title={t('app:mealDiscovery.recipe.steps')}>
      <RecipeSteps steps={recipe.steps} />
    </RecipeSection>
    <RecipeKit {...recipe} />
  </View>
);

interface ActionsProps {
  recipe: Recipe;
  /**
   * Taken from the screen's props, so the two signatures can't come apart.
   */
  onLogged: RecipeScreenProps['onLogged'];
  /**
   * Left to the screen, which has the router and the name and image that the chat is given.
   */
  onDiscuss: () => void;
}

function Actions({ recipe: { recipeId, recipeVersionId }, onLogged, onDiscuss }: ActionsProps) {
  // Kept for `isFocused()`, which is asked when the answer comes, not when the button is drawn.
  const navigation = useNavigation();
  const { consume, data, isError, isPending } = useConsumeRecipe();
  // Logging can fail in two ways: the request is rejected, or it is answered with a status other
  // than 'logged'. Before the first press `data` is undefined, which is no failure.
  const failed = isError || (data !== undefined && data.status !== 'logged');

  // The second tap of a double tap would go on from the page after this one.
  const eat = useWhenIdle(async () => {
    // Awaited to the end of the chain, so `eat` isn't over until the answer, good or bad, has been
    // dealt with.
    await consume({ recipeId, recipeVersionId, servings: PORTION_DEFAULT })
      .then(({ status, mealId }) => {
        // Turns an answer that logged nothing into an error, so it takes the same path as a
        // rejected request.
        if (status !== 'logged') throw failure('the recipe was not logged', status);
        // Without a meal id there is nothing to open, so `onLogged` isn't called even though the
        // status is 'logged'. The focus is read here, after the wait, so someone who left
        // meanwhile gives false.
        if (mealId) onLogged(mealId, navigation.isFocused());
      })
      .catch((error: unknown) => {
        // The screen says it by itself, to those who are still there.
        if (navigation.isFocused()) heedFailure('recipe', 'consume', error);
        else tellFailure('recipe', 'consume', error, t('app:mealDiscovery.recipe.logFailed'));
      });
  });

  // The line under the buttons uses the same words that `tellFailure` is given for those who have
  // left the page. `aria-live` lets a screen reader announce it when it appears.
  return (
    <Dock>
      <GlassPillButton variant="activity" label={t('app:mealDiscovery.recipe.discuss')} onPress={onDiscuss} />
      <GlassPillButton
        variant="activity"
        tone="brand"
        testID="recipe-eat"
        busy={isPending}
        label={t(isPending ? 'app:mealDiscovery.recipe.logging' : 'app:mealDiscovery.recipe.eatThis')}
        onPress={eat}
      />
      {failed && (
        <Text aria-live="polite" className="text-center text-destructive text-sm">
          {t('app:mealDiscovery.recipe.logFailed')}
        </Text>
      )}
    </Dock>
  );
}

/**
 * The ground comes before the children, so that the buttons are drawn over it.
 */
function Dock({ children }: { children: ReactNode }) {
  const bottom = useStableBottomInset();
  // Adds 12 to the inset, so an inset of 34 gives 46, and a screen with none still keeps 12 below
  // the buttons.
  return (
    <View className="gap-2.5 px-5 pt-2" style={{ paddingBottom: bottom + 12 }}>
      <DockGround />
      {children}
    </View>
  );
}
