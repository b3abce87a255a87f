/*
 * Creates the query client for the tree below and picks, by their keys, the entries that are
 * handed to useKeptQueries in two groups. Once mounted, it feeds app state and connectivity into
 * the library's focus and online managers, which are shared by the whole process and not bound to
 * this client.
 */
import { onlineManager, partialMatchKey, QueryClientProvider, type QueryKey } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onConnectivityChange } from '@/platform/connectivity';
import { useKeptQueries } from './keptQueries';
import { createTraineeQueryClient, handleTraineeAppState } from './queryClient';
import { queryKeys } from './queryKeys';

const CATALOGUES: readonly unknown[] = ['exercise-palette', 'exercise-suggestions', 'exercise-guide'];
/**
 * The second part has to be the whole word, so every version and every argument behind it is taken
 * in.
 */
const isCatalogue = (key: QueryKey): boolean => key[0] === 'trainee' && CATALOGUES.includes(key[1]);

/** What the page that the app opens with tells of the day. */
const FIRST_PAGE: readonly QueryKey[] = [
  queryKeys.training(),
  queryKeys.nutritionTodayRoot,
  queryKeys.waterRoot,
  queryKeys.partialSession,
  queryKeys.dailyMotivationRoot,
];
/**
 * A prefix is enough: the dateless training key takes in ['trainee', 'training', 'current',
 * '2024-05-01'], but no training entry of a particular date.
 */
const isOfFirstPage = (key: QueryKey): boolean =>
  FIRST_PAGE.some((beginning) => partialMatchKey(key, beginning));

/** Holds the app's server state and lets it follow the app's focus and the device's connection. */
export function TraineeQueryClientProvider({ children }: { children: ReactNode }) {
  // The function itself is passed, not its result, so later drawings keep the same client. A new
  // one at each drawing would lose the cache.
  const [client] = useState(createTraineeQueryClient);
  useKeptQueries(client, 'exerciseCatalogue', isCatalogue);
  useKeptQueries(client, 'firstPage', isOfFirstPage, { isOutdated: true });

  useEffect(() => {
    onlineManager.setEventListener(onConnectivityChange);
    // The present state is set at once, so that focus is right before any change is reported. What
    // the subscription returns serves as the effect's cleanup.
    handleTraineeAppState(currentAppState());
    return onAppStateChange(handleTraineeAppState);
  }, []);

  return <QueryClientProvider client={client}>{children}</QueryClientProvider>;
}
