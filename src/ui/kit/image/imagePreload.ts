import { Asset } from 'expo-asset';
import { Image } from 'expo-image';
import { IMAGE_CATALOG, type ImageId } from './imageCatalog';

/** For ids that are built from data: the app may not have that picture. */
const isCatalogImage = (id: string): id is ImageId => Object.hasOwn(IMAGE_CATALOG, id);

/** The pictures that have been shown sharp, or warmed, since the app started: they need no reveal any more. */
const seenSharp = new Set<string>();

export const imageSeenSharp = (id: string): boolean => seenSharp.has(id);
export const markImageSeenSharp = (id: string): void => {
  seenSharp.add(id);
};

const warming = new Map<string, Promise<void>>();

async function warm(id: ImageId): Promise<void> {
  try {
    // On a phone it comes with the app: it has no address to fetch it from, and is there at once.
    const { uri, downloaded } = Asset.fromModule(IMAGE_CATALOG[id].source);
    if (downloaded || (await Image.prefetch(uri, 'memory-disk'))) markImageSeenSharp(id);
  } catch (error) {
    console.warn('[image-preload] warming a picture failed', id, error);
  } finally {
    warming.delete(id);
  }
}

/** Brings pictures into memory before they are first shown. It never fails. */
export async function preloadImages(ids: readonly string[]): Promise<void> {
  await Promise.all(
    ids.map((id) => {
      if (imageSeenSharp(id) || !isCatalogImage(id)) return undefined;
      const running = warming.get(id) ?? warm(id);
      warming.set(id, running);
      return running;
    }),
  );
}
