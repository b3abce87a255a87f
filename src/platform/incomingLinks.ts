import { Linking } from 'react-native';

/** Calls the listener for the link that opened the app, if one did, and for each that comes while it runs. */
export function onIncomingLink(listener: (url: string) => void): () => void {
  let wanted = true;
  const tell = (url?: string | null) => {
    if (wanted && url) listener(url);
  };
  Linking.getInitialURL().then(tell, () => {});
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url));
  return () => {
    wanted = false;
    subscription.remove();
  };
}
