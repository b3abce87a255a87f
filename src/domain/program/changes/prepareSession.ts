import type { TraineeApiClient } from '@/contracts/client';
import { sendAgain } from '@/session/sending/sendAgain';

// Once the service has such a version ready, the session's next start runs it.

const SHORT_SESSION_MINUTES = 25;

export const prepareShortSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  sendAgain((signal) =>
    training.prepareShortSession({ planSessionIndex, minutes: SHORT_SESSION_MINUTES }, { signal }),
  );

export const prepareLightSession = ({ training }: TraineeApiClient, planSessionIndex: number) =>
  sendAgain((signal) => training.prepareLightSession({ planSessionIndex }, { signal }));
