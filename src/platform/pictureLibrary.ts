import { launchImageLibraryAsync } from 'expo-image-picker';

export type PickedPicture = { uri: string; base64?: string; mimeType?: string };

/** Lets the trainee pick pictures; null when they changed their mind. */
export async function pickPictures(most: number): Promise<PickedPicture[] | null> {
  const { canceled, assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: true,
    selectionLimit: most,
    quality: 0.8,
    exif: false,
    base64: true,
  });
  if (canceled) return null;
  return assets.map(({ uri, base64, mimeType }) => ({
    uri,
    base64: base64 ?? undefined,
    mimeType: mimeType ?? undefined,
  }));
}
