import { LinearGradient } from 'expo-linear-gradient';
import { useRouter } from 'expo-router';
import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  Easing,
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { ScopedTheme, withUniwind } from 'uniwind';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import {
  HEADER_BOTH_LINES_MAX_FONT_SCALE,
  HEADER_CONTENT_GAP,
  HEADER_ROW_HEIGHT,
  HEADER_TITLE_ONLY_MAX_FONT_SCALE,
} from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/press/touches';
import { DECORATIVE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { themeColor, traineeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { useStableTopInset } from './stableInsets';
import { UmoWordmark } from './umoWordmark';

const WORDMARK_HEIGHT = 18;
const FADE_MS = 180;

interface HeaderInk {
  /** The header lies on dark artwork. */
  overDark?: boolean;
  /** The header lies on light artwork, in both schemes. */
  overLight?: boolean;
}

interface HeaderShellProps {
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
      <Gradient className="absolute inset-x-0 top-full h-14" colors={[color, toTransparent(color)]} />
    </>
  );
}

interface HeaderTitleBlockProps extends HeaderInk {
  title?: string;
  subtitle?: string;
  /** The coach's wordmark in place of the title. */
  brand?: boolean;
}

export function HeaderTitleBlock({ title, subtitle, brand, overDark, overLight }: HeaderTitleBlockProps) {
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

function HeaderWordmark({ overDark, overLight }: HeaderInk) {
  const scheme = useScheme();
  const ink = overDark ? 'brand-gradient-foreground' : overLight ? 'artwork-brand' : null;
  return <UmoWordmark height={WORDMARK_HEIGHT} color={ink ? traineeColor(ink, scheme) : undefined} />;
}

interface HeaderActionsProps {
  onOpenProfile: () => void;
  /** Controls before the profile's, as the development tools. */
  tools?: ReactNode;
}

const HeaderActions = ({ onOpenProfile, tools }: HeaderActionsProps) => (
  <View className="flex-row items-center gap-2">
    {tools}
    <GlassIconButton
      size={GLASS_NAVIGATION_CONTROL_SIZE}
      fallbackIcon={<Icon as={UserIcon} preset="navigation" />}
      accessibilityLabel={t('app:profile.title')}
      onPress={onOpenProfile}
    />
  </View>
);

export interface HeaderProps extends HeaderTitleBlockProps, Pick<HeaderShellProps, 'ground'> {
  offsetY?: SharedValue<number>;
  scrolled: boolean;
  /** The tab's place: the title comes in from the side of the tab that was left. */
  order?: number;
  tools?: ReactNode;
}

/** The header of the tabs. Without a title it greets the trainee. */
export function Header({
  offsetY,
  scrolled,
  title,
  order,
  overDark,
  overLight,
  ground,
  tools,
  ...lines
}: HeaderProps) {
  const router = useRouter();
  const greeting = useGreeting();
  const scheme = useScheme();
  const over = overLight ? 'light' : overDark ? 'dark' : undefined;
  return (
    <HeaderShell offsetY={offsetY} scrolled={scrolled} over={over} ground={ground}>
      <TitleHandOver order={order}>
        <HeaderTitleBlock {...lines} title={title ?? greeting} overDark={overDark} overLight={overLight} />
      </TitleHandOver>
      <ScopedTheme theme={over ?? scheme}>
        <HeaderActions onOpenProfile={() => router.push('/profile')} tools={tools} />
      </ScopedTheme>
    </HeaderShell>
  );
}

function useGreeting(): string {
  const { data } = useBootstrap();
  return data?.displayName
    ? t('app:shell.greetingNamed', { name: calledName(data.displayName) })
    : t('app:shell.greeting');
}

/** Letters that stand beside the greeting on a narrow phone. */
const GREETED_LETTERS = 12;

/** A long name is called by its first part: cut by the line's end, a Latin one would lose its beginning. */
function calledName(name: string): string {
  if (name.length <= GREETED_LETTERS) return name;
  const letters = [...(name.trim().split(/\s+/)[0] ?? name)];
  return letters.length <= GREETED_LETTERS
    ? letters.join('')
    : isolateName(`${letters.slice(0, GREETED_LETTERS - 1).join('')}…`);
}

const ENTER_SHIFT = 12;
const ENTER = { duration: 260, easing: Easing.out(Easing.cubic) };
const ENTER_BLUR = 4;

/** Tabs run from right to left: the title of a later one comes from the left. */
function enterFrom(before: number | undefined, now: number | undefined): number {
  if (before === undefined || now === undefined) return 0;
  return now > before ? -ENTER_SHIFT : ENTER_SHIFT;
}

function TitleHandOver({ order, children }: { order?: number; children: ReactNode }) {
  const still = useReducedMotionPref();
  const [shown, setShown] = useState({ order, from: 0 });
  if (shown.order !== order) {
    setShown({ order, from: still ? 0 : enterFrom(shown.order, order) });
  }
  return (
    // It reaches to the screen's edge, so that a moving title isn't cut before it.
    <View className="-ms-5 h-full min-w-0 flex-1 overflow-hidden ps-5" style={PASS_TOUCHES}>
      <ArrivingTitle key={shown.order} from={shown.from}>
        {children}
      </ArrivingTitle>
    </View>
  );
}

function ArrivingTitle({ from, children }: { from: number; children: ReactNode }) {
  const presence = useSharedValue(from === 0 ? 1 : 0);
  useEffect(() => {
    presence.set(withTiming(1, ENTER));
  }, [presence]);
  const arrival = useAnimatedStyle(() => {
    const missing = 1 - presence.get();
    return {
      opacity: presence.get(),
      transform: [{ translateX: from * missing }],
      filter: [{ blur: ENTER_BLUR * missing }],
    };
  });
  return (
    <AnimatedView className="flex-1 flex-row items-center" style={arrival}>
      {children}
    </AnimatedView>
  );
}
