const LOADED_EQUIPMENT = new Set([
  'barbell',
  'dumbbell',
  'kettlebell',
  'machine',
  'cable',
  'smith machine',
  'trap bar',
  'e z curl bar',
  'ez curl bar',
  'weight plate',
  'plate',
  'medicine ball',
  'weighted',
  'weight vest',
]);

const plainName = (name: string): string =>
  name
    .trim()
    .toLowerCase()
    .replace(/[-_\s]+/g, ' ')
    .replace(/s$/, '');

/** Whether an exercise with this equipment is done with a weight; null while its equipment isn't known. */
export const takesExternalLoad = (equipment: readonly string[] | null | undefined): boolean | null =>
  equipment?.length ? equipment.some((name) => LOADED_EQUIPMENT.has(plainName(name))) : null;
