import {
  AndroidHaptics,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
} from 'expo-haptics';

const quietly = (haptic: Promise<void>) => void haptic.catch(() => undefined);

// What a finger feels is the phone's own, as strong as its owner has it, or nothing. The library's lasts 50 ms each time:
// a wheel that turns would hum.

/** Fire and forget: a phone that can't vibrate is no failure. */
export const hapticSelection = () => quietly(performAndroidHapticsAsync(AndroidHaptics.Clock_Tick));
export const hapticImpact = (weight: 'light' | 'medium' | 'heavy') =>
  quietly(performAndroidHapticsAsync(AndroidHaptics[IMPACTS[weight]]));
/** Also for whoever doesn't hold the phone just then. */
export const hapticNotification = (kind: 'success' | 'warning' | 'error') =>
  quietly(notificationAsync(NotificationFeedbackType[KINDS[kind]]));

const IMPACTS = { light: 'Context_Click', medium: 'Virtual_Key', heavy: 'Long_Press' } as const;
const KINDS = { success: 'Success', warning: 'Warning', error: 'Error' } as const;
