import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Tells the listener whether the device is connected, now and at every change; answers the function that ends it. */
export function onConnectivityChange(listener: (connected: boolean) => void): () => void {
  const tell = ({ isConnected }: NetworkState) => listener(isConnected !== false);
  getNetworkStateAsync().then(tell, () => {});
  const subscription = addNetworkStateListener(tell);
  return () => subscription.remove();
}
