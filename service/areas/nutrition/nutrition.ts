/*
 * Joins four groups of nutrition into one object, later names winning over earlier.
 */
import { background } from './background';
import { favourites } from './favourites';
import { loggedMeals } from './loggedMeals';
import { photoReading } from './photoReading';

export const nutrition = { ...loggedMeals, ...photoReading, ...background, ...favourites };
