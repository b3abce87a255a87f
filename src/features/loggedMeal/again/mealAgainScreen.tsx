/*
 * Shows a favourite or loved meal in full and adds it to a day again. The source is looked up in
 * the favourites query, turned into a view of a logged meal, and drawn as a hero picture behind a
 * drawer with a dock at its foot. While the query is pending, skeletons stand in; afterwards a
 * meal that wasn't found shows either the query's error or a message that it is gone. Adding leads
 * back only when it succeeded and the screen still has the focus.
 */
import { useNavigation } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { useState } from 'react';
import { View } from 'react-native';
import { mealPlates } from '@/domain/meals/day/mealPlates';
import { loggedMealFromLedger } from '@/domain/meals/day/mealView';
import { type MealSource, useAddMealAgain } from '@/domain/meals/favourites/useAddMealAgain';
import { useFavoriteMeals } from '@/domain/meals/favourites/useFavoriteMeals';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { formatTraineeDayDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { DockGround } from '@/ui/chrome/dockGround';
import { HeaderShell } from '@/ui/chrome/headerShell';
import { PinnedFoot } from '@/ui/chrome/pinnedFoot';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { ScreenStatusBar } from '@/ui/chrome/screenStatusBar';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { QueryState } from '@/ui/kit/queryState';
import { MEAL_PAGE_DRAWER_REST } from '@/ui/meal/mealPage';
import { MealPageHero } from '../photo/mealPageHero';
import { useMealIllustration } from '../photo/useMealIllustration';
import { LoggedMealDrawerSkeleton, LoggedMealHeroSkeleton, MealNotFound } from '../state/mealPageStates';
import { LoggedMealDetails } from './loggedMealDetails';

interface MealAgainScreenProps {
  /**
   * Its kind decides which list is searched and by which id; the same value is handed to add.
   */
  from: MealSource;
  /** The day that it is added to; today without one. */
  localDate?: LocalDate;
  onBack: () => void;
}

/** A favourite, or a meal that was loved, to look at before it is eaten again. */
export function MealAgainScreen({ from, localDate, onBack }: MealAgainScreenProps) {
  const { data, isPending, isError, isRefetching, refetch } = useFavoriteMeals();
  // Counts as held unless the bootstrap data says false outright. While that data is still
  // loading, undefined !== false is true, so the insight stays hidden instead of showing for a
  // moment and then going.
  const isHeld = useBootstrap().data?.safetyHeld !== false;
  const { add, adding } = useAddMealAgain();
  const navigation = useNavigation();
  // The dock reports its height through onHeight and the drawer receives it as footHeight. It is 0
  // until the first layout.
  const [footHeight, setFootHeight] = useState(0);
  // The second tap of a double tap would go back one page more.
  const addAndLeave = useWhenIdle(async () => {
    // When this isn't truthy the screen stays open, so the trainee can try again.
    const isAdded = await add(from, localDate);
    // Whoever has gone on meanwhile isn't taken back a page.
    if (isAdded && navigation.isFocused()) onBack();
  });
  // A favourite is matched by its own id, a loved meal by the id of the meal. The result is
  // undefined while there is no data, and also when the entry is no longer in its list.
  const found =
    from.kind === 'favorite'
      ? data?.saved.find(({ id }) => id === from.favoriteMealId)?.meal
      : data?.loved.find(({ mealId }) => mealId === from.mealId)?.meal;
  // The insight is removed from a copy, so the entry in the query's data stays as it was. Without
  // a found meal this is undefined, which the rest of the screen takes as nothing to show.
  const meal = found && loggedMealFromLedger(isHeld ? { ...found, insight: null } : found);
  const plates = meal ? mealPlates(meal) : [];
  // Called even without a meal, since a hook may not be skipped between renders.
  const illustration = useMealIllustration(meal, plates);
  // Either a plate or an illustration counts. It picks the status bar and the surface of the back
  // button, so that both suit what lies behind them.
  const hasPhoto = plates.length > 0 || illustration !== undefined;
  return (
    <View className="flex-1">
      <ScreenStatusBar overDark={hasPhoto} />
      <ScreenLayout
        bleedTop
        ambient="nutrition"
        busy={isRefetching}
        onRefresh={refetch}
        backdrop={
          meal ? (
            <MealPageHero plates={plates} illustration={illustration} />
          ) : (
            isPending && <LoggedMealHeroSkeleton />
          )
        }
        header={() => (
          <HeaderShell material={false}>
            <GlassIconButton
              size={GLASS_NAVIGATION_CONTROL_SIZE}
              surface={hasPhoto ? 'media' : 'content'}
              accessibilityLabel={t('common:actions.back')}
              fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" weight="bold" />}
              onPress={onBack}
            />
          </HeaderShell>
        )}
        overlay={
          meal && (
            <>
              <LoggedMealDetails meal={meal} footHeight={footHeight} />
              <AddDock
                label={
                  localDate
                    ? t('app:nutrition.myMeals.addToDay', { day: formatTraineeDayDate(localDate) })
                    : t('app:loggedMeal.addToday')
                }
                busy={adding}
                onHeight={setFootHeight}
                onAdd={addAndLeave}
              />
            </>
          )
        }
      >
        {isPending && <LoggedMealDrawerSkeleton />}
        {!isPending && !meal && (
          <View className="justify-center" style={{ minHeight: 2 * MEAL_PAGE_DRAWER_REST }}>
            <QueryState pending={false} error={isError} hasData={data !== undefined}>
              <MealNotFound body={t('app:nutrition.myMeals.gone')} />
            </QueryState>
          </View>
        )}
      </ScreenLayout>
    </View>
  );
}

interface AddDockProps {
  label: string;
  busy: boolean;
  onAdd: () => void;
  /**
   * Told on each layout of the dock, with the bottom padding included.
   */
  onHeight: (height: number) => void;
}

/**
 * Keeps the add button over the foot of the drawer. Its height is needed in two places: here for
 * the pinned foot, and in the parent, so the drawer knows how much is covered.
 */
function AddDock({ label, busy, onAdd, onHeight }: AddDockProps) {
  // Added to the padding below the button: an inset of 34 gives 34 + 12 = 46.
  const safeBottom = useStableBottomInset();
  const [height, setHeight] = useState(0);
  return (
    <View
      className="absolute inset-x-0 bottom-0 px-5 pt-3"
      style={{ paddingBottom: safeBottom + 12 }}
      onLayout={({ nativeEvent: { layout } }) => {
        // Measured and not computed, because the height changes with the inset and the size of the
        // button.
        setHeight(layout.height);
        onHeight(layout.height);
      }}
    >
      <DockGround />
      <PinnedFoot height={height} />
      <Button testID="meal-again-add" loading={busy} onPress={onAdd}>
        {label}
      </Button>
    </View>
  );
}
