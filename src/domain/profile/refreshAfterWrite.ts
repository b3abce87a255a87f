import type { QueryClient } from '@tanstack/react-query';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { shownAfter, type TraineeEvent } from '@/session/query/events';

/** Waits until screens show what the service makes of an optimistic write, whether it was accepted or not. */
export async function refreshAfterWrite(
  queryClient: QueryClient,
  events: readonly TraineeEvent[],
  error?: unknown,
): Promise<void> {
  if (errorCode(error) === SESSION_CHANGED) return;
  await shownAfter(queryClient, ...events);
}
