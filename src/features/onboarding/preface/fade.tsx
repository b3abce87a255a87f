import { type ComponentProps, useSyncExternalStore } from 'react';
import { AnimatedView } from '@/ui/kit/animatedViews';

/** Whether the scene is fading from one station to another. */
export function createFadeFlag() {
  let fading = false;
  const listeners = new Set<() => void>();
  return {
    get: () => fading,
    set: (next: boolean) => {
      if (next === fading) return;
      fading = next;
      for (const listener of listeners) listener();
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

export type FadeFlag = ReturnType<typeof createFadeFlag>;

interface FadeLayerProps extends ComponentProps<typeof AnimatedView> {
  flag: FadeFlag;
}

/** While it fades, weak phones draw all that it holds once and blend the picture. */
export function FadeLayer({ flag, ...rest }: FadeLayerProps) {
  const fading = useSyncExternalStore(flag.subscribe, flag.get);
  return <AnimatedView {...rest} renderToHardwareTextureAndroid={fading} />;
}
