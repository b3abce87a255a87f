/** As the catalogue names them: two have a space. */
export const MUSCLE_GROUPS = [
  'abdominals',
  'abductors',
  'adductors',
  'biceps',
  'calves',
  'chest',
  'forearms',
  'glutes',
  'hamstrings',
  'lats',
  'lower back',
  'middle back',
  'neck',
  'quadriceps',
  'shoulders',
  'traps',
  'triceps',
] as const;

/** As a week's sets are counted. */
export const TRAINING_GROUPS = ['legs', 'back', 'chest', 'shoulders', 'front_arm', 'back_arm'] as const;

/** How many suggestions the service aims for. */
export const SUGGESTION_TARGET = 6;
