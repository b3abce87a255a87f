/**
 * Limits and event kinds that the avatar and activity schemas check against.
 */
export const AVATAR_UPLOAD_MAX_BYTES = 5_000_000;

export const APP_ACTIVITY_EVENT_KINDS = ['app_opened', 'app_backgrounded', 'screen_viewed'] as const;
export const APP_ACTIVITY_BATCH_LIMIT = 50;
export const APP_ACTIVITY_ROUTE_MAX = 120;
