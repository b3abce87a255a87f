/*
 * Turns a confidence score into one of three words with a matching color, on a card with a short
 * explanation. While the sources are pending, a skeleton takes the card's place; without a score
 * and with nothing pending, there is no card.
 */
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { mealTitleMaxFontScale } from '@/ui/meal/mealPage';

/**
 * Must stay in falling order, because the first level whose lower bound is reached wins: 71 is
 * high, 70 is medium, 41 is low.
 */
const LEVELS = [
  { from: 71, word: 'app:nutrition.confidence.levelHigh', tone: 'text-brand' },
  { from: 42, word: 'app:nutrition.confidence.levelMedium', tone: 'text-macro-carbs' },
  { from: 0, word: 'app:nutrition.confidence.levelLow', tone: 'text-muted-foreground' },
] as const;

interface MealConfidenceCardProps {
  /** From 1 to 100. */
  score: number | null;
  /** The sources of the numbers aren't known yet. */
  pending?: boolean;
}

/** How far the numbers of a meal can be trusted. */
export function MealConfidenceCard({ score, pending = false }: MealConfidenceCardProps) {
  if (score === null && !pending) return null;
  // A pending card may have no score yet. It counts as 0 and finds the lowest level, which gives
  // the hidden content a valid word.
  const { word, tone } = LEVELS.find(({ from }) => (score ?? 0) >= from) ?? LEVELS[2];
  return (
    <LoadingSwap fadeInContent loading={pending} skeleton={<Pending />}>
      <Card
        accessible
        aria-label={t('app:nutrition.confidence.title', { level: t(word) })}
        className="gap-0.5 p-4"
      >
        <Text className="font-sans-medium text-sm" maxFontSizeMultiplier={mealTitleMaxFontScale('sm')}>
          {t('app:nutrition.confidence.label')}{' '}
          <Text
            className={cn('font-sans-bold text-base', tone)}
            maxFontSizeMultiplier={mealTitleMaxFontScale('base')}
          >
            {t(word)}
          </Text>
        </Text>
        <Text className="text-muted-foreground text-sm">{t('app:nutrition.confidence.description')}</Text>
      </Card>
    </LoadingSwap>
  );
}

/**
 * The two bars are one accessible element with a progress role, so a screen reader hears that the
 * card is pending rather than nothing.
 */
const Pending = () => (
  <Card
    accessible
    role="progressbar"
    aria-label={t('app:nutrition.confidence.pending')}
    className="gap-2.5 p-4"
  >
    <Skeleton pulse className="h-5 w-32" />
    <Skeleton pulse className="h-4 w-full" />
  </Card>
);
