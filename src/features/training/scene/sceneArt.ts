/*
 * Picks the painting for the top of the training tab: image, cut-out figure, sky colour, head
 * position and the word behind it. A workout whose title names a known type gets a picture of that
 * type, in a version by sex; everything else gets the picture of its state.
 */
import type { ImageId } from '@/ui/kit/image/imageCatalog';

type SceneArtKey = 'workout' | 'rest' | 'done' | 'week' | 'missed';

export type WorkoutType =
  | 'full-body'
  | 'push'
  | 'pull'
  | 'legs'
  | 'upper'
  | 'lower'
  | 'chest-triceps'
  | 'back-biceps'
  | 'legs-shoulders';

export interface Painting {
  /**
   * Must show the figure at the same place and scale as cut, because both are laid out in one
   * frame with the word between them.
   */
  source: ImageId;
  /** Its figure without the ground. */
  cut: ImageId;
  /** Goes on above the picture. */
  sky: string;
  /** Where the figure's head is, as a share of the height. */
  figure: number;
  /** Runs behind the figure. */
  word: string;
}

const STATES: Record<SceneArtKey, Painting> = {
  workout: {
    source: 'workouts/states/studio.webp',
    cut: 'workouts/states/studio-cut.webp',
    figure: 0.269,
    sky: '#2d2b2e',
    word: "LET'S START",
  },
  rest: {
    source: 'workouts/states/rest.webp',
    cut: 'workouts/states/rest-cut.webp',
    figure: 0.317,
    sky: '#2f2a2c',
    word: 'REST',
  },
  done: {
    source: 'workouts/states/done.webp',
    cut: 'workouts/states/done-cut.webp',
    figure: 0.257,
    sky: '#29292b',
    word: 'DONE',
  },
  week: {
    source: 'workouts/states/week.webp',
    cut: 'workouts/states/week-cut.webp',
    figure: 0.251,
    sky: '#27272a',
    word: 'WEEK DONE',
  },
  missed: {
    source: 'workouts/states/missed.webp',
    cut: 'workouts/states/missed-cut.webp',
    figure: 0.346,
    sky: '#2a2a2c',
    word: 'RESET',
  },
};

/**
 * Figure and sky are kept for each sex, as the two pictures of a type are different images.
 */
type TypeLook = [word: string, male: [figure: number, sky: string], female: [figure: number, sky: string]];

const TYPES: Record<WorkoutType, TypeLook> = {
  'full-body': ['FULL BODY', [0.324, '#29292b'], [0.324, '#353436']],
  push: ['PUSH', [0.387, '#242426'], [0.386, '#312e32']],
  pull: ['PULL', [0.341, '#28282a'], [0.341, '#353337']],
  legs: ['LEGS', [0.421, '#252427'], [0.421, '#322f34']],
  upper: ['UPPER', [0.356, '#222224'], [0.355, '#2f2e30']],
  lower: ['LOWER', [0.354, '#242426'], [0.339, '#2f2e30']],
  'chest-triceps': ['CHEST & TRICEPS', [0.309, '#28272a'], [0.31, '#302d32']],
  'back-biceps': ['BACK & BICEPS', [0.329, '#242326'], [0.326, '#2a292d']],
  'legs-shoulders': ['LEGS & SHOULDERS', [0.314, '#262628'], [0.318, '#343134']],
};

/**
 * Keys must match exactly, case included, after workoutTypeOf has trimmed the title and cut a
 * final A to D: "Push B" is looked up as "Push", while "Push E" stays whole, finds nothing and
 * gives null. A new type needs its titles here in both languages.
 */
const TYPE_BY_TITLE: Record<string, WorkoutType | undefined> = {
  'Full Body': 'full-body',
  Push: 'push',
  Pull: 'pull',
  Legs: 'legs',
  Upper: 'upper',
  Lower: 'lower',
  'כל הגוף': 'full-body',
  דחיפה: 'push',
  משיכה: 'pull',
  רגליים: 'legs',
  'פלג גוף עליון': 'upper',
  'פלג גוף תחתון': 'lower',
  'חזה ויד אחורית': 'chest-triceps',
  'גב ויד קדמית': 'back-biceps',
  'רגליים וכתפיים': 'legs-shoulders',
};

/** Sessions of one type are told apart by a letter: "Push B". */
export const workoutTypeOf = (title: string | null | undefined): WorkoutType | null =>
  TYPE_BY_TITLE[title?.trim().replace(/\s+[A-D]$/, '') ?? ''] ?? null;

/** A workout shows a trainee at it; every other state shows the coach. */
export function scenePainting(art: SceneArtKey, type: WorkoutType | null, sex: string | null): Painting {
  // A workout of unknown type also ends here, with the studio picture; the skeleton uses this by
  // passing null.
  if (art !== 'workout' || !type) return STATES[art];
  const [word, male, female] = TYPES[type];
  // Only 'f' selects the female version; null and any other value take the male one. For 'push'
  // and 'f' that is figure 0.386 and the image workouts/types-female/push.webp.
  const [figure, sky] = sex === 'f' ? female : male;
  const folder = sex === 'f' ? 'types-female' : 'types';
  return {
    source: `workouts/${folder}/${type}.webp`,
    cut: `workouts/${folder}/${type}-cut.webp`,
    figure,
    sky,
    word,
  };
}
