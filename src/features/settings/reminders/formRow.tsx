/*
 * Draws a form line with its label on one side and a value, or any children, on the other.
 * `onPress` decides whether it acts as a button: with it come the spoken label and a caret that
 * follows `expanded`. In the accessibility layout the two parts are stacked and the value may
 * wrap, where otherwise it is cut to one line.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';

interface FormRowProps {
  label: string;
  /**
   * Spoken after the label, as in "label, 21:00"; when empty, the label stands alone. It is still
   * spoken if children are drawn in its place.
   */
  value?: string;
  valueTone?: 'muted' | 'alert';
  /** Of what the row opens under itself. */
  expanded?: boolean;
  onPress?: () => void;
  testID?: string;
  /** In place of the value. */
  children?: ReactNode;
}

/** One line of a form: what it is, and what it is set to. */
export function FormRow({
  label,
  value = '',
  valueTone = 'muted',
  expanded,
  onPress,
  testID,
  children,
}: FormRowProps) {
  const { accessibilityLayout: isStacked } = useTextLayout();
  return (
    <PressRow
      testID={testID}
      accessibilityLabel={onPress && (value ? `${label}, ${value}` : label)}
      accessibilityState={{ expanded }}
      className={cn('min-h-13 gap-3 px-4 py-2', isStacked ? 'items-start' : 'flex-row items-center')}
      onPress={onPress}
    >
      <Text className="text-base">{label}</Text>
      <View
        className={cn('flex-row items-center justify-end gap-2', isStacked ? 'w-full' : 'min-w-0 flex-1')}
      >
        {children ?? (
          <Text
            numberOfLines={isStacked ? undefined : 1}
            className={cn('shrink', valueTone === 'alert' ? 'text-destructive' : 'text-muted-foreground')}
          >
            {value}
          </Text>
        )}
        {onPress && (
          <Icon
            as={expanded ? CaretDownIcon : CaretLeftIcon}
            preset="compact"
            className="text-muted-foreground"
          />
        )}
      </View>
    </PressRow>
  );
}
