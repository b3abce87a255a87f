export const ADULT_AGE_MIN = 18;

/** As the week runs here. */
export const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;

export const TRAINING_LEVELS = ['beginner', 'intermediate', 'advanced'] as const;
export type TraineeTrainingLevel = (typeof TRAINING_LEVELS)[number];

export const TRAINING_BACKGROUNDS = ['none', 'returning', 'regular'] as const;
export type TraineeTrainingBackground = (typeof TRAINING_BACKGROUNDS)[number];

/** The wording of the consent page that the trainee agrees to. */
export const WHATSAPP_COACHING_COPY_VERSION = 'a04-whatsapp-coaching-v2';

/** What a trainee with an injury is spared. */
export const AVOIDABLE_MOVEMENTS = ['no_jumping', 'avoid_overhead', 'avoid_heavy_lifting'] as const;

export const EXCLUSIONS = [
  'vegetarian',
  'vegan',
  'kosher',
  'gluten_free',
  'lactose_free',
  'nut_allergy',
  'dairy_allergy',
  'egg_allergy',
  'fish_allergy',
  'no_spicy',
  'no_mushrooms',
  'no_cilantro',
  'no_olives',
] as const;

/** How long a workout may be planned to last, in minutes. */
export const SESSION_LENGTH = { min: 20, max: 120, step: 5 };

export function isSessionLength(text: string): boolean {
  const { min, max, step } = SESSION_LENGTH;
  const minutes = /^\d{2,3}$/.test(text) ? Number(text) : 0;
  return minutes >= min && minutes <= max && minutes % step === 0;
}

/** What a trainee may train with. */
export const TRAINEE_EQUIPMENT = ['gym', 'home_weights', 'bands', 'bodyweight'] as const;
