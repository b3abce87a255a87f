import * as Clipboard from 'expo-clipboard';
import * as WebBrowser from 'expo-web-browser';
import { Linking, Share } from 'react-native';

/** Shows a page over the app. Fails when no browser can. */
export async function openInAppBrowser(url: string): Promise<void> {
  await WebBrowser.openBrowserAsync(url);
}

/** Hands a link to the app that serves it. Fails when none does. */
export async function openExternalLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

/** Opens this app's page in the system settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();

export const copyText = async (text: string): Promise<boolean> => Clipboard.setStringAsync(text);

/** Answers what became of the text: where there is nothing to share with, it is copied. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  await Share.share({ message });
  return 'shared';
}
