import {
  Asset,
  AssetField,
  getPermissionsAsync,
  MediaType,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';

/** "undetermined" can still be asked for. */
export type GalleryAccess = 'granted' | 'undetermined' | 'unavailable';

type Answer = Awaited<ReturnType<typeof getPermissionsAsync>>;

function accessOf({ granted, canAskAgain, accessPrivileges }: Answer): GalleryAccess {
  if (granted || accessPrivileges === 'limited') return 'granted';
  return canAskAgain ? 'undetermined' : 'unavailable';
}

/** The phone's own collection of pictures. Every call may fail. */
export const gallery = {
  isAvailable: (): boolean => true,
  readAccess: async (): Promise<GalleryAccess> => accessOf(await getPermissionsAsync(false, ['photo'])),
  requestAccess: async (): Promise<GalleryAccess> =>
    accessOf(await requestPermissionsAsync(false, ['photo'])),
  /** The right to add pictures, without seeing any. */
  requestAddOnlyAccess: async (): Promise<boolean> => (await requestPermissionsAsync(true)).granted,
  async add(uri: string): Promise<void> {
    await Asset.create(uri);
  },
  /** Newest first. */
  async newest(most: number): Promise<{ id: string; uri: string }[]> {
    const assets = await new Query()
      .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
      .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
      .limit(most)
      .exe();
    return Promise.all(assets.map(async (asset) => ({ id: asset.id, uri: await asset.getUri() })));
  },
};
