/*
 * Answers two requests of a signed-in trainee: what they may pick from, and what to suggest for
 * given muscle groups. Both work out the trainee's circumstances first and hold the catalogue
 * against them. An empty result is told as a kind of its own with a reason, not as an empty list.
 */
import type { ExerciseSuggestion } from '@/contracts/exercises/exerciseSuggestions';
import { SUGGESTION_TARGET } from '@/contracts/exercises/limits';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { objectionTo } from '../../coaching/exerciseChoice';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { CATALOGUE, type CatalogueExercise } from './catalogue';
import { circumstancesOf } from './circumstances';
import { exercisePalette as paletteFor } from './exerciseRecords';

export const exercisePalette = {
  list: signedIn.exercisePalette.list.handler(({ context: { trainee } }) => {
    const candidates = paletteFor(circumstancesOf(trainee));
    return candidates.length
      ? { kind: 'available' as const, candidates }
      : { kind: 'none' as const, reason: 'no_palette' as const };
  }),
};

/** For each muscle the coach's own choice, then others, up to the number that the app has room for. */
function suggestionsFor(trainee: Trainee, muscleGroups: readonly MuscleGroup[]): ExerciseSuggestion[] {
  const circumstances = circumstancesOf(trainee);
  // Only the muscle listed first counts, and any objection excludes, which is stricter than the
  // palette. Catalogue order is kept, so the earliest fitting exercise becomes the chosen one; a
  // muscle without any adds nothing.
  const fitting = muscleGroups.map((muscle) =>
    CATALOGUE.filter(({ muscles }) => muscles[0] === muscle).filter(
      (one) => !objectionTo(one, circumstances),
    ),
  );
  const told = (tier: ExerciseSuggestion['tier']) => (exercise: CatalogueExercise) => ({
    nameHe: exercise.nameHe,
    nameEn: exercise.nameEn,
    tier,
    primaryMuscles: [...exercise.muscles],
    implement: exercise.equipment[0] ?? null,
  });
  const chosen = fitting.flatMap((exercises) => exercises.slice(0, 1)).map(told('chosen'));
  const others = fitting.flatMap((exercises) => exercises.slice(1)).map(told('recommended'));
  // The chosen are never cut. Were the target 6, four chosen would leave room for two others; with
  // eight, the slice would get -2 and keep nearly all of them, hence the floor of 0.
  return [...chosen, ...others.slice(0, Math.max(0, SUGGESTION_TARGET - chosen.length))];
}

export const exerciseSuggestions = {
  suggest: signedIn.exerciseSuggestions.suggest.handler(({ input, context: { trainee } }) => {
    const suggestions = suggestionsFor(trainee, input.muscleGroups);
    return suggestions.length
      ? { kind: 'available' as const, suggestions }
      : { kind: 'none' as const, reason: 'no_match' as const };
  }),
};
