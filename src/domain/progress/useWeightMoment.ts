import { useState } from 'react';
import type { LocalDate } from '@/session/days/dates';
import type { ProgressWrites } from './useProgressWrites';
import { type WeightChange, weightMomentOf } from './weightMoment';

type MomentFacts = Parameters<typeof weightMomentOf>[0];

/** Answers a weigh-in that has moved the weight. It doesn't wait for the service, and goes when that refuses. */
export function useWeightMoment(facts: MomentFacts) {
  const [moment, setMoment] = useState<WeightChange | null>(null);
  return {
    moment,
    clear: () => setMoment(null),
    /** Compares with what stands there before the write. */
    save({ today, logWeight }: Pick<ProgressWrites, 'today' | 'logWeight'>, entry: { valueKg: number }) {
      const localDate: LocalDate = today();
      const change = weightMomentOf(facts, { localDate, ...entry });
      const saving = logWeight(entry);
      if (change) setMoment(change);
      return saving;
    },
  };
}
