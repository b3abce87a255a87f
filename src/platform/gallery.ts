import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** The phone's own collection of pictures: the app adds to it, and sees none. Every call may fail. */
export const gallery = {
  isAvailable: (): boolean => true,
  /** The right to add pictures. */
  requestAddOnlyAccess: async (): Promise<boolean> => (await requestPermissionsAsync(true)).granted,
  async add(uri: string): Promise<void> {
    await Asset.create(uri);
  },
};
