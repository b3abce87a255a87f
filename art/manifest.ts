import type { Picture } from './picture';
import { COACH_CUTOUTS } from './pictures/coach';
import { DAILY } from './pictures/daily';
import { EXERCISE_PICTURES } from './pictures/exercises';
import { FOOD } from './pictures/food';
import { GYM_PICTURES } from './pictures/gym';
import { HEROES } from './pictures/heroes';
import { ONBOARDING } from './pictures/onboarding';
import { OUTDOORS } from './pictures/outdoors';
import { SMALL } from './pictures/small';
import { TODAY_SCENE } from './pictures/today';
import { WAIT_SCENES } from './pictures/wait';
import { WORKOUT_PAINTINGS } from './pictures/workouts';

/** Every picture of the app by its id without the ending. */
export const PICTURES: Record<string, Picture> = {
  ...COACH_CUTOUTS,
  ...DAILY,
  ...EXERCISE_PICTURES,
  ...FOOD,
  ...GYM_PICTURES,
  ...HEROES,
  ...ONBOARDING,
  ...OUTDOORS,
  ...SMALL,
  ...TODAY_SCENE,
  ...WAIT_SCENES,
  ...WORKOUT_PAINTINGS,
};
