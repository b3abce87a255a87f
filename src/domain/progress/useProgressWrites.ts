import { useQueryClient } from '@tanstack/react-query';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { shownAfter } from '@/session/query/events';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { bodyReadings } from './bodyReadings';
import { measurementTracking, stepsGoal } from './progressSettings';
import type { RoundWrite } from './round';

interface ProgressWritesOptions {
  /** The weigh-in was taken back. */
  onWeightRefused?: () => void;
}

/**
 * What the trainee tells of the body, and the goals set here. All of it shows at once, and is saved once however often it
 * has to be sent. Each promise fails with its write, of which the trainee hears in any case.
 */
export function useProgressWrites({ onWeightRefused }: ProgressWritesOptions = {}) {
  const client = useQueryClient();
  const saveTracking = useSessionObject(measurementTracking);
  const saveStepsGoal = useSessionObject(stepsGoal);
  const readings = useSessionObject(bodyReadings);
  return {
    /** The trainee's own day, which may start later than at midnight. */
    today: (): LocalDate => foodDayNow(client),

    async logWeight({ valueKg }: { valueKg: number }) {
      const write = readings.save('weight', valueKg);
      write.catch(() => onWeightRefused?.());
      await write;
      showToast(t('app:progress.saved.weight'));
    },

    /**
     * All that was measured in a round, side by side, with one word for the whole of it. What is refused is taken back by
     * itself. Answers once everything is settled.
     */
    async saveRound(round: readonly RoundWrite[]): Promise<void> {
      const outcomes = await Promise.allSettled(
        round.map(({ site, valueCm }) => readings.save(site, valueCm)),
      );
      if (outcomes.every(({ status }) => status === 'fulfilled'))
        showToast(t('app:progress.saved.measurement'));
      await shownAfter(client, 'measurement');
    },

    setMeasurementTracking: saveTracking,

    /** Null drops the trainee's own goal. */
    async setStepsGoal(input: { steps: number | null }) {
      await saveStepsGoal(input);
      showToast(t('app:progress.saved.stepsGoal'));
    },
  };
}

export type ProgressWrites = ReturnType<typeof useProgressWrites>;
