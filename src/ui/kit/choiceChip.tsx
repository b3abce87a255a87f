/*
 * Draws a pressable chip that stands for a choice and turns it on or off when pressed. `useToggle`
 * takes the controlled value, the initial one and the callback, and what it returns decides the
 * colours, the state told to screen readers and the press handler. Size, shape and colours are
 * looked up as class lists, which `cn` joins so that the caller's classes come last.
 */
import { StyleSheet } from 'react-native';
import { choiceState } from './choiceState';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { SinkingPressable } from './press/sinkingPressable';
import { usesAccessibilityLayout } from './text/fontScale';
import { Text } from './text/text';
import { useFontScale } from './text/textScale';
import { useToggle } from './useToggle';

/**
 * `box` goes unused in a chip with `fill`, whose container sets its width; there the size picks
 * only the label's type.
 */
const SIZES = {
  default: {
    box: 'min-h-choice-chip px-choice-chip-native-x py-choice-chip-native-y',
    label: 'text-choice-chip',
  },
  compact: {
    box: 'min-h-choice-chip-compact px-choice-chip-native-compact-x py-choice-chip-native-compact-y',
    label: 'text-choice-chip-compact',
  },
  large: {
    box: 'min-h-choice-chip-large px-choice-chip-native-x py-choice-chip-native-y',
    label: 'text-choice-chip',
  },
};

/**
 * One look for all variants and tones: these two show only once the chip is selected.
 */
const UNSELECTED = { face: 'border-input-strong bg-card', label: 'text-secondary-foreground' };

/**
 * The tones of `solid` type the `tone` prop, so a new tone has to be added to `outline` too, or
 * the lookup by variant and tone finds nothing there.
 */
const SELECTED = {
  solid: {
    brand: {
      face: 'border-transparent bg-brand shadow-choice-selected',
      label: 'text-brand-foreground',
    },
    destructive: { face: 'border-transparent bg-destructive', label: 'text-destructive-foreground' },
  },
  outline: {
    brand: { face: 'border-brand bg-brand/10', label: 'text-brand' },
    destructive: { face: 'border-destructive bg-destructive/10', label: 'text-destructive' },
  },
};

/**
 * In points, for phones. The `-inset-1.5` of the browser's classes is the same 6 pixels at
 * Tailwind's usual spacing, so change both together.
 */
const HIT_SLOP = 6;

interface ChoiceChipProps {
  label: string;
  /** Given, the chip shows exactly this. A group of single choice ignores what `onSelectedChange` reports. */
  selected?: boolean;
  defaultSelected?: boolean;
  onSelectedChange?: (selected: boolean) => void;
  size?: keyof typeof SIZES;
  variant?: keyof typeof SELECTED;
  tone?: keyof (typeof SELECTED)['solid'];
  /** Fully round ends, else the corners of a tile. */
  pill?: boolean;
  /** A square as wide as its container, for grids. */
  fill?: boolean;
  direction?: Direction;
  disabled?: boolean;
  accessibilityLabel?: string;
  /**
   * Reaches the pressable through `rest`, as `testID` and `analyticsId` do. `rest` is spread
   * first, so that the props the chip sets itself win.
   */
  accessibilityHint?: string;
  /**
   * Merged last: a class here replaces the chip's own for the same style property, even the
   * dimming of a disabled chip.
   */
  className?: string;
  testID?: string;
  /** What a press is counted as, where the other names tell what was chosen. */
  analyticsId?: string;
}

export function ChoiceChip({
  label,
  selected,
  defaultSelected,
  onSelectedChange,
  size = 'default',
  variant = 'solid',
  tone = 'brand',
  pill = true,
  fill = false,
  direction = 'rtl',
  disabled = false,
  accessibilityLabel = label,
  className,
  ...rest
}: ChoiceChipProps) {
  const choice = useToggle({ value: selected, initial: defaultSelected, onChange: onSelectedChange });
  // At accessibility text sizes the label may take as many lines as it needs. A `fill` chip keeps
  // to one, since its height is bound to its width.
  const wraps = usesAccessibilityLayout(useFontScale()) && !fill;
  const look = choice.value ? SELECTED[variant][tone] : UNSELECTED;
  return (
    <SinkingPressable
      {...rest}
      {...choiceState(choice.value)}
      analyticsKind="chip"
      role="button"
      aria-label={accessibilityLabel}
      disabled={disabled}
      dip={0.03}
      hitSlop={HIT_SLOP}
      onPress={choice.toggle}
      style={styles.hairline}
      className={cn(
        'items-center justify-center',
        // Browsers know no hit slop.
        'web:before:-inset-1.5 web:before:absolute',
        fill ? 'aspect-square w-full' : cn('max-w-full self-start', SIZES[size].box),
        pill ? 'rounded-full' : 'rounded-icon',
        look.face,
        disabled && 'opacity-45',
        className,
      )}
    >
      <Text
        numberOfLines={wraps ? undefined : 1}
        className={cn('text-center font-sans-semibold', SIZES[size].label, look.label)}
        style={CONTROL_DIRECTIONS[direction].textStyle}
      >
        {label}
      </Text>
    </SinkingPressable>
  );
}

/**
 * The border is there in each state, transparent on a solid selected chip, so selecting doesn't
 * change the chip's size.
 */
const styles = StyleSheet.create({ hairline: { borderWidth: StyleSheet.hairlineWidth } });
