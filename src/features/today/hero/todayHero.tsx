/*
 * Builds the top of the Today page: a landscape that fades into the sky above and the page below,
 * the greeting with the name, and the coach's message near the foot. The landscape lies behind and
 * takes no touches; a separate press area over its end side opens the chat, as the bubble does,
 * and both hand over the same words. `night` chooses the picture and the colours of the greeting,
 * while the theme decides on the fade into the page. The measured height goes back to the caller
 * through `onHeight`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { LeafIcon } from 'phosphor-react-native/src/icons/Leaf';
import { useWindowDimensions, View } from 'react-native';
import { Easing, FadeInDown } from 'react-native-reanimated';
import { todayFirstName, todayTitle } from '@/domain/today/greeting';
import type { TodayMessage } from '@/domain/today/message/useTodayMessage';
import { useQuarterHour } from '@/session/days/useClock';
import { t } from '@/session/i18n/t';
import { PageTop } from '@/ui/chrome/pageTop';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { HEADER_ROW_HEIGHT } from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { SEAM } from '@/ui/kit/seam';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useScheme, useSemanticColor } from '@/ui/kit/theme/useColors';
import { TodayHeroScene } from './heroScene';
import { QuoteBubble, type QuoteLink } from './quoteBubble';

/** The sky goes on a little under the header's row. */
const HEADER_OVERLAP = Math.round(HEADER_ROW_HEIGHT * 0.2);
/**
 * Despite the name this is a ceiling for the minimum height, since the smaller of it and the share
 * of the window is taken. With a header row of 50, say, it comes to 380 + 50 - 10 = 420, and a
 * window of 700 asks for 378, so 378 holds.
 */
const HERO_MIN_HEIGHT = 380 + HEADER_ROW_HEIGHT - HEADER_OVERLAP;
/**
 * Of the window's height. The top inset is added afterwards, and longer content can still make the
 * hero taller.
 */
const HERO_SHARE = 0.54;
/**
 * A window of exactly 800 is not short. Below that, the space above the greeting by day and the
 * space under the message shrink.
 */
const SHORT_WINDOW = 800;
/**
 * The landscape begins 16 above the greeting's block, so that its fade out of the sky has begun
 * before the words do.
 */
const SCENE_TOP = HEADER_ROW_HEIGHT - HEADER_OVERLAP - 16;
/** Of sky over the page, for who pulls it down. */
const OVERSCROLL = 600;
/**
 * For the mount of the message's frame; it is left out under reduced motion.
 */
const ENTRANCE = FadeInDown.duration(600).easing(Easing.bezier(0.32, 0.72, 0, 1));

interface TodayHeroProps {
  timeZone: string;
  displayName: string | null | undefined;
  night: boolean;
  sky: string;
  /** Large text needs more of the width. */
  compact: boolean;
  /**
   * With null the place of the message stays empty, but its frame and margins remain.
   */
  message: TodayMessage | null;
  link: QuoteLink | null;
  /** Opens the chat, with what the coach has said here. */
  onTalk: (message?: string) => void;
  /**
   * Called again whenever the layout changes, for instance when a message arrives and makes the
   * hero taller.
   */
  onHeight: (height: number) => void;
}

/** Greets the trainee in the landscape of the hour, where the coach says what this day is about. */
export function TodayHero({
  timeZone,
  displayName,
  night,
  sky,
  compact,
  message,
  link,
  onTalk,
  onHeight,
}: TodayHeroProps) {
  // Part of the padding, of the minimum height and of the offsets of the landscape and the press
  // area, so that they move together. With an inset of 47 and a header row of 50, the landscape
  // starts at 71 and the press area at 121.
  const top = useStableTopInset();
  const { height } = useWindowDimensions();
  // On a short phone as well, what there is to do stands in the first view.
  const isShort = height < SHORT_WINDOW;
  // An empty name leaves out the second line of the greeting altogether.
  const name = todayFirstName(displayName);
  const now = useQuarterHour();
  // A failure is no saying of the coach, so the chat then opens without words, just as it does
  // while there is no message.
  const said = message && message.about !== 'failure' ? message.text : undefined;
  return (
    <PageTop
      style={{ backgroundColor: sky }}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    >
      <View
        className="pointer-events-none absolute inset-x-0"
        style={{ top: -OVERSCROLL, height: OVERSCROLL, backgroundColor: sky }}
      />
      <View style={{ paddingTop: top, minHeight: top + Math.min(HERO_MIN_HEIGHT, HERO_SHARE * height) }}>
        <HeroGround top={top + SCENE_TOP} sky={sky} night={night} />
        <Pressable
          testID="today-umo-chat"
          role="button"
          aria-label={t('today:suggestions.talkToUmo')}
          className="absolute end-0 bottom-0 w-[48%]"
          style={{ top: top + SCENE_TOP + HEADER_ROW_HEIGHT }}
          onPress={() => onTalk(said)}
        />
        <View className="pointer-events-none" style={{ height: HEADER_ROW_HEIGHT - HEADER_OVERLAP }} />
        <View
          className={cn(
            'pointer-events-none gap-2 self-start px-4 pb-4',
            night ? 'pt-5' : isShort ? 'pt-10' : 'pt-20',
            compact ? 'w-3/5' : 'w-1/2',
          )}
        >
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className={cn(
              'font-sans-medium text-lg',
              night ? 'text-brand-gradient-foreground' : 'text-artwork-foreground',
            )}
          >
            {todayTitle(now, null, timeZone)}
          </Text>
          {name !== '' && (
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className={cn(
                'font-sans-bold text-3xl',
                night ? 'text-brand-gradient-foreground dark:text-brand' : 'text-artwork-brand',
              )}
            >
              {name}
            </Text>
          )}
        </View>
        <View
          testID="today-hero-motivation"
          className={cn('mt-auto w-3/5 ps-4', isShort ? 'mb-8' : 'mb-16')}
          style={PASS_TOUCHES}
        >
          {message && <HeroMessage message={message} link={link} onPress={() => onTalk(said)} />}
        </View>
      </View>
    </PageTop>
  );
}

