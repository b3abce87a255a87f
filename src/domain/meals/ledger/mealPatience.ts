import { isServiceInTrouble, isTransportFailure } from '@/session/sending/wasLost';

/** How a change of a meal is sent: the coach may read a while, but nobody waits for that twice. */
export const MEAL_PATIENCE = {
  tries: 2,
  deadline: 120_000,
  pause: () => 1_500,
  isWorthMore: (error: unknown) => isTransportFailure(error) || isServiceInTrouble(error),
};
