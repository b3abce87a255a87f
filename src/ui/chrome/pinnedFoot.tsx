import type { ComponentType } from 'react';
import { createSharedState, useSharedState } from '@/platform/sharedState';

type FootPublisher = ComponentType<{ height: number }>;

const publisher = createSharedState<FootPublisher | null>(null);

/** The app root knows which screen has the focus: it installs the component that publishes a screen's foot. */
export const installFootPublisher = publisher.set;

/** Placed by a screen with a footer pinned to its bottom, so that toasts rise above it. */
export function PinnedFoot({ height }: { height: number }) {
  const Publisher = useSharedState(publisher);
  return Publisher && <Publisher height={height} />;
}
