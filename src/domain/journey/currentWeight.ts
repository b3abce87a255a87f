import type { Journey } from '@/contracts/journey/journey';
import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { deviceToday } from '@/session/days/dates';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useJourney } from './useJourney';

const lastWeighIn = ({ weight }: Journey): ProgressPoint | null => {
  const last = weight?.points.at(-1);
  return weight && last ? { value: weight.currentKg, localDate: last.localDate, unit: 'kg' } : null;
};

/**
 * What the trainee weighs, on every page that says so: as on the last weigh-in, however long ago, or else as told in the
 * interview. Null as long as neither is known.
 */
export function useCurrentWeight(enabled = true): { weight: ProgressPoint | null; isPending: boolean } {
  const journey = useJourney(enabled);
  const stored = useKycAnswers(enabled);
  const { data: account } = useBootstrap();
  const weighed = journey.data ? lastWeighIn(journey.data) : null;
  const toldKg = stored.data?.answers.b03?.weightKg;
  const toldAt = account && new Date(account.kycAnsweredAt ?? account.createdAt);
  const told =
    toldKg && toldAt ? { value: toldKg, localDate: deviceToday(account.timezone, toldAt), unit: 'kg' } : null;
  // An old answer doesn't stand there for the moment in which the weigh-ins are read.
  const weight = weighed ?? (journey.isPending ? null : told);
  return { weight, isPending: enabled && !weight && (journey.isPending || stored.isPending) };
}

/**
 * A summary tells of its last days only: the last weigh-in before them still stands there, and a single new one beside
 * the one that it is compared with.
 */
export function withLastWeighIn(
  progress: Progress,
  weight: ProgressPoint | null,
  journey: Journey | undefined,
): Progress {
  const [first, second] = progress.weight;
  if (!first) return weight ? { ...progress, weight: [weight] } : progress;
  const before = journey?.weight?.points.findLast(({ localDate }) => localDate < first.localDate);
  if (second || !before) return progress;
  const { localDate, valueKg: value } = before;
  return { ...progress, weight: [{ localDate, value, unit: 'kg' }, first] };
}
