import { launchImageLibraryAsync } from 'expo-image-picker';
import { Platform } from 'react-native';

export type PickedPicture = { uri: string; base64?: string; mimeType?: string };

const IN_BROWSER = Platform.OS === 'web';

/** Lets the trainee pick pictures; null when they changed their mind. */
export async function pickPictures(most: number): Promise<PickedPicture[] | null> {
  const { canceled, assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: true,
    selectionLimit: most,
    quality: 0.8,
    exif: false,
    base64: IN_BROWSER,
  });
  if (canceled) return null;
  return assets.map(({ uri, base64, mimeType }) => ({
    uri,
    base64: base64 ?? undefined,
    mimeType: IN_BROWSER ? (mimeType ?? undefined) : typeOfCopy(uri),
  }));
}

/** The phone hands out a copy, a PNG or else a JPEG, but tells what the picture itself is, a HEIC for one. */
const typeOfCopy = (uri: string) => (uri.endsWith('.png') ? 'image/png' : 'image/jpeg');
