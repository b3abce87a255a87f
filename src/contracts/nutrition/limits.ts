export const MEAL_PHOTO_MAX_IMAGES = 4;
export const MEAL_PHOTO_URL_MAX_MEALS = 60;
export const MEAL_PHOTO_IMAGE_MAX_CHARS = 12_000_000;
/** Of all images of one submission together. */
export const MEAL_PHOTO_PAYLOAD_MAX_CHARS = 16_000_000;
/** The raw size of an image whose base64 text is as long as it may be. */
export const MEAL_PHOTO_MAX_BYTES = 9_000_000;
/** A full and a framed copy of every shot. */
export const MEAL_PHOTO_MAX_OBJECTS = MEAL_PHOTO_MAX_IMAGES * 2;

/** A reader of the photo reading gives up after this long without an event ... */
export const MEAL_PHOTO_STALL_MS = 30_000;
/** ... and the service sends one at least this often, so a reading that is alive is never given up. */
export const MEAL_PHOTO_HEARTBEAT_MS = 10_000;

export const MEAL_NOTE_MAX_CHARS = 280;
export const MEAL_LABEL_MAX_CHARS = 160;
export const MEAL_ANSWER_OPTION_MAX_CHARS = 120;
/** A correction, or a whole meal, written as a sentence. */
export const MEAL_CORRECTION_MAX_CHARS = 500;
export const MEAL_NAME_MAX_CHARS = 120;
/** The short name of a meal written as a sentence. */
export const MEAL_TEXT_NAME_MAX_CHARS = 40;
export const MEAL_INSIGHT_MAX_CHARS = 160;

export const MEAL_ITEM_MAX_GRAMS = 10_000;
export const MEAL_MAX_ITEMS = 30;
export const MEAL_REGION_MAX_POLYGON_POINTS = 80;

export const FOOD_SEARCH_MAX_RESULTS = 25;
export const FREQUENT_FOODS_MAX_RESULTS = 8;
export const FAVORITE_MEALS_MAX = 50;
export const LOVED_MEALS_OFFERED = 5;

/** Foods that recipes can be asked for. */
export const PANTRY_MAX_ITEMS = 24;

export const MEAL_FULLNESS = ['hungry', 'satisfied', 'too_full'] as const;
export const MEAL_BODY_FEEL = ['energized', 'fine', 'heavy', 'bloated'] as const;
export const MEAL_RATING = ['disliked', 'fine', 'loved'] as const;
export const MEAL_PORTION_FRACTIONS = [0.25, 0.5, 0.75, 1] as const;
