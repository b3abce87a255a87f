import type { ExerciseMedia } from '@/contracts/exercises/media';

/**
 * What an exercise's picture is found by: its media, or a candidate of the picker. Records and lists hold this;
 * `useCardImage` of `features/exercises/cards` answers the picture where it is drawn.
 */
export type CardMedia = Partial<Pick<ExerciseMedia, 'card' | 'cardImage'>>;
