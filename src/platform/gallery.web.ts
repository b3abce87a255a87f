import type { GalleryAccess } from './gallery';

export type { GalleryAccess };

/** Browsers have no collection to add to. */
export const gallery = {
  isAvailable: (): boolean => false,
  readAccess: async (): Promise<GalleryAccess> => 'unavailable',
  requestAccess: async (): Promise<GalleryAccess> => 'unavailable',
  requestAddOnlyAccess: async (): Promise<boolean> => false,
  add: async (_uri: string): Promise<void> => {},
  newest: async (_most: number): Promise<{ id: string; uri: string }[]> => [],
};
