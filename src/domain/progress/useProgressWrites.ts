import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { Journey } from '@/contracts/journey/journey';
import type { Progress } from '@/contracts/journey/progress';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { endReads, writeOptimistically } from '@/session/query/writeOptimistically';
import { tellFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { bodyReadings } from './bodyReadings';
import {
  appendMeasurementPoint,
  appendWeightPoint,
  withCheckinAnswered,
  withCurrentWeight,
  withoutMeasurementPoint,
} from './progressPatches';
import { measurementTracking, stepsGoal } from './progressSettings';
import type { RoundWrite } from './round';

/** The cached answers that tell of the body: the summaries of all ranges, and the trainee's snapshot. */
function progressCache(client: QueryClient) {
  const summaries = { queryKey: queryKeys.progressRoot };
  return {
    /** The trainee's own day, which may start later than at midnight. */
    today: (): LocalDate => foodDayNow(client),
    patchProgress: (patch: (progress: Progress) => Progress) =>
      client.setQueriesData<Progress>(summaries, (data) => data && patch(data)),
    patchBootstrap: (patch: (bootstrap: TraineeBootstrap) => TraineeBootstrap) =>
      client.setQueryData<TraineeBootstrap>(queryKeys.bootstrap, (data) => data && patch(data)),
  };
}

interface ProgressWritesOptions {
  /** The weigh-in was taken back. */
  onWeightRefused?: () => void;
}

/**
 * What the trainee tells of the body, and the goals set here. All of it shows at once, and is saved once however often it
 * has to be sent. Each promise fails with its write, of which the trainee has heard by then.
 */
export function useProgressWrites({ onWeightRefused }: ProgressWritesOptions = {}) {
  const client = useQueryClient();
  const cache = useMemo(() => progressCache(client), [client]);
  const saveTracking = useSessionObject(measurementTracking.line);
  const saveStepsGoal = useSessionObject(stepsGoal.line);
  const readings = useSessionObject(bodyReadings);

  const told = async <Answer>(operation: string, failed: string, write: Promise<Answer>, done?: string) => {
    try {
      const answer = await write;
      if (done) showToast(done);
      return answer;
    } catch (error) {
      tellFailure('progress', operation, error, failed);
      throw error;
    }
  };

  async function recordMeasurement(write: RoundWrite): Promise<void> {
    const day = cache.today();
    endReads(client, [queryKeys.progressRoot, queryKeys.bootstrap]);
    cache.patchProgress((progress) => appendMeasurementPoint(progress, write, day));
    cache.patchBootstrap((bootstrap) => withCheckinAnswered(bootstrap, 'measurements'));
    try {
      await readings.save(write.site, day, write.valueCm);
    } catch (error) {
      cache.patchProgress((progress) => withoutMeasurementPoint(progress, write, day));
      throw error;
    }
  }

  return {
    today: cache.today,

    async logWeight({ valueKg }: { valueKg: number }) {
      const day = cache.today();
      const write = writeOptimistically(client, {
        event: 'weight',
        paint() {
          cache.patchProgress((progress) => appendWeightPoint(progress, valueKg, day));
          cache.patchBootstrap((bootstrap) => withCheckinAnswered(bootstrap, 'weighIn'));
          client.setQueryData<{ answers: TraineeKycAnswers }>(queryKeys.kycAnswers, (held) =>
            held?.answers.b03
              ? { answers: { ...held.answers, b03: { ...held.answers.b03, weightKg: valueKg } } }
              : held,
          );
          client.setQueriesData<Journey>(
            { queryKey: queryKeys.journey },
            (journey) => journey && withCurrentWeight(journey, valueKg, day),
          );
        },
        send: () => readings.save('weight', day, valueKg),
      });
      write.catch(() => onWeightRefused?.());
      return told('logWeight', t('app:progress.weight.saveFailed'), write, t('app:progress.saved.weight'));
    },

    /**
     * All that was measured in a round, side by side, with one word for the whole of it. What is refused is taken back by
     * itself. Answers once everything is settled.
     */
    async saveRound(round: readonly RoundWrite[]): Promise<void> {
      const outcomes = await Promise.allSettled(round.map(recordMeasurement));
      const refused = outcomes.find((outcome) => outcome.status === 'rejected');
      if (refused) {
        const text = t('app:progress.measurement.round.summary.saveFailed');
        tellFailure('progress', 'recordMeasurement', refused.reason, text);
      } else showToast(t('app:progress.saved.measurement'));
      await happened(client, 'measurement');
    },

    setMeasurementTracking: (input: { enabled: boolean }) =>
      told('setMeasurementTracking', t('app:settings.measurementTrackingFailed'), saveTracking(input)),

    /** Null drops the trainee's own goal. */
    setStepsGoal: (input: { steps: number | null }) =>
      told(
        'setStepsGoal',
        t('app:progress.stepsGoal.saveFailed'),
        saveStepsGoal(input),
        t('app:progress.saved.stepsGoal'),
      ),
  };
}

export type ProgressWrites = ReturnType<typeof useProgressWrites>;
