/*
 * Draws a coin as a flat disc with a border, from plain views alone and without Skia. It takes its
 * measures from the constants of the drawn face, so the disc sits just where the coin will be.
 */
import { View } from 'react-native';
import type { Metal } from '@/domain/journey/medallions';
import { MEDALLION_METALS } from '@/domain/journey/medallions';
import { COIN_CENTRE_Y, COIN_RADIUS } from './coinFaceLayers';

export interface CoinFaceProps {
  metal: Metal;
  diameter: number;
}

/** A disc in the coin's place, until that is drawn. */
export function PlainFace({ metal, diameter }: CoinFaceProps) {
  const { light, rim } = MEDALLION_METALS[metal];
  // For a diameter of 60 the disc is 52.8 wide and starts 0.03 * 60 = 1.8 from the top, which puts
  // its centre at 28.2, or 0.47 of the height.
  const side = 2 * COIN_RADIUS * diameter;
  return (
    <View style={{ width: diameter, height: diameter }}>
      <View
        className="self-center rounded-full border-2"
        style={{
          width: side,
          height: side,
          marginTop: (COIN_CENTRE_Y - COIN_RADIUS) * diameter,
          borderColor: rim,
          backgroundColor: light,
        }}
      />
    </View>
  );
}
