import { Linking } from 'react-native';

/** The link that the app was started with; a browser's is its page's address. */
export const launchLink = (): Promise<string | null | undefined> => Linking.getInitialURL();
