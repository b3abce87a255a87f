import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { takeSystemBack } from '@/platform/systemBack';

/** The phone's own back does what the screen's does, instead of closing the screen. */
export function useSystemBack(onBack: (() => void) | undefined): void {
  const goBack = useEffectEvent(() => onBack?.());
  const isListening = useIsFocused() && onBack !== undefined;
  useEffect(() => {
    if (isListening) return takeSystemBack(goBack);
  }, [isListening]);
}
