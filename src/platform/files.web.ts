/*
 * Keeps the app's files in one map in memory, keyed by place, folder names and file name, each
 * with its base64 text and an object URL that serves as its address. A folder is only a prefix of
 * keys, by which listing and removing pick their entries. Reading goes the other way, from an
 * address back to the text.
 */
import type { Folder, Place } from './files';

export type { Folder, Place };

type Stored = { uri: string; base64: string };

/** The browser has no folders for us: until the page is left they live in memory, under "cache/photos/" and the like. */
const stored = new Map<string, Stored>();

export function folder(place: Place, ...names: string[]): Folder {
  const path = `${[place, ...names].join('/')}/`;
  const inside = () => Array.from(stored).filter(([key]) => key.startsWith(path));
  // In "cache/photos/", the key "cache/photos/a" is a file; "cache/photos/old/b" still has a slash
  // after the prefix and belongs to a folder.
  const files = () => inside().filter(([key]) => !key.slice(path.length).includes('/'));
  const drop = (entries: readonly [string, Stored][]) => {
    for (const [key, { uri }] of entries) {
      stored.delete(key);
      // The browser holds the blob's bytes until its address is revoked.
      URL.revokeObjectURL(uri);
    }
  };
  const write = (name: string, base64: string) => {
    const uri = URL.createObjectURL(new Blob([bytesOf(base64)]));
    stored.set(path + name, { uri, base64 });
    return uri;
  };
  return {
    exists: () => inside().length > 0,
    make: () => {},
    files: () => files().map(([, { uri }]) => uri),
    names: () => Array.from(new Set(inside().map(([key]) => key.slice(path.length).split('/')[0] ?? ''))),
    // The slash keeps "old" from also taking "older/b" with it.
    remove: (name) =>
      drop(inside().filter(([key]) => key === path + name || key.startsWith(`${path}${name}/`))),
    removeFiles: (uris) => drop(files().filter(([, { uri }]) => uris.includes(uri))),
    removeAll: () => drop(inside()),
    write,
    copyIn: (name, uri) => write(name, contentOf(uri)),
  };
}

/** Pictures of the camera come as text inside their address. */
function contentOf(uri: string): string {
  const known = Array.from(stored.values()).find((one) => one.uri === uri);
  const base64 = known?.base64 ?? /^data:[^,]*;base64,(.*)$/s.exec(uri)?.[1];
  if (base64 === undefined) throw new Error('the file is gone');
  return base64;
}

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));

export const readFileBase64 = async (uri: string): Promise<string> => contentOf(uri);

export const readFileBytes = async (uri: string): Promise<Uint8Array<ArrayBuffer>> => bytesOf(contentOf(uri));
