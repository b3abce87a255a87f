/*
 * Gives the platform's haptics short names by strength and meaning, and strings three of them into
 * a ramp that grows during a hold.
 */
import { hapticImpact, hapticNotification, hapticSelection } from '@/platform/haptics';

export const selectionTick = (): void => hapticSelection();
export const impactLight = (): void => hapticImpact('light');
export const impactMedium = (): void => hapticImpact('medium');
export const impactHeavy = (): void => hapticImpact('heavy');
export const notifySuccess = (): void => hapticNotification('success');
export const notifyWarning = (): void => hapticNotification('warning');

/**
 * Times count from the start of the hold, not from the pulse before, so the gaps are 120, 140 and
 * 140 ms.
 */
const HOLD_RAMP = [
  { atMs: 120, haptic: selectionTick },
  { atMs: 260, haptic: impactLight },
  { atMs: 400, haptic: impactMedium },
];

/** Feedback that grows while a finger holds. Whoever starts it cancels it when it goes away. */
export function holdHapticRamp() {
  let pending: ReturnType<typeof setTimeout>[] = [];
  const cancel = () => {
    pending.forEach(clearTimeout);
    pending = [];
  };
  // Cancels first: overwriting `pending` would lose the earlier run's timers, and no later
  // `cancel` could stop them.
  const start = () => {
    cancel();
    pending = HOLD_RAMP.map(({ atMs, haptic }) => setTimeout(haptic, atMs));
  };
  return { start, cancel };
}
