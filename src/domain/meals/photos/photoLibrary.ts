/*
 * Asks the gallery for access and for its newest photos, and turns a call that rejects into an
 * ordinary answer: unavailable, or no photos. Screens can therefore show the result without
 * catching anything.
 */
import { type GalleryAccess, gallery } from '@/platform/gallery';
import { trackPermission } from '@/session/analytics/permissions';

/**
 * The type is missing if the name's ending isn't among the known ones.
 */
export type RecentPhoto = { id: string; uri: string; mimeType?: string };

const MOST_RECENT = 20;
/**
 * Keys are in lower case because the ending is lowered before the lookup: JPG finds jpg.
 */
const TYPES: Record<string, string> = {
  heic: 'image/heic',
  heif: 'image/heif',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
};

/** By the end of the file's name. */
export const imageMimeFromUri = (uri: string): string | undefined =>
  TYPES[/\.([^./]+)$/.exec(uri.replace(/[?#].*$/s, ''))?.[1]?.toLowerCase() ?? ''];

const unavailable = (): GalleryAccess => 'unavailable';

/** What the app may see of the trainee's photos, without asking. */
export const currentPhotoAccess = (): Promise<GalleryAccess> => gallery.readAccess().catch(unavailable);

export async function requestPhotoAccess(): Promise<GalleryAccess> {
  // Without a gallery nobody is asked, and nothing is tracked.
  if (!gallery.isAvailable()) return 'unavailable';
  try {
    const access = await gallery.requestAccess();
    trackPermission('photos', access);
    return access;
  } catch {
    return 'unavailable';
  }
}

export async function readRecentPhotos(): Promise<RecentPhoto[]> {
  try {
    const photos = await gallery.newest(MOST_RECENT);
    return photos.map((photo) => ({ ...photo, mimeType: imageMimeFromUri(photo.uri) }));
  } catch (error) {
    console.error('[meal-photos] could not read recent photos', error);
    return [];
  }
}
