import { Skia, type SkTypefaceFontProvider } from '@shopify/react-native-skia';
import { Asset } from 'expo-asset';
import { APP_FONTS } from '@/ui/kit/theme/fonts';

/** The one face of texts that are drawn with Skia. */
export const DRAWN_FACE = 'GoogleSans_700Bold';

let provider: SkTypefaceFontProvider | null = null;

export const drawnFont = (): SkTypefaceFontProvider | null => provider;

/** Skia knows none of the app's fonts by itself. */
export async function loadDrawnFont(): Promise<SkTypefaceFontProvider> {
  if (provider) return provider;
  const { localUri, uri } = await Asset.fromModule(APP_FONTS[DRAWN_FACE]).downloadAsync();
  const face = Skia.Typeface.MakeFreeTypeFaceFromData(await Skia.Data.fromURI(localUri ?? uri));
  if (!face) throw new Error(`The font ${DRAWN_FACE} can't be drawn`);
  provider = Skia.TypefaceFontProvider.Make();
  provider.registerFont(face, DRAWN_FACE);
  return provider;
}
