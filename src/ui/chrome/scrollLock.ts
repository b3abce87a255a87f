import { createContext, use } from 'react';

/** A writing field deep in a screen holds the page still by this. The last call counts. */
export const ScreenScrollLock = createContext<(locked: boolean) => void>(() => {});

export const useScreenScrollLock = (): ((locked: boolean) => void) => use(ScreenScrollLock);
