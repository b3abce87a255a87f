import type { TraineeApiClient } from '@/contracts/client';
import { reminderRingKey, reminderRingMinute } from '@/contracts/settings/ringTimes';
import { localDateOf, localTimeOf } from '@/session/days/dates';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { oneAtATime } from '@/session/oneAtATime';
import { atLocalMinutes, daysLater, type ReminderFire } from './reminderFires';

const MINUTE_MS = 60_000;

/** The rings that this phone takes care of, so that the service doesn't; null when nobody would hear them. */
export type Coverage = readonly string[] | null;

export const fireRingKey = ({ at, kind, label }: ReminderFire): string =>
  reminderRingKey(localDateOf(at), localTimeOf(at), kind, label);

/** The service plans for today and tomorrow. */
const coverageEnd = (now: Date): Date => atLocalMinutes(daysLater(now, 2), 0);

/** What has just rung stays in the report for two minutes, as it is in the plan no more. */
const JUST_RUNG_MINUTES = [0, 1, 2];

export function coverageOf(
  fires: readonly ReminderFire[],
  isHeard: boolean,
  now: Date,
  last: Coverage | undefined,
): Coverage {
  if (!isHeard) return null;
  const justRung = JUST_RUNG_MINUTES.map((ago) => {
    const minute = new Date(now.getTime() - ago * MINUTE_MS);
    return reminderRingMinute(localDateOf(minute), localTimeOf(minute));
  });
  const carried = (last ?? []).filter((key) => justRung.some((minute) => key.startsWith(minute)));
  const end = coverageEnd(now);
  return [...new Set([...carried, ...fires.filter(({ at }) => at < end).map(fireRingKey)])];
}

/** Whether the service must hear of it; it knows nothing yet where `last` is undefined. */
export const coverageChanged = (last: Coverage | undefined, next: Coverage): boolean =>
  last === undefined || JSON.stringify(last) !== JSON.stringify(next);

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
    end(): void {
      clearTimeout(timer);
      wanted = undefined;
    },
  };
}
