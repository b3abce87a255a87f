/** What the cards of a meal page stand on ... */
export const MEAL_SURFACE = 'rounded-meal-card bg-card shadow-meal-card';
/** ... and what cuts their pictures to its corners: a shadow needs a surface that isn't cut. */
export const MEAL_SURFACE_CLIP = 'overflow-hidden rounded-meal-card';
