import type { ComponentProps } from 'react';
import { createSharedState, type SharedState, useSharedState } from '@/platform/sharedState';
import { AnimatedView } from '@/ui/kit/animatedViews';

/** Whether the scene is fading from one station to another. */
export const createFadeFlag = (): FadeFlag => createSharedState(false);

export type FadeFlag = SharedState<boolean>;

interface FadeLayerProps extends ComponentProps<typeof AnimatedView> {
  flag: FadeFlag;
}

/** While it fades, weak phones draw all that it holds once and blend the picture. */
export function FadeLayer({ flag, ...rest }: FadeLayerProps) {
  return <AnimatedView {...rest} renderToHardwareTextureAndroid={useSharedState(flag)} />;
}
