/*
 * Paints the light inside a card in three layers: a disc low down, a still wash from the top and a
 * glow behind the picture. The disc and the glow brighten with nearness to the middle and shift by
 * how far `lag` is from the card, each by its own share of the width, which sets them apart in
 * depth.
 */
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { SoftDisc } from '@/ui/chrome/softDisc';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useBrandColor, useScheme } from '@/ui/kit/theme/useColors';
import { nearness } from './carouselMotion';

/**
 * Alphas of the brand colour, by scheme.
 */
const WASH = { light: 0.06, dark: 0.09 };
const GLOW = { light: 0.16, dark: 0.22 };

/** A ground for each chapter, in card widths: `drop` of its height lies below the card. */
const DISCS = [
  { x: -0.34, drop: 0.74, width: 1.1, height: 0.92, light: [0.05, 0.11], dark: [0.04, 0.09] },
  { x: 0.2, drop: 0.8, width: 1.2, height: 0.96, light: [0.06, 0.1], dark: [0.05, 0.08] },
  { x: -0.14, drop: 0.72, width: 1, height: 0.86, light: [0.05, 0.12], dark: [0.04, 0.09] },
] as const;

interface ChapterCardLightProps {
  index: number;
  position: SharedValue<number>;
  lag: SharedValue<number>;
  /**
   * The card's own width. Every measure of the disc, its height included, is multiplied by it.
   */
  width: number;
}

/** A glow behind the picture and a ground under the words. Both trail behind the card while it moves. */
export function ChapterCardLight({ index, position, lag, width }: ChapterCardLightProps) {
  const scheme = useScheme();
  const brand = useBrandColor('umo-green');
  // A fourth chapter takes the first disc again. The fallback answers an index without an entry,
  // such as a negative one.
  const disc = DISCS[index % DISCS.length] ?? DISCS[0];

  // With a width of 310 and `lag` half a card short, the disc stands 24.8 to the left; it never
  // fades below 0.75.
  const ground = useAnimatedStyle(() => ({
    opacity: 0.75 + 0.25 * nearness(index - position.get()),
    transform: [{ translateX: (lag.get() - index) * width * 0.16 }],
  }));
  // Shifts less than the disc, 0.1 of the width against 0.16, but fades much further, to 0.35.
  const glow = useAnimatedStyle(() => {
    const near = nearness(index - position.get());
    return {
      opacity: 0.35 + 0.65 * near,
      transform: [{ translateX: (lag.get() - index) * width * 0.1 }, { scale: 0.9 + 0.1 * near }],
    };
  });
  // At a width of 310 the first disc starts 105.4 left of the card and 229.4 below it; being 285.2
  // high, it shows 55.8.
  const place = { left: disc.x * width, bottom: -disc.drop * width };
  const clear = withAlpha(brand, 0);
  return (
    <View className="pointer-events-none absolute inset-0" style={LTR_LAYOUT_STYLE}>
      <AnimatedView className="absolute" style={[place, ground]}>
        <SoftDisc
          width={disc.width * width}
          height={disc.height * width}
          color={brand}
          paint={{ kind: 'linear', angle: 160 }}
          opacities={disc[scheme]}
        />
      </AnimatedView>
      <View
        className="absolute inset-0"
        style={{
          backgroundImage: `linear-gradient(180deg, ${withAlpha(brand, WASH[scheme])}, ${clear} 55%)`,
        }}
      />
      <AnimatedView
        className="absolute inset-0"
        style={[
          {
            backgroundImage: `radial-gradient(ellipse 42% 30% at 50% 42%, ${withAlpha(brand, GLOW[scheme])}, ${clear} 72%)`,
          },
          glow,
        ]}
      />
    </View>
  );
}
