import type { TraineeApiClient } from '@/contracts/client';
import { sendAgain } from '@/session/sending/sendAgain';
import { workoutTold } from '@/session/sending/workoutTold';

// Once the service has such a version ready, the session's next start runs it.

const SHORT_SESSION_MINUTES = 25;

export async function prepareShortSession(api: TraineeApiClient, planSessionIndex: number) {
  await workoutTold(api);
  const input = { planSessionIndex, minutes: SHORT_SESSION_MINUTES };
  return sendAgain((signal) => api.training.prepareShortSession(input, { signal }));
}

export async function prepareLightSession(api: TraineeApiClient, planSessionIndex: number) {
  await workoutTold(api);
  return sendAgain((signal) => api.training.prepareLightSession({ planSessionIndex }, { signal }));
}
