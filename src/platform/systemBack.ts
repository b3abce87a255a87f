import { BackHandler } from 'react-native';

/** The phone's own back goes to `onBack`, of several to the latest, until the answered function is called. */
export function takeSystemBack(onBack: () => void): () => void {
  const taken = BackHandler.addEventListener('hardwareBackPress', () => {
    onBack();
    return true;
  });
  return () => taken.remove();
}
