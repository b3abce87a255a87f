import type { TraineeApiClient } from '@/contracts/client';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { oneAtATime } from '@/session/oneAtATime';
import { type Coverage, coverageChanged } from './reminderFires';

const RETRIES = 5;
const RETRY_MS = 15_000;

/** Tells the service which rings the phone takes care of. Only what is wanted last counts. */
export function createCoverageReport({ reminders }: Pick<TraineeApiClient, 'reminders'>) {
  const inTurn = oneAtATime();
  let accepted: Coverage | undefined;
  let wanted: Coverage | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function send(coverage: Coverage, retries: number): void {
    inTurn(async () => {
      if (coverage !== wanted || !coverageChanged(accepted, coverage)) return;
      try {
        await reminders.coverage({ rings: coverage && [...coverage] });
        accepted = coverage;
      } catch (error) {
        if (errorCode(error) === SESSION_CHANGED) return;
        console.warn('[reminders] coverage report failed', error);
        if (retries < RETRIES && coverage === wanted) {
          timer = setTimeout(() => send(coverage, retries + 1), RETRY_MS * 2 ** retries);
        }
      }
    });
  }

  return {
    accepted: () => accepted,
    report(coverage: Coverage): void {
      clearTimeout(timer);
      wanted = coverage;
      send(coverage, 0);
    },
    end: () => clearTimeout(timer),
  };
}
