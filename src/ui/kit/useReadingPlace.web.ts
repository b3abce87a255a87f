import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** Browsers read where the keyboard's focus is, which `useWayOut` moves. */
export function useReadingPlace(_view: RefObject<ViewInstance | null>, _open = true): void {}

/** Nor does it go on by itself: the keyboard would close under whoever types. */
export function useReadingMove(_view: RefObject<ViewInstance | null>, _shown: unknown): void {}
