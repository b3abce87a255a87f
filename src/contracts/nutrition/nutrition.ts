/*
 * Joins four groups of procedures into one flat contract; a repeated name would take the later
 * group's.
 */
import { contractFavorites } from './favourites';
import { contractFoods } from './foods';
import { contractMeals } from './meals';
import { contractReading } from './readingProcedures';

export const traineeNutritionContract = {
  ...contractReading,
  ...contractMeals,
  ...contractFoods,
  ...contractFavorites,
};
