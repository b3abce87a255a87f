/*
 * Describes the moving figure of a catalogue exercise and answers requests for the files it is
 * made of. The list in models.json feeds both: exerciseModel builds addresses from hash and
 * extension, and answerExerciseModel looks the same names up in a map made when the module loads.
 * The origin in the addresses is shared module state, so serveModelsFrom has to run before models
 * are handed out, or they point to localhost.
 */
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { ExerciseMediaAsset, ExerciseModel } from '@/contracts/exercises/media';
import models from '../../../assets/models/models.json';
import type { CatalogueExercise } from './catalogue';

type ModelFile = { file: string; hash: string; bytes: number };
type Figure = ModelFile & { seconds: number; video: ModelFile | null };

const FIGURES: Partial<Record<string, Figure>> = models.figures;
const TYPES = { '.glb': 'model/gltf-binary', '.mp4': 'video/mp4' };
const nameOf = ({ hash, file }: ModelFile) => hash + extname(file);
/**
 * The name in a request is only a key here and never becomes part of a path on disk. A figure
 * without a film brings a null, which the inner step drops.
 */
const FILES = new Map(
  [models.room, models.floor, ...Object.values(FIGURES).flatMap((one) => [one, one?.video])].flatMap((one) =>
    one ? [[nameOf(one), one.file] as const] : [],
  ),
);

export const EXERCISE_MODELS = '/exercise-models/';

/** Where phones find the files. Programmes keep it for as long as the service runs. */
let address = 'http://localhost';
export function serveModelsFrom(origin: string): void {
  address = origin;
}

/**
 * The origin is read at each call, so a later change reaches new models but not those already
 * handed out.
 */
const assetOf = (file: ModelFile): ExerciseMediaAsset => ({
  url: address + EXERCISE_MODELS + nameOf(file),
  hash: file.hash,
  bytes: file.bytes,
});

/** The moving figure of an exercise, if somebody has modelled it. */
export function exerciseModel({ card, muscles, secondary }: CatalogueExercise): ExerciseModel | null {
  const figure = card && FIGURES[card];
  if (!figure) return null;
  return {
    ...assetOf(figure),
    durationSeconds: figure.seconds,
    primaryMuscles: [...muscles],
    secondaryMuscles: [...secondary],
    camera: {
      home: { direction: [9, 5, 12], fieldOfViewDegrees: 35, fitPadding: 1.05 },
      polar: { minDegrees: 8, softLimitDegrees: 80, hardLimitDegrees: 86 },
      zoom: { minDistanceSpanFactor: 1.4, maxDistanceSpanFactor: 6 },
    },
    video: figure.video && assetOf(figure.video),
    environment: {
      id: 'gym',
      characterScale: models.characterScale,
      room: assetOf(models.room),
      floor: assetOf(models.floor),
    },
  };
}

/** The file behind an address. Its name is its content's, so it never changes. */
export async function answerExerciseModel({ url, headers }: Request): Promise<Response> {
  // The prefix is cut off by its length alone, so this expects a path that begins with it.
  const file = FILES.get(new URL(url).pathname.slice(EXERCISE_MODELS.length));
  if (!file) return new Response(null, { status: 404 });
  const bytes = await readFile(join(__dirname, '../../../assets/models', file));
  const about = {
    'content-type': TYPES[extname(file) as keyof typeof TYPES],
    'cache-control': 'public, max-age=31536000, immutable',
    'access-control-allow-origin': '*',
    'accept-ranges': 'bytes',
  };
  // Browsers ask for parts of a film, and only then let it be wound.
  const [, from, to] = headers.get('range')?.match(/^bytes=(\d+)-(\d*)$/) ?? [];
  // The whole file goes out with status 200 when the range is absent, has no start ("bytes=-500"),
  // lists several parts or starts past the end.
  if (from === undefined || Number(from) >= bytes.length)
    return new Response(new Uint8Array(bytes), { headers: about });
  // The last byte is included and held within the file: of 1000 bytes, "bytes=990-2000" gives 990
  // to 999, which is ten bytes.
  const last = Math.min(to ? Number(to) : bytes.length - 1, bytes.length - 1);
  return new Response(new Uint8Array(bytes.subarray(Number(from), last + 1)), {
    status: 206,
    headers: { ...about, 'content-range': `bytes ${from}-${last}/${bytes.length}` },
  });
}
