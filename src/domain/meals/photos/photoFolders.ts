import { folder } from '@/platform/files';

const PLATES = 'meal-photos-v2';

/** Staged shots, and the copies that are made of them. */
export const workingFolder = () => folder('cache', 'meal-photo-working-v2');

/** The plates of logged meals, a folder for each session. */
export const platesRoot = () => folder('cache', PLATES);
export const platesFolder = (scope: string) => {
  if (!/^[0-9a-f]{64}$/.test(scope)) throw new Error('invalid meal-photo scope');
  return folder('cache', PLATES, scope);
};

/** Where an older version kept plates, which backups would carry along. */
export const formerPlatesRoot = () => folder('documents', PLATES);

/** Where the camera, the image editor and the picker leave their files. */
export const captureFolders = () =>
  ['Camera', 'ImageManipulator', 'ImagePicker'].map((name) => folder('cache', name));

/** Runs all, whatever fails, and then fails with the first failure. */
export function attemptAll(actions: readonly (() => void)[]): void {
  const failures: unknown[] = [];
  for (const action of actions) {
    try {
      action();
    } catch (error) {
      failures.push(error);
    }
  }
  if (failures.length > 0) throw failures[0];
}
