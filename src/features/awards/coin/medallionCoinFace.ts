import { ImageFormat } from '@shopify/react-native-skia';
import type { Metal } from '@/domain/journey/medallions';
import { oneAtATime } from '@/session/oneAtATime';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { coinFaceLayers } from './coinFaceLayers';
import { idle } from './idle';
import { paintLayers, surface } from './surfaces';

const SIDE = 320;

function draw(metal: Metal, scheme: Scheme): string {
  const drawn = surface(SIDE, SIDE, 'coin face');
  paintLayers(drawn.getCanvas(), coinFaceLayers(metal, scheme), SIDE);
  const picture = drawn.makeImageSnapshot().encodeToBase64(ImageFormat.PNG, 100);
  if (!picture) throw new Error('medallion: Skia could not encode a coin face');
  return `data:image/png;base64,${picture}`;
}

const faces = new Map<string, Promise<string | null>>();
const inTurn = oneAtATime();

/**
 * The picture of a small coin without its number, as the address of an image; null where it can't be drawn. All coins of a
 * metal share it. A page that shows several metals isn't held up by all of them at once.
 */
export function medallionCoinFace(metal: Metal, scheme: Scheme): Promise<string | null> {
  const key = `${metal}:${scheme}`;
  const known = faces.get(key);
  if (known) return known;
  const face = inTurn(() => idle().then(() => draw(metal, scheme))).catch((error: unknown) => {
    console.warn('[awards] a small coin stays plain', error);
    return null;
  });
  faces.set(key, face);
  return face;
}
