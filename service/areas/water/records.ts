export type WaterEntry = {
  id: string;
  localDate: string;
  amountMl: number;
  recordedAt: string;
  /** Taken back. It stays known, so that a late repetition doesn't bring it again. */
  isUndone: boolean;
};
