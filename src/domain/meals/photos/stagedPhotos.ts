import { randomUUID } from '@/platform/crypto';
import { filesOf, type MealPhotoSubject } from './mealPhotoSubject';
import { attemptAll, captureFolders, workingFolder } from './photoFolders';

/** Deletes what a device's tool left behind; files elsewhere aren't ours. */
const dropSources = (uris: readonly string[]): void =>
  attemptAll(captureFolders().map((folder) => () => folder.removeFiles(uris)));

/** Copies fresh shots among the working files, and removes the originals. All are staged, or none. */
export function stageCapturedMealPhotos(subjects: readonly MealPhotoSubject[]): MealPhotoSubject[] {
  const working = workingFolder();
  const sources = subjects.map(({ uri }) => uri);
  const made: string[] = [];
  try {
    working.make();
    const staged = subjects.map((subject) => {
      if (!subject.temporaryFile) throw new Error('captured meal photo has no owned bytes');
      const name = `${randomUUID()}.jpg`;
      const uri =
        subject.base64 === undefined
          ? working.copyIn(name, subject.uri)
          : working.write(name, subject.base64);
      made.push(uri);
      return { ...subject, uri };
    });
    dropSources(sources);
    return staged;
  } catch (error) {
    attemptAll([() => working.removeFiles(made), () => dropSources(sources)]);
    throw error;
  }
}

/** Writes a picture that a tool made from one of ours among the working files. */
export function stageMealPhotoBytes(base64: string, extension: string, source: string): string {
  const working = workingFolder();
  working.make();
  try {
    return working.write(`${randomUUID()}${extension}`, base64);
  } finally {
    try {
      dropSources([source]);
    } catch {
      // The next sweep finds it.
    }
  }
}

/** Deletes the files of shots that nobody needs any more. What fails to go is left to the next sweep. */
export function disposeMealPhotoFiles(subjects: readonly MealPhotoSubject[]): void {
  const files = filesOf(subjects);
  if (files.length === 0) return;
  try {
    workingFolder().removeFiles(files);
  } catch (error) {
    console.error('[meal-photo] temporary files not deleted', { files: files.length }, error);
  }
}
