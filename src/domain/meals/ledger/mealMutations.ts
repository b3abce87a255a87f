// What is on its way is read from the records of these mutations.

export const REPORT_MEAL_PHOTO_KEY = ['trainee', 'nutrition', 'report-meal-photo'] as const;
export const DELETE_MEAL_KEY = ['trainee', 'nutrition', 'delete-meal'] as const;
export const CONSUME_RECIPE_KEY = ['trainee', 'meal-discovery', 'consume'] as const;
export const FAVORITE_MEAL_WRITE_KEY = ['trainee', 'nutrition', 'favorite-meals', 'write'] as const;
