import { Linking } from 'react-native';
import { launchLink } from './launchLink';

/** Calls the listener for the link that opened the app, if one did, and for each that comes while it runs. */
export function onIncomingLink(listener: (url: string) => void): () => void {
  let wanted = true;
  const tell = (url?: string | null) => {
    if (wanted && url) listener(url);
  };
  launchLink().then(tell, () => {});
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url));
  return () => {
    wanted = false;
    subscription.remove();
  };
}
