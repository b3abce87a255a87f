import { useCallback } from 'react';
import type { ViewInstance } from 'react-native';
import { createSharedState } from '@/platform/sharedState';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** A workout's picture on its way from its card to the whole screen. */
export interface SessionFlight {
  /** Where the card stands in the window. */
  rect: { x: number; y: number; width: number; height: number };
  image: ImageId;
  label: string;
  /** The workout can be seen: the cover fades away. */
  landing: boolean;
}

export const sessionFlight = createSharedState<SessionFlight | null>(null);

let anchor: { view: ViewInstance; image: ImageId; label: string } | null = null;
/** The workout may be there before the card has been measured. */
let landed = false;

/** A ref for the card's picture, from which the cover rises. */
export const useCoverAnchor = (image: ImageId, label: string) =>
  useCallback(
    (view: ViewInstance | null) => {
      anchor = view && { view, image, label };
    },
    [image, label],
  );

/** Raises the cover as a workout is opened from its card. */
export function useCoverLaunch(): () => void {
  const still = useReducedMotionPref();
  return useCallback(() => {
    if (still || !anchor) return;
    const { view, image, label } = anchor;
    landed = false;
    view.measureInWindow((x, y, width, height) => {
      if (width > 0 && height > 0) {
        sessionFlight.set({ rect: { x, y, width, height }, image, label, landing: landed });
      }
    });
  }, [still]);
}

/** The workout is ready to be seen, or has been left: either way the cover goes. */
export function landCover(): void {
  landed = true;
  const flight = sessionFlight.get();
  if (flight && !flight.landing) sessionFlight.set({ ...flight, landing: true });
}

export function clearCover(): void {
  landed = false;
  sessionFlight.set(null);
}
