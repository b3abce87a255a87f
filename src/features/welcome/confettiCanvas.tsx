import { Atlas, Canvas, Skia, useRSXformBuffer } from '@shopify/react-native-skia';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFrameCallback, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import {
  confettiAtlas,
  confettiSpriteIndex,
  confettiSprites,
  SPRITE_BASE,
  SPRITE_PIVOT,
} from '@/ui/chrome/confettiAtlas';
import { DECORATIVE } from '@/ui/kit/text/fontScale';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';
import type { ConfettiProps } from './confetti';
import { allIdle, askForBurst, confettiPieces, NO_BURSTS, pieceAt, slotsAt } from './confettiFall';

/** A speck behind the round corner of what it falls over, but drawn. */
const UNSEEN = 0.03;

/** All the pieces there can be are drawn in one go, falling or not. */
export default function ConfettiCanvas({ bursts, width }: ConfettiProps) {
  const [pieces] = useState(confettiPieces);
  const [atlas] = useState(confettiAtlas);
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
    const scale = piece.size / SPRITE_BASE;
    const cos = scale * Math.cos(place.angle);
    const sin = scale * Math.sin(place.angle);
    transform.set(
      cos,
      sin,
      place.x - cos * SPRITE_PIVOT.x + sin * SPRITE_PIVOT.y,
      place.y - sin * SPRITE_PIVOT.x - cos * SPRITE_PIVOT.y,
    );
  });

  const palette = [
    useBrandColor('umo-green'),
    useSemanticColor('warning'),
    useSemanticColor('info'),
    useSemanticColor('destructive'),
  ].map((color) => Skia.Color(color));
  const colors = pieces.flatMap(({ colorIndex }) => palette[colorIndex] ?? []);
  const cells = confettiSprites();
  const sprites = pieces.flatMap(({ aspect, round }) => cells[confettiSpriteIndex(aspect, round)] ?? []);

  if (!atlas) return null;
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
      <Canvas style={StyleSheet.absoluteFill}>
        <Atlas
          image={atlas}
          sprites={sprites}
          transforms={transforms}
          colors={colors}
          colorBlendMode="modulate"
        />
      </Canvas>
    </View>
  );
}
