import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useFocusBottomPad } from './insets';

/** The scene keeps clear of the screen's foot; what overflows it may paint down to the edge. */
export function FocusSceneFrame({ children }: { children: ReactNode }) {
  const pad = useFocusBottomPad();
  return (
    <View className="min-h-0 flex-1 overflow-hidden" style={{ marginBottom: -pad }}>
      <View testID="focus-scene" className="min-h-0 flex-1" style={{ marginBottom: pad }}>
        {children}
      </View>
    </View>
  );
}
