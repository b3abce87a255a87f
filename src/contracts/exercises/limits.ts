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

export const GYM_BARS = ['olympic_20', 'womens_15', 'ez', 'trap'] as const;

export const GYM_FIXTURES = ['kettlebell', 'band', 'bench', 'pull_up_bar', 'box', 'smith_machine'] as const;

export const MOVEMENT_PATTERNS = [
  'squat',
  'hinge',
  'lunge',
  'horizontal_push',
  'vertical_push',
  'horizontal_pull',
  'vertical_pull',
  'carry',
  'hip_isolation',
  'knee_isolation',
  'shoulder_isolation',
  'elbow_flexion',
  'elbow_extension',
  'calf',
  'trunk_flexion',
  'trunk_extension',
  'anti_extension',
  'anti_rotation',
  'lateral_flexion',
  'locomotion',
  'mobility',
] as const;
