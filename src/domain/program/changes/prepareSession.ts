import type { TraineeApiClient } from '@/contracts/client';
import type { ShortSessionOutcome } from '@/contracts/training/offers';
import { logRequestFailure } from '@/session/failures';

const SHORT_SESSION_MINUTES = 25;

/** Once the service has such a version ready, the session's next start runs it. */
const prepared = (operation: string, request: Promise<ShortSessionOutcome>): Promise<ShortSessionOutcome> =>
  request.catch((error: unknown) => {
    logRequestFailure('training', operation, error);
    throw error;
  });

export const prepareShortSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  prepared(
    'prepareShortSession',
    training.prepareShortSession({ planSessionIndex, minutes: SHORT_SESSION_MINUTES }),
  );

export const prepareLightSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  prepared('prepareLightSession', training.prepareLightSession({ planSessionIndex }));
