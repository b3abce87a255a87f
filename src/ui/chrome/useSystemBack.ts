import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** The phone's own back does what the screen's does, instead of closing the screen. */
export function useSystemBack(onBack: (() => void) | undefined): void {
  const goBack = useEffectEvent(() => onBack?.());
  const isListening = useIsFocused() && onBack !== undefined;
  useEffect(() => {
    if (!isListening) return;
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      goBack();
      return true;
    });
    return () => back.remove();
  }, [isListening]);
}
