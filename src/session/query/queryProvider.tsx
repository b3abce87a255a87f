import { onlineManager, QueryClientProvider, type QueryKey } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onConnectivityChange } from '@/platform/connectivity';
import { useKeptQueries } from './keptQueries';
import { createTraineeQueryClient, handleTraineeAppState } from './queryClient';

const CATALOGUES: readonly unknown[] = ['exercise-palette', 'exercise-suggestions', 'exercise-guide'];
const isCatalogue = (key: QueryKey): boolean => key[0] === 'trainee' && CATALOGUES.includes(key[1]);

/** Holds the app's server state and lets it follow the app's focus and the device's connection. */
export function TraineeQueryClientProvider({ children }: { children: ReactNode }) {
  const [client] = useState(createTraineeQueryClient);
  useKeptQueries(client, 'exerciseCatalogue', isCatalogue);

  useEffect(() => {
    onlineManager.setEventListener(onConnectivityChange);
    handleTraineeAppState(currentAppState());
    return onAppStateChange(handleTraineeAppState);
  }, []);

  return <QueryClientProvider client={client}>{children}</QueryClientProvider>;
}
