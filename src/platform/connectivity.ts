import { addNetworkStateListener } from 'expo-network';

/** Calls the listener when the device loses or regains its connection; answers the function that ends it. */
export function onConnectivityChange(listener: (connected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(state.isConnected !== false));
  return () => subscription.remove();
}
