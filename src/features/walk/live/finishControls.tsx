/*
 * Draws the controls that pause, resume and end an activity as two layers at the foot of the
 * screen: round discs over the small map, and a card over the whole map. Both layers stay mounted
 * and read the same `progress`, so the discs fade out while the card grows from the place and size
 * of a disc. `expanded` decides which layer takes touches. Both layers end the activity through
 * one wrapped `onFinish`, which disarms itself before it calls the caller's.
 */
import { PauseIcon } from 'phosphor-react-native/src/icons/Pause';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { StopIcon } from 'phosphor-react-native/src/icons/Stop';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import {
  Extrapolation,
  FadeIn,
  interpolate,
  LinearTransition,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { Text } from '@/ui/kit/text/text';
import { WINDOW_INSET } from './mapWindow';
import { useFinishArmed } from './useFinishArmed';
import type { PauseControl } from './useWalkPauseControl';

/**
 * Diameter of a disc, and also the size from which the card grows, so the two cover each other
 * when the card starts.
 */
const STOP_SIZE = 64;
/** Above the safe area: of the card, and of the disc with its label over the map's window. */
export const CARD_BOTTOM = 12;
/** Leaves room for the names of those who drew the map. */
const LABEL_LIFT = 36;
const CARD_RADIUS = 28;
/** Between the two discs of an activity that stands still, and how they part. */
const SPLIT_GAP = 48;
/**
 * Moves the pause disc aside when the finish disc joins the centred row, and back when it leaves;
 * without it the disc would jump.
 */
const SPLIT = LinearTransition.duration(300);
/** Of the map's window, what the disc takes. */
export const FINISH_ROOM = LABEL_LIFT + STOP_SIZE + 36;

interface FinishProps {
  label: string;
  finishing: boolean;
  onFinish: () => void;
  /** Where the activity can stand still. */
  pause: PauseControl | null;
}

interface FinishControlsProps extends FinishProps {
  /**
   * Switches touches at once, while `progress` only drives how things look; the two disagree for
   * as long as the map is moving.
   */
  expanded: boolean;
  progress: SharedValue<number>;
  screenWidth: number;
  safeBottom: number;
  /** Hears how tall the card will be. */
  onCardHeight: (height: number) => void;
  /** What the card tells over the whole map. */
  children: ReactNode;
}

/** The disc that ends the activity; as the map opens, it grows into a card with the figures. */
export function FinishControls({ onFinish, ...rest }: FinishControlsProps) {
  const { expanded, progress, safeBottom, pause, finishing } = rest;
  // With no pause control this gets false and never arms, so `canFinish` stays false. That is why
  // the disc and the card's button both ignore `canFinish` when `pause` is null.
  const { armed, disarm } = useFinishArmed(pause?.paused ?? false);
  const canFinish = armed && !finishing && !pause?.disabled;
  const props = {
    ...rest,
    canFinish,
    // Disarming comes first, so the next render disables the finish button even if `finishing` is
    // slow to turn true. If the activity stays paused and isn't finished, it arms again after the
    // longer delay.
    onFinish() {
      disarm();
      onFinish();
    },
  };
  // Height of the label under the disc, 0 until it is laid out. With a safe area of 34 the column
  // stands at 34 + 12 + 36 = 82; a label of 36 puts the disc's foot at 118, and the card starts
  // there too, at 46 + 72.
  const [lift, setLift] = useState(0);
  const disc = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.2], [1, 0], Extrapolation.CLAMP),
  }));
  const bottom = safeBottom + CARD_BOTTOM;
  return (
    <>
      <FinishCard {...props} bottom={bottom} lift={LABEL_LIFT + lift} />
      <AnimatedView
        {...(expanded && DECORATIVE)}
        className={cn('absolute items-center self-center', expanded && 'pointer-events-none')}
        style={[{ bottom: bottom + LABEL_LIFT }, disc]}
      >
        <Discs {...props} onLabelHeight={setLift} />
      </AnimatedView>
    </>
  );
}

interface DiscProps {
  testID?: string;
  label: string;
  /** Under it, where the label would be too long. */
  caption?: string;
  icon: typeof StopIcon;
  busy?: boolean;
  disabled?: boolean;
  onPress: () => void;
  /**
   * Hears the label's height with the padding above it, which is the whole distance from the
   * column's foot to the disc.
   */
  onLabelHeight?: (height: number) => void;
}

/**
 * The round button and the caption below it run the same `press`, so both give the haptic and both
 * are blocked by `busy` or `disabled`. The caption is left out of the tab order, as it would only
 * repeat the button.
 */
