import type { ComponentType } from 'react';

type FootPublisher = ComponentType<{ height: number }>;

let Publisher: FootPublisher | null = null;

/** The app root knows which screen has the focus: it installs the component that publishes a screen's foot. */
export function installFootPublisher(component: FootPublisher): void {
  Publisher = component;
}

/** Placed by a screen with a footer pinned to its bottom, so that toasts rise above it. */
export const PinnedFoot = ({ height }: { height: number }) => Publisher && <Publisher height={height} />;
