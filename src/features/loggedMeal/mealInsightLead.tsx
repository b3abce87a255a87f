/*
 * Shows one card with a line about a meal: the given insight first, else the fallback, else a
 * skeleton while words may still come, else nothing. The three values worked out before the return
 * decide between these. Both states of the card stand on the same surface, so the swap changes
 * only what is on it.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { mealTitleMaxFontScale } from '@/ui/meal/mealPage';
import { MEAL_SURFACE } from './mealSurface';

interface MealInsightLeadProps {
  /** The coach's own words about the meal. */
  insight?: string | null;
  /** A line worked out here, for when there are none. */
  insightFallback?: string | null;
  /**
   * False keeps back the fallback and the skeleton, but not an insight that is already there.
   */
  coachingEligible?: boolean;
  /** The words may still come. */
  pending?: boolean;
}

/** What the coach makes of a meal, at the head of its page. */
export function MealInsightLead({
  insight,
  insightFallback,
  coachingEligible = true,
  pending = false,
}: MealInsightLeadProps) {
  // Held back while pending, so that a fallback doesn't show first and then give way to the
  // insight.
  const fallback = !pending && coachingEligible ? insightFallback : null;
  // An empty insight counts as none, since `||` passes over it.
  const line = insight || fallback;
  const waits = !line && pending && coachingEligible;
  if (!line && !waits) return null;
  return (
    <LoadingSwap fadeInContent loading={waits} skeleton={<Waiting />}>
      <View className={cn('flex-row items-center gap-3 p-4', MEAL_SURFACE)}>
        <UmoFace tile />
        <View className="min-w-0 flex-1 gap-0.5">
          <Text className="font-sans-semibold" maxFontSizeMultiplier={mealTitleMaxFontScale('base')}>
            {t(insight ? 'app:nutrition.photo.insightTitle' : 'app:nutrition.coaching.fromUmo')}
          </Text>
          <Text className="text-muted-foreground text-row-subtitle">{line}</Text>
        </View>
      </View>
    </LoadingSwap>
  );
}

/**
 * One labelled element speaks for the three bars, which say nothing by themselves.
 */
const Waiting = () => (
  <View
    accessible
    role="progressbar"
    aria-label={t('app:nutrition.photo.insightPending')}
    className={cn('gap-2 p-4', MEAL_SURFACE)}
  >
    <Skeleton pulse className="h-4 w-24" />
    <Skeleton pulse className="h-3.5 w-full" />
    <Skeleton pulse className="h-3.5 w-2/3" />
  </View>
);
