import type { ExerciseMediaAsset, ExerciseModel } from '@/contracts/exercises/media';
import { downloadedFile, downloadFile } from '@/platform/downloadedFiles';

type ExerciseFileKind = 'webp' | 'mp4' | 'glb';

const FOLDER = 'exercise-media';

/** Downloads under way, by the name of their file. */
const running = new Map<string, Promise<string>>();

/** The service's hash names the file. What could lead out of the folder, or mean something in an address, is spelt out. */
function fileOf({ hash, url }: ExerciseMediaAsset, kind: ExerciseFileKind) {
  const name = hash.replace(/[^\w-]/g, (sign) => `~${sign.charCodeAt(0).toString(16)}~`);
  return { folder: FOLDER, name: `${name}.${kind}`, url };
}

/** The address of the exercise's file on the device, or null before it was downloaded. */
export const exerciseFile = (asset: ExerciseMediaAsset, kind: ExerciseFileKind): string | null =>
  downloadedFile(fileOf(asset, kind));

/** Downloads the file unless it is there already. Callers who want the same file share one download. */
export async function ensureExerciseFile(asset: ExerciseMediaAsset, kind: ExerciseFileKind): Promise<string> {
  const file = fileOf(asset, kind);
  const known = downloadedFile(file) ?? running.get(file.name);
  if (known) return known;
  const download = downloadFile(file).finally(() => running.delete(file.name));
  running.set(file.name, download);
  return download;
}

type ModelFiles = ExerciseMediaAsset & Pick<ExerciseModel, 'environment'>;

/** Fetches figures and their rooms ahead. One that fails is fetched again when it is shown. */
export async function prefetchExerciseModels(models: readonly ModelFiles[]): Promise<void> {
  const assets = models.flatMap(({ environment, ...model }) =>
    environment ? [model, environment.room, environment.floor] : [model],
  );
  await Promise.all(
    assets.map((asset) =>
      ensureExerciseFile(asset, 'glb').catch((error: unknown) =>
        console.warn('[exercise-files] prefetch failed', asset.hash, error),
      ),
    ),
  );
}
