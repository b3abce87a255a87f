/**
 * Answers each haptic call with nothing, so callers needn't ask where they run.
 */
export const hapticSelection = () => {};
export const hapticImpact = (_weight: 'light' | 'medium' | 'heavy') => {};
export const hapticNotification = (_kind: 'success' | 'warning' | 'error') => {};