/** The landscape, which comes out of the sky above and fades into the page below. */
function HeroGround({ top, sky, night }: { top: number; sky: string; night: boolean }) {
  // The ground reaches one `SEAM` below the hero, and the picture stops two above the ground's
  // end. The last strip is therefore covered by the fade alone, which has the page's colour there,
  // and no edge of picture or sky shows.
  const page = useSemanticColor('background');
  // Apart from `night`: a light theme can have a night landscape. The fade into the page is 96
  // high in the dark theme and 32 in the light one.
  const isDark = useScheme() === 'dark';
  const label = t(night ? 'today:landscape.heroAltNight' : 'today:landscape.heroAltDay');
  // The fade goes on beyond the picture and beyond the sky behind it.
  return (
    <View className="pointer-events-none absolute inset-x-0 overflow-hidden" style={{ top, bottom: -SEAM }}>
      <View className="absolute inset-x-0 top-0" style={{ bottom: 2 * SEAM }}>
        {CONSTRAINED_DEVICE ? (
          <BlurImage
            source={night ? 'today-umo-hero-dark.webp' : 'today-umo-hero.webp'}
            accessibilityLabel={label}
            className="absolute inset-0"
          />
        ) : (
          <TodayHeroScene night={night} accessibilityLabel={label} />
        )}
      </View>
      <LinearGradient colors={[sky, toTransparent(sky)]} style={{ height: 40 }} />
      <LinearGradient
        colors={[toTransparent(page), page]}
        style={{ marginTop: 'auto', height: isDark ? 96 : 32 }}
      />
    </View>
  );
}

interface HeroMessageProps {
  message: TodayMessage;
  link: QuoteLink | null;
  onPress: () => void;
}

/**
 * The frame stays mounted when the message changes, so the entrance isn't played again. The bubble
 * inside is keyed by its text and starts afresh with new words, which it needs because it decides
 * at its mount whether to show the writing.
 */
function HeroMessage({ message, link, onPress }: HeroMessageProps) {
  const still = useReducedMotionPref();
  return (
    <AnimatedView {...PASSING_TOUCHES} entering={still ? undefined : ENTRANCE}>
      {message.about === 'failure' ? (
        <MissingMessage onRetry={message.retry} />
      ) : (
        <QuoteBubble key={message.text} message={message.text} link={link} onPress={onPress} />
      )}
    </AnimatedView>
  );
}

/**
 * Stands where the bubble would, without the link, and offers another try through the `retry` that
 * the failed message brings along.
 */
const MissingMessage = ({ onRetry }: { onRetry: () => void }) => (
  <Panel
    className="rounded-3xl"
    hairlineColor={null}
    surfaceClassName="bg-foreground/70 dark:bg-background/75"
  >
    <View className="min-h-11 flex-row items-center gap-2 py-2 ps-4 pe-3">
      <Icon as={LeafIcon} preset="status" className="text-brand-gradient-foreground" />
      <Text
        maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
        className="flex-1 text-brand-gradient-foreground text-xs"
      >
        {t('today:motivation.unavailable')}
      </Text>
      <GlassIconButton
        size={28}
        surface="media"
        fallbackIcon={<Icon as={ArrowClockwiseIcon} preset="status" />}
        accessibilityLabel={t('common:actions.retry')}
        onPress={onRetry}
      />
    </View>
  </Panel>
);
