import { attemptAll, captureFolders, formerPlatesRoot, workingFolder } from './photoFolders';

/** What lies there now: files that come while a sweep waits its turn are spared. */
export const captureMealPhotoWorkingFiles = () => ({
  working: workingFolder().files(),
  captured: captureFolders().flatMap((folder) => folder.files()),
});

export type WorkingFiles = ReturnType<typeof captureMealPhotoWorkingFiles>;

/** Removes what shots left behind when the app went away in the middle. */
export function purgeMealPhotoWorkingFiles(
  { working, captured }: WorkingFiles = captureMealPhotoWorkingFiles(),
): void {
  attemptAll([
    () => formerPlatesRoot().removeAll(),
    () => workingFolder().removeFiles(working),
    ...captureFolders().map((folder) => () => folder.removeFiles(captured)),
  ]);
}
