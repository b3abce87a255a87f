import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { dayNutritionCoaching } from '@/domain/meals/day/coachingLines';
import { useDailyMotivation } from './useDailyMotivation';

interface MessageSources {
  timeZone: string;
  /** The page is in view. */
  focused: boolean;
  /** The account is on a safety hold: the coach says nothing. */
  held: boolean;
  nutrition: DailyLedger | undefined;
  /** Goes before everything else. */
  trainingMessage: string | undefined;
  trainingPending: boolean;
}

/** What the coach says of this very day, or the way to ask for it again. */
export type TodayMessage =
  { about: 'training' | 'nutrition' | 'day'; text: string } | { about: 'failure'; retry: () => void };

export function useTodayMessage({
  timeZone,
  focused,
  held,
  nutrition,
  trainingMessage,
  trainingPending,
}: MessageSources): TodayMessage | null {
  const isQuoteWanted = focused && !held && !trainingPending && trainingMessage === undefined;
  const { data, isError, isFetching, refetch } = useDailyMotivation(timeZone, isQuoteWanted);
  if (held || trainingPending) return null;
  if (trainingMessage) return { about: 'training', text: trainingMessage };
  if (data?.coachingEligible === false || !nutrition?.coachingEligible) return null;
  const coaching = data?.coachingEligible ? dayNutritionCoaching(nutrition) : null;
  if (coaching) return { about: 'nutrition', text: coaching };
  if (data?.quote) return { about: 'day', text: data.quote };
  const isMissing = isError || data?.status === 'unavailable' || data?.status === 'pending';
  return isMissing && !isFetching ? { about: 'failure', retry: refetch } : null;
}
