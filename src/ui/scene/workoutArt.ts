/*
 * Chooses a workout's picture and its translated label from fixed tables, with no stored state.
 * The sex selects a table, the family narrows it, and a hash of the seed picks one of the rows
 * left. The pick is a remainder by the number of rows, so adding, removing or reordering rows can
 * change the picture of existing workouts.
 */
import type { TraineeSex } from '@/contracts/account/profile';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import type { ImageId } from '@/ui/kit/image/imageCatalog';

/** A picture of the trainee at it. */
interface WorkoutArt {
  image: ImageId;
  label: string;
}

/** With the muscle family that each trains. */
const PICTURES: Record<TraineeSex, readonly [image: ImageId, family: string, label: TextKey][]> = {
  m: [
    ['workouts/male/chest-press.webp', 'chest', 'app:workoutArt.chestPress'],
    ['workouts/male/shoulder-press.webp', 'shoulders', 'app:workoutArt.shoulderPress'],
    ['workouts/male/pull-ups.webp', 'back', 'app:workoutArt.pullUps'],
    ['workouts/male/dumbbell-row.webp', 'back', 'app:workoutArt.dumbbellRow'],
    ['workouts/male/lat-pulldown.webp', 'back', 'app:workoutArt.latPulldown'],
    ['workouts/male/biceps-curl.webp', 'front_arm', 'app:workoutArt.bicepsCurl'],
    ['workouts/male/biceps-curl-2.webp', 'front_arm', 'app:workoutArt.bicepsCurl'],
    ['workouts/male/triceps-overhead.webp', 'back_arm', 'app:workoutArt.triceps'],
    ['workouts/male/plank.webp', 'core', 'app:workoutArt.plank'],
    ['workouts/male/goblet-squat.webp', 'legs', 'app:workoutArt.squat'],
    ['workouts/male/walking-lunge.webp', 'legs', 'app:workoutArt.lunge'],
  ],
  f: [
    ['workouts/female/shoulder-press.webp', 'shoulders', 'app:workoutArt.shoulderPress'],
    ['workouts/female/lat-pulldown.webp', 'back', 'app:workoutArt.latPulldown'],
    ['workouts/female/triceps-pushdown.webp', 'back_arm', 'app:workoutArt.triceps'],
    ['workouts/female/goblet-squat.webp', 'legs', 'app:workoutArt.squat'],
    ['workouts/female/bodyweight-squat.webp', 'legs', 'app:workoutArt.squat'],
    ['workouts/female/glute-bridge.webp', 'legs', 'app:workoutArt.gluteBridge'],
    ['workouts/female/glute-kickback.webp', 'legs', 'app:workoutArt.gluteKickback'],
    ['workouts/female/side-plank.webp', 'core', 'app:workoutArt.plank'],
    ['workouts/female/pilates-mat.webp', 'core', 'app:workoutArt.mat'],
    ['workouts/female/incline-press.webp', 'chest', 'app:workoutArt.chestPress'],
  ],
};

/**
 * Starts at 5381 and folds in each UTF-16 code unit, so an empty text gives 5381 itself.
 */
function hashOf(text: string): number {
  let hash = 5381;
  // The shift by zero wraps the value to an unsigned 32-bit integer, which keeps the product exact
  // in a double and the later remainder from going negative.
  for (let at = 0; at < text.length; at++) hash = (hash * 33 + text.charCodeAt(at)) >>> 0;
  return hash;
}

/** The same seed and family always give the same picture, so that a workout is known by it from screen to screen. */
export function pickWorkoutArt(
  family: string | null,
  seed: string,
  sex: TraineeSex | null | undefined,
): WorkoutArt {
  // A null or undefined sex falls back to the male table.
  const all = PICTURES[sex ?? 'm'];
  const fitting = all.filter((picture) => picture[1] === family);
  // A null family, or one that no row carries, draws from the whole table, so the divisor below is
  // never zero.
  const choice = fitting.length > 0 ? fitting : all;
  // For "abc" the hash is 193485963: with the three male back rows the remainder is 0, which gives
  // pull-ups.
  const [image, , label] = choice[hashOf(seed) % choice.length] as (typeof choice)[number];
  return { image, label: t(label) };
}
