/*
 * Knows which models there are, builds them by name and lists them for phones. An id such as
 * "models/room" leads through writeModel to a room part or, by way of its move and motion, to a
 * figure. The list is made from the files on disk, so it is right only once they have been
 * written.
 */
import { createHash } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { EXERCISES } from '../exercises';
import type { Move } from '../moves/move';
import { athleteOf } from '../pictures/exercises';
import { figureModel } from './figure';
import { type Motion, tempoOf } from './motion';
import { MOTIONS } from './motions';
import { CHARACTER_SCALE, roomFloor, roomShell } from './room';

export const MODELS = join(__dirname, '../../assets/models');

const ROOMS = { room: roomShell, floor: roomFloor };
/**
 * The same tables under looser types, so that looking up an unknown name gives undefined and
 * modelOf has to check for it.
 */
const moves: Partial<Record<string, Move>> = EXERCISES;
const motions: Partial<Record<string, Motion>> = MOTIONS;

const fileOf = (name: string) => `${name}.glb`;

/** The exercises that have a moving figure. */
export const FIGURES = Object.keys(MOTIONS);

/** Every model by its order's name. */
export const MODEL_IDS = [...FIGURES, ...Object.keys(ROOMS)].map((name) => `models/${name}`);

/** Writes the model that an order names, and answers whether it names one. */
export async function writeModel(id: string): Promise<boolean> {
  // No error: the caller may still know the id as something else.
  if (!MODEL_IDS.includes(id)) return false;
  const name = id.replace('models/', '');
  await mkdir(MODELS, { recursive: true });
  await writeFile(join(MODELS, fileOf(name)), modelOf(name));
  return true;
}

function modelOf(name: string): Buffer {
  if (name === 'room' || name === 'floor') return ROOMS[name]();
  const [motion, move] = [motions[name], moves[name]];
  if (!motion || !move) throw new Error(`nobody knows how "${name}" moves`);
  return figureModel(move, motion, athleteOf(name));
}

/** The list from which the service tells phones what there is. */
export async function listModels(): Promise<void> {
  const entry = async (file: string) => {
    const bytes = await readFile(join(MODELS, file));
    // Half of the SHA-256, 32 hex digits, changes whenever the file's content does.
    return { file, hash: createHash('sha256').update(bytes).digest('hex').slice(0, 32), bytes: bytes.length };
  };
  // A figure whose video can't be read is listed with null; a model that can't be read makes the
  // whole list fail.
  const figures = await Promise.all(
    Object.entries(MOTIONS).map(async ([name, motion]) => [
      name,
      {
        ...(await entry(fileOf(name))),
        seconds: tempoOf(motion).seconds,
        video: await entry(`${name}.mp4`).catch(() => null),
      },
    ]),
  );
  const list = {
    characterScale: CHARACTER_SCALE,
    room: await entry(fileOf('room')),
    floor: await entry(fileOf('floor')),
    figures: Object.fromEntries(figures),
  };
  await writeFile(join(MODELS, 'models.json'), `${JSON.stringify(list, null, 2)}\n`);
}
