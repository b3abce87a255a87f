/**
 * Caps one water entry in millilitres; waterAmountSchema still accepts this value itself.
 */
export const WATER_ENTRY_MAX_ML = 5000;
