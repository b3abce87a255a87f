import { useRSXformBuffer } from '@shopify/react-native-skia';
import { useEffect, useState } from 'react';
import { useFrameCallback, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { placeConfetti } from '@/ui/chrome/confettiAtlas';
import { ConfettiField } from '@/ui/chrome/confettiField';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';
import { allIdle, askForBurst, confettiPieces, NO_BURSTS, pieceAt, slotsAt } from './confettiFall';

export interface ConfettiProps {
  /** Each step up lets a burst fall. */
  bursts: number;
  width: number;
}

/** A speck behind the round corner of what it falls over, but drawn. */
const UNSEEN = 0.03;

/** All the pieces there can be are drawn in one go, falling or not. */
export default function ConfettiCanvas({ bursts, width }: ConfettiProps) {
  const [pieces] = useState(confettiPieces);
  const [falling, setFalling] = useState(false);
  const slots = useSharedValue(NO_BURSTS);
  const now = useSharedValue(0);

  const stop = () => {
    // Another burst may have been asked for since.
    if (allIdle(slots.get())) setFalling(false);
  };
  const frames = useFrameCallback(({ timestamp }) => {
    now.set(timestamp);
    slots.set(slotsAt(slots.get(), timestamp));
    if (allIdle(slots.get())) scheduleOnRN(stop);
  }, false);

  useEffect(() => {
    if (bursts === 0) return;
    slots.set(askForBurst(slots.get()));
    setFalling(true);
  }, [bursts, slots]);
  useEffect(() => frames.setActive(falling), [frames, falling]);

  // One frame ahead of the first burst, which would otherwise wait for all that drawing needs.
  useEffect(() => {
    const frame = requestAnimationFrame(() => now.set(1));
    return () => cancelAnimationFrame(frame);
  }, [now]);

  const transforms = useRSXformBuffer(pieces.length, (transform, index) => {
    'worklet';
    const piece = pieces[index];
    const place = piece && pieceAt(piece, slots.get(), now.get(), width);
    if (!place) {
      transform.set(UNSEEN, 0, 0, 0);
      return;
    }
    placeConfetti(transform, piece.size, place.x, place.y, place.angle);
  });

  const palette = [
    useBrandColor('umo-green'),
    useSemanticColor('warning'),
    useSemanticColor('info'),
    useSemanticColor('destructive'),
  ];

  return <ConfettiField pieces={pieces} palette={palette} transforms={transforms} />;
}
