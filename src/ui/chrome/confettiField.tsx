/*
 * Draws all confetti pieces with a single Skia atlas, where the same index picks a piece's cell,
 * its colour and its transform, so the buffer must follow the order of the pieces. The cells are
 * white, so modulating them yields the piece's colour.
 */
import { Atlas, Canvas, type useRSXformBuffer } from '@shopify/react-native-skia';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DECORATIVE } from '@/ui/kit/decorative';
import { type ConfettiLook, confettiAtlas, confettiLooks } from './confettiAtlas';

interface ConfettiFieldProps {
  pieces: readonly ConfettiLook[];
  palette: readonly string[];
  /** Where each of them is. */
  transforms: ReturnType<typeof useRSXformBuffer>;
}

/** Pieces over all of their parent, drawn in one go. */
export function ConfettiField({ pieces, palette, transforms }: ConfettiFieldProps) {
  // Passed as an initializer, it runs on mount only; a null result stays until the next mount.
  const [atlas] = useState(confettiAtlas);
  if (!atlas) return null;
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-0">
      <Canvas style={StyleSheet.absoluteFill}>
        <Atlas
          {...confettiLooks(pieces, palette)}
          image={atlas}
          transforms={transforms}
          colorBlendMode="modulate"
        />
      </Canvas>
    </View>
  );
}