function Disc({
  testID,
  label,
  caption = label,
  icon,
  busy = false,
  disabled = false,
  onPress,
  onLabelHeight,
}: DiscProps) {
  const press = () => {
    impactLight();
    onPress();
  };
  return (
    <View className="items-center">
      <Pressable
        testID={testID}
        role="button"
        aria-label={label}
        aria-busy={busy}
        disabled={busy || disabled}
        onPress={press}
        className="items-center justify-center rounded-full border border-media-chrome-foreground/20 bg-artwork-foreground active:opacity-70"
        style={{ width: STOP_SIZE, height: STOP_SIZE }}
      >
        {busy ? (
          <Spinner className="text-media-chrome-foreground" />
        ) : (
          <Icon as={icon} size={24} weight="fill" className="text-media-chrome-foreground" />
        )}
      </Pressable>
      <View
        {...DECORATIVE}
        className="pt-2"
        onLayout={({ nativeEvent }) => onLabelHeight?.(nativeEvent.layout.height)}
      >
        <Pressable
          tabIndex={-1}
          disabled={busy || disabled}
          onPress={press}
          className="rounded-2xl bg-card/90 px-3 py-1"
        >
          <Text maxFontSizeMultiplier={1.3} className="font-sans-semibold text-sm">
            {caption}
          </Text>
        </Pressable>
      </View>
    </View>
  );
}

/** What pauses an activity and goes on with it. While it stands still, another disc ends it. */
function Discs({ pause, label, finishing, onFinish, canFinish, onLabelHeight }: DiscsProps) {
  // Nothing can be paused here, so one disc ends the activity directly; only `finishing` blocks
  // it.
  if (!pause) {
    return (
      <Disc
        testID="activity-finish"
        label={label}
        icon={StopIcon}
        busy={finishing}
        onPress={onFinish}
        onLabelHeight={onLabelHeight}
      />
    );
  }
  // Only the pause disc reports its label height, as it is there in both states. It also carries
  // the spinner when the activity is finished without being paused, because the finish disc is
  // mounted only while paused.
  const { paused, disabled, onToggle } = pause;
  return (
    <View className="flex-row justify-center" style={{ gap: SPLIT_GAP }}>
      <AnimatedView layout={SPLIT}>
        <Disc
          testID="activity-pause"
          label={t(paused ? 'app:walk.continue' : 'app:walk.pause')}
          icon={paused ? PlayIcon : PauseIcon}
          busy={finishing && !paused}
          disabled={disabled || finishing}
          onPress={onToggle}
          onLabelHeight={onLabelHeight}
        />
      </AnimatedView>
      {paused && (
        <AnimatedView entering={FadeIn.duration(180)}>
          <Disc
            testID="activity-finish"
            label={label}
            caption={t('common:actions.finish')}
            icon={StopIcon}
            busy={finishing}
            disabled={!canFinish}
            onPress={onFinish}
          />
        </AnimatedView>
      )}
    </View>
  );
}

interface DiscsProps extends FinishProps {
  /** The press that paused it doesn't end it as well. */
  canFinish: boolean;
  onLabelHeight: (height: number) => void;
}

interface FinishCardProps extends FinishControlsProps {
  canFinish: boolean;
  bottom: number;
  /** How far above the card's foot the disc stands. */
  lift: number;
}

function FinishCard({
  expanded,
  progress,
  screenWidth,
  bottom,
  lift,
  label,
  finishing,
  onFinish,
  pause,
  canFinish,
  onCardHeight,
  children,
}: FinishCardProps) {
  // Stands in until the content is laid out. The content has its full width even while the card is
  // small, so its final height is known before the card opens.
  const [height, setHeight] = useState(STOP_SIZE);
  const width = screenWidth - 2 * WINDOW_INSET;
  // Every measure runs from the disc's to the card's. On a screen 390 wide the full width is 358,
  // so halfway the card is 64 + 294 * 0.5 = 211 wide, its radius is 30 and half of `lift` is gone.
  const card = useAnimatedStyle(() => {
    const grown = progress.get();
    const now = STOP_SIZE + (width - STOP_SIZE) * grown;
    return {
      width: now,
      height: STOP_SIZE + (height - STOP_SIZE) * grown,
      bottom: bottom + lift * (1 - grown),
      borderRadius: STOP_SIZE / 2 + (CARD_RADIUS - STOP_SIZE / 2) * grown,
      opacity: interpolate(grown, [0, 0.15], [0, 1], Extrapolation.CLAMP),
    };
  });
  return (
    <AnimatedView
      {...(!expanded && DECORATIVE)}
      className={cn(
        'absolute items-center justify-end self-center overflow-hidden bg-card shadow-sm',
        !expanded && 'pointer-events-none',
      )}
      style={card}
    >
      <View
        className="gap-3 p-4"
        style={{ width }}
        onLayout={({ nativeEvent: { layout } }) => {
          // Kept here for the animation and passed up for the caller's own layout; both get the
          // full height, not the animated one.
          setHeight(layout.height);
          onCardHeight(layout.height);
        }}
      >
        {children}
        {pause && (
          <GlassPillButton
            variant="activity"
            tone={pause.paused ? 'brand' : 'ink'}
            icon={pause.paused ? PlayIcon : PauseIcon}
            label={t(pause.paused ? 'app:walk.continue' : 'app:walk.pause')}
            disabled={pause.disabled || finishing}
            onPress={pause.onToggle}
          />
        )}
        {(!pause || pause.paused) && (
          <GlassPillButton
            variant="activity"
            tone={pause ? 'plain' : 'ink'}
            icon={StopIcon}
            label={label}
            busy={finishing}
            disabled={pause !== null && !canFinish}
            onPress={onFinish}
          />
        )}
      </View>
    </AnimatedView>
  );
}
