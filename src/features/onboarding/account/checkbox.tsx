/*
 * Draws a row with a box to tick, a label and an optional description, the whole of it pressable.
 * The parent owns `checked`: a press goes through the toggle to `onCheckedChange`, and the box
 * changes once the new value comes back as a prop. Touch and state move separately, as the dip
 * follows the finger while the tick follows `checked`.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { usePressDip } from '@/ui/kit/press/usePressDip';
import { Text } from '@/ui/kit/text/text';
import { useSemanticColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { useTickMotion } from '@/ui/kit/useTickMotion';
import { useToggle } from '@/ui/kit/useToggle';

const PRESS_DIP = 0.1;
/**
 * The tick grows from this scale to 1 rather than from nothing.
 */
const TICK_REST_SCALE = 0.75;

interface CheckboxProps {
  label: string;
  /**
   * Also read out as the hint, and its presence moves the box from the row's middle to its top,
   * beside the label.
   */
  description?: string;
  checked: boolean;
  onCheckedChange: (checked: boolean) => void;
  testID?: string;
}

/** A row to agree to. */
export function Checkbox({ label, description, checked, onCheckedChange, testID }: CheckboxProps) {
  const { toggle } = useToggle({ value: checked, onChange: onCheckedChange });
  // Applied to the box alone, so the words hold still under a press.
  const dip = usePressDip({ scale: PRESS_DIP });
  return (
    <Pressable
      testID={testID}
      analyticsKind="checkbox"
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      accessibilityHint={description}
      onPress={toggle}
      onPressIn={() => dip.press(true)}
      onPressOut={() => dip.press(false)}
      className={cn(
        'select-none flex-row gap-3 px-4 py-3.5 active:bg-muted/60',
        description ? 'items-start' : 'items-center',
      )}
    >
      <AnimatedView style={dip.style} className={description ? 'mt-px' : undefined}>
        <CheckboxBox checked={checked} />
      </AnimatedView>
      <View className="min-w-0 flex-1">
        <Text variant="bodyStrong">{label}</Text>
        {description ? <Text className="text-label text-muted-foreground">{description}</Text> : null}
      </View>
    </Pressable>
  );
}

function CheckboxBox({ checked }: Pick<CheckboxProps, 'checked'>) {
  const restFill = useSemanticColor('card');
  const restEdge = useSemanticColor('input-strong');
  const checkedFill = useTraineeColor('checkbox-checked');
  // Two values drive the box: `paint` its colours and the tick's opacity, `size` only the tick's
  // scale.
  const { size, paint } = useTickMotion(checked);
  // Fill and edge start from different colours and meet in one, so a fully checked box shows no
  // separate border.
  const box = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(paint.get(), [0, 1], [restFill, checkedFill]),
    borderColor: interpolateColor(paint.get(), [0, 1], [restEdge, checkedFill]),
  }));
  // The tick stays mounted and is hidden by opacity, which lets it fade out as well as in. With
  // `size` at 0.5 its scale is 0.75 + 0.25 * 0.5 = 0.875.
  const tick = useAnimatedStyle(() => ({
    opacity: paint.get(),
    transform: [{ scale: TICK_REST_SCALE + (1 - TICK_REST_SCALE) * size.get() }],
  }));
  return (
    <AnimatedView
      className="size-pick-tick shrink-0 items-center justify-center rounded-checkbox border-emphasis"
      style={box}
    >
      <AnimatedView style={tick}>
        <Icon as={CheckIcon} preset="compact" weight="bold" className="text-checkbox-checked-foreground" />
      </AnimatedView>
    </AnimatedView>
  );
}
