/*
 * Lists numbers as radio rows in a floating list and fills the selected one. It keeps no state: a
 * press hands the number to onSelect and does not call onClose, so the owner passes the new
 * selection back in and decides whether the list goes.
 */
import { View } from 'react-native';
import { cn } from './classList';
import { FloatingList } from './floatingList';
import type { Frame } from './listPlacement';
import { Pressable } from './press/pressable';
import { BidiText } from './text/bidiText';
import { Text } from './text/text';

/**
 * Replaces the anchor's own width for the list, while reachable still gets the anchor as it was
 * measured.
 */
const WIDTH = 128;

interface StepperPlateMenuProps {
  /** Where the stepper stands. */
  anchor: Frame;
  onClose: () => void;
  /**
   * Each number is its row's React key and the end of its test ID, so none may occur twice.
   */
  options: number[];
  /**
   * Compared with ===, so 0.30000000000000004 would leave a row of 0.3 unchecked.
   */
  selected: number;
  title: string;
  format: (step: number) => string;
  onSelect: (step: number) => void;
  testID?: string;
}

/** The step sizes of a stepper, hanging under its end. */
export const StepperPlateMenu = ({
  anchor,
  onClose,
  options,
  selected,
  title,
  format,
  onSelect,
  testID,
}: StepperPlateMenuProps) => (
  <FloatingList anchor={{ ...anchor, width: WIDTH }} reachable={anchor} onClose={onClose} testID={testID}>
    <View className="border-border border-b px-3 pt-2.5 pb-2">
      <Text className="text-2xs text-muted-foreground">{title}</Text>
    </View>
    {options.map((option, index) => (
      <Pressable
        key={option}
        testID={testID && `${testID}-option-${option}`}
        role="radio"
        aria-checked={option === selected}
        aria-label={format(option)}
        onPress={() => onSelect(option)}
        className={cn(
          'min-h-11 items-center justify-center border-border px-3 focus-visible:-outline-offset-2 active:opacity-70',
          index > 0 && 'border-t',
          option === selected && 'bg-brand',
        )}
      >
        <BidiText className={cn('font-sans-bold text-sm', option === selected && 'text-brand-foreground')}>
          {format(option)}
        </BidiText>
      </Pressable>
    ))}
  </FloatingList>
);
