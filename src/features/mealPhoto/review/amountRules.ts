/** Of one item; the service would take more, but no plate holds it. */
const MAX_ITEM_GRAMS = 3000;
export const AMOUNT_MAX_DIGITS = 8;

export const amountText = (grams: number | null): string => (grams === null ? '' : String(grams));

/** Text that can still become an amount. */
export const isAmountInput = (text: string): boolean => /^\d*\.?\d*$/.test(text);

export function isCompleteAmount(text: string): boolean {
  const amount = Number(text);
  return amount > 0 && amount <= MAX_ITEM_GRAMS;
}

/** What a typed text comes to in the end; one that tells no amount leaves the last. */
export function repairAmount(text: string, fallback: number | null): number | null {
  const amount = Number(text);
  return Number.isFinite(amount) && amount > 0 ? Math.min(amount, MAX_ITEM_GRAMS) : fallback;
}
