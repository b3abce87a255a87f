import { Image } from 'expo-image';

const COMPONENTS: [number, number] = [4, 3];

/** A few letters that stand for a picture until it has come; null when they can't be made. */
export const blurhashOf = (uri: string): Promise<string | null> =>
  Image.generateBlurhashAsync(uri, COMPONENTS).catch(() => null);
