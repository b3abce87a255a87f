import type { ViewStyle } from 'react-native';

/** The widest layout of the app. */
export const APP_MAX_WIDTH = 768;

/** On a phone, screen content fills the window. */
export const SCREEN_CONTENT_MAX_WIDTH: number | undefined = undefined;
export const SCREEN_CONTENT_COLUMN: ViewStyle = { width: '100%' };
