/*
 * Turns catalogue exercises into the forms of the contracts: metadata, a guide and the candidates
 * of a palette. The guide is a selection from the metadata, while the palette is built on its own
 * after holding each exercise against the trainee's circumstances. Metadata and palette take ids
 * and steps from the same helpers, so an id from either leads back to the exercise through
 * exerciseOfId.
 */
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { ExerciseGuide } from '@/contracts/exercises/media';
import type { ExerciseMetadata } from '@/contracts/exercises/prescription';
import { type Circumstances, isCompound, objectionTo } from '../../coaching/exerciseChoice';
import { lastingId } from '../../lastingId';
import { CATALOGUE, type CatalogueExercise } from './catalogue';
import { exerciseModel } from './exerciseModels';
import { EXERCISE_STEPS } from './exerciseSteps';

// The forms in which the contracts want an exercise of the catalogue.

export const idOf = ({ card, nameEn }: CatalogueExercise): string => lastingId(card ?? nameEn);

/**
 * An exercise with a card takes the list from the table as it is, not a copy, so whoever receives
 * it must not change it.
 */
const stepsOf = (exercise: CatalogueExercise): string[] =>
  exercise.card ? EXERCISE_STEPS[exercise.card] : [...exercise.steps];

/**
 * Made once on loading. Were two exercises to share an id, the later one would take the place of
 * the earlier.
 */
const BY_ID = new Map(CATALOGUE.map((exercise) => [idOf(exercise), exercise]));
export const exerciseOfId = (id: string): CatalogueExercise | undefined => BY_ID.get(id);

export const exerciseMetadata = (exercise: CatalogueExercise): ExerciseMetadata => ({
  id: idOf(exercise),
  nameHe: exercise.nameHe,
  nameEn: exercise.nameEn,
  primaryMuscles: [...exercise.muscles],
  secondaryMuscles: [...exercise.secondary],
  equipment: [...exercise.equipment],
  mechanic: isCompound(exercise) ? 'compound' : 'isolation',
  force: null,
  level: exercise.level,
  category: exercise.pattern === 'locomotion' ? 'cardio' : 'strength',
  instructions: stepsOf(exercise),
  imageUrls: [],
  source: 'manual',
  sourceId: null,
  license: null,
  media: { card: exercise.card, cardImage: null, model: exerciseModel(exercise) },
});

export function exerciseGuide(exercise: CatalogueExercise): ExerciseGuide {
  const { nameHe, nameEn, primaryMuscles, secondaryMuscles, instructions, media } =
    exerciseMetadata(exercise);
  return { nameHe, nameEn, primaryMuscles, secondaryMuscles, steps: instructions, media };
}

/** What the trainee may pick from: everything that harms no injury, with a word on what doesn't suit. */
export function exercisePalette(circumstances: Circumstances): ExercisePickCandidate[] {
  const safe = CATALOGUE.flatMap((exercise) => {
    const reason = objectionTo(exercise, circumstances)?.reason ?? null;
    // No objection gives null as counsel, and these two reasons are passed on as a warning. Any
    // other reason removes the exercise, so a reason added later excludes until it is named here.
    if (reason === null || reason === 'equipment_missing' || reason === 'experience_too_advanced') {
      return { exercise, counsel: reason };
    }
    return [];
  });
  // The index counts what is left after filtering, so it shifts with the circumstances; only
  // exerciseId can be kept.
  return safe.map(({ exercise, counsel }, index) => ({
    index,
    exerciseId: idOf(exercise),
    nameHe: exercise.nameHe,
    nameEn: exercise.nameEn,
    muscles: [...exercise.muscles],
    secondaryMuscles: [...exercise.secondary],
    implement: exercise.equipment[0] ?? null,
    card: exercise.card,
    cardImage: null,
    counsel,
    instructions: stepsOf(exercise),
    warmupGroup: null,
    prescribedCount: 0,
    priority: 0,
    holdSeconds: exercise.holdSeconds ?? null,
  }));
}
