import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { Platform } from 'react-native';

export type PickedPicture = { uri: string; base64?: string; mimeType?: string };

const IN_BROWSER = Platform.OS === 'web';

const PLAIN_PICTURES: ImagePickerOptions = {
  mediaTypes: ['images'],
  quality: 0.8,
  exif: false,
  base64: IN_BROWSER,
};

/** Lets the trainee pick pictures; null when they changed their mind. */
export async function pickPictures(most: number): Promise<PickedPicture[] | null> {
  const { canceled, assets } = await launchImageLibraryAsync({
    ...PLAIN_PICTURES,
    allowsMultipleSelection: true,
    selectionLimit: most,
  });
  return canceled ? null : assets.map(pictureOf);
}

/** Opens the device's own camera for one picture. */
export async function takePicture(): Promise<PickedPicture | 'denied' | 'cancelled'> {
  const { granted } = await requestCameraPermissionsAsync();
  if (!granted) return 'denied';
  const { canceled, assets } = await launchCameraAsync(PLAIN_PICTURES);
  if (canceled) return 'cancelled';
  const [asset] = assets;
  if (!asset) throw new Error('the camera returned no picture');
  return pictureOf(asset);
}

const pictureOf = ({ uri, base64, mimeType }: ImagePickerAsset): PickedPicture => ({
  uri,
  base64: base64 ?? undefined,
  mimeType: IN_BROWSER ? (mimeType ?? undefined) : typeOfCopy(uri),
});

/** The phone hands out a copy, a PNG or else a JPEG, but tells what the picture itself is, a HEIC for one. */
const typeOfCopy = (uri: string) => (uri.endsWith('.png') ? 'image/png' : 'image/jpeg');
