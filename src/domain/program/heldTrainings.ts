import type { QueryClient, SetDataOptions } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { Training } from '@/contracts/training/records';
import { deviceToday, type LocalDate } from '@/session/days/dates';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { isRecord } from '@/session/isRecord';
import { fromLastDay } from '@/session/query/fromLastDay';
import { queryKeys } from '@/session/query/queryKeys';
import { shownIn } from '@/session/sending/keptWrites';

/** Offers, previews and the like are read under the same root. */
const isTraining = (read: unknown): read is Training =>
  isRecord(read) && 'program' in read && 'trainingHistory' in read;

/** The trainee's calendar day; what is drawn has it from `useToday`. */
export const trainingDay = (queryClient: QueryClient): LocalDate =>
  deviceToday(queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap)?.timezone ?? phoneTimeZone());

/**
 * Today's training, as pages show it. The phone also holds those of other weeks and of days gone by, whose programme may
 * be an earlier one.
 */
export const heldTraining = (queryClient: QueryClient): Training | undefined =>
  queryClient.getQueryData<Training>(queryKeys.trainingToday(trainingDay(queryClient))) ??
  fromLastDay<Training>(queryClient, queryKeys.training()).initialData();

/** Changes the training wherever the phone holds it, of today and of other weeks. */
export function changeHeldTrainings(
  queryClient: QueryClient,
  change: (training: Training) => Training,
  options?: SetDataOptions,
): void {
  queryClient.setQueriesData<unknown>(
    { queryKey: queryKeys.trainingRoot },
    (read: unknown) => (isTraining(read) ? change(read) : read),
    options,
  );
}

/** For kept writes that show in the training. */
export const shownInTrainings = <Entry>(withEntry: (training: Training, entry: Entry) => Training) =>
  shownIn(queryKeys.trainingRoot, (read: unknown, entry: Entry) =>
    isTraining(read) ? withEntry(read, entry) : read,
  );
