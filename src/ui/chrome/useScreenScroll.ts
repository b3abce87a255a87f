import { createContext, use } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export const ScreenScrollContext = createContext<SharedValue<number> | null>(null);

/** The scroll offset of the screen around the caller, for parallax and fades; null outside one. */
export const useScreenScroll = (): SharedValue<number> | null => use(ScreenScrollContext);
