import * as Clipboard from 'expo-clipboard';
import { shareAsync } from 'expo-sharing';
import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';
import { folder } from './files';
import { gallery } from './gallery';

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

/** Takes a picture of a mounted view, on a clear ground where the view has none. */
async function withPictureOf<Result>(
  view: ViewInstance,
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

export const copyViewAsPicture = (view: ViewInstance): Promise<void> =>
  withPictureOf(view, 'base64', Clipboard.setImageAsync);

/** Adds a picture of the view to the phone's collection; answers whether the trainee allows that. */
export async function keepViewAsPicture(view: ViewInstance): Promise<boolean> {
  if (!(await gallery.requestAddOnlyAccess())) return false;
  await withPictureOf(view, 'tmpfile', (path) => gallery.add(toShareUri(path)));
  return true;
}
