import { Image } from 'expo-image';
import { lastUpdateTime } from '@/platform/device';
import { keyValueStore } from '@/platform/keyValueStore';

const CLEARED_FOR_KEY = 'image-cache.install-time';

/** Pictures of an older version may have changed under their address. A reset that fails is tried at the next start. */
export async function clearImagesAfterUpdate(): Promise<void> {
  try {
    const updatedAt = await lastUpdateTime();
    if (updatedAt === null || (await keyValueStore.read(CLEARED_FOR_KEY)) === String(updatedAt)) return;
    await Image.clearMemoryCache();
    await Image.clearDiskCache();
    await keyValueStore.write(CLEARED_FOR_KEY, String(updatedAt));
  } catch (error) {
    console.warn('[image-cache] could not reset', error);
  }
}
