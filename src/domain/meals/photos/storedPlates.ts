import { MEAL_PHOTO_MAX_IMAGES } from '@/contracts/nutrition/limits';
import { isRecord } from '@/session/isRecord';
import type { KeptPlate } from './plateFiles';

/** Meal id to its plates, the meal kept last at the end. */
export type PlatesByMeal = Readonly<Record<string, readonly KeptPlate[]>>;

const MAX_REMEMBERED = 60;

const isBox = (value: unknown): value is NonNullable<KeptPlate['window']> =>
  Array.isArray(value) && value.length === 4 && value.every(Number.isFinite);

/** What a stored value tells of plates that are still there. An older version stored their addresses alone. */
function storedPlates(files: readonly string[], value: unknown): KeptPlate[] {
  const candidates = Array.isArray(value) ? value : [value];
  return candidates.slice(0, MEAL_PHOTO_MAX_IMAGES).flatMap((candidate): KeptPlate | [] => {
    const { uri, thumbnailUri, blurhash, window }: Record<string, unknown> = isRecord(candidate)
      ? candidate
      : { uri: candidate };
    if (typeof uri !== 'string' || !files.includes(uri)) return [];
    return {
      uri,
      ...(typeof thumbnailUri === 'string' && files.includes(thumbnailUri) && { thumbnailUri }),
      ...(typeof blurhash === 'string' && blurhash && { blurhash }),
      ...(isBox(window) && { window }),
    };
  });
}

/** The stored record as far as it holds: the cache may have been cleared beneath it. */
export function parsePlates(stored: unknown, files: readonly string[]): PlatesByMeal {
  if (!isRecord(stored)) return {};
  const meals = Object.entries(stored)
    .slice(-MAX_REMEMBERED)
    .map(([mealId, value]) => [mealId, storedPlates(files, value)] as const);
  return Object.fromEntries(meals.filter(([, plates]) => plates.length > 0));
}

export const withoutMeal = (record: PlatesByMeal, gone: string): PlatesByMeal =>
  Object.fromEntries(Object.entries(record).filter(([mealId]) => mealId !== gone));

/** The meal as the newest of all; the oldest gives way to it. */
export const withNewestMeal = (
  record: PlatesByMeal,
  mealId: string,
  plates: readonly KeptPlate[],
): PlatesByMeal =>
  Object.fromEntries(
    [...Object.entries(withoutMeal(record, mealId)), [mealId, plates] as const].slice(-MAX_REMEMBERED),
  );
