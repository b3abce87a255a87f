import type { PressableProps } from './pressable';

/** For a control that is held, not tapped: what it does for those who activate it by other means than a finger. */
export const assistedPress = (activate: () => void): Partial<PressableProps> => ({
  accessibilityActions: [{ name: 'activate' }],
  onAccessibilityAction: activate,
});
