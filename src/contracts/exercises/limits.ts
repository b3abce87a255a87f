export const TRAINING_GROUPS = ['legs', 'back', 'chest', 'shoulders', 'front_arm', 'back_arm'] as const;

/** How many suggestions the service aims for. */
export const SUGGESTION_TARGET = 6;
