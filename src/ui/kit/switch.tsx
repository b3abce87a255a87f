/*
 * Draws the platform's switch in the theme's colours and leaves its state to useToggle, which
 * serves both an owner that passes checked and one that gives only a starting value. A change is
 * first reported to analytics, then carried out.
 */
import { Platform, Switch as PlatformSwitch, StyleSheet } from 'react-native';
import { trackPress } from '@/session/analytics/press';
import { useSemanticColor, useTraineeColor } from './theme/useColors';
import { useToggle } from './useToggle';

interface SwitchProps {
  /** Given, the owner holds the state. */
  checked?: boolean;
  defaultChecked?: boolean;
  onCheckedChange?: (checked: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
}

/** The platform's own switch, enlarged. */
export function Switch({ checked, defaultChecked, onCheckedChange, ...rest }: SwitchProps) {
  const { value, toggle } = useToggle({ value: checked, initial: defaultChecked, onChange: onCheckedChange });
  const on = useSemanticColor('success');
  const off = useSemanticColor('input-strong');
  const thumb = useTraineeColor('brand-gradient-foreground');
  // In browsers the thumb has a second colour while on, and the track none while off.
  const inBrowser = Platform.OS === 'web';
  return (
    <PlatformSwitch
      {...rest}
      {...(inBrowser && { activeThumbColor: thumb })}
      value={value}
      onValueChange={(checkedNow) => {
        // The new value goes to analytics alone; toggle takes no argument and works from the state
        // useToggle has.
        trackPress(rest, 'switch', { on: checkedNow });
        toggle();
      }}
      trackColor={{ true: on, false: inBrowser ? off : undefined }}
      thumbColor={thumb}
      style={[styles.enlarged, rest.disabled && styles.disabled]}
    />
  );
}

/**
 * A transform takes no room in the layout: a switch 40 wide is drawn 54 wide, 7 more on either
 * side, and the margin makes up for 6 of them.
 */
const styles = StyleSheet.create({
  enlarged: { marginHorizontal: 6, transform: [{ scale: 1.35 }] },
  disabled: { opacity: 0.45 },
});
