import { useUniwind } from 'uniwind';
import { withAlpha } from './colorText';
import { brandColor, brandGradient, themeColor, traineeColor } from './schemeColors';
import type { Scheme, SemanticColor, Skin, TraineeColor } from './tokens';

/** The scheme in which the classes around the caller resolve, a forced one included. */
export const useScheme = (): Scheme => useUniwind().theme;

export const useSemanticColor = (token: SemanticColor): string => themeColor(token, useScheme());
export const useTraineeColor = (token: TraineeColor): string => traineeColor(token, useScheme());
export const useBrandColor = (skin: Skin): string => brandColor(skin, useScheme());
export const useBrandGradient = (skin: Skin): [start: string, end: string] =>
  brandGradient(skin, useScheme());

/** The ink of artwork, thinned to lie over a picture. */
export const useArtworkScrim = (alpha: number): string =>
  withAlpha(traineeColor('artwork-foreground', useScheme()), alpha);

/** The fill of green calls to action: the dark scheme's brand colour is too bright under a white label. */
export const useFilledCtaGreen = (): string =>
  useScheme() === 'dark' ? '#1d8951' : brandColor('umo-green', 'light');
