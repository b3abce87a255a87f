import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useRef } from 'react';
import { type TextInstance, View } from 'react-native';
import {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { withUniwind } from 'uniwind';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import {
  HEADER_BOTH_LINES_MAX_FONT_SCALE,
  HEADER_CONTENT_GAP,
  HEADER_FADE,
  HEADER_ROW_HEIGHT,
  HEADER_TITLE_ONLY_MAX_FONT_SCALE,
} from '@/ui/kit/headerMetrics';
import { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/press/touches';
import { SEAM } from '@/ui/kit/seam';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { themeColor, traineeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';
import { useStableTopInset } from './stableInsets';
import { UmoWordmark } from './umoWordmark';

const FADE_MS = 180;

export interface HeaderShellProps {
  /** The backing comes up with the offset, or in a moment when `scrolled` turns true. */
  offsetY?: SharedValue<number>;
  scrolled?: boolean;
  topInset?: number;
  /** false: never a backing. */
  material?: boolean;
  /** The scheme of the artwork under it; the backing goes on in it. */
  over?: Scheme;
  /** The backing's colour, where the artwork under it has one of its own. */
  ground?: string;
  children: ReactNode;
}

/** The row pinned over the top of a screen. Content that runs under it fades out behind it. */
export function HeaderShell({
  offsetY,
  scrolled = false,
  topInset,
  material = true,
  over,
  ground,
  children,
}: HeaderShellProps) {
  const stableInset = useStableTopInset();
  const inset = topInset ?? stableInset;
  const timed = useSharedValue(scrolled ? 1 : 0);
  useEffect(() => {
    timed.set(withTiming(scrolled ? 1 : 0, { duration: FADE_MS }));
  }, [timed, scrolled]);
  const fade = useAnimatedStyle(() => ({
    opacity: offsetY
      ? interpolate(offsetY.get(), [0, HEADER_CONTENT_GAP], [0, 1], Extrapolation.CLAMP)
      : timed.get(),
  }));

  return (
    <View className="absolute inset-x-0 top-0 z-30" style={PASS_TOUCHES}>
      {material && (
        <AnimatedView {...DECORATIVE} className="absolute inset-0" style={[NO_TOUCHES, fade]}>
          <HeaderBacking over={over} ground={ground} />
        </AnimatedView>
      )}
      <View
        className="flex-row items-center gap-3 px-5 pt-4.5"
        style={[PASS_TOUCHES, { height: HEADER_ROW_HEIGHT, marginTop: inset }]}
      >
        {children}
      </View>
    </View>
  );
}

const Gradient = withUniwind(LinearGradient);

function HeaderBacking({ over, ground }: Pick<HeaderShellProps, 'over' | 'ground'>) {
  const scheme = useScheme();
  const color = ground ?? themeColor('background', over ?? scheme);
  return (
    <>
      <View className="absolute inset-0" style={{ backgroundColor: color }} />
      <Gradient
        className="absolute inset-x-0 top-full"
        style={{ height: HEADER_FADE, marginTop: -SEAM }}
        colors={[color, toTransparent(color)]}
      />
    </>
  );
}

interface HeaderInk {
  /** The header lies on dark artwork. */
  overDark?: boolean;
  /** The header lies on light artwork, in both schemes. */
  overLight?: boolean;
}

export interface HeaderTitleBlockProps extends HeaderInk {
  title?: string;
  subtitle?: ReactNode;
  /** The coach's wordmark in place of the title. */
  brand?: boolean;
  /** Screen readers stay on the tab that was pressed; a page of its own they begin here. */
  ofTab?: boolean;
}

export function HeaderTitleBlock({
  title,
  subtitle,
  brand,
  ofTab = false,
  overDark,
  overLight,
}: HeaderTitleBlockProps) {
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading, !ofTab);
  const fontScale = useFontScale();
  const bothLines = Boolean(subtitle) && fontScale <= HEADER_BOTH_LINES_MAX_FONT_SCALE;
  return (
    <View className={cn('min-w-0 flex-1 justify-center', bothLines && 'gap-1')}>
      {brand ? (
        <View className="flex-row">
          <HeaderWordmark overDark={overDark} overLight={overLight} />
        </View>
      ) : (
        <Text
          ref={heading}
          role="heading"
          aria-level={1}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          maxFontSizeMultiplier={
            bothLines ? HEADER_BOTH_LINES_MAX_FONT_SCALE : HEADER_TITLE_ONLY_MAX_FONT_SCALE
          }
          className={cn(
            'font-sans-bold text-screen-title tracking-tight',
            overLight && 'text-artwork-foreground',
            overDark && 'text-brand-gradient-foreground',
          )}
        >
          {title}
        </Text>
      )}
      {bothLines && (
        <Text numberOfLines={1} maxFontSizeMultiplier={1} className="text-muted-foreground text-sm leading-5">
          {subtitle}
        </Text>
      )}
    </View>
  );
}

const WORDMARK_HEIGHT = 18;

function HeaderWordmark({ overDark, overLight }: HeaderInk) {
  const scheme = useScheme();
  const ink = overDark ? 'brand-gradient-foreground' : overLight ? 'artwork-brand' : null;
  return <UmoWordmark height={WORDMARK_HEIGHT} color={ink ? traineeColor(ink, scheme) : undefined} />;
}
