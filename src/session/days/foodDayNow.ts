/*
 * Finds the trainee's food day outside React, from whatever bootstrap data the query cache holds.
 */
import type { QueryClient } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { logicalDay } from '@/contracts/shared/logicalDay';
import { queryKeys } from '@/session/query/queryKeys';
import { DEFAULT_DAY_START_HOUR, type LocalDate } from './dates';
import { phoneTimeZone } from './phoneTimeZone';

/** The trainee's day of meals at a moment, for whoever is no component. */
export function foodDayAt(client: QueryClient, moment: Date): LocalDate {
  // Reads the cache without fetching. Until the bootstrap is there, the phone's zone and a day
  // from midnight stand in.
  const known = client.getQueryData<TraineeBootstrap>(queryKeys.bootstrap);
  return logicalDay(moment, {
    timeZone: known?.timezone ?? phoneTimeZone(),
    dayStartHour: known?.dayStartHour ?? DEFAULT_DAY_START_HOUR,
  }).dayKey;
}

/**
 * Nothing tells the caller when this day ends, so ask again rather than keep it.
 */
export const foodDayNow = (client: QueryClient): LocalDate => foodDayAt(client, new Date());
