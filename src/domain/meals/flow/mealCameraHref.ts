/**
 * Route path of the meal camera, shared by whoever navigates there.
 */
export const MEAL_CAMERA_HREF = '/meal-camera';
