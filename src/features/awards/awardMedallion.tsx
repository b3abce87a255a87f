/*
 * Shows one large coin in a square of fixed size with a soft shadow at its foot. On mount an
 * effect starts loadMint, so that fetching overlaps the wait before isDue turns true; only then do
 * the shadow and the coin mount, together in one fading view. Coin awaits loadMint once more
 * before it imports the component that draws, so drawing can't begin ahead of what it needs.
 */
import { useEffect, useId } from 'react';
import { View } from 'react-native';
import { Defs, Ellipse, RadialGradient, Stop, Svg } from 'react-native-svg';
import type { MedallionDesign } from '@/domain/journey/medallions';
import { drawing } from '@/platform/drawing';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { useScheme } from '@/ui/kit/theme/useColors';
import type { DrawnMedallionProps } from './coin/drawnMedallion';
import { loadMint } from './coin/loadMint';
import { ENTER_FADE, medallionEnterMs, useEnterAfter } from './entrance';

const AWARD_MEDALLION_SIZE = 228;
/**
 * 0.22 of 228 gives a strip about 50 high, laid along the bottom of the square.
 */
const SHADOW_HEIGHT = 0.22 * AWARD_MEDALLION_SIZE;
const SHADOW_STRENGTH = { light: 0.3, dark: 0.62 };
/**
 * Each share is multiplied by the strength of the scheme: at offset 0.45 the opacity is 0.55 * 0.3
 * = 0.165 in light and 0.55 * 0.62 = 0.341 in dark.
 */
const SHADOW_STOPS = [
  { offset: 0, share: 1 },
  { offset: 0.45, share: 0.55 },
  { offset: 0.75, share: 0.16 },
  { offset: 1, share: 0 },
];

const Coin = drawing<DrawnMedallionProps>(async () => {
  // This has to finish before the import below, because that module pulls in code that uses Skia.
  await loadMint();
  return import('./coin/drawnMedallion');
});

interface AwardMedallionProps {
  coin: MedallionDesign;
  accessibilityLabel: string;
  /** It comes in after the confetti. */
  celebrating?: boolean;
}

/** A large coin that can be turned. It is drawn once its sheet stands. */
export function AwardMedallion({ coin, accessibilityLabel, celebrating = false }: AwardMedallionProps) {
  useEffect(() => {
    // Whatever is missing is fetched while the sheet comes up. What goes wrong shows when the coin is drawn.
    loadMint().catch(() => {});
  }, []);
  const isDue = useEnterAfter(medallionEnterMs(celebrating));
  const still = useReducedMotionPref();
  // The outer view has its size and its label from the first render, so nothing around it moves
  // when the coin comes in.
  return (
    <View
      accessible
      role="img"
      aria-label={accessibilityLabel}
      testID="award-medallion"
      style={{ width: AWARD_MEDALLION_SIZE, height: AWARD_MEDALLION_SIZE }}
    >
      {isDue && (
        <AnimatedView entering={still ? undefined : ENTER_FADE} className="flex-1">
          <GroundShadow />
          <Coin design={coin} size={AWARD_MEDALLION_SIZE} />
        </AnimatedView>
      )}
    </View>
  );
}

function GroundShadow() {
  // The ellipse finds its gradient by this id. A fixed id could clash on the web, where ids count
  // for the whole document, if two shadows were shown at once.
  const id = useId();
  const strength = SHADOW_STRENGTH[useScheme()];
  return (
    <View className="pointer-events-none absolute inset-x-0 bottom-0" style={{ height: SHADOW_HEIGHT }}>
      <Svg width="100%" height="100%">
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" rx="50%" ry="50%">
            {SHADOW_STOPS.map(({ offset, share }) => (
              <Stop key={offset} offset={offset} stopColor="#000" stopOpacity={share * strength} />
            ))}
          </RadialGradient>
        </Defs>
        <Ellipse cx="50%" cy="50%" rx="34%" ry="50%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}
