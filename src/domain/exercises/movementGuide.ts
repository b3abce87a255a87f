/*
 * Gathers what can be shown of an exercise and picks the one face to show it with. `guideOf` fills
 * the gaps in the metadata, so the later checks need no cases for missing lists. `movementFaceOf`
 * then takes the richest face available, and `hasMovementDoor` relies on that same choice.
 */
import type { ExerciseMedia } from '@/contracts/exercises/media';
import type { ExerciseMetadata } from '@/contracts/exercises/prescription';
import { featureFlagFallback } from '@/contracts/shared/featureFlags';

/** What can be shown of how an exercise is done. */
export type MovementGuide = {
  nameHe: string;
  nameEn: string | null;
  primaryMuscles: readonly string[];
  secondaryMuscles: readonly string[];
  steps: readonly string[];
  media: ExerciseMedia | null;
};

export type MovementFace = 'model' | 'photo' | 'steps' | 'none';

/**
 * The given name stands in when there is no metadata or no Hebrew name.
 */
export const guideOf = (metadata: ExerciseMetadata | null, name: string): MovementGuide => ({
  nameHe: metadata?.nameHe ?? name,
  nameEn: metadata?.nameEn ?? null,
  primaryMuscles: metadata?.primaryMuscles ?? [],
  secondaryMuscles: metadata?.secondaryMuscles ?? [],
  steps: metadata?.instructions ?? [],
  media: metadata?.media ?? null,
});

export const emptyGuide = (name: string): MovementGuide => guideOf(null, name);

type FaceOptions = { model3d: boolean };

export function movementFaceOf(
  { media, steps }: Pick<MovementGuide, 'media' | 'steps'>,
  { model3d }: FaceOptions,
): MovementFace {
  // The order is the preference. With the model switched off, a guide that has a model, no card
  // and one step gives 'steps'.
  if (model3d && media?.model) return 'model';
  if (media?.card) return 'photo';
  return steps.length > 0 ? 'steps' : 'none';
}

/** Whether there is anything to show: only then does an exercise open its sheet. */
export const hasMovementDoor = (
  guide: MovementGuide | null,
  options: FaceOptions = { model3d: featureFlagFallback('exercise_3d_preview') },
): guide is MovementGuide => guide !== null && movementFaceOf(guide, options) !== 'none';
