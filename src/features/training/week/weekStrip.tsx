import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import {
  Easing,
  FadeIn,
  FadeOut,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { LobbyWeekDay } from '@/domain/program/week/weekDays';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import type { StepSide } from '@/ui/chrome/useDateSwipe';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { impactLight, selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { DayCells } from './dayCells';
import { useWeekSlide, type WeekPlace } from './useWeekSlide';

const SLIDE = { duration: 340, easing: Easing.bezier(0.32, 0.72, 0, 1) };

interface LobbyWeekProps {
  days: readonly LobbyWeekDay[];
  head: string;
  range: string;
  isCurrentWeek: boolean;
  /** Its Sunday. */
  weekStart: LocalDate;
  loading: boolean;
  /** Absent where the way is closed. */
  onPrevious?: () => void;
  onNext?: () => void;
  /** The weeks on either side; absent until they are read. */
  before?: readonly LobbyWeekDay[];
  after?: readonly LobbyWeekDay[];
  /** The trainee begins to turn to another week. */
  onLean: (side: StepSide) => void;
  onDay: (day: LobbyWeekDay) => void;
  onOpenPicker: () => void;
}

/** The week at a glance. It turns to other weeks by a swipe or by its arrows. */
export function LobbyWeek({
  days,
  head,
  range,
  isCurrentWeek,
  weekStart,
  loading,
  onPrevious,
  onNext,
  before,
  after,
  onLean,
  onDay,
  onOpenPicker,
}: LobbyWeekProps) {
  const { gesture, offset, width, shown, pressPrevious, pressNext } = useWeekSlide(weekStart, {
    previous: onPrevious,
    next: onNext,
    lean: onLean,
  });
  return (
    <View testID="lobby-week" className="gap-3">
      <WeekHeading key={weekStart} label={loading ? null : `${head}, ${range}`} onPress={onOpenPicker}>
        {loading ? (
          <>
            <WaitingLine text="text-lg" bar="h-5 w-40" />
            <WaitingLine text="text-sm" bar="h-3 w-24" />
          </>
        ) : (
          <>
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.7}
              className="font-sans-bold text-lg"
            >
              {head}
            </Text>
            <NumericText className="text-muted-foreground text-sm">
              {isCurrentWeek ? t('pages:workouts.lobby.thisWeekRange', { range }) : range}
            </NumericText>
          </>
        )}
      </WeekHeading>
      <GestureDetector gesture={gesture}>
        <View className="-mx-2 flex-row items-center">
          <Arrow
            testID="lobby-week-prev"
            icon={CaretRightIcon}
            label={t('ui:dateNav.week.previous')}
            onPress={pressPrevious}
          />
          <View
            className="min-w-0 flex-1 overflow-hidden"
            onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
          >
            <SlidingWeek key={shown.weekStart} {...shown} offset={offset} width={width}>
              <DayCells
                days={loading ? undefined : days}
                onDay={isCurrentWeek && !loading ? onDay : undefined}
              />
              {onPrevious && (
                <Neighbour side={1} width={width}>
                  <DayCells days={before} />
                </Neighbour>
              )}
              {onNext && (
                <Neighbour side={-1} width={width}>
                  <DayCells days={after} />
                </Neighbour>
              )}
            </SlidingWeek>
          </View>
          <Arrow
            testID="lobby-week-next"
            icon={CaretLeftIcon}
            label={t('ui:dateNav.week.next')}
            onPress={pressNext}
          />
        </View>
      </GestureDetector>
    </View>
  );
}

/** As high as the words that will stand here. */
const WaitingLine = ({ text, bar }: { text: string; bar: string }) => (
  <View className="justify-center">
    <Text className={text}>{'\u00a0'}</Text>
    <Skeleton className={cn('absolute', bar)} />
  </View>
);

interface WeekHeadingProps {
  /** What stands there, as it is read out; null while it is on its way. */
  label: string | null;
  onPress: () => void;
  children: ReactNode;
}

/** The week's name; pressed, it leads to all weeks. */
function WeekHeading({ label, onPress, children }: WeekHeadingProps) {
  const still = useReducedMotionPref();
  return (
    <AnimatedView
      entering={still ? undefined : FadeIn.duration(260)}
      exiting={still ? undefined : FadeOut.duration(120)}
    >
      <Pressable
        testID="lobby-week-range"
        role="button"
        aria-label={label ?? t('pages:workouts.lobby.pickWeek')}
        accessibilityHint={label === null ? undefined : t('pages:workouts.lobby.pickWeek')}
        className="max-w-full self-start active:opacity-60"
        onPress={() => {
          impactLight();
          onPress();
        }}
      >
        {children}
      </Pressable>
    </AnimatedView>
  );
}

interface SlidingWeekProps extends WeekPlace {
  offset: SharedValue<number>;
  width: SharedValue<number>;
  children: ReactNode;
}

function SlidingWeek({ place, from, offset, width, children }: SlidingWeekProps) {
  const away = useSharedValue<number>(from);
  useEffect(() => {
    away.set(withTiming(0, SLIDE));
  }, [away]);
  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: offset.get() - place + away.get() * width.get() }],
  }));
  return <AnimatedView style={row}>{children}</AnimatedView>;
}

interface NeighbourProps {
  /** 1 lies to the right, -1 to the left. */
  side: 1 | -1;
  width: SharedValue<number>;
  children: ReactNode;
}

function Neighbour({ side, width, children }: NeighbourProps) {
  const beside = useAnimatedStyle(() => ({ transform: [{ translateX: side * width.get() }] }));
  return (
    <AnimatedView {...DECORATIVE} className="pointer-events-none absolute inset-0" style={beside}>
      {children}
    </AnimatedView>
  );
}

interface ArrowProps {
  icon: IconProps['as'];
  label: string;
  onPress?: () => void;
  testID: string;
}

const Arrow = ({ icon, label, onPress, testID }: ArrowProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={label}
    disabled={!onPress}
    hitSlop={10}
    className={cn('h-14 w-6 items-center justify-center', onPress ? 'active:opacity-60' : 'opacity-20')}
    onPress={() => {
      selectionTick();
      onPress?.();
    }}
  >
    <Icon as={icon} size={16} weight="bold" className="text-muted-foreground" />
  </Pressable>
);
