import { shareAsync } from 'expo-sharing';
import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';
import { folder } from './files';

/** An app that received a picture may read it only after the panel has closed. */
const KEPT_MS = 60_000;
let cleaning: ReturnType<typeof setTimeout> | undefined;

export const toShareUri = (path: string): string => (path.startsWith('file://') ? path : `file://${path}`);

/** Whether views can be sent as pictures from here. */
export const SHARES_PICTURES: boolean = true;

/**
 * Hands a picture of a mounted view to an app that the trainee picks. The file has the given name there, and lies in a
 * cache folder of that name here until it has been read.
 */
export async function shareViewAsPicture(
  view: RefObject<ViewInstance | null>,
  { name, folderName, title }: { name: string; folderName: string; title: string },
): Promise<void> {
  const capture = await captureRef(view, { format: 'png', quality: 1 });
  const files = folder('cache', folderName);
  clearTimeout(cleaning);
  try {
    // What an earlier time left may be in the way.
    files.removeAll();
    files.make();
    const uri = files.copyIn(`${name}.png`, toShareUri(capture));
    await shareAsync(uri, { mimeType: 'image/png', UTI: 'public.png', dialogTitle: title });
  } finally {
    releaseCapture(capture);
    cleaning = setTimeout(files.removeAll, KEPT_MS);
  }
}
