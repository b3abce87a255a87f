import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { AnimatedView } from './animatedViews';
import { choiceState } from './choiceState';
import { cn } from './classList';
import { CONTROL_DIRECTIONS } from './controlDirection';
import { DECORATIVE } from './decorative';
import { SNAP_SPRING, useReducedMotionPref } from './motion';
import { Panel } from './panel';
import { selectionTick } from './press/haptics';
import { Pressable } from './press/pressable';
import { type SegmentedAppearance, SegmentLabel, type SegmentOption, useLabelFit } from './segmentedLabel';

// The thumb is opaque: it covers the labels at rest and carries its own.
const LOOKS = {
  system: {
    track: 'h-11 rounded-full',
    surface: 'bg-foreground/10 p-0.5',
    thumb: 'rounded-full bg-card shadow-sm dark:bg-input-strong',
    tint: null,
  },
  default: {
    track: 'h-12',
    surface: 'bg-card/20 p-1',
    thumb: 'rounded-xl bg-card',
    tint: 'rounded-xl bg-brand/10',
  },
};

interface SegmentedProps<Key extends string> {
  options: readonly SegmentOption<Key>[];
  /** The chosen key; one that no option has chooses none. */
  value: Key | '';
  /** Hears of every press, of the chosen option too. */
  onSelect: (key: Key) => void;
  appearance?: SegmentedAppearance;
  disabled?: boolean;
  className?: string;
  /** What a press is counted as, where the other names tell what was chosen. */
  analyticsId?: string;
}

/** A few exclusive options under a thumb that slides to the chosen one. */
export function Segmented<Key extends string>({
  options,
  value,
  onSelect,
  appearance = 'default',
  disabled = false,
  className,
  analyticsId,
}: SegmentedProps<Key>) {
  const [pressed, setPressed] = useState<number | null>(null);
  const selected = options.findIndex(({ key }) => key === value);
  const look = LOOKS[appearance];
  const [width, setWidth] = useState(0);
  const fit = useLabelFit(options, width / options.length, appearance);

  // The thumb leaves for a touched option before the finger lifts.
  const thumb = useThumb(pressed ?? selected, options.length);
  return (
    <Panel
      className={cn(look.track, disabled && 'opacity-45', className)}
      surfaceClassName={cn('flex-1', look.surface)}
    >
      {/* Each segment is 4 points wider than it looks: half the gap on either side. */}
      <View
        {...CONTROL_DIRECTIONS.rtl.view}
        className="-mx-0.5 flex-1 flex-row"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {options.map((option, index) => (
          <Pressable
            key={option.key}
            {...choiceState(index === selected)}
            role="button"
            aria-label={option.accessibilityLabel ?? option.label}
            analyticsId={analyticsId}
            disabled={disabled}
            className="flex-1 flex-row rounded-lg focus-visible:outline-offset-0"
            onPressIn={() => setPressed(index)}
            onPressOut={() => setPressed(null)}
            onPress={() => {
              if (index !== selected) selectionTick();
              onSelect(option.key);
            }}
          >
            <SegmentLabel
              option={option}
              fit={fit}
              appearance={appearance}
              state="idle"
              dimmed={index === pressed && index !== selected}
            />
          </Pressable>
        ))}
        <AnimatedView
          className="pointer-events-none absolute inset-y-0 start-0 px-0.5"
          style={[thumb.size, thumb.style]}
        >
          <View className={cn('flex-1', look.thumb)}>
            {look.tint && <View className={cn('flex-1', look.tint)} />}
          </View>
        </AnimatedView>
        <AnimatedView
          {...DECORATIVE}
          className="pointer-events-none absolute inset-y-0 start-0 overflow-hidden"
          style={[thumb.size, thumb.style]}
        >
          <AnimatedView className="h-full flex-row" style={[thumb.rowSize, thumb.rowStyle]}>
            {options.map((option) => (
              <SegmentLabel
                key={option.key}
                option={option}
                fit={fit}
                appearance={appearance}
                state="active"
              />
            ))}
          </AnimatedView>
        </AnimatedView>
      </View>
    </Panel>
  );
}

/** Moves a window over a row of equal places, and the row inside it the other way, so that the row seems to stand. */
function useThumb(target: number, places: number) {
  const still = useReducedMotionPref();
  const place = useSharedValue(target);
  useEffect(() => {
    // Out of none it appears in its place.
    const slides = target >= 0 && place.get() >= 0 && !still;
    place.set(slides ? withSpring(target, SNAP_SPRING) : target);
  }, [target, still, place]);

  const style = useAnimatedStyle(() => ({
    opacity: place.get() < 0 ? 0 : 1,
    transform: [{ translateX: `${-100 * place.get()}%` }],
  }));
  const rowStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: `${(100 * place.get()) / places}%` }],
  }));
  return {
    size: { width: `${100 / places}%` as const },
    style,
    rowSize: { width: `${100 * places}%` as const },
    rowStyle,
  };
}

/** The look of the system's own control. */
export const GlassSegmented = <Key extends string>(props: Omit<SegmentedProps<Key>, 'appearance'>) => (
  <Segmented {...props} appearance="system" />
);
