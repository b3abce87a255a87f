/*
 * Draws one of the smaller figures as a picture with a label and a value, the whole tile being a
 * single button. A steps tile without a value can turn into an invitation to set up access, with
 * its own words, border and press handler. That form has two stages, not yet asked and already
 * asked, and stepsSetupWords holds the wording for both so the recovery card can use it too. In
 * the remaining cases the tile shows a spinner, the value or a placeholder, and a press opens the
 * figure's page where there is one to open.
 */
import { GearSixIcon } from 'phosphor-react-native/src/icons/GearSix';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import type { TraineeSex } from '@/contracts/account/profile';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { LTR_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import { todayFocusArt } from './focusArt';
import { TodayLoadingSpinner } from './loadingSpinner';
import type { TodayFocusTileView } from './useTodayFocus';

/** The way to the phone's steps, while none have come. */
export interface TodayStepsSetup {
  /** The trainee has been asked already: something is in the way. */
  attempted: boolean;
  /**
   * Asks for access or opens the permission settings; the owner of the handler decides which, in
   * step with attempted.
   */
  onPress: () => void;
}

/**
 * A function rather than a constant, so the texts are looked up at each render and not once when
 * the module loads.
 */
export const stepsSetupWords = (attempted: boolean) =>
  attempted
    ? {
        label: t('today:landscape.stepsAccessCheck'),
        spoken: t('today:landscape.stepsAccessCheckLabel'),
        hint: t('today:landscape.stepsAccessCheckHint'),
      }
    : {
        label: t('today:landscape.stepsSetup'),
        spoken: t('today:landscape.stepsSetupLabel'),
        hint: t('today:landscape.stepsSetupHint'),
      };

/**
 * Whole class names, one for each tile key, so that the spinner has the colour of its figure.
 */
const SPINNERS = {
  water: 'text-info',
  nutrition: 'text-warning',
  training: 'text-brand',
  steps: 'text-activity-steps',
};

/**
 * Two halves of 45 percent leave room for the gap and then grow to fill the line: at a width of
 * 340 with a gap of 10, each starts at 153 and ends at 165. A full row then wraps below them. In
 * share, min-w-0 lets a tile become narrower than its text.
 */
const ROOMS = { share: 'min-w-0 flex-1', half: 'grow basis-[45%]', row: 'w-full' };

interface TodayFocusTileProps {
  metric: TodayFocusTileView;
  /**
   * Null when setup can't be offered. The card passes the same value to each tile, and the tile
   * itself decides whether it applies.
   */
  stepsSetup: TodayStepsSetup | null;
  sex: TraineeSex | null | undefined;
  /** What it has of the width. With a row to itself, its words stand beside the picture. */
  room: keyof typeof ROOMS;
}

/** Another figure of the day, and the door to its page. */
export function TodayFocusTile({ metric, stepsSetup, sex, room }: TodayFocusTileProps) {
  // A null value has several meanings: loading, unread, or steps that have never come. The flags
  // derived below tell them apart, and their order decides what is shown.
  const { key, label, value, spoken, quiet, loading, unread, onPress } = metric;
  const scheme = useScheme();
  const isRow = room === 'row';
  // The service may know steps that couldn't be read.
  const awaitsSteps = key === 'steps' && value === null && !unread;
  // Steps still loading may yet arrive, so the invitation waits for that to end. For the other
  // tiles this is null whatever was passed in.
  const setup = awaitsSteps && !loading ? stepsSetup : null;
  const setupWords = setup && stepsSetupWords(setup.attempted);
  // What a screen reader hears after the label: loading comes first, then the figure's own
  // sentence, then a general notice that it isn't available.
  const told = loading ? t('ui:queryState.loading') : (spoken ?? t('today:model.unavailableNow'));
  // The press handler is chosen in order: setup if offered, nothing while loading or while steps
  // are awaited, otherwise the figure's page. An unread steps tile therefore shows a dash but
  // still opens its page. Values containing a digit are set left to right, and plain words keep
  // the direction of the language.
  return (
    <View className={ROOMS[room]}>
      <PressRow
        testID={`today-focus-tile-${key}`}
        accessibilityLabel={setupWords?.spoken ?? `${label}, ${told}`}
        accessibilityHint={setupWords?.hint}
        className={cn(
          'overflow-hidden rounded-2xl border bg-card',
          isRow && 'flex-row-reverse items-center',
          !setup && 'border-border',
          setup &&
            (setup.attempted
              ? 'border-warning/60 border-dashed bg-warning/8'
              : 'border-activity-steps/45 border-dashed'),
        )}
        onPress={setup?.onPress ?? (loading || awaitsSteps ? undefined : onPress)}
      >
        <View className={isRow ? 'size-24' : 'aspect-square max-h-40 w-full'}>
          <BlurImage source={todayFocusArt(key, scheme, sex)} contentPosition="top" className="flex-1" />
          {setup && !setup.attempted && (
            // In the colour of steps: grey would look as if the tile couldn't be pressed.
            <View className="absolute inset-0 items-center justify-center bg-activity-steps/30">
              <View className="size-9 items-center justify-center rounded-full bg-media-chrome-foreground">
                <Icon
                  as={PlusIcon}
                  size={18}
                  weight="bold"
                  className="text-activity-steps dark:text-artwork-foreground"
                />
              </View>
            </View>
          )}
        </View>
        <View className={cn('gap-0.5 p-2.5', isRow && 'min-w-0 flex-1 ps-4')}>
          <Text numberOfLines={1} className="text-muted-foreground text-xs">
            {setup?.attempted ? t('today:dashboard.stepsWaitingValue') : label}
          </Text>
          {loading ? (
            <TodayLoadingSpinner label={label} className={SPINNERS[key]} />
          ) : setup && setupWords ? (
            <View className="flex-row items-center gap-1">
              {setup.attempted && (
                <Icon as={GearSixIcon} preset="status" className="text-status-warning-foreground" />
              )}
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                className={cn(
                  'shrink font-sans-bold text-sm',
                  setup.attempted ? 'text-status-warning-foreground' : 'text-activity-steps',
                )}
              >
                {setupWords.label}
              </Text>
            </View>
          ) : (
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.6}
              className={cn('font-sans-bold text-sm', quiet && 'opacity-45')}
              style={value !== null && /\d/.test(value) && LTR_TEXT_STYLE}
            >
              {value ?? (awaitsSteps ? t('today:dashboard.stepsWaitingValue') : '-')}
            </Text>
          )}
        </View>
      </PressRow>
    </View>
  );
}
