import * as Haptics from 'expo-haptics';

const quietly = (haptic: Promise<void>) => void haptic.catch(() => undefined);

/** Fire and forget: a phone that can't vibrate is no failure. */
export const hapticSelection = () => quietly(Haptics.selectionAsync());
export const hapticImpact = (weight: 'light' | 'medium' | 'heavy') =>
  quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle[IMPACTS[weight]]));
export const hapticNotification = (kind: 'success' | 'warning' | 'error') =>
  quietly(Haptics.notificationAsync(Haptics.NotificationFeedbackType[KINDS[kind]]));

const IMPACTS = { light: 'Light', medium: 'Medium', heavy: 'Heavy' } as const;
const KINDS = { success: 'Success', warning: 'Warning', error: 'Error' } as const;
