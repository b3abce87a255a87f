import type { TraineeGoalSet } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { queryKeys } from '@/session/query/queryKeys';
import { keptSetting } from '@/session/sending/keptSetting';

/** What the trainee wants. */
export const goals = keptSetting<TraineeGoalSet, { answers: TraineeKycAnswers }>({
  record: 'goals',
  event: 'answer',
  queryKey: queryKeys.kycAnswers,
  withValue: ({ answers }, goals) => ({ answers: { ...answers, b01: { goals } } }),
  send: (api, goals, options) => api.kyc.answers.save({ step: 'b01', answers: { goals } }, options),
  read: async (api, _, options) => (await api.kyc.answers.get(undefined, options)).answers.b01?.goals,
  failed: 'app:profile.identity.saveFailed',
});
