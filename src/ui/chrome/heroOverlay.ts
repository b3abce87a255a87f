/** The ground of what lies over a hero's picture. */
export const HERO_OVERLAY_SURFACE = 'bg-card/85';
