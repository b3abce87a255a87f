// A phone may bring a ledger of its own, a panel of all sets at the foot of the stage. The picture above it keeps room.

/** Between the bar and the ledger while its keypad is open. */
const KEYPAD_ART = 140;
/** Under the bar, and from the window's top, while the ledger stands tall. */
const TALL_ART_UNDER_BAR = 78;
const TALL_ART = 200;
const REST_MAX = 640;

/** How tall the ledger may be, in a window of that height below a top of inset and bar. */
export function ledgerCaps(height: number, top: number): { rest: number; keypad: number; tall: number } {
  const keypad = height - top - KEYPAD_ART - 1;
  const rest = Math.min(REST_MAX, keypad);
  const tall = Math.max(rest, Math.min(height - TALL_ART, height - top - TALL_ART_UNDER_BAR));
  return { rest, keypad, tall };
}
