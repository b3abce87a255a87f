/*
 * Checks all three heights; 1000 under 126 leaves 1000 - 126 - 140 - 1 = 733 for the keypad, while
 * rest stops at 640.
 */
import { ledgerCaps } from './ledgerCaps';

test.each([
  [800, 102, { rest: 557, keypad: 557, tall: 600 }],
  [1000, 126, { rest: 640, keypad: 733, tall: 796 }],
  [640, 102, { rest: 397, keypad: 397, tall: 440 }],
])(
  'in a window of %i points under a top of %i, the ledger leaves room for the picture',
  (height, top, caps) => {
    expect(ledgerCaps(height, top)).toEqual(caps);
  },
);
