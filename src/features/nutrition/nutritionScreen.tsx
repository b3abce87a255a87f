/*
 * Puts the nutrition tab together: a day scene on top, the day's meals under it, a list of meals
 * to eat again, and the composer docked at the foot. `useDateRow` says which day is looked at, and
 * that choice runs through sending, loading and the camera. Ideas are worked out from today's
 * ledger whichever day is shown. Two refs tie the parts together: one reaches the composer's
 * focus, the other the block of meals that has to stay in sight.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import { useMealJustArrived } from '@/domain/meals/ledger/mealCommits';
import { useMealTextSend } from '@/domain/meals/underWay/useMealTextSend';
import { useMealDeletion } from '@/domain/meals/useMealDeletion';
import { t } from '@/session/i18n/t';
import { TabScreen } from '@/ui/chrome/tabScreen';
import type { ComposerHandle } from '@/ui/composer/composerRow';
import { SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import { QueryState } from '@/ui/kit/queryState';
import { useScheme, useTraineeColor } from '@/ui/kit/theme/useColors';
import { DaySkeleton, DayTab } from './day/dayTab';
import { EatAgain } from './favourites/eatAgain';
import { useNutritionIdeas } from './ideas/useNutritionIdeas';
import { MEAL_COMPOSER_BLOCK, MealComposer } from './mealComposer';
import { NutritionBackdrop, NutritionDayScene } from './scene/nutritionScene';
import { backToToday, useDateRow } from './useDateRow';
import { useNutritionPage } from './useNutritionPage';
import { useRevealOnPage } from './useRevealOnPage';

interface NutritionScreenProps {
  /** A notice led here to tell a meal of today in words. */
  tellsMeal: boolean;
  /** The composer is ready for it. */
  onTellsMeal: () => void;
}

/** What was eaten on a day, what that leaves, and the ways to add to it. */
export function NutritionScreen({ tellsMeal, onTellsMeal }: NutritionScreenProps) {
  const router = useRouter();
  const isDark = useScheme() === 'dark';
  const refreshTint = useTraineeColor(isDark ? 'brand-gradient-foreground' : 'artwork-foreground');
  const { pastDay, dateRow } = useDateRow();
  // `restore` goes to the page's data hook, which can thereby give a sentence back to the
  // composer; the rest is spread onto the composer as its text and send props.
  const { restore, ...telling } = useMealTextSend(pastDay);
  const { view, today, meals, reading, mealsPending, provisional, isHeld, ...page } = useNutritionPage(
    pastDay,
    restore,
  );
  // Gets `today` and not `view`, so a look at a past day doesn't change what is left for today.
  const ideas = useNutritionIdeas(today);
  const arriving = useMealJustArrived();
  const deleteMeal = useMealDeletion();
  // A row with a draft is not yet a logged meal and opens its review; any other row opens the
  // logged meal by its id.
  const open = ({ id, draftId }: MealRow) =>
    draftId
      ? router.push({ pathname: '/meal-review', params: { draftId } })
      : router.push({ pathname: '/logged-meal', params: { mealId: id } });

  const composer = useRef<ComposerHandle>(null);
  // Filled by the day tab through `mealsRef`. It is empty while the skeleton stands there, so it
  // is checked before use.
  const mealsBlock = useRef<ViewInstance>(null);
  // The same height is given to the dock below. If the two differed, a revealed meal could end up
  // behind the composer or too far above it.
  const { scrollRef, onScroll, reveal } = useRevealOnPage(MEAL_COMPOSER_BLOCK);
  // Going back to today comes first, so that the words belong to today and not to the past day on
  // screen. `onTellsMeal` comes last, when the row has been given focus. As an effect event it
  // stays out of the dependencies below.
  const beginTelling = useEffectEvent(() => {
    backToToday();
    composer.current?.focus();
    onTellsMeal();
  });
  // Runs when `tellsMeal` turns true. For a second request the parent has to set it to false in
  // between.
  useEffect(() => {
    if (tellsMeal) beginTelling();
  }, [tellsMeal]);

  // A safety hold takes the camera from the composer and the photo handler from the scene, and
  // shows its notice. A past day takes it from the composer here, while the scene leaves out its
  // photo card by itself. An error ends the scene's loading state even if the query still counts
  // as pending.
  return (
    <TabScreen
      tab="nutrition"
      title={t('common:tabs.nutrition')}
      ambient="nutrition"
      bleedTop
      overMedia
      overDark={isDark}
      overLight={!isDark}
      backdrop={<NutritionBackdrop />}
      growContent
      managesKeyboard
      scrollRef={scrollRef}
      onScroll={onScroll}
      refreshTint={refreshTint}
      busy={page.refreshing}
      onRefresh={page.refresh}
      dock={{
        block: MEAL_COMPOSER_BLOCK,
        node: (
          <MealComposer
            {...telling}
            ref={composer}
            hasCamera={pastDay === undefined && !isHeld}
            // Where the meal will appear stays in sight above the keyboard.
            onBegun={() => mealsBlock.current && reveal(mealsBlock.current)}
          />
        ),
      }}
    >
      <NutritionDayScene
        view={view}
        loading={page.state.pending && !page.state.error}
        dateRow={dateRow}
        kcalLeft={ideas.kcalLeft}
        provisional={provisional}
        onPhoto={isHeld ? undefined : () => router.push(MEAL_CAMERA_HREF)}
        onIdeas={ideas.open}
        onBackToToday={backToToday}
      >
        {isHeld && (
          <View className="-mx-5 -mb-4">
            <SafetyHoldNotice />
          </View>
        )}
        <QueryState {...page.state} flush placeholder={<DaySkeleton />}>
          {view && (
            <DayTab
              view={view}
              meals={meals}
              reading={reading}
              mealsPending={mealsPending}
              mealsRef={mealsBlock}
              arriving={arriving}
              reveal={reveal}
              onOpen={open}
              onRemove={({ id, name }) => deleteMeal(id, name)}
            />
          )}
        </QueryState>
        <EatAgain pastDay={pastDay} beforeOpening={() => composer.current?.blur()} />
      </NutritionDayScene>
      {ideas.sheet}
    </TabScreen>
  );
}
