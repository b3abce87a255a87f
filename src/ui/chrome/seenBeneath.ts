import { createSharedState } from '@/platform/sharedState';

/** While a screen is pulled away, one sees what lies under it. */
export const seenBeneath = createSharedState(false);
export const showBeneath = seenBeneath.set;
