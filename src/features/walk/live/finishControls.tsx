import { StopIcon } from 'phosphor-react-native/src/icons/Stop';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { DECORATIVE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { WINDOW_INSET } from './mapWindow';

const STOP_SIZE = 64;
/** Above the safe area: of the card, and of the disc with its label over the map's window. */
export const CARD_BOTTOM = 12;
const LABEL_LIFT = 20;
const CARD_RADIUS = 28;
/** Of the map's window, what the disc takes. */
export const FINISH_ROOM = LABEL_LIFT + STOP_SIZE + 36;

interface FinishProps {
  label: string;
  finishing: boolean;
  onFinish: () => void;
}

interface FinishControlsProps extends FinishProps {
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
export function FinishControls(props: FinishControlsProps) {
  const { expanded, progress, safeBottom } = props;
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
        <StopDisc {...props} onLabelHeight={setLift} />
      </AnimatedView>
    </>
  );
}

interface StopDiscProps extends FinishProps {
  onLabelHeight: (height: number) => void;
}

function StopDisc({ label, finishing, onFinish, onLabelHeight }: StopDiscProps) {
  const press = () => {
    impactLight();
    onFinish();
  };
  return (
    <>
      <Pressable
        testID="activity-finish"
        role="button"
        aria-label={label}
        aria-busy={finishing}
        disabled={finishing}
        onPress={press}
        className="items-center justify-center rounded-full border border-media-chrome-foreground/20 bg-artwork-foreground active:opacity-70"
        style={{ width: STOP_SIZE, height: STOP_SIZE }}
      >
        {finishing ? (
          <Spinner className="text-media-chrome-foreground" />
        ) : (
          <Icon as={StopIcon} size={24} weight="fill" className="text-media-chrome-foreground" />
        )}
      </Pressable>
      <View
        {...DECORATIVE}
        className="pt-2"
        onLayout={({ nativeEvent }) => onLabelHeight(nativeEvent.layout.height)}
      >
        <Pressable
          tabIndex={-1}
          disabled={finishing}
          onPress={press}
          className="rounded-2xl bg-card/90 px-3 py-1"
        >
          <Text maxFontSizeMultiplier={1.3} className="font-sans-semibold text-sm">
            {label}
          </Text>
        </Pressable>
      </View>
    </>
  );
}

interface FinishCardProps extends FinishControlsProps {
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
  onCardHeight,
  children,
}: FinishCardProps) {
  const [height, setHeight] = useState(STOP_SIZE);
  const width = screenWidth - 2 * WINDOW_INSET;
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
          setHeight(layout.height);
          onCardHeight(layout.height);
        }}
      >
        {children}
        <GlassPillButton
          variant="activity"
          tone="ink"
          icon={StopIcon}
          label={label}
          busy={finishing}
          onPress={onFinish}
        />
      </View>
    </AnimatedView>
  );
}
