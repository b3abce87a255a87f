import type { TraineeApiClient } from '@/contracts/client';
import type { ShortSessionOutcome } from '@/contracts/training/offers';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';

const SHORT_SESSION_MINUTES = 25;

/** Once the service has such a version ready, the session's next start runs it. */
const prepared = (
  operation: string,
  request: Parameters<typeof sendAgain<ShortSessionOutcome>>[0],
): Promise<ShortSessionOutcome> =>
  sendAgain(request).catch((error: unknown) => {
    heedFailure('training', operation, error);
    throw error;
  });

export const prepareShortSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  prepared('prepareShortSession', (signal) =>
    training.prepareShortSession({ planSessionIndex, minutes: SHORT_SESSION_MINUTES }, { signal }),
  );

export const prepareLightSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  prepared('prepareLightSession', (signal) => training.prepareLightSession({ planSessionIndex }, { signal }));
