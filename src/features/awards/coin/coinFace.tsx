/*
 * Shows the finished picture of a small coin, and a plain disc while that is being made or if it
 * can't be made. Both take up the same square, so nothing shifts when one replaces the other.
 */
import { Suspense, use } from 'react';
import { Image } from 'react-native';
import { useScheme } from '@/ui/kit/theme/useColors';
import { medallionCoinFace } from './medallionCoinFace';
import { type CoinFaceProps, PlainFace } from './plainFace';

/** A small coin without its number. */
export default function CoinFace(props: CoinFaceProps) {
  return (
    <Suspense fallback={<PlainFace {...props} />}>
      <Struck {...props} />
    </Suspense>
  );
}

function Struck({ metal, diameter }: CoinFaceProps) {
  // The promise has to be the same on every render, or this would suspend again each time;
  // medallionCoinFace keeps one for each metal and scheme.
  const uri = use(medallionCoinFace(metal, useScheme()));
  if (!uri) return <PlainFace metal={metal} diameter={diameter} />;
  return (
    <Image
      source={{ uri }}
      alt=""
      fadeDuration={0}
      accessibilityIgnoresInvertColors
      style={{ width: diameter, height: diameter }}
    />
  );
}
