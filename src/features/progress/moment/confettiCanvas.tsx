/*
 * Animates one burst of confetti over the window with Skia. A single shared clock drives it: on
 * each tick the transform buffer asks for the place of every piece at that second, and the field
 * draws them together.
 */
import { useRSXformBuffer } from '@shopify/react-native-skia';
import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { placeConfetti } from '@/ui/chrome/confettiAtlas';
import { ConfettiField } from '@/ui/chrome/confettiField';
import { useBrandColor, useBrandGradient } from '@/ui/kit/theme/useColors';
import { confettiPieces, pieceAt, TOTAL_MS } from './confettiPieces';

/** The corners from which it shoots. */
const MUZZLE = { inset: 0.06, rise: 24 };
/** Not drawn yet, but a speck outside. */
const UNSEEN = 0.01;

/** All pieces are drawn in one go. */
export default function ConfettiCanvas() {
  const { width, height } = useWindowDimensions();
  // The function itself is passed, so the random pieces are made once and survive later renders.
  const [pieces] = useState(confettiPieces);
  const seconds = useSharedValue(0);
  useEffect(() => {
    // Must stay linear: the value is read as elapsed seconds, from 0 to 9.
    seconds.set(withTiming(TOTAL_MS / 1000, { duration: TOTAL_MS, easing: Easing.linear }));
  }, [seconds]);

  const transforms = useRSXformBuffer(pieces.length, (transform, index) => {
    'worklet';
    const piece = pieces[index];
    const place = piece && pieceAt(piece, seconds.get());
    if (!place) {
      transform.set(UNSEEN, 0, 0, 0);
      return;
    }
    // On a width of 400 the left muzzle stands at 24 and the right one at 376.
    const x = width * (piece.muzzle === 1 ? MUZZLE.inset : 1 - MUZZLE.inset) + place.x;
    placeConfetti(transform, piece.size, x, height - MUZZLE.rise + place.y, place.angle);
  });

  // The pieces' colorIndex runs from 0 to 2, into this list.
  const palette = [useBrandColor('umo-green'), ...useBrandGradient('umo-green')];

  return <ConfettiField pieces={pieces} palette={palette} transforms={transforms} />;
}
