import { ImageFormat } from '@shopify/react-native-skia';
import type { Metal } from '@/domain/journey/medallions';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { coinFaceLayers } from './coinFaceLayers';
import { paintLayers, surface } from './surfaces';

const SIDE = 320;

const faces = new Map<string, string>();

/** The picture of a small coin without its number, as the address of an image. All coins of a metal share it. */
export function medallionCoinFace(metal: Metal, scheme: Scheme): string {
  const key = `${metal}:${scheme}`;
  const known = faces.get(key);
  if (known) return known;
  const t0 = performance.now();
  const drawn = surface(SIDE, SIDE, 'coin face');
  paintLayers(drawn.getCanvas(), coinFaceLayers(metal, scheme), SIDE);
  const picture = drawn.makeImageSnapshot().encodeToBase64(ImageFormat.PNG, 100);
  if (!picture) throw new Error('medallion: Skia could not encode a coin face');
  const face = `data:image/png;base64,${picture}`;
  faces.set(key, face);
  console.log('ZZ', key, Math.round(t0), Math.round(performance.now() - t0));
  return face;
}
