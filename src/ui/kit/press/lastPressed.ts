import type { GestureResponderEvent, ViewInstance } from 'react-native';

let pressed: ViewInstance | null = null;

export function rememberPressed(event?: GestureResponderEvent): void {
  const target = event?.currentTarget;
  pressed = typeof target === 'object' ? target : null;
}

/** What the trainee pressed last, which may have gone since. */
export const lastPressed = (): ViewInstance | null => pressed;
