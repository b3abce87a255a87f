/*
 * Draws a full-width row for a choice, with an optional icon and a second line of text, and
 * toggles it when pressed. The value from `useToggle` drives the border, the ground, the colour of
 * icon and label, and the state told to screen readers. The direction supplies both the layout of
 * the row and the alignment of its texts.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { View } from 'react-native';
import { choiceState } from './choiceState';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { Icon } from './icon';
import { SinkingPressable } from './press/sinkingPressable';
import { Text } from './text/text';
import { useToggle } from './useToggle';

export const CHOICE_ROW_TYPE = {
  comfortable: { label: 'text-base', supporting: 'text-sm' },
  compact: { label: 'text-sm', supporting: 'text-2xs' },
};

/**
 * Shown only while the row isn't selected; a selected row looks the same on both grounds. The
 * transparent border keeps its width, so nothing shifts on selection.
 */
const UNSELECTED = {
  canvas: 'border-border bg-card',
  sheet: 'border-transparent bg-muted',
};

interface ChoiceRowProps {
  label: string;
  /**
   * Left out or empty, it draws no second line, and the label stands centred in the row's height.
   */
  supportingCopy?: string;
  /**
   * Turns from its regular to its filled weight when the row is selected.
   */
  icon?: Glyph;
  /** Given, the row shows exactly this. A list of single choice ignores what `onSelectedChange` reports. */
  selected?: boolean;
  defaultSelected?: boolean;
  onSelectedChange?: (selected: boolean) => void;
  /**
   * Changes the text sizes only: the row's padding and least height stay as they are.
   */
  density?: keyof typeof CHOICE_ROW_TYPE;
  /** The ground on which the row lies. */
  surface?: keyof typeof UNSELECTED;
  direction?: Direction;
  disabled?: boolean;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  className?: string;
  testID?: string;
  /** What a press is counted as, where the other names tell what was chosen. */
  analyticsId?: string;
}

export function ChoiceRow({
  label,
  supportingCopy,
  icon,
  selected,
  defaultSelected,
  onSelectedChange,
  density = 'comfortable',
  surface = 'canvas',
  direction = 'rtl',
  disabled = false,
  accessibilityLabel = label,
  className,
  ...rest
}: ChoiceRowProps) {
  const choice = useToggle({ value: selected, initial: defaultSelected, onChange: onSelectedChange });
  const type = CHOICE_ROW_TYPE[density];
  // `view` carries a `style` with the layout direction. A `style` prop set after it on the
  // pressable would replace that one, so merge the two if the row ever needs its own.
  const { view, textStyle, startClassName } = CONTROL_DIRECTIONS[direction];
  // Shared by icon and label; the supporting copy stays muted in both states.
  const color = choice.value ? 'text-brand' : 'text-foreground';
  return (
    <SinkingPressable
      {...rest}
      {...view}
      {...choiceState(choice.value)}
      analyticsKind="row"
      role="button"
      aria-label={accessibilityLabel}
      disabled={disabled}
      dip={0.02}
      onPress={choice.toggle}
      className={cn(
        'min-h-16 w-full flex-row items-center gap-3 rounded-2xl border px-5 py-3',
        choice.value ? 'border-brand bg-card-selected' : UNSELECTED[surface],
        disabled && 'opacity-45',
        className,
      )}
    >
      {icon && <Icon as={icon} size={22} selected={choice.value} className={cn('shrink-0', color)} />}
      <View className="min-w-0 flex-1 gap-0.5">
        <Text className={cn(startClassName, 'font-sans-semibold', type.label, color)} style={textStyle}>
          {label}
        </Text>
        {supportingCopy ? (
          <Text className={cn(startClassName, 'text-muted-foreground', type.supporting)} style={textStyle}>
            {supportingCopy}
          </Text>
        ) : null}
      </View>
    </SinkingPressable>
  );
}

export { ChoiceRow as FlatChoiceRow };
