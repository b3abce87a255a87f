import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { Progress } from '@/contracts/journey/progress';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { queryKeys } from '@/session/query/queryKeys';
import { keptSetting } from '@/session/sending/keptSetting';
import { shownIn } from '@/session/sending/keptWrites';
import { withMeasurementTracking, withStepsTarget } from './progressPatches';

/** Whether the trainee wants to be asked for a tape measure. */
export const measurementTracking = keptSetting<{ enabled: boolean }, TraineeBootstrap>({
  record: 'measurementTracking',
  event: 'measurement',
  queryKey: queryKeys.bootstrap,
  withValue: (bootstrap, { enabled }) => withMeasurementTracking(bootstrap, enabled),
  send: (api, input, options) => api.progress.setMeasurementTracking(input, options),
  read: async (api, _, options) => ({
    enabled: (await api.bootstrap(undefined, options)).measurementTracking === 'active',
  }),
  failed: 'app:settings.measurementTrackingFailed',
});

/** Null drops the trainee's own goal. */
export const stepsGoal = keptSetting<{ steps: number | null }, Progress>({
  record: 'stepsGoal',
  event: 'steps',
  queryKey: queryKeys.progressRoot,
  withValue: (progress, { steps }) => withStepsTarget(progress, steps),
  others: [
    shownIn(queryKeys.nutritionTodayRoot, (day: DailyLedger, { steps }: { steps: number | null }) =>
      steps === null ? day : { ...day, steps: { ...day.steps, goal: steps } },
    ),
  ],
  send: (api, input, options) => api.progress.setStepsGoal(input, options),
  read: async (api, _, options) => ({
    steps: (await api.progress.summary({ rangeDays: 7 }, options)).steps.targetPerDay,
  }),
  failed: 'app:progress.stepsGoal.saveFailed',
});
