import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { SheetHost } from '@/ui/kit/sheets/sheetHost';

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
};

/** For tests: what the app's root gives to every screen. */
export const FakePhone = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView>
    <SafeAreaProvider initialMetrics={METRICS}>
      <SheetHost>{children}</SheetHost>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
