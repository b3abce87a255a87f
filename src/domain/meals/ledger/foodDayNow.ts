/*
 * Works out the current food day from the cached bootstrap, or from the device while there is
 * none.
 */
import type { QueryClient } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { logicalDay } from '@/contracts/shared/logicalDay';
import { deviceTimeZone } from '@/platform/device';
import { DEFAULT_DAY_START_HOUR, type LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';

/** The trainee's day of meals at this moment, for whoever is no component. */
export function foodDayNow(client: QueryClient): LocalDate {
  // Reads only the cache: nothing is fetched, and the caller isn't told of later changes.
  const known = client.getQueryData<TraineeBootstrap>(queryKeys.bootstrap);
  // An empty device zone falls through to UTC as well.
  return logicalDay(new Date(), {
    timeZone: known?.timezone ?? (deviceTimeZone() || 'UTC'),
    dayStartHour: known?.dayStartHour ?? DEFAULT_DAY_START_HOUR,
  }).dayKey;
}
