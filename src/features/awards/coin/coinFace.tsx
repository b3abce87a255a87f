import { Image } from 'react-native';
import type { Metal } from '@/domain/journey/medallions';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { medallionCoinFace } from './medallionCoinFace';
import { PlainFace } from './plainFace';

function pictureOf(metal: Metal, scheme: Scheme): string | null {
  try {
    return medallionCoinFace(metal, scheme);
  } catch (error) {
    console.warn('[awards] a small coin stays plain', error);
    return null;
  }
}

export interface CoinFaceProps {
  metal: Metal;
  diameter: number;
}

/** A small coin without its number. */
export default function CoinFace({ metal, diameter }: CoinFaceProps) {
  const uri = pictureOf(metal, useScheme());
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
