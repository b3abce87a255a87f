import { onlineManager, QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onConnectivityChange } from '@/platform/connectivity';
import { useCatalogueCache } from '@/session/catalogueCache';
import { createTraineeQueryClient, handleTraineeAppState } from './queryClient';

/** Holds the app's server state and lets it follow the app's focus and the device's connection. */
export function TraineeQueryClientProvider({ children }: { children: ReactNode }) {
  const [client] = useState(createTraineeQueryClient);
  useCatalogueCache(client);

  useEffect(() => {
    onlineManager.setEventListener(onConnectivityChange);
    handleTraineeAppState(currentAppState());
    return onAppStateChange(handleTraineeAppState);
  }, []);

  return <QueryClientProvider client={client}>{children}</QueryClientProvider>;
}
