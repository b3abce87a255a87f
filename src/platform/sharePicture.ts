import * as Clipboard from 'expo-clipboard';
import { shareAsync } from 'expo-sharing';
import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';
import { folder } from './files';
import { gallery } from './gallery';

export const toShareUri = (path: string): string => (path.startsWith('file://') ? path : `file://${path}`);

/** Whether views can be sent as pictures from here. */
export const SHARES_PICTURES: boolean = true;

/** Takes a picture of a mounted view, on a clear ground where the view has none. */
async function withPictureOf<Result>(
  view: ViewInstance | RefObject<ViewInstance | null>,
  result: 'tmpfile' | 'base64',
  use: (picture: string) => Promise<Result>,
): Promise<Result> {
  const capture = await captureRef(view, { format: 'png', quality: 1, result });
  try {
    return await use(capture);
  } finally {
    if (result === 'tmpfile') releaseCapture(capture);
  }
}

/** An app that received a picture may read it only after the panel has closed. */
const KEPT_MS = 60_000;
/** By the folder that each will empty. */
const cleanings = new Map<string, ReturnType<typeof setTimeout>>();

/**
 * Hands a picture of a mounted view to an app that the trainee picks. The file has the given name there, and lies in a
 * cache folder of that name here until it has been read.
 */
export const shareViewAsPicture = (
  view: RefObject<ViewInstance | null>,
  { name, folderName, title }: { name: string; folderName: string; title: string },
): Promise<void> =>
  withPictureOf(view, 'tmpfile', async (path) => {
    const files = folder('cache', folderName);
    clearTimeout(cleanings.get(folderName));
    try {
      // What an earlier time left may be in the way.
      files.removeAll();
      files.make();
      const uri = files.copyIn(`${name}.png`, toShareUri(path));
      await shareAsync(uri, { mimeType: 'image/png', UTI: 'public.png', dialogTitle: title });
    } finally {
      cleanings.set(folderName, setTimeout(files.removeAll, KEPT_MS));
    }
  });

export const copyViewAsPicture = (view: ViewInstance): Promise<void> =>
  withPictureOf(view, 'base64', Clipboard.setImageAsync);

/** Adds a picture of the view to the phone's collection; answers whether the trainee allows that. */
export async function keepViewAsPicture(view: ViewInstance): Promise<boolean> {
  if (!(await gallery.requestAddOnlyAccess())) return false;
  await withPictureOf(view, 'tmpfile', (path) => gallery.add(toShareUri(path)));
  return true;
}
