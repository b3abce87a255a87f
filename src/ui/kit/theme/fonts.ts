import GoogleSans_400Regular from '../../../../assets/fonts/GoogleSans_400Regular.ttf';
import GoogleSans_500Medium from '../../../../assets/fonts/GoogleSans_500Medium.ttf';
import GoogleSans_600SemiBold from '../../../../assets/fonts/GoogleSans_600SemiBold.ttf';
import GoogleSans_700Bold from '../../../../assets/fonts/GoogleSans_700Bold.ttf';
import Unbounded_800ExtraBold from '../../../../assets/fonts/Unbounded_800ExtraBold.ttf';

/**
 * The font files of the app by family name, for `useFonts`. Google Sans holds Hebrew and Latin alike, so each
 * face class names one file and mixed lines keep one hand. Unbounded is Latin only and drawn by name. The files are
 * cut to our letters by `node scripts/fonts.mjs`.
 */
export const APP_FONTS = {
  GoogleSans_400Regular,
  GoogleSans_500Medium,
  GoogleSans_600SemiBold,
  GoogleSans_700Bold,
  Unbounded_800ExtraBold,
};

/** Height of the face's own line box over its font size. */
export const GOOGLE_SANS_LINE_BOX_RATIO = 1.252;
