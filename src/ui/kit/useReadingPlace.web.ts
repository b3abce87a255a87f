import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** Browsers read where the keyboard's focus is, which `useWayOut` moves. */
export function useReadingPlace(_view: RefObject<ViewInstance | null>, _open = true): void {}
