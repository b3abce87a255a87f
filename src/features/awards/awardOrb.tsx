/*
 * Draws a small coin and lays its number, with an optional unit below, over it. The face fills the
 * square as an absolute layer, while the text sits in the normal flow and is centred on the coin
 * rather than on the square. All sizes follow from one diameter, so the three sizes look alike.
 */
import { View } from 'react-native';
import { type AwardTone, metalOf } from '@/domain/journey/medallions';
import { drawing } from '@/platform/drawing';
import { cn } from '@/ui/kit/classList';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { COIN_CENTRE_Y } from './coin/coinFaceLayers';
import { type CoinFaceProps, PlainFace } from './coin/plainFace';

const CoinFace = drawing<CoinFaceProps>(() => import('./coin/coinFace'), PlainFace);

const DIAMETER = { sm: 48, md: 60, lg: 96 };
/** The diameter to which the sizes of the letters belong. */
const REFERENCE_DIAMETER = 60;

interface AwardOrbProps {
  value: number;
  unit?: string;
  tone: AwardTone;
  earned: boolean;
  size?: keyof typeof DIAMETER;
  testID?: string;
}

/** A small coin with its number. */
export function AwardOrb({ value, unit, tone, earned, size = 'md', testID }: AwardOrbProps) {
  const diameter = DIAMETER[size];
  // At lg this is 96 / 60 = 1.6, so the number is set at 17.4 * 1.6 = 27.84; at sm it is 0.8,
  // which gives 13.92. The system's font scaling is switched off for both texts, as the coin
  // doesn't grow with it.
  const scale = diameter / REFERENCE_DIAMETER;
  // A coin is as bright by night as by day.
  const color = earned ? 'text-brand-gradient-foreground' : 'text-artwork-foreground';
  // The coin's centre lies at 0.47 of the height, not 0.5. For a diameter of 60 the bottom padding
  // is 60 * 0.06 = 3.6, which lifts the centre of the text by 1.8 to 28.2, the same as 0.47 * 60.
  return (
    <View testID={testID} style={{ width: diameter, height: diameter }}>
      <View className="absolute inset-0">
        <CoinFace metal={metalOf(tone, earned)} diameter={diameter} />
      </View>
      <View
        className="flex-1 items-center justify-center"
        style={{ paddingBottom: diameter * (1 - 2 * COIN_CENTRE_Y) }}
      >
        <BidiText
          numberOfLines={1}
          allowFontScaling={false}
          className={cn('font-sans-bold', color)}
          style={{ fontSize: 17.4 * scale, lineHeight: 18.4 * scale }}
        >
          {value}
        </BidiText>
        {unit && (
          <Text
            numberOfLines={1}
            allowFontScaling={false}
            className={cn('text-center opacity-80', color)}
            style={{ fontSize: 7.8 * scale, lineHeight: 9.2 * scale }}
          >
            {unit}
          </Text>
        )}
      </View>
    </View>
  );
}
