/*
 * Draws what a meal page shows around the meal: placeholders for picture and sheet, the fade of
 * the picture, and a message when there is no meal. The skeletons take their height, offset and
 * radius from the shared meal page constants, so they follow when those change. None of the
 * components keeps state or knows of the others; whoever mounts them decides which one is due.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Button } from '@/ui/kit/press/button';
import { Skeleton } from '@/ui/kit/skeleton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_HERO_HEIGHT, MEAL_PAGE_SHEET_RADIUS } from '@/ui/meal/mealPage';

/** The picture fades in over the place that was kept for it, unless it was in view already. */
export function LoggedMealHeroFade({ inView, children }: { inView: boolean; children: ReactNode }) {
  // Either reason is enough to skip the fade. An entering animation runs as the view mounts, so
  // the value at that moment counts and a later change of `inView` doesn't replay it.
  const still = useReducedMotionPref() || inView;
  return (
    <AnimatedView entering={still ? undefined : FADE} style={StyleSheet.absoluteFill}>
      {children}
    </AnimatedView>
  );
}
/**
 * Built once for the module, so renders share one animation object. It may stand below the
 * component because it is read only when that renders.
 */
const FADE = FadeIn.duration(260);

/**
 * Carries no role or label of its own: the drawer's skeleton is the one that tells a screen reader
 * about the loading. Touches pass through it to what lies beneath.
 */
export const LoggedMealHeroSkeleton = () => (
  <View
    {...DECORATIVE}
    className="pointer-events-none absolute inset-x-0 top-0"
    style={{ height: MEAL_PAGE_HERO_HEIGHT }}
  >
    <Skeleton glint className="size-full rounded-none" />
  </View>
);

/** In the shape of a meal's sheet. */
export const LoggedMealDrawerSkeleton = () => (
  <View
    accessible
    role="progressbar"
    aria-label={t('ui:queryState.loading')}
    className="min-h-160 gap-5 bg-background px-5 pt-6.5"
    style={{
      marginTop: MEAL_PAGE_DRAWER_REST,
      borderTopLeftRadius: MEAL_PAGE_SHEET_RADIUS,
      borderTopRightRadius: MEAL_PAGE_SHEET_RADIUS,
    }}
  >
    <View className="gap-2">
      <Skeleton className="h-6 w-3/5" />
      <Skeleton className="h-3.5 w-2/5" />
    </View>
    <View className="flex-row items-center gap-3 rounded-meal-card bg-card p-4">
      <Skeleton className="size-9 rounded-lg" />
      <View className="flex-1 gap-2">
        <Skeleton className="h-4 w-2/5" />
        <Skeleton className="h-3.5 w-4/5" />
      </View>
    </View>
    <View className="gap-4 rounded-meal-card bg-card p-4">
      <Skeleton glint className="h-8 w-32" />
      <View className="h-px bg-border" />
      <Skeleton className="h-2.5 w-full" />
    </View>
    <View className="flex-row gap-2.5">
      <Skeleton glint className="h-44 flex-1 rounded-meal-card" />
      <Skeleton glint className="h-44 flex-1 rounded-meal-card" />
    </View>
  </View>
);

/** In place of a meal that isn't there any more. */
export function MealNotFound({ body = t('app:loggedMeal.notFoundBody') }: { body?: string }) {
  // `dismissTo` goes back to the journal if that is already in the stack, so the page of the
  // missing meal isn't left behind to return to.
  const router = useRouter();
  return (
    <View className="px-5">
      <StateMessage
        testID="meal-not-found"
        tone="wait"
        title={t('app:loggedMeal.notFound')}
        body={body}
        actions={
          <Button variant="ink" onPress={() => router.dismissTo('/nutrition')}>
            {t('app:nutrition.backToJournal')}
          </Button>
        }
      />
    </View>
  );
}
