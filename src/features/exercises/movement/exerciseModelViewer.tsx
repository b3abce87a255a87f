import { useEffect } from 'react';
import type { ExerciseModel } from '@/contracts/exercises/media';

interface ExerciseModelViewerProps {
  model: ExerciseModel;
  onFailed: (error: Error) => void;
}

/** The place of the figure in three dimensions. The app has nothing yet to draw it with, so the video takes over. */
export function ExerciseModelViewer({ model, onFailed }: ExerciseModelViewerProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it fails once for each model.
  useEffect(() => onFailed(new Error(`no renderer for model ${model.hash}`)), [model.hash]);
  return null;
}
