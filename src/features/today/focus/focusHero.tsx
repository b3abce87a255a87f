/*
 * Draws the large panel for the focus figure: the words, a picture behind them at the end side,
 * and a button when there is something to do. The panel makes no choice of its own about what
 * matters; focus, hero and the handlers come in as props. The focus picks the picture and the
 * bar's colour, and also serves as a React key, so a new focus remounts the words and the picture
 * and lets them fade in. While loading, the picture, the bar and the button are left out and the
 * words can't be pressed, but the button's space is kept.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import type { TraineeSex } from '@/contracts/account/profile';
import type { TodayFocusAction, TodayFocusHeroView } from '@/domain/today/focus/focusHero';
import type { TodayFocusKey } from '@/domain/today/focus/pickFocus';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_TEXT_STYLE } from '@/ui/kit/direction';
import type { IconProps } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { PressRow } from '@/ui/kit/press/pressRow';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useScheme, useTraineeColor } from '@/ui/kit/theme/useColors';
import { todayFocusArt } from './focusArt';
import { TodayLoadingSpinner } from './loadingSpinner';

const FADE = FadeIn.duration(280);
/**
 * A long value may shrink to this share of its font size, 62.5 percent, before it is cut off.
 */
const SMALLEST_FIT = 0.625;

/**
 * Typed as a Record over the action kinds, so a new kind doesn't compile until it has an icon.
 * Starting and resuming share one.
 */
const ICONS: Record<TodayFocusAction['kind'], IconProps['as']> = {
  water: PlusIcon,
  meal: CameraIcon,
  start: PlayIcon,
  resume: PlayIcon,
  walk: PersonSimpleWalkIcon,
  retry: ArrowClockwiseIcon,
};

/**
 * The class names are written out whole because Tailwind finds them by scanning the source; one
 * put together from the focus at run time would get no style.
 */
const FILLS: Record<TodayFocusKey, string> = {
  water: 'bg-today-focus-water',
  nutrition: 'bg-today-focus-nutrition',
  training: 'bg-today-focus-training',
  steps: 'bg-today-focus-steps',
  done: 'bg-today-focus-ink',
};

interface TodayFocusHeroProps {
  focus: TodayFocusKey;
  /**
   * The words, the ratio and the action, ready to show. Its value and ratio may be null.
   */
  hero: TodayFocusHeroView;
  loading: boolean;
  compact: boolean;
  /** It takes the place of another one. */
  animate: boolean;
  /**
   * Concerns the button alone; the rest of the panel can still be pressed.
   */
  busy: boolean;
  sex: TraineeSex | null | undefined;
  /**
   * Opens the figure's page. It is left out when the focus is done, which has no page to open.
   */
  onPress?: () => void;
  /**
   * Runs the button's action. Without it no button is drawn, even if the hero has an action.
   */
  onAction?: () => void;
}

/** The day's most important figure, with a picture and one button. */
export function TodayFocusHero({
  focus,
  hero,
  loading,
  compact,
  animate,
  busy,
  sex,
  onPress,
  onAction,
}: TodayFocusHeroProps) {
  const still = useReducedMotionPref();
  const scheme = useScheme();
  const { label, spoken, action } = hero;
  // An entering animation runs when a view mounts, so it works together with the keys below. It is
  // left out for the first focus shown and for people who prefer reduced motion.
  const entering = animate && !still ? FADE : undefined;
  // The picture lies absolutely behind the words, so the end padding of the words has to follow
  // its width: 21 against 30 in compact mode, 37.5 against 47.5 otherwise. The words overlap the
  // picture a little in both cases. A change to one number needs a look at the other.
  return (
    <View className="overflow-hidden rounded-3xl bg-today-focus-bg">
      {!loading && (
        <AnimatedView
          key={`${focus}-art`}
          {...DECORATIVE}
          entering={entering}
          className={cn('pointer-events-none absolute inset-y-0 end-0', compact ? 'w-30' : 'w-47.5')}
        >
          <BlurImage source={todayFocusArt(focus, scheme, sex)} className="flex-1" />
          <ArtFade />
        </AnimatedView>
      )}
      <AnimatedView key={focus} entering={entering} className={compact ? 'pe-21' : 'pe-37.5'}>
        <PressRow
          testID="today-focus-hero"
          accessibilityLabel={loading ? `${label}, ${t('ui:queryState.loading')}` : spoken}
          className="min-h-32 gap-1 p-4 pb-2"
          onPress={loading ? undefined : onPress}
        >
          <FocusWords focus={focus} hero={hero} loading={loading} />
        </PressRow>
      </AnimatedView>
      {/* The panel keeps its height while it isn't known yet what there is to do. */}
      {loading && <View className="mb-4 h-13" />}
      {!loading && action && onAction && (
        <View className="flex-row px-4 pb-4">
          <GlassPillButton
            testID="today-focus-action"
            variant="activity"
            width="hug"
            tone={scheme === 'dark' ? 'paper' : 'ink'}
            icon={ICONS[action.kind]}
            label={action.label}
            accessibilityLabel={action.spoken}
            busy={busy}
            onPress={onAction}
          />
        </View>
      )}
    </View>
  );
}

/** The picture sinks into the panel towards the words. */
function ArtFade() {
  const ground = useTraineeColor('today-focus-bg');
  const from = useScheme() === 'light' ? 0.8 : 0.45;
  return (
    <LinearGradient
      colors={[toTransparent(ground), toTransparent(ground), ground]}
      locations={[0, from, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={StyleSheet.absoluteFill}
    />
  );
}

/**
 * Label, then value with unit, then line and progress bar. During loading the label stays and a
 * spinner takes the place of the value, in a box of fixed height.
 */
function FocusWords({ focus, hero, loading }: Pick<TodayFocusHeroProps, 'focus' | 'hero' | 'loading'>) {
  // A null ratio means no goal to measure against, so no bar. Otherwise the bar is at least 2
  // percent wide, so that 0 still shows a trace; 0.3 gives 30 percent, and 1.4 gives 140 percent,
  // which the rounded track cuts off at its edge.
  const { label, value, unit, line, ratio } = hero;
  // Training and done carry words, which may take two lines and follow the direction of the
  // language. The others are numbers, kept on one line and left to right even in a right-to-left
  // language.
  const isFigure = focus !== 'training' && focus !== 'done';
  return (
    <>
      <Text numberOfLines={1} className="font-sans-semibold text-sm text-today-focus-muted">
        {label}
      </Text>
      {loading ? (
        <View className="h-10 justify-center">
          <TodayLoadingSpinner label={label} className="text-today-focus-ink" />
        </View>
      ) : (
        <View className="flex-row items-baseline gap-1.5">
          <Text
            numberOfLines={isFigure ? 1 : 2}
            adjustsFontSizeToFit
            minimumFontScale={SMALLEST_FIT}
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className="shrink font-sans-bold text-3xl text-today-focus-ink"
            style={isFigure && LTR_TEXT_STYLE}
          >
            {value ?? '-'}
          </Text>
          {unit && (
            <Text numberOfLines={1} maxFontSizeMultiplier={1.2} className="text-sm text-today-focus-muted">
              {unit}
            </Text>
          )}
        </View>
      )}
      {!loading && line && <Text className="text-sm text-today-focus-muted">{line}</Text>}
      {!loading && ratio !== null && (
        <View className="mt-2 h-1.5 flex-row overflow-hidden rounded-full bg-today-focus-ink/15">
          <View
            className={cn('rounded-full', FILLS[focus])}
            style={{ width: `${Math.max(ratio, 0.02) * 100}%` }}
          />
        </View>
      )}
    </>
  );
}
