import type { QueryClient } from '@tanstack/react-query';
import { errorCode, SESSION_CHANGED, withRequestDeadline } from '@/session/failures';
import { shownAfter, type TraineeEvent } from '@/session/query/events';

/** Whoever waits for it has saved already: on a bad line the screens follow later. */
const PATIENCE_MS = 4000;

/** Waits until screens show what the service makes of an optimistic write, whether it was accepted or not. */
export async function refreshAfterWrite(
  queryClient: QueryClient,
  events: readonly TraineeEvent[],
  error?: unknown,
): Promise<void> {
  if (errorCode(error) === SESSION_CHANGED) return;
  const shown = () => shownAfter(queryClient, ...events);
  await withRequestDeadline(new AbortController().signal, shown, PATIENCE_MS).catch(() => {});
}
