import { useEffect, useState } from 'react';
import { FadeIn } from 'react-native-reanimated';

/** So long a sheet takes to come up. */
const SHEET_PRESENT_MS = 400;
const CONFETTI_AFTER_OPEN_MS = 300;
const MEDALLION_AFTER_CONFETTI_MS = 200;
const MEDALLION_ALONE_MS = 100;

/** From the moment in which the sheet is asked to open. */
export const confettiEnterMs = (): number => SHEET_PRESENT_MS + CONFETTI_AFTER_OPEN_MS;

export const medallionEnterMs = (celebrating: boolean): number =>
  celebrating ? confettiEnterMs() + MEDALLION_AFTER_CONFETTI_MS : SHEET_PRESENT_MS + MEDALLION_ALONE_MS;

export const ENTER_FADE = FadeIn.duration(260);

/** Whether so many milliseconds have passed since the caller came up. Once true, it stays so. */
export function useEnterAfter(ms: number): boolean {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), ms);
    return () => clearTimeout(timer);
  }, [ms]);
  return isDue;
}
