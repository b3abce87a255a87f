/** 53 weeks. */
export const JOURNEY_DAYS_PUBLISHED = 371;
export const JOURNEY_WEIGHT_POINTS_PUBLISHED = 60;

/** Where the tape measures. */
export const MEASUREMENT_SITES = ['waist', 'hip', 'chest', 'arm', 'thigh', 'neck', 'other'] as const;
