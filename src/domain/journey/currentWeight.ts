import type { Journey } from '@/contracts/journey/journey';
import type { Progress } from '@/contracts/journey/progress';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useJourney } from './useJourney';

/**
 * What the trainee weighs, on every page that says so: as on the last weigh-in, however long ago, or before the first one
 * as told in the interview. Null as long as neither is known.
 */
export function useCurrentWeight(enabled = true): { weightKg: number | null; isPending: boolean } {
  const journey = useJourney(enabled);
  const stored = useKycAnswers(enabled);
  // An old answer doesn't stand there for the moment in which the weigh-ins are read.
  const told = journey.isPending ? undefined : stored.data?.answers.b03?.weightKg;
  const weightKg = journey.data?.weight?.currentKg ?? told ?? null;
  return { weightKg, isPending: enabled && weightKg === null && (journey.isPending || stored.isPending) };
}

/**
 * A summary tells of its last days only: the last weigh-in before them still stands there, also beside a single new one,
 * which is compared with it.
 */
export function withLastWeighIn(progress: Progress, journey: Journey | undefined): Progress {
  const [first, second] = progress.weight;
  const before = journey?.weight?.points.findLast(({ localDate }) => !first || localDate < first.localDate);
  if (second || !before) return progress;
  const { localDate, valueKg: value } = before;
  return { ...progress, weight: [{ localDate, value, unit: 'kg' }, ...progress.weight] };
}
