/** 53 weeks. */
export const JOURNEY_DAYS_PUBLISHED = 371;
export const JOURNEY_WEIGHT_POINTS_PUBLISHED = 60;

/** What a trainee may weigh. */
export const BODY_WEIGHT_KG = { min: 20, max: 500 };

/** Where the tape measures. */
export const MEASUREMENT_SITES = ['waist', 'hip', 'chest', 'arm', 'thigh', 'neck', 'other'] as const;
