import { View } from 'react-native';
import { BidiText } from './bidiText';
import { choiceState } from './choiceState';
import { cn } from './classList';
import { CONTROL_DIRECTIONS } from './controlDirection';
import { Pressable } from './pressable';
import { Text } from './text';

interface StepperPlateMenuProps {
  options: number[];
  selected: number;
  title: string;
  format: (step: number) => string;
  onSelect: (step: number) => void;
  testID?: string;
}

/** The step sizes of a stepper, hanging under it. */
export const StepperPlateMenu = ({
  options,
  selected,
  title,
  format,
  onSelect,
  testID,
}: StepperPlateMenuProps) => (
  <View
    {...CONTROL_DIRECTIONS.rtl.view}
    testID={testID}
    className="absolute end-0 top-full z-10 mt-1.5 min-w-20 overflow-hidden rounded-xl border border-border bg-popover shadow-hairline"
  >
    <View className="border-border border-b px-3 pt-2.5 pb-2">
      <Text className="text-2xs text-muted-foreground">{title}</Text>
    </View>
    {options.map((option, index) => (
      <Pressable
        key={option}
        {...choiceState(option === selected)}
        testID={testID && `${testID}-option-${option}`}
        role="button"
        aria-label={format(option)}
        onPress={() => onSelect(option)}
        className={cn(
          'h-11 items-center justify-center border-border px-3 active:opacity-70',
          index > 0 && 'border-t',
          option === selected && 'bg-brand',
        )}
      >
        <BidiText className={cn('font-sans-bold text-sm', option === selected && 'text-brand-foreground')}>
          {format(option)}
        </BidiText>
      </Pressable>
    ))}
  </View>
);
