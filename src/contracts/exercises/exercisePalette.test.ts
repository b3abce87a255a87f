/*
 * Checks the palette's two promises to its readers: omitted fields arrive with defaults, and an
 * empty list is never passed off as available.
 */
import { exercisePickCandidateSchema, exercisePickCandidatesSchema } from './exercisePalette';

const candidate = {
  index: 0,
  nameHe: 'סקוואט',
  nameEn: 'Squat',
  muscles: ['quadriceps'],
  secondaryMuscles: ['glutes'],
  implement: null,
  counsel: 'equipment_missing',
  exerciseId: '00000000-0000-4000-8000-000000000001',
  instructions: ['לרדת לאט'],
};

// The candidate lacks six keys. Comparing the whole result also shows that the given values come
// through unchanged.
test('what an exercise leaves out is filled in', () => {
  expect(exercisePickCandidateSchema.parse(candidate)).toEqual({
    ...candidate,
    card: null,
    cardImage: null,
    warmupGroup: null,
    prescribedCount: 0,
    priority: 0,
    holdSeconds: null,
  });
});

test('an empty palette says so', () => {
  expect(exercisePickCandidatesSchema.safeParse({ kind: 'available', candidates: [] }).success).toBe(false);
  expect(exercisePickCandidatesSchema.safeParse({ kind: 'none', reason: 'no_palette' }).success).toBe(true);
});
