import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';

/** A sheet needs this long to leave before the next thing comes. */
const SHEET_PRESENT_MS = 400;

/**
 * Runs the next step once a sheet has gone, if the trainee is still here. A later step takes the place of one that still
 * waits.
 */
export function useHandOver(): (next: () => void) => void {
  const navigation = useNavigation();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (next) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => navigation.isFocused() && next(), SHEET_PRESENT_MS);
  };
}
