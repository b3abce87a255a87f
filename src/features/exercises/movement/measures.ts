/** The moving figure stands on a dark stage, whatever the app's scheme. */
export const STAGE_SCHEME = 'dark';

/** How the figure appears, and what stood in for it goes. */
export const FIGURE_FADE_MS = 420;

/** The panel of steps that slides over the stage, with what the system's bar covers. */
export const stepsPanelHeight = (bottomInset: number): number => 230 + bottomInset;
