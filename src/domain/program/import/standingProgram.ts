import type { TraineeApiClient } from '@/contracts/client';
import { sendAgain } from '@/session/sending/sendAgain';

/** The programme that a draft would replace, and the trainee's own days. */
export async function readStanding(api: TraineeApiClient) {
  const { program, preferredTrainingDays } = await sendAgain((signal) =>
    api.training.current({}, { signal }),
  );
  return {
    programId: program?.id ?? null,
    trainingDays: preferredTrainingDays,
    dayCount: program?.sessions.length ?? 0,
  };
}
