import type { QueryClient, SetDataOptions } from '@tanstack/react-query';
import type { Training } from '@/contracts/training/records';
import { isRecord } from '@/session/isRecord';
import { queryKeys } from '@/session/query/queryKeys';

/** Offers, previews and the like are read under the same root. */
const isTraining = (read: unknown): read is Training =>
  isRecord(read) && 'program' in read && 'trainingHistory' in read;

/** The training as the phone holds it, of today and of other weeks. */
export const heldTrainings = (queryClient: QueryClient): Training[] =>
  queryClient
    .getQueriesData({ queryKey: queryKeys.trainingRoot })
    .flatMap(([, read]) => (isTraining(read) ? read : []));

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
