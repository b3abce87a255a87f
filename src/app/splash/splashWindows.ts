/** The classic sequence in seconds, window after window. */
export const SPLASH_T = {
  jump: [0, 0.42],
  rise: [0.42, 0.84],
  toFlex: [0.84, 1.5],
  flex: [1.5, 2.02],
  toMark: [2.02, 2.66],
  hold: [2.66, 2.85],
} as const;

export const SPLASH_SEQUENCE_MS = SPLASH_T.hold[1] * 1000;
